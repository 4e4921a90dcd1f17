namespace Tovrin;

/// <summary>The order of a visit: what is collected first can be spent, and what is spent helps in the fights.</summary>
public enum ChoreOrder
{
    Collect,
    Spend,

    /// <summary>The run through a room, which no visit goes without.</summary>
    Room,
    Fight,
    Play,

    /// <summary>What the others have earned: boards, passes, the guide.</summary>
    Claim,
}
