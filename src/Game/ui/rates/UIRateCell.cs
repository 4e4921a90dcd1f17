/*
 * Fills one line of the chance list with name, icon, count and rate. Init finds out what the key
 * stands for by asking one table after another, and Show puts the first match on the screen. A key
 * that no table knows is taken as a text key and becomes a heading.
 */
using System.Globalization;

namespace Tovrin;

/// <summary>One prize of a draw, with its chance.</summary>
public class UIRateCell : UIBaseCell
{
    private Picture BgImg = null!;
    private Picture IconImg = null!;
    private Label NameText = null!;
    private Label CountText = null!;
    private Label RateText = null!;

    public void Init(RATE_TYPE type, string key, float rate, int count)
    {
        Initialize(key);
        // Zero means "nothing to tell" here and for the count, which keeps headings free of
        // numbers. Otherwise five decimals are shown: 12.5 becomes "12.50000%".
        RateText.Text = rate == 0 ? "" : rate.ToString("F5", CultureInfo.InvariantCulture) + "%";
        CountText.Text = count == 0 ? "" : UtilDunmere.LocalizeFormat("LocalizeUICommon000071", UtilDunmere.IntToCommaString(count));
        var itemKey = type == RATE_TYPE.ABYSS_PUB ? Logic_PubAbyss.GetConvertRewardItemKey(key) : key;
        // The order decides when a key is in several tables: an item wins over an upgrade stat,
        // and that over an abyss option. Charms are looked up only in a charm draw.
        if (type == RATE_TYPE.CHARM && TableAccess.GetTableCharmData(key) is { } charm) Show(charm.gradeType, charm.aIcon, UtilDunmere.Localize(charm.name));
        else if (TableAccess.GetTableItemData(itemKey) is { } item) Show(item.itemGrade, item.image, UtilDunmere.Localize(item.name));
        else if (TableAccess.GetTableUpgradeStatData(key) is { } stat) Show(Logic_SymbolOptions.GetMainOptionsGrade(stat), stat.icon, GearTexts.EngravingLines(stat));
        else if (TableAccess.GetTableAbsStData(key) is { } option)
        {
            // An option may point to a skill or to a stat. Skills share one fixed icon; a stat
            // that isn't found leaves the icon null, which hides the background too.
            if (TableAccess.GetTableSkillData(option.upgradeKey) is { } skill) Show(GRADE_TYPE.LEGEND, "ui_129", UtilDunmere.Localize(skill.name));
            else Show(GRADE_TYPE.LEGEND, TableAccess.GetTableUpgradeStatData(option.upgradeKey)?.icon, GearTexts.AbyssLine(option));
        }
        else Show(GRADE_TYPE.NONE, null, UtilDunmere.Localize(key));
    }

    /// <param name="icon">None for a heading.</param>
    private void Show(GRADE_TYPE grade, string? icon, string name)
    {
        // Set both ways, so that a cell which showed a heading gets its background back when it is
        // filled with a prize.
        BgImg.Object.SetActive(icon is not null);
        (BgImg.Sprite, IconImg.Sprite, NameText.Text) = (ResourceManager.GetItemBGSprite(grade), ResourceManager.GetSprite(icon), name);
    }
}
