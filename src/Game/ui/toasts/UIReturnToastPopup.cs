namespace Tovrin;

/// <summary>Counts down to the way home, and lets the player think again.</summary>
public class UIReturnToastPopup : Component
{
    private Bar FillImg = null!;
    private Action<bool>? _onComplete;

    /// <param name="onComplete">Hears true when the time is up, false when the player cancelled.</param>
    public void OnEnter(Action<bool>? onComplete)
    {
        _onComplete = onComplete;
        FillImg.Value = 0;
        Tween.Value(0, 1, UtilDunmere.Define("Define_RETURN_DELAY_TIME"), part => FillImg.Value = part, this).With(Ease.Linear).OnEnd(() => Complete(true));
    }

    public void OnClickCancel() => Complete(false);

    private void Complete(bool result)
    {
        Tween.StopAll(this);
        var onComplete = _onComplete;
        _onComplete = null;
        onComplete?.Invoke(result);
        PoolManager.UIPool.Despawn(this);
    }
}
