namespace Tovrin;

/// <summary>The top bar stays above popups, so that the player sees what can be spent. One that reaches up to it sends it away until it closes.</summary>
public sealed class HidesTopBar : Component
{
    private bool _wasShown;

    protected override void OnSwitchedOn() => (_wasShown, WorldBehind.IsTopBarShown) = (WorldBehind.IsTopBarShown, false);

    protected override void OnSwitchedOff()
    {
        if (_wasShown) WorldBehind.IsTopBarShown = true;
    }
}
