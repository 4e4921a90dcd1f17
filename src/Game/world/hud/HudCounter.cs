using System.Globalization;

namespace Tovrin;

/// <summary>A resource on the HUD. It reads back what it shows: gains are counted in one by one as they arrive.</summary>
public sealed class HudCounter : Component
{
    public RESOURCE_TYPE Type { get; set; }

    public Picture Icon { get; set; } = null!;

    public Label Text { get; set; } = null!;

    /// <summary>How full the store is; gold and gleams have no gauge.</summary>
    public Bar? Gauge { get; set; }

    public SceneObject? FullObj { get; set; }

    private long? Shown => long.TryParse(Text.Text, NumberStyles.Number, CultureInfo.InvariantCulture, out var shown) ? shown : null;

    public void Refresh()
    {
        var (before, amount) = (Shown, UserDataManager.User.GetResource(Type));
        Show(amount);
        if (amount > before) Nod();
    }

    public void CountIn(int value)
    {
        var user = UserDataManager.User;
        var shown = (Shown ?? 0) + value;
        if (shown < 0) shown = user.GetResource(Type);
        Show(Gauge is null ? Math.Min(shown, user.GetMaxResource(Type)) : shown);

        Tween.StopAll(Text);
        Text.Tint = Color.Green;
        Tween.Colour(Text, Color.White, 0.2f);
        if (value > 0) Nod();
    }

    /// <summary>Something has come in.</summary>
    private void Nod()
    {
        if (!Tween.IsMoving(Icon.Object)) Tween.Punch(Icon.Object, 0.22f, 0.3f, swings: 1);
    }

    private void Show(long amount)
    {
        Text.Text = amount.ToString("N0", CultureInfo.InvariantCulture);
        if (Gauge is not null) Gauge.Value = (float)amount / UserDataManager.User.GetMaxResource(Type);
        FullObj?.SetActive(amount >= UserDataManager.User.GetMaxResource(Type));
    }
}
