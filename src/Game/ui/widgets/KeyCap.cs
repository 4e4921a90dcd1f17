namespace Tovrin;

/// <summary>Lets keys work the button that it lies on, and shows the first of them. They do nothing while the mouse couldn't reach the button.</summary>
public sealed class KeyCap : Component
{
    private Label Legend = null!;
    private SceneObject Arrow = null!;
    private Key _held;
    private double _shownAt;

    public List<Key> Keys { get; set; } = [];

    /// <summary>Seconds after it appears in which the keys do nothing: the last strokes of a game must not answer its result.</summary>
    public float DeafSeconds { get; set; }

    private Button? Button => Object.GetAbove<Button>();

    protected override void OnSwitchedOn()
    {
        (_shownAt, _held) = (Clock.RealTime, Key.None);
        var key = Keys[0];
        float? turn = key switch { Key.Right => 0, Key.Down => 90, Key.Left => 180, Key.Up => 270, _ => null };
        Arrow.SetActive(turn is not null);
        Arrow.LocalRotation = turn ?? 0;
        Legend.Object.SetActive(turn is null);
        if (key is Key.Space or Key.Enter) Legend.Key = key == Key.Space ? "LocalizeKey_Space" : "LocalizeKey_Enter";
        else Legend.Text = $"{(char)key}";
    }

    protected override void OnStep()
    {
        foreach (var key in Keys)
            if (Keyboard.WasStruck(key) && Clock.RealTime - _shownAt >= DeafSeconds && Button is { } button && IsInReach(button)) Strike(button, key);
        if (_held == Key.None || !Keyboard.WentUp(_held)) return;
        _held = Key.None;
        (Button as PressButton)?.Release();
    }

    private void Strike(Button button, Key key)
    {
        if (button is PressButton control)
        {
            _held = key;
            control.Press();
        }
        else button.Click();
    }

    internal static bool IsInReach(Button button)
    {
        // A popup of this very frame has no size yet.
        Layouts.Refresh();
        return button.Object.Layout is { } layout && Touches.Find(layout.CanvasBox.Middle)?.GetAbove<Button>() == button;
    }
}
