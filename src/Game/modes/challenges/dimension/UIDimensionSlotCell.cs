namespace Tovrin;

/// <summary>One upgrade of the Keyholes on the plate of its grade, and what it does.</summary>
public class UIDimensionSlotCell : UIBaseCell
{
    private Picture BgImg = null!;
    private Picture IconImg = null!;
    private Label? DescText = null;

    /// <summary>An unknown key is one that is still to be earned.</summary>
    public override void Initialize(string key)
    {
        base.Initialize(key);
        var row = TableAccess.GetTableUpgradeStatData(key);
        BgImg.Sprite = ResourceManager.GetBGSprite(row is null ? GRADE_TYPE.LEGEND : DimensionUpgrades.GradeOf(key));
        IconImg.Sprite = ResourceManager.GetSprite(row?.icon ?? "ui_203");
        DescText?.Text = row is null ? "???" : DimensionUpgrades.Describe(row);
    }
}
