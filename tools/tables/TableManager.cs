namespace Tovrin.TableTool;

/// <summary>The settings of the tool.</summary>
public static class TableManager
{
    /// <summary>The set that the game ships with; its tables lie in a folder of this number.</summary>
    public const int tableIndex = 0;

    /// <summary>Below the output folder: the tables as the game reads them, and their classes.</summary>
    public const string assetFolder = "data", scriptFolder = "code";

    /// <summary>Before the names of the game's classes, and of the framework's.</summary>
    public const string prefixName = "", corePrefixName = "Quenrik";
}
