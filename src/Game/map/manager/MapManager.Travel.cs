/*
 * Carries the party to another world, or rebuilds the one it is in. ChangeMap and EventChangeMap
 * check the destination and write CurrentWorld, then CorChangeMap builds and calls Arrive.
 * CurrentWorld must be written first, because Initialize picks the world from it and not from the
 * row passed along. Journeys and reloads run inside BehindFade, which holds back the player's
 * control and catches failures.
 */
namespace Tovrin;

// From one world to another, behind a fade.
public partial class MapManager
{
    /// <summary>
    /// Worlds numbered from here on are rooms, which also keep a level of their own.
    /// </summary>
    private const int FirstRoom = 900;
    /// <summary>
    /// The bag warning shows at this many free places or fewer: with a limit of 50, 45 items bring
    /// it up and 44 do not.
    /// </summary>
    private const int FewPlacesInBag = 5;
    private const float FadeSeconds = 1.5f;

    /// <summary>The party is on its way to another world; further journeys are ignored meanwhile.</summary>
    public bool mapChange { get; private set; }

    /// <param name="lv">The level of a room.</param>
    public void ChangeMap(int world, int lv = 0, bool init = false)
    {
        // World 0 stands for the grounds. An unknown world ends the call before anything about the
        // user is changed.
        if (mapChange || Destination(world == 0 ? Grounds : world) is not { } row) return;
        var user = UserDataManager.User;
        user.CurrentWorld = row.world;
        if (row.world >= FirstRoom) (user.CurInfWorld, user.CurInfLv, user.atfBtn) = (row.world, lv, true);
        // Runs up to its first await before returning, so mapChange is already true when ChangeMap
        // ends and a second call is turned away.
        CorChangeMap(row).Forget();
        UIWorldMainView.Current?.UIRightTab.SetEnableTab();
    }

    /// <summary>Enters a stage of an event world.</summary>
    public async Task EventChangeMap(int world, int lv, bool isSingleWorld)
    {
        if (mapChange) return;
        // A single world has its one stage at index 0, whatever level was asked for.
        TableEventWorldData = TableAccess.GetTableEventWorldDictionary()?.Find(stage => stage.category == world && stage.index == (isSingleWorld ? 0 : lv));
        if (TableEventWorldData is null || Destination(world) is not { } row) return;
        UserDataManager.User.CurrentWorld = world;
        Logic_Event.curEWorldData?.SetEventWorld(TableEventWorldData);
        Logic_Event.curEWorldData?.LvC = lv;
        Logic_Event.isCompleteChamgeMap = false;
        await CorChangeMap(row);
        await Delay.Seconds(2);
        Logic_Event.isCompleteChamgeMap = true;
    }

    /// <summary>Builds the same world again, after the player's game was replaced.</summary>
    public void ReLoadMap() => CorReload().Forget();

    public Task CorReload() => BehindFade(async () =>
    {
        await Initialize();
        // Must come before FadeEnded, which waits until the fade popup is gone.
        UIStateManager.Send(EventMessageKeys.EndSoftMask);
        UIStateManager.Send(EventMessageKeys.Reset_Quest);
        await FadeEnded();
    });

    /// <summary>A room begins anew: nothing is built or cleared there.</summary>
    public void ClearInfinity()
    {
        UserDataManager.UserInfinityWorldBuilding?.ClearPrologue();
        UserDataManager.UserQuest.ResetInfinityQuest();
    }

    private static TableWorldData? Destination(int world)
    {
        var row = FindWorld(world);
        if (row is null) Log.Error($"Table World has no row for world {world}: the party stays");
        return row;
    }

    private async Task CorChangeMap(TableWorldData tableWorldData)
    {
        mapChange = true;
        await BehindFade(async () =>
        {
            Logic_Tamagotchi.RemoveAllUnits();
            // Has to happen before Initialize, whose MapClear sets BonfireActor to null.
            BonfireActor?.InactiveBonfire();
            await Initialize();
            UIStateManager.Send(EventMessageKeys.RemoveTypePopup, typeof(UITimeoverPopupState));
            UIStateManager.Send(EventMessageKeys.EndSoftMask);
            await FadeEnded();
            Arrive(tableWorldData);
        });
        // Reached after a failed build too, since BehindFade catches the error; otherwise each
        // later journey would be ignored.
        mapChange = false;
    }

    private void Arrive(TableWorldData world)
    {
        var user = UserDataManager.User;
        // A level below zero means none yet, so the room starts at 0; a level already reached is
        // kept.
        if (world.world >= FirstRoom && user.GetWorldLv(world.CcType) < 0) user.InfinityLv[world.CcType] = 0;
        UIStateManager.Send(EventMessageKeys.SHOP_WORLD, world.Key);
        if (Logic_InventoryCheck.GetLimitItemCount(CurrentField) - Logic_InventoryCheck.GetCurItemCount(CurrentField) <= FewPlacesInBag)
            UIManager.ShowToast(UtilDunmere.Localize("LocalizeUICommon000060"));
    }

    /// <summary>The work ends the fade itself. Where it fails, the player gets picture and control back all the same.</summary>
    private static async Task BehindFade(Func<Task> work)
    {
        // Taken before the try and given back after the catch, so both outcomes pass through the
        // last line.
        HeroManager.Instance.Control = false;
        try
        {
            await HeroManager.Instance.BreakCamp();
            await CloseFade();
            await work();
        }
        catch (Exception error)
        {
            Log.Error($"The world could not be built: {error}");
            UIStateManager.Send(EventMessageKeys.EndSoftMask);
        }
        HeroManager.Instance.Control = true;
    }

    private static Task CloseFade()
    {
        UIStateManager.Send(EventMessageKeys.OpenFadeSoftPopup, UIFadeSoftMaskPopupParam.Create());
        // The caller goes on only after this wait, so the old map is not torn down as soon as the
        // fade is asked for.
        return Delay.Seconds(FadeSeconds);
    }

    private static async Task FadeEnded()
    {
        await Delay.NextFrame();
        await Delay.Until(() => !OpenPopups.Any(EventMessageKeys.OpenFadeSoftPopup));
    }
}
