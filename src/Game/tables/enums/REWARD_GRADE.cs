namespace Tovrin;

/// <summary>The free and the paid side of a reward list.</summary>
public enum REWARD_GRADE
{
    NORMAL, PREMIUM,
}
