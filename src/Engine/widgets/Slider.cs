using System.Numerics;

namespace Tovrin.Engine;

/// <summary>A value that is set by dragging a handle, or by a click anywhere on its way.</summary>
public sealed class Slider : Component, ITouchable, IResized
{
    private float _value;

    public Bar? Bar { get; set; }

    public SceneObject Handle { get; set; } = null!;

    public float Least { get; set; }

    public float Most { get; set; } = 1;

    /// <summary>Values in between are rounded to whole steps from the least one; 0 = every value.</summary>
    public float Step { get; set; }

    public bool IsEnabled { get; set; } = true;

    /// <summary>Hears changes by the player and by the code.</summary>
    public Action<float>? Changed { get; set; }

    /// <summary>Hears when the player takes hold of it.</summary>
    public Action? Pressed { get; set; }

    /// <summary>Hears when the player lets go.</summary>
    public Action<float>? Released { get; set; }

    public float Value
    {
        get => _value;
        set
        {
            if (Step > 0) value = Least + (MathF.Round((value - Least) / Step) * Step);
            value = Math.Clamp(value, Least, MathF.Max(Least, Most));
            if (value == _value) return;
            _value = value;
            Show();
            Changed?.Invoke(value);
        }
    }

    public bool CanBePressed => IsEnabled;

    protected override void OnCreated() => Show();

    void IResized.OnResized(Vector2 size) => Show();

    private float Part => Most > Least ? (_value - Least) / (Most - Least) : 0;

    private void Show()
    {
        if (!HasObject || Handle is null || Object.Layout is not { } layout) return;
        if (Bar is not null) Bar.Value = Part;
        Handle.LocalPosition = new Vector2((Part - 0.5f) * layout.Size.X, 0);
    }

    public void OnPress(Touch touch)
    {
        if (IsEnabled) Pressed?.Invoke();
        Follow(touch);
    }

    public bool TakesDrag(Vector2 direction) => true;

    public void OnDrag(Touch touch) => Follow(touch);

    public void OnRelease(Touch touch)
    {
        if (IsEnabled) Released?.Invoke(_value);
    }

    private void Follow(Touch touch)
    {
        if (!IsEnabled || Touches.Into(Object, touch.Place) is not { } point) return;
        var box = Object.Layout!.Box;
        if (box.Width > 0) Value = Least + ((point.X - box.X) / box.Width * (Most - Least));
    }
}
