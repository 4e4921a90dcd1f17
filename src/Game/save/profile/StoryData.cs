namespace Tovrin;

/// <summary>What the player has taken of one chapter of the story.</summary>
public sealed class StoryData
{
    /// <summary>The chapter's own reward.</summary>
    public bool isClear { get; set; }

    /// <summary>The reward for having finished this many chapters.</summary>
    public bool isGetReward { get; set; }
}
