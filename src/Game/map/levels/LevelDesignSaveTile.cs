namespace Tovrin;

/// <summary>One cell of a layer.</summary>
public struct LevelDesignSaveTile
{
    /// <summary>The tile's name.</summary>
    public string n;

    public int x;

    public int y;
}
