namespace Tovrin;

/// <summary>For an event's own layout: a picture, and the sprites that it may take. Whoever owns the layout chooses among them.</summary>
public sealed class UIEventChessSpriteChanger : Component
{
    public Picture? img { get; set; }

    public List<string> sprites { get; set; } = [];
}
