namespace Tovrin;

/// <summary>One buff, and for how many stages it lasts.</summary>
public sealed class UIAbyssRandomBuffListCell : Component
{
    private static readonly Color Chosen = Color.Rgb(0x7E4A05), Running = Color.Rgb(0x1F5290);

    private Picture IconImg = null!;
    private Label DescText = null!;

    /// <param name="isForce">It comes with the way that is chosen.</param>
    public void SetBuffListCell(TableUpgradeStatData stat, int turn, bool isForce)
    {
        (IconImg.Sprite, DescText.Color) = (ResourceManager.GetSprite(stat.icon), isForce ? Chosen : Running);
        DescText.Text = $"{UtilDunmere.LocalizeFormat(stat.descStrKey, GearTexts.Value(stat))} [{UtilDunmere.LocalizeFormat("LocalizeAbyssUI000025", turn)}]";
    }
}
