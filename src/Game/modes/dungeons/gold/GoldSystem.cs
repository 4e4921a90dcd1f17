namespace Tovrin;

/// <summary>The Honesty Box owns up a coin with every hit. Only who empties it in time keeps them, and only he spends his ticket.</summary>
public sealed class GoldSystem : BaseSystem
{
    public const string DungeonKey = "Dungeon000010";
    public const string Ticket = ItemKeys.GoldDungeonTicket;

    public override string? Title => "LocalizeUIGoldPig000000";

    public override string? PartyScreen => "Gold";

    public override string? Door => EventMessageKeys.OpenGoldPigPopup;

    public override bool ShowsClock => true;

    public override bool PaysAtOnce => false;

    public override bool IsAtWill => true;

    public override Challenge? Outing => Challenge.Ticketed(
        CHALLENGE_TYPE.GOLD, EventMessageKeys.OpenGoldPigPopup, EventMessageKeys.FOCUS_GOLD, User.gBtn, "Define_GOLD_PIG_OPEN_LEVEL",
        UserDataManager.UserInventory.GetInventoryItemCount(Ticket), UtilDunmere.DefineInt("Define_GOLD_PIG_TICKET"));

    public override IEnumerable<ModeUnlock> Unlocks =>
    [
        new(ParameterValue.GOLD_PIG, !User.gBtn && ModeUnlock.HasLevel("Define_GOLD_PIG_OPEN_LEVEL"), static () =>
        {
            ModeUnlock.SetTickets(Ticket, 1);
            User.gBtn = true;
        }),
    ];

    public static int HighestLevel => UtilDunmere.DefineInt("Define_GOLD_PIG_MAX");

    private static User User => UserDataManager.User;

    public override IEnumerable<SeatedHero> PartyOf(HeroDeck deck) => SeatedHero.From(UserDataManager.UserHero.goldHeroes);

    public override async Task ReadyDungeon(ITableData? tableData, bool create)
    {
        await base.ReadyDungeon(tableData, create);
        LimitTime = UtilDunmere.Define("Define_GOLD_PIG_TIME_LIMIT");
    }

    /// <summary>The health in its row is the gold that it holds, which a sweep pays at once. Here it lasts for one hit a coin.</summary>
    public override async Task SpawnActors()
    {
        await base.SpawnActors();
        foreach (var box in CurrentMapData?.UnitActors.Where(static unit => unit.Key == UnitActor.HonestyBox) ?? [])
        {
            box.UnitData.SetStat(UNIT_STAT.HP, box.UnitData.MaxHP / Math.Max(1, box.UnitData.LootAmount));
            box.UnitData.RestoreHp();
        }
    }

    public override async Task StartDungeon()
    {
        await base.StartDungeon();
        Announce();
    }

    protected override void PayWin()
    {
        UserDataManager.UserInventory.UseInventoryItem(Ticket, 0, 1, RSN_KEY.GOLD_PIG);
        if (User.gLv == User.gMaxLv) (User.gLv, User.gMaxLv) = (Math.Min(User.gLv + 1, HighestLevel), Math.Min(User.gMaxLv + 1, HighestLevel + 1));
        PayTally();
    }
}
