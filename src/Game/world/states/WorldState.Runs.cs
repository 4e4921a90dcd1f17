/*
 * Ends a run when the party enters the red portal, called from EnterRedPortal. An event world with
 * a cleared quest ends at once as a win; otherwise the player is asked first. The infinity world
 * asks too, and EndInfinity then counts the run, resets the user's run fields and opens the map
 * for the next choice. The order inside EndInfinity matters, because the counting reads the fields
 * that the reset clears.
 */
namespace Tovrin;

/// <summary>How a run through an event world or the infinity world ends at its red portal.</summary>
public sealed partial class WorldState
{
    /// <summary>
    /// Null when there is no next world or when its NotOpen is false. OpenRedPortals takes its
    /// colour from the same row.
    /// </summary>
    private static TableWorldData? UnplayedNextWorld => Maps.TableWorldData?.NextWorld is { NotOpen: true } next ? next : null;

    private static void LeaveEventWorld(WorldEventData running)
    {
        if (running.isClearQuest)
        {
            var limit = Maps.TableWorldData?.limitLv ?? 0;
            running.EndEventWorld(true, true, "WIN");
            // Only a win at the highest level raises it, up to the limit: with both at 3 and a
            // limit of 5 both become 4, while LvC 2 with LvM 3 changes nothing.
            if (running.LvC == running.LvM && running.LvC < limit) running.LvC = ++running.LvM;
            return;
        }
        // Without event info no flag is set, which selects the second text and an empty reason.
        var elements = running.info?.flag ?? default;
        // Leaving an uncleared event costs the player the EVT_DROP resource; a refusal changes
        // nothing.
        Ask("LocalizeUIData000005", elements.HasFlag(EVENT_ELEMENT_FLAG.TOWER) ? "LocalizeUIDungeon000001" : "LocalizeSeasonEventToast000004", () =>
        {
            UserDataManager.User.RemoveResource(RESOURCE_TYPE.EVT_DROP);
            running.EndEventWorld(false, true, elements.HasFlag(EVENT_ELEMENT_FLAG.ENTER_WORLD) ? "EXIT" : "");
        }, static () => { });
    }

    private static void AskToEndInfinity()
    {
        // The world may go on behind the question, so the party stands still and can't be hurt
        // until the player answers. A refusal undoes both.
        Party.Control = false;
        UserDataManager.UserHero.InstantInVincibilityOn();
        Ask("LocalizeUICommon000044", "LocalizeUIRegion000002", EndInfinity, static () =>
        {
            UserDataManager.UserHero.InstantInVincibilityOff();
            Party.Control = true;
        });
    }

    private static void EndInfinity()
    {
        var user = UserDataManager.User;
        // Read before the reset below, which sets CurInfWorld to 0.
        var shownWorld = UnplayedNextWorld?.world ?? user.CurInfWorld;
        Party.Control = false;
        // This has to come before the reset, as the search and the counting both use the current
        // run. Without a row the run isn't counted but still ends.
        if (TableAccess.GetTableWorldDictionary()?.Find(row => row.world == user.CurInfWorld) is { } row) CountInfinityRun(user, row);
        UserDataManager.UserQuest.AddGuideQst(GUIDE_QUEST.INFINITY_LV, 0);
        (user.CurInfWorld, user.CurInfLv, user.CurrentWorld) = (0, 0, 1);
        UIStateManager.Send(EventMessageKeys.OpenWorldMapPopup, UIWorldMapPopupParam.Create(tutorial: false, tab: 1, storyBtn: false, forceCloseLock: true));
        UIStateManager.Send(EventMessageKeys.OpenRegionPopup, UIRegionPopupParam.Create(shownWorld));
        // Saved last, so that the counted level and the reset go out together.
        UserDataManager.Instance.OnSaveData(UserDataType.ALL);
    }

    /// <summary>Only a run at the highest level opens the next.</summary>
    private static void CountInfinityRun(User user, TableWorldData row)
    {
        // A missing entry counts as the top for the log and leaves highest at 0 for the
        // calculation below.
        var wasAtTop = !user.InfinityLv.TryGetValue(row.CcType, out var highest) || user.CurInfLv == highest;
        LogManager.Send(LogData.Create("Log_WORLD_END")
            .Add(ParameterKey.PLAY_CAT, "WORLD")
            .Add(ParameterKey.PWIN, "WIN")
            .Add(ParameterKey.PLAY_ID, row.Key)
            .Add(ParameterKey.ACHIVE_LV, user.CurInfLv)
            .Add(ParameterKey.PLAY_DTL, wasAtTop.ToString()));
        // What the unfinished building still needs is noted before ClearInfinity.
        if (UserDataManager.UserInfinityWorldBuilding.GetChangeBuilding() is { NeedDatas: [var need, ..] }) user.SetRemain(row.CcType, need.Amount);
        Maps.ClearInfinity();
        // With highest 4 and a limit of 10, a run at 4 stores 5 and a run at 3 keeps 4. The cap is
        // one above the limit, so 11 stays 11.
        user.InfinityLv[row.CcType] = Math.Min(user.CurInfLv == highest ? highest + 1 : highest, row.limitLv + 1);
    }

    /// <summary>
    /// Takes localization keys, not finished texts.
    /// </summary>
    private static void Ask(string titleKey, string textKey, Action yes, Action no) => UIStateManager.Send(
        EventMessageKeys.OpenOkCancelPopup, UIOkCancelPopupParam.Create(UtilDunmere.Localize(titleKey), UtilDunmere.Localize(textKey), yes, no, anim: true).ByKey());
}
