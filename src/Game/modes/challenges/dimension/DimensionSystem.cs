/*
 * Runs the rift mode on top of BaseSystem: monsters scale with User.dLv, the timer starts anew for
 * every further room, and a win raises the ranking score. ReadyDungeon refreshes the party's
 * copies and the ranking before play, and StartDungeon counts and logs the try. EndDungeon pays
 * first, lets the base finish, then waits for the upload and shows the result. Score is computed
 * from the current level and timer whenever it is read, so the upload has to start before anything
 * changes the level.
 */
namespace Tovrin;

/// <summary>Rooms seen that are not there. Their monsters grow with the level that is chosen; each room has its own time, and nobody is revived.</summary>
public sealed class DimensionSystem : BaseSystem
{
    /// <summary>The last season in which monsters grew faster.</summary>
    private const int DIMENSION_ADD_SEASON = 9;

    public override string? Title => "LocalizeUIDimension000000";

    public override string? PartyScreen => "Dimension";

    public override string? Door => EventMessageKeys.OpenDimensionPopup;

    public override bool ReturnsToDoor => true;

    public override Challenge? Outing => Challenge.Ticketed(
        CHALLENGE_TYPE.DIMENSION, EventMessageKeys.OpenDimensionPopup, EventMessageKeys.FOCUS_DIMENSION, User.dBtn, "Define_DIMENSION_OPEN_LEVEL",
        UserDataManager.UserInventory.GetInventoryItemCount(ItemKeys.DimensionStone), MostKeys);

    public override IEnumerable<ModeUnlock> Unlocks =>
    [
        new(ParameterValue.RIFT, !User.dBtn && ModeUnlock.HasLevel("Define_DIMENSION_OPEN_LEVEL"), static () =>
        {
            ModeUnlock.SetTickets(ItemKeys.DimensionStone, MostKeys);
            // Closes the condition above, so the stones are not granted again.
            User.dBtn = true;
        }),
    ];

    public override bool ShowsClock => true;

    public override RESOURCE_TYPE? Purse => RESOURCE_TYPE.DIMENSIONAL_STONE;

    public override bool ShowsFallen => true;

    public override bool IsMeasured => true;

    public override bool ThinksAtOnce => true;

    public override bool KnowsParty => true;

    public override RunScore? Score => new(DungeonManager.ScoreOf(User.dLv, Manager.RankTimer), static () => APIManager.Instance.RankingView, APIManager.V1, APIManager.LEAGUE_ID);

    private static int MostKeys => UtilDunmere.DefineInt("Define_DIMENSION_BONUS_STONE_MAX");

    private static User User => UserDataManager.User;

    /// <summary>
    /// Gives "True" or "False" as text for the logs.
    /// </summary>
    private string IsWaxed => $"{Key == Keyholes.WaxedRow}";

    public override IEnumerable<SeatedHero> PartyOf(HeroDeck deck) => SeatedHero.From(UserDataManager.UserHero.dimensionHeroes);

    public override bool Favours(string heroKey) => UserDataManager.UserHero.seasonHero.Contains(heroKey);

    public override float FirstWait(float full) => full * UtilDunmere.Define("Define_DIMENSION_COOLTIME");

    public override int LevelOfFind(TableItemData item) => UtilDunmere.LevelAround(User.dLv);

    public override void Strengthen(ref UnitData stats, TableUnitStatData row) => StrengthenByLevel(ref stats);

    public override async Task ReadyDungeon(ITableData? tableData, bool create)
    {
        await base.ReadyDungeon(tableData, create);
        (RankSn, LimitTime) = (APIManager.GetCurrentSeason(), UtilDunmere.Define("Define_DIMENSION_TIME_LIMIT"));
        // Season 9 still uses the older growth, season 10 the new one.
        GrowMonsters(RankSn <= DIMENSION_ADD_SEASON ? "Define_DIMENSION_STAT_ADD" : "Define_DIMENSION_NEW_STAT_ADD", User.dLv);
        var heroes = UserDataManager.UserHero;
        // The mode keeps its own copies of the heroes, so their levels are brought up to date from
        // the owned ones. A copy whose hero is not found keeps its level. This happens before the
        // season bonus is set.
        foreach (var (key, copy) in heroes.dimensionHeroes) copy.HeroLv = heroes.FindHero(key)?.HeroLv ?? copy.HeroLv;
        heroes.SetSeasonBonus();
        // Asks the server only while no rank is known, and the start waits for the answer.
        if (APIManager.Instance.MyRanking.Rank == Rankings.Unranked) await Rankings.Ask(APIManager.Instance.UpdateDimensionRanking);
    }

    public override async Task StartDungeon()
    {
        await base.StartDungeon();
        User.dCnt++;
        UIManager.ShowNews(UtilDunmere.LocalizeFormat("LocalizeDungeonName000902", User.dLv + 1), 0.6f, ToastSkinType.Rhombus);
        LogManager.Send(LogOf("Log_RIFT_START", "TRY").Add(ParameterKey.PLAY_DTL, IsWaxed));
    }

    public override async Task<bool> EndDungeon(bool success, string rsn)
    {
        // Remembered before Pay, which may raise the level; the result popup needs the level that
        // was played.
        var played = User.dLv;
        IsEnd = true;
        // Pay does its bookkeeping at once and returns the upload still under way. A lost run pays
        // nothing and has a finished task in its place.
        var upload = success ? Pay() : Task.CompletedTask;
        LogManager.Send(LogOf("Log_RIFT_END", rsn).Add(ParameterKey.TYPE, IsWaxed).Add(ParameterKey.PTM, UtilDunmere.ToIntRound(Manager.GetPlayTime()))
            .Add(ParameterKey.LAST_FLOOR, CurrentMap).Add(ParameterKey.PLAY_DTL, PartyList(UserDataManager.UserHero.dimensionHeroes.Keys)));
        var goesOn = await base.EndDungeon(success, rsn);
        // Awaited after the base has ended the run, so the upload and the closing overlap, yet the
        // result does not open before the upload is done.
        await upload;
        if (!success) return goesOn;
        UIStateManager.Send(EventMessageKeys.OpenDimensionResultPopup, UIDimensionResultPopupParam.Create(played));
        // The caller gets its answer only after the player has closed the result.
        await WaitUntilClosed(EventMessageKeys.OpenDimensionResultPopup);
        return goesOn;
    }

    /// <summary>
    /// Resets the timer before the next room is built, so time left or used in one room does not
    /// carry over.
    /// </summary>
    protected override Task NextMap()
    {
        Manager.ResetTimer();
        return base.NextMap();
    }

    private static LogData LogOf(string name, string outcome) => LogData.Create(name)
        .Add(ParameterKey.PLAY_CAT, "RIFT").Add(ParameterKey.PWIN, outcome).Add(ParameterKey.ACHIVE_LV, User.dLv).Add(ParameterKey.RSN, APIManager.GetCurrentSeason());

    /// <summary>The score is taken before the level rises. The file has the level and its upgrade with what was found, before anybody waits for the server.</summary>
    /// <returns>The score on its way.</returns>
    private static Task Pay()
    {
        // Must stay first: Score reads User.dLv, and the steps below may change what it would
        // yield.
        var upload = Manager.UpdateRanking();
        DimensionUpgrades.Earn(User.dLv);
        UserDataManager.UserQuest.AddInstantQuest(INSTANT_QUEST.DIMENSION, 1);
        // The guide quest and the shop message follow only when Win reports true; the message
        // carries dMaxLv as it stands after the win.
        if (Keyholes.Win())
        {
            UserDataManager.UserQuest.AddGuideQst(GUIDE_QUEST.DIMENSION, 1);
            UIStateManager.Send(EventMessageKeys.SHOP_DIMENSION, $"{User.dMaxLv}");
        }
        return upload;
    }
}
