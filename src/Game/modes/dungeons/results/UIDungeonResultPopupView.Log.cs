namespace Tovrin;

public sealed partial class UIDungeonResultPopupView
{
    private void LogEnd(UIBaseResultPopupParam result)
    {
        var hasOwnParty = result.FieldType is FIELD_TYPE.GOLD or FIELD_TYPE.DEFENCE;
        if (!hasOwnParty && result.FieldType is not (FIELD_TYPE.NORMAL or FIELD_TYPE.FIELD or FIELD_TYPE.RUNE)) return;
        var run = DungeonManager.CurrentSystem;
        var log = LogData.Create("Log_DUNGEON_END")
            .Add(ParameterKey.PLAY_CAT, "DUNGEON")
            .Add(ParameterKey.PWIN, result.Win ? ParameterValue.WIN : HeroManager.Instance.IsAllHeroDie() ? ParameterValue.LOSE : ParameterValue.EXIT)
            .Add(ParameterKey.PLAY_ID, run?.Key ?? "")
            .Add(ParameterKey.GET_GOLD, gold)
            .Add(ParameterKey.GET_GEM, dia)
            .Add(ParameterKey.PTM, UtilDunmere.ToIntRound(DungeonManager.Instance.GetPlayTime()))
            .Add(ParameterKey.LAST_FLOOR, $"{run?.CurrentMapData?.Index}")
            .Add(ParameterKey.SUPPORT, run?.SupportKey ?? "");
        if (!hasOwnParty) log.Add(ParameterKey.PLAY_DTL, string.Concat(UserDataManager.UserHero.GetCurrentHero().Select(static hero => hero.HeroKey + " , ")));
        LogManager.Send(log);
    }
}
