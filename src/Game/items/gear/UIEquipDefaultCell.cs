/*
 * Fills one line of a piece's details from either a stat row or an Underfloor option. Underfloor
 * options that are stats are passed on to the stat overload, while those about skills are written
 * with a second label below. Both overloads store the grade, from which OnTransition later colours
 * the glow.
 */
namespace Tovrin;

/// <summary>The main option of a piece, or one that it has from the Underfloor: a stat, or something about a skill.</summary>
public sealed class UIEquipDefaultCell : UIEuip
{
    private Picture imgGlow = null!;

    /// <summary>What it does to a skill takes a line of its own.</summary>
    private Label skillTxtValue = null!;

    public override void Initialize(TableUpgradeStatData? stat, GRADE_TYPE grade, EquipmentItemData? item, bool isAbsStat)
    {
        // Set before anything that may change the state, since OnTransition reads it.
        gradeType = grade;
        if (stat is null)
        {
            OnPlayAnim(AnimState.UIEquipLock);
        }
        else if (stat.addUpgrade == UPGRADE_STAT.SKILL)
        {
            WriteSkill(stat.icon, GearTexts.SkillOf(stat.targetSkill), UtilDunmere.LocalizeFormat(stat.descStrKey, GearTexts.Number(stat)));
        }
        else
        {
            // Levels count only when the piece's growth row raises the same stat as this one, and
            // never for Underfloor stats. A share of 0.1 with a growth of 0.02 on a piece of
            // TotalLv 5 gives 0.1 + 0.1, shown as +20%.
            var growth = !isAbsStat && item?.TableEquipData.Growth is { } row && row.upgradeType == stat.upgradeType ? row.addValue * item.TotalLv : 0;
            Write(stat.icon, UtilDunmere.Localize(stat.titleStrKey), "+" + GearTexts.Value(stat, growth));
            skillTxtValue.Object.SetActive(false);
        }
    }

    public void Initialize(TableAbsStData? option, GRADE_TYPE grade, EquipmentItemData? item)
    {
        gradeType = grade;
        if (option is null || option.statType == RUNE_TYPE.STAT)
        {
            Initialize(TableAccess.GetTableUpgradeStatData(option?.upgradeKey), grade, item, true);
        }
        else if (option.statType == RUNE_TYPE.ADD_SKILL && TableAccess.GetTableSkillData(option.upgradeKey) is { } skill)
        {
            // Without a target the skill's own description is shown. A target of 123 takes the
            // icon of unit category 12 and names the skill of that category whose index ends in 3.
            if (option.skillTarget == 0) WriteSkill("ui_129", skill, UtilDunmere.Localize(skill.desc));
            else WriteSkill(TableAccess.GetCategoryUnit(option.skillTarget / 10)?.icon ?? "ui_814", skill, NameOf(GearTexts.SkillOf(option.skillTarget)));
        }
    }

    /// <summary>The value of an owned keepsake at its level.</summary>
    public void OnRefreshCharmStatValue(string charmKey)
    {
        // Replaces only the value; without a row or an owned keepsake the text stays as it was.
        if (TableAccess.GetTableCharmData(charmKey) is { } charm && UserDataManager.UserCharm.GetData(charmKey) is { } owned) ValueText.Text = GearTexts.CharmValue(charm, owned.Lv);
    }

    protected override void OnTransition(AnimState state)
    {
        Get<Picture>()!.Sprite = ResourceManager.GetSprite(state == AnimState.UIEquipLock ? "card-empty" : "card-hot");
        imgGlow.Object.SetActive(gradeType != GRADE_TYPE.NORMAL && state != AnimState.UIEquipLock);
        imgGlow.Tint = UtilDunmere.GetItemTextColor(gradeType).Faded(0.45f);
    }

    private static string NameOf(TableSkillData? skill) => skill is null ? "" : UtilDunmere.Localize(skill.name);

    private void WriteSkill(string icon, TableSkillData? skill, string text)
    {
        Write(icon, NameOf(skill), "");
        // Switched on each time because a plain stat shown earlier in this cell switches it off.
        skillTxtValue.Object.SetActive(true);
        skillTxtValue.Text = text;
    }
}
