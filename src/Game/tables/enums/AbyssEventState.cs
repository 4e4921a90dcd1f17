namespace Tovrin;

/// <summary>Where a season of the Underfloor stands.</summary>
public enum AbyssEventState
{
    Wait, Open, End, RewardComplete, None,
}
