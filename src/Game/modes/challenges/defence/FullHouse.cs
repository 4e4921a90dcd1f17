namespace Tovrin;

/// <summary>The rules of Full House outside a run: its two stages, its sign, and what a win brings.</summary>
public static class FullHouse
{
    public const string Ticket = ItemKeys.DefenceTicket;
    public const int EndlessCategory = 99;

    /// <summary>What the party choice is given for the endless stage.</summary>
    public const UNIT_ATTRIBUTE EndlessChoice = (UNIT_ATTRIBUTE)1;

    public static TableDefenceGroupData? Stage => TableAccess.GetTableDefenceGroupDictionary()?.Find(static row => row.category == 0);

    public static TableDefenceGroupData? EndlessStage => TableAccess.GetTableDefenceGroupData("DefenceGroup099");

    public static int Tickets => Bag.GetInventoryItemCount(Ticket);

    public static int Seats => UtilDunmere.DefineInt("Define_DEFENCE_HERO_COUNT");

    /// <summary>Only a level that was won.</summary>
    public static bool IsSkippable => User.dfLv < User.dfMaxLv;

    private static User User => UserDataManager.User;

    private static UserInventory Bag => UserDataManager.UserInventory;

    /// <summary>Spends a sign, grants the prizes (gear only where the bag had room), and opens the next level after the highest.</summary>
    public static List<DropItemData> Win()
    {
        var prizes = Pay(DrawPrizes().FindAll(static prize => !Logic_InventoryCheck.IsAgreed() || prize.ItemData!.itemType != ITEM_TYPE.ITEM), static type => type == ITEM_TYPE.ITEM, "");
        if (User.dfLv != User.dfMaxLv) return prizes;
        User.dfMaxLv = ++User.dfLv;
        UIStateManager.Send(EventMessageKeys.SHOP_DEFENCE, $"{User.dfMaxLv}");
        UserDataManager.UserQuest.AddGuideQst(GUIDE_QUEST.DEFENCE, 1);
        return prizes;
    }

    public static List<DropItemData> Skip() => Pay(DrawPrizes(), static type => type != ITEM_TYPE.ETC, RSN_KEY.DEFENCE);

    /// <summary>A newcomer begins with the first heroes of the field's party.</summary>
    public static void LendParty()
    {
        var heroes = UserDataManager.UserHero;
        if (User.dfMaxLv > 0 || heroes.defenceHeroes.Count > 0) return;
        foreach (var (seat, hero) in heroes.GetCurrentHero().Take(Seats).Index()) heroes.defenceHeroes[hero.HeroKey] = seat;
    }

    /// <summary>The heroes of one pick. Each place draws from a wider share of the strongest; now and then one goes to somebody he doesn't have.</summary>
    public static List<string> DrawHeroes(int count)
    {
        var heroes = UserDataManager.UserHero;
        var strongest = heroes.HeroDatas.Values.OrderByDescending(static hero => hero.GetPower()).Select(static hero => hero.HeroKey).ToList();
        var visitorAt = Chance.Unit < UtilDunmere.Define("Define_DEFENCE_EVT_RATE") ? Chance.Range(0, count) : -1;
        List<string> keys = [];
        while (keys.Count < count)
        {
            var share = Math.Max(1, UtilDunmere.ToIntRound(UtilDunmere.Define("Define_DEFENCE_SLOT_POWER", keys.Count) * strongest.Count));
            var visitor = keys.Count == visitorAt ? heroes.GetDefenceEventHero(UserDataManager.UserShop).Random() : null;
            keys.Add(visitor ?? strongest.Take(share).Except(keys).ToList().Random() ?? strongest.Except(keys).ToList().Random() ?? strongest[0]);
        }
        return keys;
    }

    public static LogData LogOf(string name, string outcome, int level) => LogData.Create(name)
        .Add(ParameterKey.PLAY_CAT, "DEFENCE").Add(ParameterKey.PWIN, outcome).Add(ParameterKey.ACHIVE_LV, level).Add(ParameterKey.RSN, APIManager.GetCurrentSeason());

    private static List<DropItemData> DrawPrizes() =>
        [.. (Stage?.TableDropItemDatas ?? []).Select(static table => table?.RandomItem()).OfType<DropItemData>().Where(static drop => drop.ItemData is not null)];

    private static List<DropItemData> Pay(List<DropItemData> prizes, Func<ITEM_TYPE, bool> hasLevel, string rsn)
    {
        Bag.UseInventoryItem(Ticket, 0, 1, RSN_KEY.DEFENCE);
        foreach (var prize in prizes) Bag.AddInventoryItem(prize.Key, hasLevel(prize.ItemData!.itemType) ? UtilDunmere.LevelAround(User.dfLv) : 0, prize.Count, rsn, show: false);
        return prizes;
    }
}
