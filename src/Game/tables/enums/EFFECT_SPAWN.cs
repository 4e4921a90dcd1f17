namespace Tovrin;

/// <summary>Whether an effect is placed in the world or attached to its target.</summary>
public enum EFFECT_SPAWN
{
    WORLD,
    TARGET,
}
