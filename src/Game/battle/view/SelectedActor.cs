namespace Tovrin;

/// <summary>A marker that swells and shrinks for as long as it lives.</summary>
public sealed class SelectedActor : Component
{
    protected override void OnCreated() => Tween.Scale(Object, 1.2f, 0.5f).Repeat(-1, backAndForth: true);
}
