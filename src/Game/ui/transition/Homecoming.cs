/*
 * Resume is handed to the version check when the transition cover exits. It reopens the entrance
 * of the mode held in InstantDungeonPopup or, when none is held and the map is the world,
 * announces the heroes queued in InstantNewHeroPop. An entrance goes first, and the queue then
 * waits for a later call.
 */
namespace Tovrin;

/// <summary>After a change of field the player is brought back to where he left off.</summary>
internal static class Homecoming
{
    public static void Resume()
    {
        var (party, map) = (HeroManager.Instance, MapManager.Instance);
        // Read before the next line can clear it, since OpenEntrance still needs the tower's state
        // and key.
        var tower = Logic_Event.curEWorldData?.info;
        if (map.IsWorld) Logic_Event.curEWorldData = null;
        if (map.CurrentField.HasFlag(FIELD_TYPE.WORLD | FIELD_TYPE.ABYSS) && UserDataManager.UserAbyss.AbsSeasonEnd)
        {
            // With NONE set, the entrance branch below is skipped.
            party.InstantDungeonPopup = FIELD_TYPE.NONE;
            AbyssScheduleData.AskToClimbOut();
        }
        if (party.InstantDungeonPopup != FIELD_TYPE.NONE)
        {
            if (map.IsWorld && !IsAtAnEntrance()) OpenEntrance(party.InstantDungeonPopup, tower);
            // Dropped even when nothing was opened, so a later call doesn't act on it again.
            party.InstantDungeonPopup = FIELD_TYPE.NONE;
        }
        else if (map.IsWorld)
        {
            foreach (var hero in party.InstantNewHeroPop) UIStateManager.Send(EventMessageKeys.OpenNewHeroPopup, UINewHeroPopupParam.Create(hero));
            party.InstantNewHeroPop.Clear();
        }
    }

    private static bool IsAtAnEntrance() => DungeonManager.Entrances.Any(static popup => UIStateManager.Instance.GetCurState()?.FindSubPopup(popup.State) != null);

    private static void OpenEntrance(FIELD_TYPE mode, TableEventInfoData? tower)
    {
        if (mode != FIELD_TYPE.EVENT_TOWER) DungeonManager.ModeOf(mode)?.OpenDoor();
        else if (tower?.GetState() == SeasonEventState.Open && Logic_Event.IsAliveEvent(tower.Key))
            UIStateManager.Send(EventMessageKeys.OpenEventTowerPopup, UIEventTowerPopupParam.Create(tower.Key));
    }
}
