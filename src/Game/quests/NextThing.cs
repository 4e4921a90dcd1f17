namespace Tovrin;

/// <summary>What the quest box names once its chain is told to the end.</summary>
/// <param name="Done">How much of <paramref name="Whole"/> is done.</param>
public sealed record NextThing(Sprite? Icon, string Text, int Done, int Whole, Action Lead)
{
    private static User User => UserDataManager.User;

    /// <summary>First what the player could build at once, then the room that is open, then other sites, the candle's next floor and the guide's next goal.</summary>
    public static NextThing? Now => OfSite(SiteKeys.CanPay) ?? Room() ?? OfSite(static _ => true) ?? Floor() ?? Goal();

    /// <summary>The hardest room that is open and not done; one that is being played comes before it.</summary>
    private static NextThing? Room()
    {
        var open = TableAccess.RowsOf(TableAccess.GetTableWorldDictionary()).Where(static row => row is { limitLv: > 0, Available: true } && row.Stage <= row.limitLv).ToList();
        var room = open.Find(static row => row.world == User.CurInfWorld) ?? open.MaxBy(static row => row.RoomsBefore);
        return room is null ? null : new(ResourceManager.GetSprite("ui_372"),
            UtilDunmere.LocalizeFormat("LocalizeNext_Room", UtilDunmere.Localize(room.name), room.Stage + 1, room.limitLv + 1), room.Stage, room.limitLv + 1, () => OpenRoom(room.world));
    }

    private static void OpenRoom(int world)
    {
        UIStateManager.Send(EventMessageKeys.OpenWorldMapPopup, UIWorldMapPopupParam.Create(tutorial: false, tab: 1, storyBtn: true, forceCloseLock: false));
        UIStateManager.Send(EventMessageKeys.OpenRegionPopup, UIRegionPopupParam.Create(world));
    }

    private static NextThing? OfSite(Func<BaseBuildingActor, bool> wanted)
    {
        if (LiveField.Map is not { Init: true } map || LiveField.Party is not { } party) return null;
        var site = map.BaseBuildingActors
            .Where(site => site.baseActive && site.TableWorldBuildingData.IsBuiltOnce() && site.TableWorldBuildingData.rLv <= User.Level && !map.IsFogTile(site.Object.Position, 1) && wanted(site))
            .MinBy(site => Vector2.DistanceSquared(site.Object.Position, party.Object.Position));
        if (site is null || QuestFace.OfSite("", site.TableWorldBuildingData) is not var (icon, text)) return null;
        var (place, whole) = (site.Object.Position, Math.Max(1, site.TableWorldBuildingData.NeedDatas.Sum(static need => need.Amount)));
        return new(icon, text, (int)(site.PaidShare * whole), whole, () => UIWorldMainView.Current?.UIMainQuest.HintMove(place, true));
    }

    private static NextThing? Floor() => !User.tBtn || Towers.NextFloor(UNIT_ATTRIBUTE.NONE) is not { } next ? null : new(ResourceManager.GetSprite("i-candle"),
        UtilDunmere.LocalizeFormat("LocalizeNext_Floor", next.floor), next.floor - 1, Towers.Floors(UNIT_ATTRIBUTE.NONE).Count(), static () => Towers.OpenDoor(isTriggerOpen: false));

    private static NextThing? Goal() => UserDataManager.UserQuest.NextGoal is not { TableGuideQuest: { } goal } next ? null
        : new(ResourceManager.GetSprite(GoalIcons.Of(goal)), UIGuideQuestCell.TitleOf(goal), next.value, Math.Max(1, goal.questValue), static () => UIStateManager.Send(EventMessageKeys.OpenGuideQstPopup));
}
