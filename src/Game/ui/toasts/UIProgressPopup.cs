namespace Tovrin;

/// <summary>A bar that fills in a given time, under a text with running dots.</summary>
public class UIProgressPopup : Component
{
    private const int FramesPerDot = 15;

    private Label Text = null!;
    private Bar FillImg = null!;

    public void Initialize(string text, float time)
    {
        (Text.Text, FillImg.Value) = (text, 0);
        var frames = 0;
        Tween.Value(0, 1, time, Show, this).OnEnd(() => PoolManager.UIPool.Despawn(this));

        void Show(float part)
        {
            FillImg.Value = part;
            if (++frames % FramesPerDot == 0) Text.Text = text + new string('.', frames / FramesPerDot % 4);
        }
    }
}
