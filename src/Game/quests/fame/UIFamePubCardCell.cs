/*
 * Fills a card with one privilege and the level that grants it, locked while the player's office
 * level is below that.
 */
namespace Tovrin;

/// <summary>A privilege of the office as the pub shows it.</summary>
public class UIFamePubCardCell : Component
{
    private Picture imgIcon = null!;
    private SceneObject objLock = null!;
    private Label txtLevel = null!;
    private Label txtDesc = null!;

    public void OnRefresh(int lv, string statKey)
    {
        var isLocked = Logic_Contribution.GetContributionLevel() < lv;
        (txtLevel.Text, imgIcon.Sprite) = ($"{lv}", Logic_Contribution.GetFameIconSprite(lv));
        objLock.SetActive(isLocked);
        // The invariant format keeps a point in 0.5 whatever the device's language; an unknown key
        // leaves the line empty.
        txtDesc.Text = TableAccess.GetTableUpgradeStatData(statKey) is { } stat ? FormattableString.Invariant($"{UtilDunmere.Localize(stat.descStrKey)} +{stat.addValue}") : "";
        txtDesc.Color = isLocked ? ColorSet.NormalTextColor : ColorSet.UPGRADE_TEXT;
    }
}
