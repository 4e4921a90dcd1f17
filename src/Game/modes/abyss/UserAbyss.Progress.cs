namespace Tovrin;

/// <summary>How deep the player is in each theme of the abyss.</summary>
public sealed partial class UserAbyss
{
    private const int LongestStack = 20;
    private const int AnyCategory = -1;

    public int GetAbyssProgressLevel(int category, ABYSS_TYPE type) => (ThemeOf(category), type) switch
    {
        ({ } theme, ABYSS_TYPE.Pollution) => theme.pollution_level,
        ({ } theme, ABYSS_TYPE.Corrosion) => theme.corrosion_level,
        _ => 0,
    };

    public void SetAbyssProgressLevel(int category, ABYSS_TYPE type, int level)
    {
        if (ThemeOf(category) is not { } theme) return;
        if (type == ABYSS_TYPE.Pollution) theme.pollution_level = Math.Clamp(level, 0, HighestLevel(type));
        else if (type == ABYSS_TYPE.Corrosion) theme.corrosion_level = Math.Clamp(level, 0, HighestLevel(type));
    }

    public void AddAbyssDiffLevel(int category, ABYSS_TYPE type, int level) => SetAbyssProgressLevel(category, type, GetAbyssProgressLevel(category, type) + level);

    /// <summary>For an entry that comes to nothing: it has taken a level and perhaps the wins, used the offer up, and let a turn of each buff pass.</summary>
    /// <returns>Puts all that back as it is now.</returns>
    public Action Remember(int category, ABYSS_TYPE tab)
    {
        if (TabOf(category, tab) is not { } way) return static () => { };
        var (level, stack, before) = (GetAbyssProgressLevel(category, tab), way.progress_stack, GetAbyssBeforeKey());
        var (buffs, offer) = (way.dicBuff.ToDictionary(), way.dungeonActiveBuff.ToDictionary());
        return () =>
        {
            SetAbyssProgressLevel(category, tab, level);
            SetAbyssBeforeKey(before);
            (way.progress_stack, way.dicBuff, way.dungeonActiveBuff) = (stack, buffs, offer);
        };
    }

    public bool IsMaxLevel(int category, ABYSS_TYPE type) => GetAbyssProgressLevel(category, type) >= HighestLevel(type);

    /// <summary>True once: when it is first asked at the highest level.</summary>
    public bool IsFirstDungeonClear(ABYSS_TYPE aType, int category) => TabOf(category, aType) is { firstClear: false } way && (way.firstClear = IsMaxLevel(category, aType));

    public bool CanEnterCorrosion(int category) => TabOf(category, ABYSS_TYPE.Pollution)?.firstClear == true;

    public bool IsClearDungeon(int category) => TabOf(category, ABYSS_TYPE.Pollution)?.clear == true;

    public void SetAbyssDungeonClear(int category, ABYSS_TYPE tab) => TabOf(category, tab)?.clear = true;

    public int GetAbyssDungeonStack(int category, ABYSS_TYPE type) => TabOf(category, type)?.progress_stack ?? 0;

    public void SetAbyssDungeonStack(int category, ABYSS_TYPE tab, int stack) => TabOf(category, tab)?.progress_stack = stack;

    public void AddAbyssDungeonStack(int category, ABYSS_TYPE type, int stack) =>
        SetAbyssDungeonStack(category, type, Math.Clamp(GetAbyssDungeonStack(category, type) + stack, 0, LongestStack));

    /// <summary>Both ways of a theme begin anew.</summary>
    public void InitAbyssDungeonPoint(int category)
    {
        foreach (var tab in Enum.GetValues<ABYSS_TYPE>()) TabOf(category, tab)?.StageClear();
    }

    public string GetAbyssBeforeKey() => dungeonData.abBefKey;

    public void SetAbyssBeforeKey(string key) => dungeonData.abBefKey = key;

    public void ClearAbyssBeforeKey() => SetAbyssBeforeKey("");

    public void SetAbyssCategory(int category) => dungeonData.abCategory = category;

    public bool SameAbyssCategory(int category) => dungeonData.abCategory == AnyCategory || dungeonData.abCategory == category;

    /// <summary>What the depth of corrosion adds to the chance of a legend.</summary>
    public static float AbyssHiddenLegendRate(ABYSS_TYPE type, int diffLevel) =>
        type == ABYSS_TYPE.Corrosion ? UtilDunmere.Define("Define_ABYSS_CORROSION_LEGEND_DROP_MAX") / Math.Max(1, HighestLevel(type)) * diffLevel : 0;

    /// <summary>The run at which a hidden way opens; drawn once.</summary>
    public int GetAbsTotalLinker() => AbsTotalLinker = AbsTotalLinker > 0 ? AbsTotalLinker : Draw("Define_ABYSS_TOTAL_LINKER");

    /// <summary>And again after every so many.</summary>
    public int GetAbsCycleLinker() => AbsInterLinker = AbsInterLinker > 0 ? AbsInterLinker : Draw("Define_ABYSS_CYCLE_LINKER");

    public static int HighestLevel(ABYSS_TYPE type) => UtilDunmere.DefineInt("Define_ABYSS_LEVEL_MAX", (int)type);

    private AbyssDungeonDataParent? ThemeOf(int category) => dungeonData.dungeonDicData.GetValueOrDefault(category);

    private AbyssDungeonDataChild? TabOf(int category, ABYSS_TYPE tab) => ThemeOf(category)?.dicChilds.GetValueOrDefault((int)tab);
}
