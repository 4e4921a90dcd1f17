namespace Tovrin;

/// <summary>Shows a unit's picture over a place in the world for a second.</summary>
public class UISoftMask : Component
{
    private Picture IconImg = null!;

    public void Initialize(TableUnitData tableUnitData, Vector2 pos)
    {
        IconImg.Sprite = ResourceManager.GetSprite(tableUnitData.image);
        Object.Position = UIManager.ToCanvas(pos);
        Tween.Wait(1, () => PoolManager.UIPool.Despawn(this), this);
    }
}
