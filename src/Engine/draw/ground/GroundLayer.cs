namespace Tovrin.Engine;

/// <summary>The seven layers of a map's cells, from the lowest to the highest.</summary>
public enum GroundLayer
{
    Ground,
    Block,
    Road,
    Water,
    Deco,
    Barrier,
    Fog,
}
