namespace Tovrin;

/// <summary>How far the player is in the tutorial.</summary>
public partial class UserTutorial
{
    /// <summary>The step that is playing, or null.</summary>
    public string? CurrentStep { get; set; }

    public bool IsPlaying() => CurrentStep != null;
}
