namespace Tovrin;

/// <summary>
/// Sets up something for ./look: a static method without arguments whose name becomes the picture's. Widgets go to
/// the canvas of <see cref="UIManager.PopupCanvas"/>; what stands in the world brings its own camera. A task is waited for.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class ExhibitAttribute : Attribute;

/// <summary>On the parameters of a popup that means nothing without a running game: ./look leaves it to the exhibits that play up to it.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class ExhibitedInPlayAttribute : Attribute;

/// <summary>The root of a cell's prefab that fills itself for ./look.</summary>
public interface ISampled
{
    void Sample(SampleContent content);
}
