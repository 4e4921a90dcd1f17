namespace Tovrin;

/// <summary>How several conditions combine.</summary>
public enum SELECT_TYPE
{
    OR,
    AND,
}
