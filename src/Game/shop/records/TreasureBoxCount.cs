namespace Tovrin;

/// <summary>How many treasure boxes of one kind were opened.</summary>
public sealed class TreasureBoxCount(int category, int count)
{
    public int category { get; set; } = category;

    public int count { get; set; } = count;
}
