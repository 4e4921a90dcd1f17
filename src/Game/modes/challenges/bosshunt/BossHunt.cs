namespace Tovrin;

/// <summary>How far the player has come with one guest. All guests take the same bills.</summary>
public readonly record struct BossHunt(TableBossHuntDungeonData Row)
{
    public static int Tickets => User.GetResource(RESOURCE_TYPE.BOSSHUNT_TICKET);

    public static int HighestLevel => UtilDunmere.DefineInt("Define_BOSSHUNT_LIMIT_MAX_LEVEL");

    /// <summary>The one that is chosen, from 0.</summary>
    public int Level => User.GetBossHuntLv(Kind);

    public int Cleared => User.GetBossHuntMaxLv(Kind);

    public BOSSHUNT_ATTRIBUTE Kind => Row.BOSSHUNT_ATTRIBUTE;

    public bool IsOpenToday => (Row.weekDays & (int)APIManager.GetDayOfWeek()) != 0;

    public bool IsSweepable => UtilDunmere.DefineInt("Define_BOSSHUNT_SWEEP_ENABLE") == 1 && Level < Cleared;

    private static User User => UserDataManager.User;

    public static BossHunt Of(BOSSHUNT_ATTRIBUTE kind) => new(TableAccess.GetTableBossHuntDungeonDictionary()?.Find(row => row.BOSSHUNT_ATTRIBUTE == kind)
        ?? throw new InvalidDataException($"Table BossHuntDungeon has no row of category {(int)kind}"));

    /// <summary>He may look at levels that he cannot enter yet.</summary>
    public void Choose(int level) => User.SetBossHuntLv(Kind, Math.Clamp(level, 0, HighestLevel));

    public void Win()
    {
        Pay();
        if (Level != Cleared) return;
        User.SetBossHuntMaxLv(Kind, Math.Min(Cleared, HighestLevel) + 1);
        Choose(Cleared);
    }

    /// <summary>Spends a bill, and grants what a win would drop.</summary>
    public List<DropItemData> Sweep()
    {
        Pay();
        List<DropItemData> drops = [];
        Row.CreateRandomDrop(drops);
        foreach (var drop in drops) UserDataManager.UserInventory.AddInventoryItem(drop.Key, 0, drop.Count, "", show: false);
        return drops;
    }

    /// <summary>A newcomer meets the guest with the party of the field.</summary>
    public void LendParty()
    {
        var heroes = UserDataManager.UserHero;
        if (Level > 0 || heroes.BossHuntDeck(Kind).Count > 0) return;
        foreach (var hero in heroes.GetCurrentHero()) heroes.AddBossHuntHero(Kind, hero.HeroKey, hero.Level, hero.Index);
    }

    private static void Pay() => User.UseResource(RESOURCE_TYPE.BOSSHUNT_TICKET, 1, RSN_KEY.BOSSHUNT);
}
