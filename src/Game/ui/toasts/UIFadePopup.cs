namespace Tovrin;

/// <summary>Covers the screen with one colour. "Out" is the picture going away behind it, "in" the picture coming back.</summary>
public class UIFadePopup : Component
{
    private const float FlashSeconds = 0.25f;

    private Picture FadeImg = null!;

    /// <summary>From the pool, over the popups.</summary>
    public static UIFadePopup Spawn() => PoolManager.UIPool.Spawn<UIFadePopup>(UIManager.Instance.PopupCanvas)!;

    /// <summary>A white flash that holds for a while; then it goes back to the pool.</summary>
    public UIFadePopup Initialize(Action? onFadeOutStart, Action? onFadeOutEnd, Action? onFadeInStart, Action? onFadeInEnd, float intervalTime)
    {
        return StartFadeOut(ColorSet.FadeStartColor, onFadeOutStart, onFadeOutEnd + (() => Tween.Wait(intervalTime, Uncover, FadeImg)), FlashSeconds);

        void Uncover() => StartFadeIn(ColorSet.FadeStartColor, onFadeInStart, onFadeInEnd + (() => PoolManager.UIPool.Despawn(this)), FlashSeconds);
    }

    /// <summary>The cover stays.</summary>
    public UIFadePopup StartFadeOut(Color color, Action? onFadeOutStart, Action? onFadeOutEnd, float time) => Fade(color, 0, onFadeOutStart, onFadeOutEnd, time);

    /// <summary>The caller gives it back to the pool.</summary>
    public UIFadePopup StartFadeIn(Color color, Action? onFadeInStart, Action? onFadeInEnd, float time) => Fade(color, 1, onFadeInStart, onFadeInEnd, time);

    private UIFadePopup Fade(Color color, float from, Action? onStart, Action? onEnd, float time)
    {
        FadeImg.Tint = color.Faded(from);
        onStart?.Invoke();
        Tween.Fade(FadeImg, 1 - from, time).OnEnd(onEnd);
        return this;
    }
}
