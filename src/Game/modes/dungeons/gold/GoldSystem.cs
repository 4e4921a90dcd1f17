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

    public static int HighestLevel => UtilDunmere.DefineInt("Define_GOLD_PIG_MAX");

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
        var user = UserDataManager.User;
        UserDataManager.UserInventory.UseInventoryItem(Ticket, 0, 1, RSN_KEY.GOLD_PIG);
        if (user.gLv == user.gMaxLv) (user.gLv, user.gMaxLv) = (Math.Min(user.gLv + 1, HighestLevel), Math.Min(user.gMaxLv + 1, HighestLevel + 1));
        PayTally();
    }
}
