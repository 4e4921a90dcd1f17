namespace Tovrin;

/// <summary>The rewards of the Office of Good Standing.</summary>
public static partial class Logic_Contribution
{
    /// <summary>Whether one waits to be fetched. The office hands out none yet.</summary>
    public static bool HasContributionNote() => false;
}
