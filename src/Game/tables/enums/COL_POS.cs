namespace Tovrin;

/// <summary>Whose position a bullet's collision is taken at: the target's or the bullet's.</summary>
public enum COL_POS
{
    TARGET,
    BULLET,
}
