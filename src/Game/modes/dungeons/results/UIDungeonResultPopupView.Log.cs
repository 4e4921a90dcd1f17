/*
 * Reports ended runs and sweeps as Log_DUNGEON_END. A sweep comes with its numbers through the
 * static LogSweep, while LogEnd gathers those of a played run from the popup, the running system
 * and the party.
 */
namespace Tovrin;

public sealed partial class UIDungeonResultPopupView
{
    public static void LogSweep(string dungeonKey, int gold, int level) => LogManager.Send(LogData.Create("Log_DUNGEON_END")
        .Add(ParameterKey.PLAY_CAT, "DUNGEON").Add(ParameterKey.PWIN, "SWEEP").Add(ParameterKey.PLAY_ID, dungeonKey)
        .Add(ParameterKey.GET_GOLD, gold).Add(ParameterKey.GET_GEM, 0).Add(ParameterKey.PTM, 0).Add(ParameterKey.LAST_FLOOR, level).Add(ParameterKey.SUPPORT, ""));

    /// <summary>
    /// Needs the running system, and gold and dia, which the refresh in base.OnEnter sets; call it
    /// after that. Field types outside the two lists are not logged.
    /// </summary>
    private void LogEnd(UIBaseResultPopupParam result)
    {
        var hasOwnParty = result.FieldType is FIELD_TYPE.GOLD or FIELD_TYPE.DEFENCE or FIELD_TYPE.BOSSHUNT;
        if (!hasOwnParty && result.FieldType is not (FIELD_TYPE.NORMAL or FIELD_TYPE.FIELD or FIELD_TYPE.RUNE)) return;
        var run = DungeonManager.CurrentSystem;
        var hunt = (run as BossHuntSystem)?.TableBossHuntDungeonData is { } row ? new BossHunt(row) : (BossHunt?)null;
        // The last floor is a boss hunt's level, else the map index as it is: what the HUD shows
        // as floor 3 is logged as 2.
        var log = LogData.Create("Log_DUNGEON_END")
            .Add(ParameterKey.PLAY_CAT, "DUNGEON")
            .Add(ParameterKey.PWIN, result.Win ? ParameterValue.WIN : HeroManager.Instance.IsAllHeroDie() ? ParameterValue.LOSE : ParameterValue.EXIT)
            .Add(ParameterKey.PLAY_ID, run?.Key ?? "")
            .Add(ParameterKey.GET_GOLD, gold)
            .Add(ParameterKey.GET_GEM, dia)
            .Add(ParameterKey.PTM, UtilDunmere.ToIntRound(DungeonManager.Instance.GetPlayTime()))
            .Add(ParameterKey.LAST_FLOOR, $"{hunt?.Level ?? run?.CurrentMapData?.Index}")
            .Add(ParameterKey.SUPPORT, run?.SupportKey ?? "");
        var heroes = UserDataManager.UserHero;
        // A hunt lists its own deck and other shared-party modes the current heroes; GOLD and
        // DEFENCE send no party.
        if (hunt is { Kind: var kind }) log.Add(ParameterKey.PLAY_DTL, DungeonSystem.PartyList(heroes.BossHuntDeck(kind).Keys));
        else if (!hasOwnParty) log.Add(ParameterKey.PLAY_DTL, DungeonSystem.PartyList(heroes.GetCurrentHero().Select(static hero => hero.HeroKey)));
        LogManager.Send(log);
    }
}
