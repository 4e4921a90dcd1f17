namespace Tovrin;

/// <summary>Whether a growth value is added or multiplied.</summary>
public enum ADDITION_TYPE
{
    ADDITION,
    MULTIPLICATION,
}
