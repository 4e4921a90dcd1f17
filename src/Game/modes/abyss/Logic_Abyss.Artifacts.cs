namespace Tovrin;

public static partial class Logic_Abyss
{
    /// <summary>Whether the running season lets heroes bring their artifacts.</summary>
    public static bool IsActiveArtifact() => TableAccess.RowsOf(TableAccess.GetTableAbyssScheduleDictionary()).Any(season => season.useArtifact && season.GetState() == AbyssEventState.Open);
}
