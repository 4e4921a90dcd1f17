namespace Tovrin;

/// <summary>A mark on a cell: it beats when something can be done now, and is still when it is only near.</summary>
public sealed class UIRedDot : Component
{
    public void SetImage(string iconKey, bool isAnim)
    {
        Get<Picture>()!.Sprite = ResourceManager.GetSprite(iconKey);
        Get<Sway>()!.Pulse = isAnim ? 0.1f : 0;
    }
}
