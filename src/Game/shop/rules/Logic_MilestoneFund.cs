/*
 * Links eight milestone types to the products that open their paid halves and to the bundles that
 * hold them, and pays out what a player claims. The Funds table drives the lookups: a type's place
 * in it leads to product, name and bundle. ClaimAsync hands ShopClaim a check, a Take and an Undo;
 * the latter two share the step and the mail list declared outside them. The messages to the
 * screen go out only after the claim has succeeded.
 */
namespace Tovrin;

/// <summary>Which products open the funds' paid halves, and what can be taken from the funds.</summary>
public static class Logic_MilestoneFund
{
    public const string FirstBundle = "Shop310017";
    public const string SecondBundle = "Shop310018";

    private const int MailSeconds = 30 * 86400;

    /// <summary>The first four lie in the first bundle.</summary>
    private static readonly (GUIDE_QUEST Type, string First, string Second)[] Funds =
    [
        (GUIDE_QUEST.USER_LV, "Shop031001", "Shop031002"),
        (GUIDE_QUEST.REMOVE_FOG, "Shop031003", "Shop031004"),
        (GUIDE_QUEST.MONSTER, "Shop031005", "Shop031006"),
        (GUIDE_QUEST.PUB, "Shop031007", "Shop031008"),
        (GUIDE_QUEST.POWER, "Shop031009", "Shop031010"),
        (GUIDE_QUEST.FAME, "Shop031011", "Shop031012"),
        (GUIDE_QUEST.DUNGEON_MAP, "Shop031013", "Shop031014"),
        (GUIDE_QUEST.BOSS, "Shop031015", "Shop031016"),
    ];

    /// <summary>The place of a fund among the eight, which is also that of its texts; -1 for a type without one.</summary>
    public static int PlaceOf(GUIDE_QUEST type) => Array.FindIndex(Funds, fund => fund.Type == type);

    /// <summary>
    /// Step 1 gives the first product and any other step the second: PUB with step 1 gives
    /// Shop031007, with step 2 Shop031008. A type outside the table gives an empty string.
    /// </summary>
    public static string GetMilestoneFundPackageKey(GUIDE_QUEST type, int step) => PlaceOf(type) is >= 0 and var place ? (step == 1 ? Funds[place].First : Funds[place].Second) : "";

    public static string GetMilestoneFundPackageKey(string key) => TableAccess.GetTableMilestonFundData(key) is { } row ? GetMilestoneFundPackageKey(row.requireType, row.step) : "";

    public static bool IsPurchasePackage(GUIDE_QUEST type, int step) => UserDataManager.UserShop.PurchaseDatas.ContainsKey(GetMilestoneFundPackageKey(type, step));

    /// <summary>
    /// Places 0 to 3, so the order of the table decides which bundle a fund belongs to; the lower
    /// bound shuts out the -1 of an unknown type.
    /// </summary>
    public static bool IsEfficientPackageType(GUIDE_QUEST type) => PlaceOf(type) is >= 0 and < 4;

    /// <summary>Nothing for a product that is no bundle.</summary>
    public static IEnumerable<string> PackagesOfBundle(string key) =>
        key is FirstBundle or SecondBundle ? Funds.Where(fund => IsEfficientPackageType(fund.Type) == (key == FirstBundle)).Select(static fund => fund.First) : [];

    /// <summary>The fund's own bundle, else the other one; a bundle of which something is bought is no longer sold.</summary>
    public static string? BundleFor(GUIDE_QUEST type) => (IsEfficientPackageType(type) ? new[] { FirstBundle, SecondBundle } : [SecondBundle, FirstBundle])
        .FirstOrDefault(static bundle => !PackagesOfBundle(bundle).Append(bundle).Any(UserDataManager.UserShop.PurchaseDatas.ContainsKey));

    public static bool CheckTypeReceivableReward(GUIDE_QUEST type) => UserDataManager.UserQuest.GetMileFund(type)?.Receivable(type).Any() == true;

    public static bool CheckAllReceivableReward() => UserDataManager.UserQuest.fundDatas.Keys.Any(CheckTypeReceivableReward);

    public static string GetMilestoneName(GUIDE_QUEST type, int step) => NameOf(GetMilestoneFundPackageKey(type, step));

    public static string GetMilestoneName(string key) => NameOf(GetMilestoneFundPackageKey(key));

    public static MailData CreateMail(string key)
    {
        var now = APIManager.GetNowUnixTime();
        var rewards = TableAccess.GetTableMilestonFundData(key)?.pReward.ConvertAll(static reward => new RewardData(reward.RewardID, reward.RewardAmount));
        // The row's key serves twice, and the mail runs 30 × 86,400 = 2,592,000 seconds from now.
        // A missing row gives a mail without rewards.
        return new MailData(key, key, now, now + MailSeconds, false, rewards ?? []);
    }

    /// <summary>Takes these rewards of one fund, all or none.</summary>
    /// <param name="place">From where their icons fly.</param>
    public static async Task<bool> ClaimAsync(GUIDE_QUEST type, IReadOnlyList<(REWARD_GRADE Grade, TableMilestonFundData Row)> claims, Vector2 place)
    {
        // An empty list is turned away here because All is true for no claims, and the check below
        // would let it through.
        if (claims.Count == 0 || UserDataManager.UserQuest.GetMileFund(type) is not { } fund) return false;
        var (step, mails, mailbox) = (fund.step, new List<MailData>(), UserDataManager.UserInventory.MailDatas);
        if (!await ShopClaim.Run("MILESTONE_FUND", () => claims.All(claim => fund.IsReceivableReward(claim.Grade, claim.Row.Key)), Take, Undo)) return false;
        if (mails.Count > 0) UIStateManager.Send(EventMessageKeys.UpdateMail);
        UIStateManager.Send(EventMessageKeys.NEWBIE_SHOP_NOTE_UPDATE);
        return true;

        void Take()
        {
            // Read again at the moment of taking, before ReceiveReward touches the fund, since
            // other work can run while the claim is awaited; Undo goes back to this value.
            step = fund.step;
            foreach (var (grade, row) in claims)
            {
                // Only a premium row marked for mail goes to the mailbox; the rest is granted at
                // once, one reward for the normal grade and the whole pReward list for premium.
                if (grade == REWARD_GRADE.PREMIUM && row.rewardMail) mails.Add(CreateMail(row.Key));
                else
                    foreach (var reward in grade == REWARD_GRADE.NORMAL ? [row.fReward] : row.pReward) UtilDunmere.GetReward(reward, place, RSN_KEY.MILESTONE_FUND);
                fund.ReceiveReward(grade, row.Key, type);
            }
            mailbox.AddRange(mails);
        }

        void Undo()
        {
            foreach (var (grade, row) in claims) fund.RollBackData(grade, row.Key, step);
            mailbox.RemoveAll(mails.Contains);
        }
    }

    private static string NameOf(string product) => TableAccess.GetTableShopData(product) is { } row ? UtilDunmere.Localize(row.nameKey) : "";
}
