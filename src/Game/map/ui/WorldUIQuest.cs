namespace Tovrin;

/// <summary>Bobs over the place that a quest means.</summary>
public sealed class WorldUIQuest : Component
{
    private Vector2 _place;
    private float _height;

    public void OnEnter(Vector2 pos)
    {
        Tween.StopAll(this);
        (_place, _height) = (pos, 0);
        // Its place counts from where the layout puts it.
        Layouts.Refresh();
        Tween.Value(0, 0.5f, 0.8f, height => _height = height, this).Repeat(-1, backAndForth: true);
    }

    protected override void OnLateStep()
    {
        if (WorldCamera.Main is { } camera) Object.Position = camera.ToCanvas(_place + new Vector2(0, _height));
    }

    protected override void OnSwitchedOff() => Tween.StopAll(this);
}
