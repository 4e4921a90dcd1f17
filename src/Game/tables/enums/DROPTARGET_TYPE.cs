namespace Tovrin;

/// <summary>Where the asset of an event drops.</summary>
public enum DROPTARGET_TYPE
{
    NONE,
    ALL,
    EVENT,
}
