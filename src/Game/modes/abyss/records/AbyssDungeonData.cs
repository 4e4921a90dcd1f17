namespace Tovrin;

/// <summary>How far the player is in the five themes of the abyss.</summary>
public sealed partial class AbyssDungeonData
{
    /// <summary>The theme whose choice was opened last; -1 matches all.</summary>
    public int abCategory { get; set; }

    /// <summary>The dungeon entered last.</summary>
    public string abBefKey { get; set; } = "";

    public Dictionary<int, AbyssDungeonDataParent> dungeonDicData { get; set; } = FreshThemes();

    public void Clear() => (abCategory, abBefKey, dungeonDicData) = (0, "", FreshThemes());

    private static Dictionary<int, AbyssDungeonDataParent> FreshThemes() => Enumerable.Range(0, 5).ToDictionary(static theme => theme, static _ => new AbyssDungeonDataParent());
}

/// <summary>One theme.</summary>
public sealed partial class AbyssDungeonDataParent
{
    /// <summary>Its two tabs: pollution and corrosion.</summary>
    public Dictionary<int, AbyssDungeonDataChild> dicChilds { get; set; } = new() { [0] = new(), [1] = new() };

    public int pollution_level { get; set; }

    public int corrosion_level { get; set; }
}

/// <summary>One tab of a theme.</summary>
public sealed partial class AbyssDungeonDataChild
{
    /// <summary>Wins in a row, up to 20.</summary>
    public int progress_stack { get; set; }

    /// <summary>Its true boss was beaten.</summary>
    public bool clear { get; set; }

    /// <summary>It has once been at its highest level.</summary>
    public bool firstClear { get; set; }

    /// <summary>The runs that each buff still lasts.</summary>
    public Dictionary<string, int> dicBuff { get; set; } = [];

    /// <summary>The dungeons on offer, each with the buff that it brings, if any.</summary>
    public Dictionary<string, AbyssDungeonBuffs?> dungeonActiveBuff { get; set; } = [];

    /// <summary>The way begins anew; what was reached, and what is on offer, stays.</summary>
    public void StageClear()
    {
        progress_stack = 0;
        dicBuff.Clear();
    }
}

/// <summary>A buff on offer.</summary>
public sealed partial class AbyssDungeonBuffs
{
    public string? upgradeStatKey { get; set; }

    /// <summary>The runs that it lasts.</summary>
    public int showReminTurn { get; set; }
}
