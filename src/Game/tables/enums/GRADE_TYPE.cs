namespace Tovrin;

/// <summary>Grades of items, charms and rewards.</summary>
public enum GRADE_TYPE
{
    NONE = -1,
    NORMAL,
    RARE,
    UNIQUE,
    LEGEND,
}
