namespace Tovrin;

/// <summary>The pass of the abyss.</summary>
public sealed partial class AbyssPassData
{
    /// <summary>The season in which the premium pass was bought.</summary>
    public string? curSeasonKey { get; set; }

    public bool CurrentPassActive { get; set; }

    public int PassLv { get; set; } = 1;

    public int CurPassExp { get; set; }

    /// <summary>Earned by wins this week.</summary>
    public int wExp { get; set; }

    /// <summary>The rows whose reward was taken.</summary>
    public List<int> FreePassRewards { get; set; } = [];

    public List<int> PremiumPassRewards { get; set; } = [];

    /// <summary>Granted experience, which the weekly limit does not count. Outside a season there is no pass to take it.</summary>
    public void ForceAddExp(int exp)
    {
        if (UserDataManager.UserAbyss.Season is null || TableAccess.GetTablePassGroupData("PassGroup900") is not { } pass) return;
        (PassLv, CurPassExp) = pass.Climb(PassLv, CurPassExp + exp);
    }
}
