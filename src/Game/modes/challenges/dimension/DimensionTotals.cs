namespace Tovrin;

/// <summary>What all upgrades of the Keyholes add up to.</summary>
public sealed class DimensionTotals : Component
{
    private Label AtkText = null!;
    private Label HpText = null!;

    /// <param name="level">Its share is shown apart.</param>
    public void Show(int level = -1) => (AtkText.Text, HpText.Text) = (DimensionUpgrades.TotalText(UNIT_STAT.DAMAGE, level), DimensionUpgrades.TotalText(UNIT_STAT.HP, level));
}
