namespace Tovrin;

/// <summary>What is bought and paid in the pub: picks, new line-ups, and the gauge that they fill.</summary>
public static class PubCounter
{
    public const string ResetTicket = ItemKeys.PubReset;

    /// <summary>The gauge shows its second step from this mark on.</summary>
    private const int SecondStepMark = 10;

    public static List<PubHeroData> Cards => Shop.GetPubHeroDatas();

    public static int Bought => Cards.Count(static card => card.Purchase);

    /// <summary>The first pick of a line-up costs gold, the others gleams.</summary>
    public static RESOURCE_TYPE Currency => Bought == 0 ? RESOURCE_TYPE.GOLD : RESOURCE_TYPE.DIA;

    public static bool IsOnSale => Shop.PubSale && Bought == 1;

    public static int FullPrice => UtilDunmere.ToIntRound(Cost * Shop.DrawRate);

    public static int Price => IsOnSale ? UtilDunmere.ToIntRound(Cost * 0.5f * Shop.DrawRate) : FullPrice;

    public static int MileageFactor => UtilDunmere.DefineInt("Define_PUB_MILEAGE_ADD", Turn);

    public static int ResetPrice => UtilDunmere.DefineInt("Define_PUB_RESET_GOLD_COST");

    public static int Tickets => UserDataManager.UserInventory.GetInventoryItemCount(ResetTicket);

    /// <summary>A last change that lies in the future, because the clock went back, is put right.</summary>
    public static long FreeResetTime
    {
        get
        {
            Shop.ResetTime = Math.Min(Shop.ResetTime, APIManager.GetNowUnixTime());
            return Shop.ResetTime + UtilDunmere.DefineInt("Define_PUB_RESET_TIME");
        }
    }

    /// <summary>Regulars may multiply their picks, and run a tab.</summary>
    public static bool IsRegular => Shop.PubCount > UtilDunmere.DefineInt("Define_PUB_RATE_LOCK_COUNT");

    public static int BonusProgress => (Shop.BonusStep * SecondStepMark) + Shop.BonusCount;

    /// <summary>Where on the gauge each of the two steps ends.</summary>
    public static int[] BonusMarks => [BonusLength(0), BonusLength(0) + BonusLength(1)];

    /// <summary>Why the line-up has nothing more to offer; null while it has.</summary>
    public static PubReset? Spent =>
        Bought == 0 ? null
        : Bought == Cards.Count ? PubReset.COMPLETE
        : Cards.Exists(static card => !card.Purchase && card.Grade > GRADE_TYPE.RARE) ? null : PubReset.AUTO_DISCARD;

    private static UserShop Shop => UserDataManager.UserShop;

    private static User User => UserDataManager.User;

    private static int Turn => Math.Min(Bought, UserShop.PubSeats - 1);

    private static float Cost => UtilDunmere.Define("Define_PUB_COST", Turn);

    public static int Mileage(PubHeroData card) => card.Mile * MileageFactor * Shop.DrawRate;

    /// <summary>One try to pay for a card and take it.</summary>
    public static Task<bool> PickAsync(PubHeroData card)
    {
        var (currency, price, mileage, pieces) = (Currency, Price, Mileage(card), card.GetTotalPubHeroCardCont() * Shop.DrawRate);
        var (usesSale, certain) = (IsOnSale, Shop.ConfirmIndex);
        return ServerSave.Run("PUB_PURCHASE", () => !card.Purchase && User.GetResource(currency) >= price, Apply, Undo, showLoading: false);

        void Apply()
        {
            User.UseResource(currency, price, RSN_KEY.PUB, true);
            UserDataManager.UserHero.AddHero(card.Key, RSN_KEY.PUB, UserDataManager.UserHero.FindHero(card.Key)?.HeroLv ?? 0, pieces, -1);
            User.AddResource(RESOURCE_TYPE.PUB_MILEAGE, mileage, RSN_KEY.PUB, true);
            (card.Purchase, Shop.ConfirmIndex) = (true, -1);
            if (usesSale) Shop.PubSale = false;
            var quests = UserDataManager.UserQuest;
            quests.AddQuest(QUEST_TYPE.PUB, null, 1);
            quests.AddInstantQuest(INSTANT_QUEST.PUB, 1);
            quests.AddGuideQst(GUIDE_QUEST.PUB, 1);
        }

        void Undo()
        {
            (card.Purchase, Shop.ConfirmIndex) = (false, certain);
            if (usesSale) Shop.PubSale = true;
        }
    }

    /// <summary>Calls for new guests. Only the free change of a line-up from which nobody was taken doesn't count for the gauge.</summary>
    public static Task<bool> ResetAsync(PubReset reason)
    {
        if (reason != PubReset.TIMEOVER || Bought > 0) (Shop.BonusCount, Shop.PubCount) = (Shop.BonusCount + 1, Shop.PubCount + 1);
        var before = (Cards.ToList(), Shop.DrawRate, Shop.ResetTime, Shop.BonusCount, Shop.BonusStep, Shop.ConfirmIndex, Shop.NewHero);
        var isPaid = reason == PubReset.REFRESH;
        return ServerSave.Run("PUB_RESET", () => !isPaid || Tickets > 0 || User.GetResource(RESOURCE_TYPE.GOLD) >= ResetPrice, Apply, Undo, showLoading: false);

        void Apply()
        {
            if (isPaid && Tickets > 0) UserDataManager.UserInventory.UseInventoryItem(ResetTicket, 0, 1, RSN_KEY.PUB_R);
            else if (isPaid) User.UseResource(RESOURCE_TYPE.GOLD, ResetPrice, RSN_KEY.PUB_R, true);
            (Shop.DrawRate, Shop.ResetTime) = (1, APIManager.GetNowUnixTime());
            UserDataManager.UserQuest.AddInstantQuest(INSTANT_QUEST.PUB_RESET, 1);
            Shop.ResetPubHero((int)TakeBonus());
        }

        void Undo() => (Shop.PubHeroDatas, Shop.DrawRate, Shop.ResetTime, Shop.BonusCount, Shop.BonusStep, Shop.ConfirmIndex, Shop.NewHero) = before;
    }

    public static string GetLogHeroesStr() => $"{{{string.Join('/', Cards.Select(static card => $"{card.Key},{card.GetTotalPubHeroCardCont()}"))}}}";

    /// <summary>Empties a full step of the gauge for what it promises.</summary>
    private static PubBonus TakeBonus()
    {
        if (Shop.BonusCount < BonusLength(Shop.BonusStep)) return PubBonus.None;
        var bonus = Shop.BonusStep == 0 ? PubBonus.Legend : PubBonus.Wish;
        (Shop.BonusCount, Shop.BonusStep) = (0, (Shop.BonusStep + 1) % 2);
        return bonus;
    }

    private static int BonusLength(int step) => UtilDunmere.DefineInt("Define_PUB_BONUS_MAX", step);
}
