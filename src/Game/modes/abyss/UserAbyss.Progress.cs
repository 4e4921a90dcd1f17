namespace Tovrin;

/// <summary>How deep the player is in each theme of the abyss.</summary>
public sealed partial class UserAbyss
{
    private const int LongestStack = 20;

    public int GetAbyssProgressLevel(int category, ABYSS_TYPE type) =>
        dungeonData.dungeonDicData.GetValueOrDefault(category) is not { } theme ? 0 : type == ABYSS_TYPE.Corrosion ? theme.corrosion_level : theme.pollution_level;

    public void AddAbyssDiffLevel(int category, ABYSS_TYPE type, int level)
    {
        if (dungeonData.dungeonDicData.GetValueOrDefault(category) is not { } theme) return;
        var reached = Math.Clamp(GetAbyssProgressLevel(category, type) + level, 0, HighestLevel(type));
        if (type == ABYSS_TYPE.Corrosion) theme.corrosion_level = reached;
        else theme.pollution_level = reached;
    }

    public void AddAbyssDungeonStack(int category, ABYSS_TYPE type, int stack)
    {
        if (dungeonData.dungeonDicData.GetValueOrDefault(category)?.dicChilds.GetValueOrDefault((int)type) is { } tab)
            tab.progress_stack = Math.Clamp(tab.progress_stack + stack, 0, LongestStack);
    }

    /// <summary>What the depth of corrosion adds to the chance of a legend.</summary>
    public static float AbyssHiddenLegendRate(ABYSS_TYPE type, int diffLevel) =>
        type == ABYSS_TYPE.Corrosion ? UtilDunmere.Define("Define_ABYSS_CORROSION_LEGEND_DROP_MAX") / Math.Max(1, HighestLevel(type)) * diffLevel : 0;

    /// <summary>The run at which a hidden way opens; drawn once.</summary>
    public int GetAbsTotalLinker() => AbsTotalLinker = AbsTotalLinker > 0 ? AbsTotalLinker : Draw("Define_ABYSS_TOTAL_LINKER");

    /// <summary>And again after every so many.</summary>
    public int GetAbsCycleLinker() => AbsInterLinker = AbsInterLinker > 0 ? AbsInterLinker : Draw("Define_ABYSS_CYCLE_LINKER");

    private static int HighestLevel(ABYSS_TYPE type) => UtilDunmere.DefineInt("Define_ABYSS_LEVEL_MAX", (int)type);

    private static int Draw(string range) => Chance.Range(UtilDunmere.DefineInt(range), UtilDunmere.DefineInt(range, 1) + 1);
}
