namespace Tovrin;

/// <summary>What stands at the Honesty Box's door: its level, its tickets, and the sweep.</summary>
public static class HonestyBox
{
    private const string Stats = "UnitStat624000";

    public static int Tickets => UserDataManager.UserInventory.GetInventoryItemCount(GoldSystem.Ticket);

    public static int HighestOpen => Math.Min(User.gMaxLv, GoldSystem.HighestLevel);

    /// <summary>Only a level that was won.</summary>
    public static bool IsSweepable => User.gLv < User.gMaxLv;

    /// <summary>All that the box of the chosen level holds.</summary>
    public static int Gold => TableAccess.GetTableUnitStatData(Stats) is { } box ? UtilDunmere.ToIntRound(box.hp + (box.growthHp * User.gLv)) : 0;

    private static User User => UserDataManager.User;

    public static void Choose(int level) => User.gLv = Math.Clamp(level, 0, HighestOpen);

    /// <summary>Before the first run the line-up of the world takes the seats.</summary>
    public static void SeatFirstParty()
    {
        var heroes = UserDataManager.UserHero;
        if (User.gMaxLv > 0 || heroes.goldHeroes.Count > 0) return;
        foreach (var hero in heroes.GetCurrentHero()) heroes.goldHeroes[hero.HeroKey] = hero.Index;
    }

    /// <returns>The gold that it brought; null when nothing of it has happened.</returns>
    public static async Task<int?> Sweep()
    {
        var gold = Gold;
        var stands = await ServerSave.Run("GOLD_PIG_SKIP", static () => Tickets > 0, () =>
        {
            UserDataManager.UserInventory.UseInventoryItem(GoldSystem.Ticket, 0, 1, RSN_KEY.GOLD_PIG);
            User.AddResource(RESOURCE_TYPE.GOLD, gold, RSN_KEY.GOLD_PIG);
        });
        return stands ? gold : null;
    }
}
