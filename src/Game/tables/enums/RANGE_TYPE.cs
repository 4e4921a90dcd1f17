namespace Tovrin;

/// <summary>The shape of a range.</summary>
public enum RANGE_TYPE
{
    CIRCLE,
    BOX,
}
