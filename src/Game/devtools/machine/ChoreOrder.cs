namespace Tovrin;

/// <summary>The order of a visit: what is collected first can be spent, and what is spent helps in the fights.</summary>
public enum ChoreOrder
{
    Collect,
    Spend,
    Fight,
    Play,

    /// <summary>What the others have earned: boards, passes, the guide.</summary>
    Claim,
}
