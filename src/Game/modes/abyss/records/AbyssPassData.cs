namespace Tovrin;

/// <summary>The pass of the abyss.</summary>
public sealed partial class AbyssPassData
{
    public const string CurrentPassKey = "PassGroup900";
    public const string PassProduct = "Shop1000000";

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

    public static TablePassGroupData? tblPass => TableAccess.GetTablePassGroupData(CurrentPassKey);

    /// <summary>What wins can bring in a week.</summary>
    public static int MaxPassExp => UtilDunmere.DefineInt("Define_ABYSS_PASS_EXP_LIMITE");

    /// <summary>Outside a season there is no pass to take experience.</summary>
    private static TablePassGroupData? RunningPass => UserDataManager.UserAbyss.HasOpenAbyssSeason() ? tblPass : null;

    public void Clear() => (CurrentPassActive, PassLv, CurPassExp, wExp, FreePassRewards, PremiumPassRewards) = (false, 1, 0, 0, [], []);

    public void ChangeWeek() => wExp = 0;

    /// <summary>The premium track was bought.</summary>
    public void PassActive(bool active)
    {
        if (!active || tblPass is null) return;
        (curSeasonKey, CurrentPassActive) = (UserDataManager.UserAbyss.Season?.Key, true);
        UserDataManager.Instance.OnSaveData(UserDataType.ALL);
        ServerSave.Upload("Pass").Forget();
    }

    /// <summary>Experience from play, up to the week's limit.</summary>
    public void AddPassExp(int exp, bool show)
    {
        if (RunningPass is null || Math.Min(exp, MaxPassExp - wExp) is not (> 0 and var gained)) return;
        wExp += gained;
        ForceAddExp(gained);
        if (show) PopoverManager.ShowInstantToastText(INSTANT_TOAST.ITEM, ItemKeys.AbyssPassExperience, gained);
    }

    /// <summary>Granted experience, which the weekly limit does not count.</summary>
    public void ForceAddExp(int exp)
    {
        if (RunningPass is { } pass) (PassLv, CurPassExp) = pass.Climb(PassLv, CurPassExp + exp);
    }

    /// <summary>A stage was won.</summary>
    public void ClearAbyssDungeon() => AddPassExp(UserAbyss.Draw("Define_ABYSS_PASS_EXP_RANGE"), false);

    public bool HasReceivableReward() => UserDataManager.UserTutorial.IsComplete(TUTORIAL_CONDITION.ABYSS) && RunningPass is { } pass
        && pass.PassItemDatas.Exists(step => step.index <= PassLv && (!FreePassRewards.Contains(step.index) || (CurrentPassActive && !PremiumPassRewards.Contains(step.index))));
}
