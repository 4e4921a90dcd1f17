using System.Collections;

namespace Tovrin;

/// <summary>A button for what can't be undone: it acts only when it has been held for five seconds.</summary>
public class UIWaitBtn : Button
{
    private const float HoldSeconds = 5;

    private Action? _onConfirm;
    private Routine? _hold;

    /// <summary>Shows how long it has been held.</summary>
    public Bar? Progress { get; set; }

    public void Initialize(Action? confirm) => _onConfirm = confirm;

    public override void OnPress(Touch touch)
    {
        base.OnPress(touch);
        if (IsEnabled) _hold = StartRoutine(Hold());
    }

    public override void OnRelease(Touch touch)
    {
        base.OnRelease(touch);
        _hold?.Stop();
        Progress?.Value = 0;
    }

    public override bool ClickAtOnce() => false;

    public override void Click() { }

    private IEnumerator Hold()
    {
        for (var timer = 0f; timer < HoldSeconds; timer += Clock.RealDelta)
        {
            Progress?.Value = timer / HoldSeconds;
            yield return null;
        }
        _onConfirm?.Invoke();
    }
}
