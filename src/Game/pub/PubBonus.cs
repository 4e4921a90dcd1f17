namespace Tovrin;

/// <summary>What a full gauge promises for the next line-up.</summary>
public enum PubBonus
{
    None = 0,
    Legend = 1,
    Wish = 3,
}
