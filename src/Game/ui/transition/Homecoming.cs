namespace Tovrin;

/// <summary>After a change of field the player is brought back to where he left off.</summary>
internal static class Homecoming
{
    /// <summary>The messages that open the doors of the modes.</summary>
    private static readonly Dictionary<FIELD_TYPE, string> Entrances = new()
    {
        [FIELD_TYPE.DIMENSION] = EventMessageKeys.OpenDimensionPopup,
        [FIELD_TYPE.DEFENCE] = EventMessageKeys.OpenDefencePopup,
        [FIELD_TYPE.RUINS] = EventMessageKeys.OpenRuinsPopup,
        [FIELD_TYPE.RAID] = EventMessageKeys.OpenRaidPopup,
        [FIELD_TYPE.EVENT_TOWER] = EventMessageKeys.OpenEventTowerPopup,
        [FIELD_TYPE.BOSSHUNT] = EventMessageKeys.OpenBossHuntPopup,
        [FIELD_TYPE.ABYSS] = EventMessageKeys.OpenAbyssSelectDungeonPopup,
    };

    public static void Resume()
    {
        var (party, map) = (HeroManager.Instance, MapManager.Instance);
        var tower = Logic_Event.curEWorldData?.info;
        if (map.IsWorld) Logic_Event.curEWorldData = null;
        if (map.CurrentField.HasFlag(FIELD_TYPE.WORLD | FIELD_TYPE.ABYSS) && UserDataManager.UserAbyss.AbsSeasonEnd)
        {
            party.InstantDungeonPopup = FIELD_TYPE.NONE;
            AbyssScheduleData.AskToClimbOut();
        }
        if (party.InstantDungeonPopup != FIELD_TYPE.NONE)
        {
            if (map.IsWorld && !IsAtAnEntrance()) OpenEntrance(party.InstantDungeonPopup, tower);
            party.InstantDungeonPopup = FIELD_TYPE.NONE;
        }
        else if (map.IsWorld)
        {
            foreach (var hero in party.InstantNewHeroPop) UIStateManager.Send(EventMessageKeys.OpenNewHeroPopup, UINewHeroPopupParam.Create(hero));
            party.InstantNewHeroPop.Clear();
        }
    }

    private static bool IsAtAnEntrance() => Entrances.Values.Append(EventMessageKeys.OpenBonfirePopup).Any(message =>
        PopupRoutes.Find(message) is { } route && UIStateManager.Instance.GetCurState()?.FindSubPopup(route.State) != null);

    private static void OpenEntrance(FIELD_TYPE mode, TableEventInfoData? tower)
    {
        if (mode == FIELD_TYPE.EVENT_TOWER)
        {
            if (tower?.GetState() == SeasonEventState.Open && Logic_Event.IsAliveEvent(tower.Key))
                UIStateManager.Send(EventMessageKeys.OpenEventTowerPopup, UIEventTowerPopupParam.Create(tower.Key));
        }
        else if (mode == FIELD_TYPE.BOSSHUNT && UtilDunmere.NextDaysDungeonKey() == null) UIStateManager.Send(EventMessageKeys.OpenBossHuntListPopup);
        else if (Entrances.TryGetValue(mode, out var message)) UIStateManager.Send(message);
    }
}
