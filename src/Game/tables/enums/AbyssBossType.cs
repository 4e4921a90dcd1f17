namespace Tovrin;

/// <summary>What waits at the end of a stage of the Underfloor.</summary>
public enum AbyssBossType
{
    None, Boss, TrueBoss,
}
