namespace Tovrin;

/// <summary>One line about a gain: it slides in, pushes the older ones away, and fades.</summary>
public class UIInstantToast : Component
{
    /// <summary>Up to here the party's power changes too often to be news.</summary>
    private const int LastQuietLevel = 4;

    private const float GrowSeconds = 0.5f;
    private const float FadeSeconds = 3;

    private GroupTint CanvasGroup = null!;
    private Picture IconImg = null!;
    private Label TitleText = null!;
    private Label DescText = null!;

    /// <summary>What it takes of the column.</summary>
    public float LineHeight { get; set; } = 75;

    public void OnEnter(INSTANT_TOAST type, Sprite? sprite, string title, string str)
    {
        if (type == INSTANT_TOAST.POWER && (!UserDataManager.IsLoaded || UserDataManager.User.Level <= LastQuietLevel))
        {
            PoolManager.UIPool.Despawn(this);
            return;
        }
        (IconImg.Sprite, TitleText.Text, DescText.Text, CanvasGroup.Tint) = (sprite, title, str, Color.White);
        Grow(0);
        Tween.Value(0, 1, GrowSeconds, Grow, this).With(Ease.OutQuart);
        Tween.Fade(CanvasGroup, 0, FadeSeconds).With(Ease.InCubic).OnEnd(() => PoolManager.UIPool.Despawn(this));
    }

    private void Grow(float part)
    {
        Object.Layout!.Height = MathF.Max(1, LineHeight * part);
        // The width it is given: its size isn't known before the first layout, and a line that starts in place flashes.
        Object.LocalPosition = new Vector2((part - 1) * (Object.Layout.Width?.Pixels ?? Object.Layout.Size.X), 0);
    }
}
