/*
 * Puts the sample player into a season event and gives back its key, so that a picture can be made
 * of it. Most samples go through Visit, which loads a fresh game, joins an event of the wanted
 * kind and moves the clock if that event is closed; the method then fills in the record.
 * BallBoard, Race and Passes need no calendar and write to the loaded game directly. Settle works
 * the other way: it finishes the open guest books, and SampleGame has it as one of its shares.
 */
namespace Tovrin;

/// <summary>The sample player in the season events.</summary>
public static class EventSamples
{
    public const string FirstCandle = "EventInfo00003";

    private static UserEvent Events => UserDataManager.UserEvent;

    /// <summary>Joins the event that runs now, or else the next of its kind.</summary>
    public static EventData Join(Func<TableEventInfoData, bool> kind)
    {
        // Of several matches the one that starts first is taken. At least one must match, since
        // MinBy gives null for none and the next line would throw.
        var row = TableAccess.RowsOf(TableAccess.GetTableEventInfoDictionary()).Where(row => kind(row) && (row.isInf || row.IsWaitingEvent())).MinBy(static row => row.startTime)!;
        Events.AddEventData(row.Key);
        return Events.eData[row.Key];
    }

    public static bool IsGathering(TableEventInfoData row) => row.HasFlag(EVENT_ELEMENT_FLAG.AD_BUFF);

    public static bool IsGarden(TableEventInfoData row) => row.HasFlag(EVENT_ELEMENT_FLAG.ENTER_WORLD);

    /// <summary>Sets the clock to an hour after the start of the next event of a kind, unless one is running.</summary>
    public static void TravelTo(Func<TableEventInfoData, bool> kind)
    {
        // At least one event of the kind must be waiting, because Min throws on an empty row of
        // numbers.
        var start = TableAccess.RowsOf(TableAccess.GetTableEventInfoDictionary()).Where(row => kind(row) && row.IsWaitingEvent()).Min(static row => row.startTime);
        // The clock only goes forward, and not at all when the event has begun. The player's last
        // time is set to the same moment, so the jump leaves no gap between the two.
        if (start > APIManager.GetNowUnixTime()) APIManager.ServerClock!.Adjust(UserDataManager.User.lastTime = start + 3600);
    }

    public static string Shop(SampleContent content)
    {
        // The empty version shows a hero tower's shop instead of the gathering's, and leaves it
        // untouched.
        var record = Visit(content == SampleContent.Empty ? static row => row.EventType == EVENT_TYPE.HeroTower : IsGathering);
        if (content == SampleContent.Empty) return record.eventKey!;
        UserDataManager.UserInventory.Stack(record.eventInfo!.eventAsset, 0, 95);
        record.assetData!.limitCount = 135;
        // The first reward is marked as bought once, so that the shop shows a used offer beside
        // the fresh ones.
        record.shopData.AddPurchaseCount(record.eventInfo.GetEventReward()[0], 1);
        if (content == SampleContent.Longest) record.OnStartADBuff();
        return record.eventKey!;
    }

    public static string GuestBook(SampleContent content)
    {
        // Each version is a different guest book, told apart by whom the event is limited to, and
        // has its own count of days below.
        var limit = content switch { SampleContent.Usual => EVENT_LIMITS_TYPE.LIMIT_LEVEL, SampleContent.Empty => EVENT_LIMITS_TYPE.LIMIT_NEWBIE, _ => EVENT_LIMITS_TYPE.LIMIT_RETUNRS };
        var record = Visit(row => row.EventType == EVENT_TYPE.Attendance && row.limitType == limit);
        record.attend!.count = content switch { SampleContent.Usual => 9, SampleContent.Empty => 1, _ => 7 };
        return record.eventKey!;
    }

    public static string Candle(SampleContent content)
    {
        var record = Visit(row => row.EventType == (content == SampleContent.Empty ? EVENT_TYPE.NewbieTower : EVENT_TYPE.HeroTower));
        (record.worldData!.LvM, record.worldData.LvC, APIManager.Instance.Nickname) = (4, 3, "Thimble");
        record.RankingView.PlayerRank!.Rank = 12;
        return record.eventKey!;
    }

    public static string Garden(SampleContent content)
    {
        var key = Visit(IsGarden).eventKey!;
        PlayerPrefsManager.EventInfo = content != SampleContent.Empty;
        return key;
    }

    public static void InGarden(SampleContent content)
    {
        var record = Visit(IsGarden);
        // This comes before the early return, so that the player stands in the garden in the empty
        // version too.
        UserDataManager.User.CurrentWorld = record.eventInfo!.eventWorldIdx;
        if (content == SampleContent.Empty) return;
        (record.worldData!.Lv, record.worldData.TrainingLevel) = (7, Logic_Training.SpecialStep + 9);
        UserDataManager.User.GetResourceData(RESOURCE_TYPE.EV_UP_NORMAL).value = 64;
        UserDataManager.User.GetResourceData(RESOURCE_TYPE.EV_UP_SPECIAL).value = 3;
    }

    public static string Pass(SampleContent content)
    {
        var record = Visit(static row => row.HasFlag(EVENT_ELEMENT_FLAG.EVENT_PASS));
        // A pass with fewer than two steps, or none at all, is left as it is, because the
        // experience below is measured by the second step.
        if (content == SampleContent.Empty || record.passData is not { tblPass.PassItemDatas: [_, var second, ..] } pass) return record.eventKey!;
        // Three and a half times the second step's need: 100 gives 350. Multiplying first keeps
        // the half from being lost in whole numbers.
        pass.AddExp(second.requireExp * 7 / 2, true);
        pass.ReceiveReward(EVENT_PASS_TYPE.NORMAL, 1);
        if (content == SampleContent.Longest) pass.ActivePass(EVENT_PASS_TYPE.SILVER);
        return record.eventKey!;
    }

    public static void Passes(bool isBought)
    {
        SampleGame.Load();
        var shop = UserDataManager.UserShop;
        UserDataManager.User.spBtn = true;
        shop.AddPassExp(450);
        shop.gPassData.AddPassExp(1050);
        // The free rewards of the first levels count as taken: four on the one pass and eight on
        // the other. This holds whether the passes are bought or not.
        shop.FreePassRewards.AddRange([1, 2, 3, 4]);
        shop.gPassData.FreePassRewards.AddRange(Enumerable.Range(1, 8));
        if (!isBought) return;
        shop.CurrentPassActive = true;
        UserDataManager.UserHero.ContractHero(CONTRACT_TYPE.PASS, "Unit000003", clearTime: true);
    }

    public static string Collection(SampleContent content)
    {
        var record = Visit(static row => row.EventType == EVENT_TYPE.Tamagotchi);
        // The empty version takes no pets. Otherwise five are collected, of which the first three
        // still have a reward waiting and the last two have none.
        foreach (var (i, pet) in TableAccess.RowsOf(TableAccess.GetTableEventPetDictionary()).Take(content == SampleContent.Empty ? 0 : 5).Index())
            record.collect?.AddCollectionData(pet.Key, new CollectionData(1) { hasReward = i < 3 }, true);
        return record.eventKey!;
    }

    public static void BallBoard()
    {
        SampleGame.Load();
        // Twelve balls share four items in turn, with 20 to 240 pieces each. Balls 0, 5 and 10 are
        // open.
        Events.bodData.selectItems = [.. Enumerable.Range(0, 12).Select(static i => new EventBODData.Data { key = $"Item00200{i % 4}", rewardCount = 20 * (i + 1), isOpen = i % 5 == 0 })];
    }

    public static void Race(SampleContent content)
    {
        SampleGame.Load();
        Events.ltvSuccess[0] = true;
        // The race is stored before it is started, because Start is given no race of its own.
        var race = Events.ltvRankData = new EventLTVRankData(1);
        if (content == SampleContent.Empty) return;
        Logic_LTVRace.Start();
        // Moves the start back, so that the race looks as if it had been running for a while.
        race.startTime -= 1500;
        // The longest version stands exactly at the target, and the usual one is still on its way.
        race.players[0].score = content == SampleContent.Usual ? 33 : race.Row!.targetPoint;
        // The count is worked out from the score so that the two agree. At 5 points a quest, a
        // score of 33 would make 6, with the rest dropped.
        race.playerAliveCnt[RaceScoreTarget.QUEST] = race.Score / Logic_LTVRace.PointsFor(RaceScoreTarget.QUEST);
    }

    /// <summary>He has filled his guest books and seen his first candle, so that no event gets in the way of what is to be shown.</summary>
    public static void Settle()
    {
        Events.condiData[FirstCandle] = false;
        foreach (var row in TableAccess.RowsOf(TableAccess.GetTableEventInfoDictionary()))
        {
            // Only guest books that are open now and that this player may join are filled; the
            // others stay out of his events.
            if (row.EventType != EVENT_TYPE.Attendance || row.GetState() != SeasonEventState.Open || !row.CanRegister()) continue;
            Events.AddEventData(row.Key);
            // The count goes up to the highest gift: with gifts numbered 1 to 7 it becomes 7, and
            // no day is left to collect.
            Events.eData[row.Key].attend!.count = row.GetEventRewardRows().Max(static gift => gift.index);
        }
    }

    /// <summary>Where the calendar has no such event, the gathering stands in.</summary>
    private static EventData Visit(Func<TableEventInfoData, bool> kind)
    {
        SampleGame.Load();
        // This has to come before Join, which cannot do with a kind that has no rows.
        if (!TableAccess.RowsOf(TableAccess.GetTableEventInfoDictionary()).Any(kind)) kind = IsGathering;
        var record = Join(kind);
        // Join may have picked an event that has not begun, and then the clock is moved into it.
        if (record.eventInfo!.GetState() == SeasonEventState.Close) TravelTo(kind);
        return record;
    }
}

public static partial class SampleGame
{
    [SampleShare(9)]
    private static void AddEvents() => EventSamples.Settle();
}
