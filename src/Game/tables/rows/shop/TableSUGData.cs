namespace Tovrin;

/// <summary>An offer in steps.</summary>
public partial class TableSUGData
{
    public Sprite? GetSprite() => ResourceManager.GetSprite(image);
}
