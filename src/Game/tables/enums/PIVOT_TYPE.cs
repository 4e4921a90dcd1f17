namespace Tovrin;

/// <summary>The anchor of a range.</summary>
public enum PIVOT_TYPE
{
    CENTER,
    PIVOT,
}
