namespace Tovrin;

/// <summary>The chest that bites.</summary>
public sealed partial class AbyssMimicData
{
    /// <summary>Wins until it shows up.</summary>
    public int appearCount { get; set; }

    public string mimicKey { get; set; } = "";

    /// <summary>Its waiting reward, from 1; 0 for none.</summary>
    public int rIdx { get; set; }

    /// <summary>It was fought, and its reward waits.</summary>
    public bool HasAtkRecord() => rIdx > 0;
}
