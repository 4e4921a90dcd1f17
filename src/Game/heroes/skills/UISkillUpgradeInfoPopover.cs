/*
 * Fills a popover from a skill bonus, with the skill's name, the value and an icon, and closes
 * itself for other rows.
 */
namespace Tovrin;

/// <summary>Explains a bonus on one skill.</summary>
public sealed class UISkillUpgradeInfoPopover : UIBasePopover
{
    private Label skillTxtTitle = null!;
    private Label skillTxtValue = null!;
    private Picture HeroImg = null!;

    public override void OnEnter(ITableData? tableData)
    {
        if (tableData is not TableUpgradeStatData stat)
        {
            PopoverManager.Instance.Close(this);
            return;
        }
        var skill = GearTexts.SkillOf(stat.targetSkill);
        skillTxtTitle.Text = skill is null ? "" : UtilDunmere.Localize(skill.name);
        // The value is a rounded number without a sign: a factor of 0.15 gives 15, an added 2
        // stays 2.
        skillTxtValue.Text = UtilDunmere.LocalizeFormat(stat.descStrKey, UtilDunmere.ToIntRound(stat.addValue * (stat.IsPercent() ? 100 : 1)));
        HeroImg.Sprite = ResourceManager.GetSprite(stat.icon);
    }
}
