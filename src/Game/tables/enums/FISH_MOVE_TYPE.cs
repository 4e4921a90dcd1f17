namespace Tovrin;

/// <summary>How a fish moves.</summary>
public enum FISH_MOVE_TYPE
{
    LINEAR,
    STOP,

    /// <summary>To and fro around its place.</summary>
    SWING,
}
