/*
 * Initialize gives a marker its picture, motion and tap handler from its type, and a tap on the
 * icon ends in OnClickIcon, which runs that handler.
 */
namespace Tovrin;

/// <summary>A marker on the map. Its object is the marked point; a pin stands on it.</summary>
public sealed class UIMapIcon : Component
{
    private const float DungeonSize = 100;

    private GroupTint FadeGroup = null!;
    private Sway Animator = null!;
    private Action? _onClick;

    public UIButtonBase ButtonBase { get; set; } = null!;

    public Picture IconImg { get; set; } = null!;

    public MAP_ICON_TYPE MapIconType { get; private set; } = MAP_ICON_TYPE.NONE;

    /// <param name="action">Without one it takes no touches.</param>
    public void Initialize(MAP_ICON_TYPE type, Action? action)
    {
        (MapIconType, _onClick) = (type, action);
        // All three motions are written on each call, so an icon that changes type drops the
        // motion of its former one.
        Animator.Pulse = type == MAP_ICON_TYPE.B_PORTAL_ON ? 0.04f : 0;
        Animator.Rock = type == MAP_ICON_TYPE.I_PORTAL ? 6 : 0;
        Animator.Bob = new Vector2(0, type == MAP_ICON_TYPE.QUEST ? 4 : 0);

        var sprite = ResourceManager.GetSprite(type)!;
        var isDungeon = type is >= MAP_ICON_TYPE.DGN and <= MAP_ICON_TYPE.DGN_GOLD_CLEAR;
        var size = isDungeon ? new Vector2(DungeonSize) : sprite.Size;
        // A dungeon icon is centred on the marked point, its 100 by 100 square starting at -50,
        // -50; others start at their sprite's own offset, divided by its pixels per unit.
        var corner = isDungeon ? -size / 2 : new Vector2(sprite.OffsetX, sprite.OffsetY) / sprite.PixelsPerUnit;
        (IconImg.Sprite, IconImg.Look, IconImg.Tint) = (sprite, null, Color.White);
        IconImg.Layout.Place(corner.X, corner.Y, size.X, size.Y);
        SetInteractable(action is not null);
    }

    public void SetInteractable(bool value) => ButtonBase.IsEnabled = FadeGroup.TakesTouches = value;

    public void OnClickIcon()
    {
        // A tap is dropped while the camp holds the party or control is off.
        if (!HeroManager.IsHeldByCamp() && HeroManager.Instance.Control) _onClick?.Invoke();
    }
}
