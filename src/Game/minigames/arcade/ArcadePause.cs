namespace Tovrin;

/// <summary>
/// Covers the board of a run while the player works in another window, or when he presses the back key. Nobody can study the board while the time
/// stands: it runs on as soon as the cover is gone.
/// </summary>
public sealed class ArcadePause : Component
{
    private SceneObject Cover = null!;

    public bool IsOn => Cover.IsSwitchedOn;

    /// <summary>Whether the run is in the player's hands.</summary>
    public Func<bool> IsInPlay { get; set; } = static () => false;

    /// <summary>The click that fetches the window is not meant for it.</summary>
    public void OnClickGoOn()
    {
        if (!Attention.IsReturning) Cover.SetActive(false);
    }

    public void OnBack() => Cover.SetActive(!IsOn && IsInPlay());

    protected override void OnStep()
    {
        if (!Attention.HasFocus && IsInPlay()) Cover.SetActive(true);
    }
}
