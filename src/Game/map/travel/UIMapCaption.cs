namespace Tovrin;

/// <summary>A name on the map.</summary>
public sealed class UIMapCaption : Component
{
    /// <summary>In the world.</summary>
    public Vector2 Place { get; set; }
}
