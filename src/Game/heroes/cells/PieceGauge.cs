namespace Tovrin;

/// <summary>A hero's calling cards against those that the next level takes.</summary>
public sealed class PieceGauge : Component
{
    /// <summary>Stands for the price of a level that doesn't exist.</summary>
    public const int Endless = 9999;

    private Bar FillImg = null!;
    private Label CountText = null!;
    private Picture IconImg = null!;
    private SceneObject Shine = null!;

    public void Show(int pieces, int needed)
    {
        var isFull = pieces >= needed;
        Paint(isFull ? 1 : (float)pieces / needed, $"{pieces}/{needed}", isFull ? "ui_100" : "ui_099", isFull ? ColorSet.FillCompleteColor : ColorSet.FillColor);
        Shine.SetActive(isFull);
    }

    /// <summary>For a level that comes from elsewhere: there is nothing to count.</summary>
    public void ShowLent(LevelKind kind)
    {
        Paint(1, "", kind.Icon, kind.Gauge);
        Shine.SetActive(false);
    }

    private void Paint(float part, string text, string icon, Color color)
    {
        (FillImg.Value, FillImg.Color, CountText.Text) = (part, color, text);
        IconImg.Sprite = ResourceManager.GetSprite(icon);
    }
}
