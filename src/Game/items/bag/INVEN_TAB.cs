namespace Tovrin;

/// <summary>The tabs of the bag.</summary>
public enum INVEN_TAB
{
    All,
    Equipment,
    Currency,
    Consume,
}
