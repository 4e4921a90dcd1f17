namespace Tovrin;

/// <summary>Words in the world: a name on its plate that stays, or a line that rises and goes back to the pool by itself.</summary>
public sealed class WorldUIText : Component
{
    private static readonly Vector2 BelowDoorstep = new(0, -0.5f);

    private static readonly Held<List<WorldUIText>> Names = new(static () => []);

    private GroupTint Whole = null!;
    private bool _isName;
    private float _lowered;

    public Label worldText { get; set; } = null!;

    private WorldMark Mark => Get<WorldMark>()!;

    /// <summary>A name under something; it follows the language.</summary>
    public static WorldUIText? ShowName(SceneObject under, string key)
    {
        var label = PoolManager.WorldUIPool.Spawn<WorldUIText>();
        label?.Follow(under, BelowDoorstep);
        label?.SetText("", Color.White);
        label?.worldText.Key = key;
        return label;
    }

    /// <summary>It keeps to this place in the world, wherever the camera goes.</summary>
    public void Follow(SceneObject? target, Vector2 offset) => (Mark.Target, Mark.Above, _lowered) = (target, offset, 0);

    public void SetText(string str, Color color) => Write(str, color, onPlate: true);

    public void SetFloatingText(string str, Color color)
    {
        Write(str, color, onPlate: false);
        Rise(1, 1);
        Tween.Fade(Whole, 0, 1).With(Ease.InQuart).For(this).OnEnd(Leave);
    }

    /// <summary>Stamped down from above, held for a second, and gone.</summary>
    public void SetBonusText(string str, Color color)
    {
        const float Held = 1.2f;
        Write(str, color, onPlate: false);
        (Whole.Tint, Whole.Object.LocalScale) = (Color.Clear, new Vector2(4));
        Tween.Scale(Whole.Object, 1.5f, 0.2f).For(this);
        Tween.Fade(Whole, 1, 0.2f).For(this);
        Rise(0.2f, 0.5f).After(Held);
        Tween.Scale(Whole.Object, 1, 0.5f).After(Held).For(this);
        Tween.Fade(Whole, 0, 0.5f).After(Held).For(this).OnEnd(Leave);
    }

    protected override void OnSwitchedOn() => Names.Value.Add(this);

    protected override void OnSwitchedOff() => Names.Value.Remove(this);

    /// <summary>Two names in one place can't be read: the later one goes below, as far as it must to cover no other there.</summary>
    protected override void OnLateStep()
    {
        if (!_isName || WorldCamera.Main is not { } camera || Whole.Object.Layout?.CanvasBox is not { Width: > 0 } box) return;
        var units = 2 * camera.HalfHeight / GameView.Height;
        var rest = box with { Y = box.Y - (_lowered / units) };
        var place = rest;
        for (var i = 0; Names.Value[i] != this; i++)
        {
            if (!Names.Value[i]._isName || Names.Value[i].Whole.Object.Layout?.CanvasBox is not { } taken || !taken.Meets(place)) continue;
            (place, i) = (place with { Y = taken.Bottom + 2 }, -1);
        }
        var lower = (place.Y - rest.Y) * units;
        Mark.Above -= new Vector2(0, lower - _lowered);
        _lowered = lower;
    }

    /// <summary>A name fades away while a hero stands behind it.</summary>
    protected override void OnStep()
    {
        if (!_isName || !Mark.Target.Exists() || !HeroManager.IsValid()) return;
        var (place, covers) = (Mark.Target.Position + Mark.Above, false);
        foreach (var hero in HeroManager.Instance.HeroUnits) covers |= hero.Object.Position - place is { X: > -2 and < 2, Y: > -2.2f and < 0.3f };
        Whole.Tint = Color.White.Faded(float.Lerp(Whole.Tint.A, covers ? 0 : 1, MathF.Min(Clock.Delta * 8, 1)));
    }

    private void Write(string str, Color color, bool onPlate)
    {
        Tween.StopAll(this);
        _isName = onPlate;
        (worldText.Text, worldText.Color) = (str, color);
        (Whole.Tint, Whole.Object.LocalScale) = (Color.White, Vector2.One);
        Whole.Get<Picture>()!.SwitchedOn = onPlate;
    }

    private Tween Rise(float by, float seconds)
    {
        var from = Mark.Above;
        return Tween.Value(0, by, seconds, height => Mark.Above = from + new Vector2(0, height), this);
    }

    private void Leave() => PoolManager.WorldUIPool.Despawn(this);
}
