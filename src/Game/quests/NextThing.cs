namespace Tovrin;

/// <summary>What the quest box names once its chain is told to the end.</summary>
public static class NextThing
{
    private static User User => UserDataManager.User;

    /// <summary>First what the player could build at once, then the room that is open, then other sites, the candle's next floor and the guide's next goal.</summary>
    public static string? Now => OfSite(SiteKeys.CanPay) ?? Room() ?? OfSite(static _ => true) ?? Floor() ?? Goal();

    /// <summary>The hardest room that is open and not done; one that is being played comes before it.</summary>
    private static string? Room()
    {
        var open = TableAccess.RowsOf(TableAccess.GetTableWorldDictionary()).Where(static row => row is { limitLv: > 0, Available: true } && row.Stage <= row.limitLv).ToList();
        var room = open.Find(static row => row.world == User.CurInfWorld) ?? open.MaxBy(static row => row.RoomsBefore);
        return room is null ? null : UtilDunmere.LocalizeFormat("LocalizeNext_Room", UtilDunmere.Localize(room.name), room.Stage + 1, room.limitLv + 1);
    }

    private static string? OfSite(Func<BaseBuildingActor, bool> wanted)
    {
        if (LiveField.Map is not { Init: true } map || LiveField.Party is not { } party) return null;
        var site = map.BaseBuildingActors
            .Where(site => site.baseActive && site.TableWorldBuildingData.IsBuiltOnce() && site.TableWorldBuildingData.rLv <= User.Level && !map.IsFogTile(site.Object.Position, 1) && wanted(site))
            .MinBy(site => Vector2.DistanceSquared(site.Object.Position, party.Object.Position));
        return site is null ? null : QuestFace.OfSite("", site.TableWorldBuildingData)?.Text;
    }

    private static string? Floor() => User.tBtn && Towers.NextFloor(UNIT_ATTRIBUTE.NONE) is { } next ? UtilDunmere.LocalizeFormat("LocalizeNext_Floor", next.floor) : null;

    private static string? Goal() => UserDataManager.UserQuest.NextGoal is { TableGuideQuest: { } goal } ? UIGuideQuestCell.TitleOf(goal) : null;
}
