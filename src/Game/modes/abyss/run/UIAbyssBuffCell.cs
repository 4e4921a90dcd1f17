namespace Tovrin;

/// <summary>The sign of one buff that acts in this run.</summary>
public sealed class UIAbyssBuffCell : Component
{
    private Picture IconImg = null!;

    public void SetAbyssBuffCell(TableUpgradeStatData data) => IconImg.Sprite = ResourceManager.GetSprite(data.icon);
}
