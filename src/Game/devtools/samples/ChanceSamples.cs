/*
 * Sets up one saved state for each game of chance, in a usual, an empty and a longest version.
 * Most methods go through the private Join, which loads the sample game, moves the clock into the
 * event and hands out the tickets. They then change the event's record and static tables in place,
 * so each call replaces what the last one loaded. Luggage belongs to no event and needs only the
 * loaded game.
 */
namespace Tovrin;

/// <summary>The games of chance, each in its next week. They return the event's key.</summary>
public static class ChanceSamples
{
    public static string Wheel(SampleContent content)
    {
        var record = Join(EVENT_TYPE.Roulette, (Logic_Roulette.goldTicketKey, 42), (Logic_Roulette.normalTicketKey, 9));
        if (content == SampleContent.Empty) return record.eventKey!;
        // The grand prize is looked for among the rows of weight 0. There has to be one, because
        // First throws when nothing matches.
        RouletteTable.userselectKey = TableAccess.RowsOf(TableAccess.GetTableEventGachaDictionary()).First(static row => row is { category: RouletteTable.Category, drawWeight: 0 }).rewardType;
        (RouletteTable.Bet, RouletteTable.isLucky) = content == SampleContent.Longest ? (RouletteTable.HighestBet, true) : (2, false);
        record.SetCounter(EventCounters.GachaCount, 17);
        return record.eventKey!;
    }

    public static string Wool(SampleContent content)
    {
        var record = Join(EVENT_TYPE.ORB, (Logic_ORB.keyTicket, 31));
        if (content == SampleContent.Empty) return record.eventKey!;
        var target = WoolBoard.BODDatas.First(static row => row.drawWeight == 0);
        new WoolBoard(record).Choose(target.rewardType, target.rewardCount);
        var board = WoolBoard.Saved;
        // The longest version leaves a single ball closed.
        board.gachaCount = content == SampleContent.Longest ? WoolBoard.Balls - 1 : 3;
        // The first ball is skipped and stays closed, since the lucky index below points at it. In
        // the usual version balls 1, 2 and 3 are open.
        foreach (var ball in board.selectItems.Skip(1).Take(board.gachaCount)) ball.isOpen = true;
        (board.ItemSacle, board.selectItems[2].ballSacle, WoolBoard.luckyIndex) = (3, 2, 0);
        return record.eventKey!;
    }

    /// <summary>The first basket holds a pet, nothing, or an egg that is nearly due.</summary>
    public static string Pets(SampleContent content)
    {
        var record = Join(EVENT_TYPE.Tamagotchi, (Logic_Tamagotchi.EGG_ITEM_KEYS[0], 3), (Logic_Tamagotchi.EGG_ITEM_KEYS[1], 1), (Logic_Tamagotchi.EXP_ITEM, 2));
        if (content == SampleContent.Empty) return record.eventKey!;
        // The two baskets change places: the usual version has the pet in basket 0 and the egg in
        // 1, and the longest has them the other way round.
        var (pet, egg) = (record.tamaData!.GetData(content == SampleContent.Usual ? 0 : 1), record.tamaData.GetData(content == SampleContent.Usual ? 1 : 0));
        egg.OnSelectEgg(1);
        // The time lies 185 seconds ahead of the clock, which Join has already moved.
        egg.startTime = APIManager.GetNowUnixTime() + 185;
        pet.OnHatch(TableAccess.RowsOf(TableAccess.GetTableEventPetDictionary()).Last(static row => row.grade == 1).Key);
        pet.OnFire(2500);
        (pet.exp, pet.soilData.soilTime) = (9000, pet.startTime - (2 * pet.tblEventPet!.dungTime));
        record.tamaData.OnStart();
        return record.eventKey!;
    }

    public static string Dice(SampleContent content)
    {
        var record = Join(EVENT_TYPE.TovrinSquad, (Logic_TovrinSquad.normalEnterCostItem, 10));
        var table = new SquadTable(record);
        // No computer player is invited in the empty version, one in the usual and three in the
        // longest.
        for (var chair = 0; chair < content switch { SampleContent.Empty => 0, SampleContent.Usual => 1, _ => 3 }; chair++) table.InviteComputer();
        // The scores rise with the chair so that they can be told apart: 48, 118, 188 and so on,
        // while the partner's stays at 26.
        foreach (var (chair, member) in table.Members.Index()) (member.myScore, member.partnerScore) = (48 + (70 * chair), 26);
        return record.eventKey!;
    }

    /// <summary>A box with a resource, an empty one, or one with an item.</summary>
    public static TableTreasureBoxData? Luggage(SampleContent content)
    {
        SampleGame.Load();
        if (content == SampleContent.Empty) return null;
        var box = TableAccess.RowsOf(TableAccess.GetTableTreasureBoxDictionary()).First();
        box.SetReward();
        if (content == SampleContent.Usual) return box;
        // Both rewards become tickets, at a thirtieth of the amount and rounded down: 600 of a
        // resource turns into 20 tickets.
        foreach (var reward in new[] { box.defaultReward!, box.adReward! }) (reward.RewardType, reward.RewardID, reward.RewardAmount) = (REWARD_TYPE.ITEM, ItemKeys.AdTicket, reward.RewardAmount / 30);
        return box;
    }

    private static EventData Join(EVENT_TYPE game, params (string Item, int Count)[] goods)
    {
        SampleGame.Load();
        // The clock is moved between loading and joining, so that the record is made when the
        // event has already begun.
        EventSamples.TravelTo(row => row.EventType == game);
        var record = EventSamples.Join(row => row.EventType == game);
        foreach (var (item, count) in goods) UserDataManager.UserInventory.AddInventoryItem(item, 0, count, null, show: false);
        return record;
    }
}
