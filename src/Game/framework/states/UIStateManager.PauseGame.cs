namespace Tovrin;

public partial class UIStateManager
{
    /// <summary>What the back key asks when nothing is open: whether to leave the game, the event or the dungeon.</summary>
    public static void PauseGame()
    {
        // A press during a show ends it, and does nothing else.
        if (Clock.Scale == 0 || !MapManager.IsValid() || Shows.IsPlaying) return;
        if (MapManager.Instance.IsWorld)
        {
            if (UserDataManager.GetCurWorldType() == WORLD_TYPE.EVENT && Logic_Event.curEWorldData is { info: { } row } world) AskToLeaveEvent(world, row);
            else Ask(UtilDunmere.Localize("LocalizeUICommon000044"), "LocalizeUICommon000043", HostApplication.Quit, static () => { }, byKey: false);
        }
        else if (MapManager.Instance.IsDungeon) AskToLeaveDungeon();
    }

    private static void AskToLeaveEvent(WorldEventData world, TableEventInfoData row)
    {
        // On the way out he would leave twice.
        if (!HeroManager.Instance.Control) return;
        var textKey = row.HasFlag(EVENT_ELEMENT_FLAG.TOWER) ? "LocalizeUIDungeon000001" : "LocalizeSeasonEventToast000004";
        Ask(UtilDunmere.Localize("LocalizeUIData000005"), textKey, Leave, static () => { }, anim: true);

        void Leave()
        {
            UserDataManager.User.RemoveResource(RESOURCE_TYPE.EVT_DROP);
            world.EndEventWorld(false, true, row.HasFlag(EVENT_ELEMENT_FLAG.ENTER_WORLD) ? ParameterValue.EXIT : "");
        }
    }

    /// <summary>The game stands still behind the question.</summary>
    private static void AskToLeaveDungeon()
    {
        // Between two rooms and after the last blow the party is in nobody's hands.
        if (!HeroManager.Instance.Control || DungeonManager.ModeOf(MapManager.Instance.CurrentField) is not { } mode) return;
        Clock.Scale = 0;
        Ask(string.IsNullOrEmpty(mode.Title) ? "" : UtilDunmere.Localize(mode.Title), mode.LeaveText, Leave, static () => Clock.Scale = 1);

        void Leave()
        {
            Clock.Scale = 1;
            HeroManager.Instance.Control = false;
            mode.Leave();
        }
    }

    private static void Ask(string title, string textKey, Action onConfirm, Action onCancel, bool anim = false, bool byKey = true)
    {
        var question = UIOkCancelPopupParam.Create(title, UtilDunmere.Localize(textKey), onConfirm, onCancel, anim);
        Send(EventMessageKeys.OpenOkCancelPopup, byKey ? question.ByKey() : question);
    }
}
