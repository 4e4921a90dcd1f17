using Offers = System.Collections.Generic.Dictionary<string, Tovrin.AbyssDungeonBuffs?>;

namespace Tovrin;

/// <summary>What kind of stage a stack leads to.</summary>
public enum AbyssDungeonState
{
    None = 0,
    NormalDungeonAppear = 1,
    BossDungeonAppear = 2,
    TrueBossDungeonAppear = 3,
    DifficultyDungeonAppear = 4,
}

/// <summary>The two ways between which the player chooses before each stage. They are drawn once and kept in the save.</summary>
public static class AbyssWays
{
    /// <summary>Every so many stages have a boss.</summary>
    public const int Stretch = 5;

    private const int TrueBossStack = 20;
    private const int MostRedraws = 3;

    /// <summary>The levels of the pollution from which its steep way is the middle one, the steepest, and gone.</summary>
    private const int MiddleLevel = 20, HighLevel = 40, BottomLevel = 49;

    private static UserAbyss Abyss => UserDataManager.UserAbyss;

    /// <summary>The deepest tab that is open. The first theme has no corrosion.</summary>
    public static ABYSS_TYPE DefaultTab(int category) => category != 0 && Abyss.CanEnterCorrosion(category) ? ABYSS_TYPE.Corrosion : ABYSS_TYPE.Pollution;

    /// <summary>Down here a stage is one run, so the depth goes by another word than in the other rankings.</summary>
    public static string LevelText(int shown) => UtilDunmere.LocalizeFormat("LocalizeAbyss_Level", shown);

    public static AbyssDungeonState GetSettingState(int stack) => stack switch
    {
        >= TrueBossStack => AbyssDungeonState.TrueBossDungeonAppear,
        > 0 when stack % Stretch == 0 => AbyssDungeonState.BossDungeonAppear,
        _ when stack % Stretch == Stretch - 1 => AbyssDungeonState.DifficultyDungeonAppear,
        _ => AbyssDungeonState.NormalDungeonAppear,
    };

    /// <summary>Both tabs of the theme begin anew, and forget what was on offer.</summary>
    public static void GiveUp(int category)
    {
        Abyss.InitAbyssDungeonPoint(category);
        foreach (var tab in Enum.GetValues<ABYSS_TYPE>()) Abyss.InitAbssDungeonList(category, tab);
    }

    /// <summary>The stored offer, or a new one. One that names a stage without a row is drawn again; in the end such a stage is left out.</summary>
    public static List<(TableAbyssDungeonInfoData Stage, AbyssDungeonBuffs? Buff)> OfferOf(TableAbyssDungeonData theme, ABYSS_TYPE tab)
    {
        for (var redraws = 0; ; redraws++)
        {
            if (Abyss.GetAbyssDungeonBuffList(theme.category, tab) is not { Count: > 0 })
            {
                Abyss.SetAbyssRadomDic(theme.category, tab, Draw(theme, tab));
                UserDataManager.Instance.OnSaveData(UserDataType.ABYSS);
            }
            var stored = Abyss.GetAbyssDungeonBuffList(theme.category, tab) ?? [];
            var ways = (from way in stored let stage = TableAccess.GetTableAbyssDungeonInfoData(way.Key) where stage is not null select (stage, way.Value)).ToList();
            if (ways.Count == stored.Count || redraws == MostRedraws) return ways;
            Abyss.ClearAbyssBeforeKey();
            Abyss.InitAbssDungeonList(theme.category, tab);
        }
    }

    public static bool IsDiffUpBuff(AbyssDungeonBuffs? buff) => TableAccess.GetTableUpgradeStatData(buff?.upgradeStatKey)?.addUpgrade == UPGRADE_STAT.DIFFICULTY_UP;

    private static Offers Draw(TableAbyssDungeonData theme, ABYSS_TYPE tab)
    {
        var group = TableAccess.GetTableAbyssDungeonGroupData(theme.DungeonGroup(tab)) ?? throw new InvalidDataException($"Table AbyssDungeon, row {theme.Key}: no group for {tab}");
        var fixedStage = (GetSettingState(Abyss.GetAbyssDungeonStack(theme.category, tab)), Abyss.GetAbyssProgressLevel(theme.category, tab)) switch
        {
            (AbyssDungeonState.TrueBossDungeonAppear, _) => group.tBossKey,
            (AbyssDungeonState.BossDungeonAppear, _) => group.bossKey,
            (AbyssDungeonState.NormalDungeonAppear, _) => null,
            _ when tab == ABYSS_TYPE.Corrosion => group.difficult_high,
            (_, < MiddleLevel) => group.difficult_low,
            (_, < HighLevel) => group.difficult_mid,
            (_, < BottomLevel) => group.difficult_high,
            _ => null,
        };
        var last = Abyss.GetAbyssBeforeKey();
        return fixedStage is null ? Logic_Dungeon.GetTwoRandomPlace(group.group_list, last) : Logic_Dungeon.GetOneRandomPlace(group.group_list, last, fixedStage);
    }
}
