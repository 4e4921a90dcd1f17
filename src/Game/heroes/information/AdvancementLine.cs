namespace Tovrin;

/// <summary>One stat of a hero who has risen: it slides in, counts up, and then tells its gain. Its owner keeps the time, from 0 to 1.</summary>
public sealed class AdvancementLine : Component
{
    private Label ValueText = null!;
    private Label GainText = null!;
    private float _before;
    private float _after;

    public void Prepare(float before, float after)
    {
        (_before, _after) = (before, after);
        GainText.Text = $"(+{UtilDunmere.IntToCommaString(UtilDunmere.ToIntRound(after) - UtilDunmere.ToIntRound(before))})";
        SlideIn(0);
        Count(0);
    }

    public void SlideIn(float part) => Object.LocalPosition = new Vector2(Canvas.FullSize.X * (1 - part) * (1 - part), 0);

    public void Count(float part)
    {
        ValueText.Text = UtilDunmere.IntToCommaString(UtilDunmere.ToIntRound(float.Lerp(_before, _after, part)));
        GainText.Object.SetActive(part >= 1);
    }
}
