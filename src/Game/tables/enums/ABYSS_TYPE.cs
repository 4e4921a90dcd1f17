namespace Tovrin;

/// <summary>The two tracks of the Underfloor.</summary>
public enum ABYSS_TYPE
{
    Pollution, Corrosion,
}
