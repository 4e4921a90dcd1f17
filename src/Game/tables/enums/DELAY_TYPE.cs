namespace Tovrin;

/// <summary>Whether a package's rewards are handed out on days after the purchase.</summary>
public enum DELAY_TYPE
{
    NONE,
    AFT_PUR_DAY,
}
