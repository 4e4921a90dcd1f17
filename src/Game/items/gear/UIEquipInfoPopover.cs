/*
 * Writes everything the worn gear adds into one label: stat sums first, then skill sums, each
 * group taken from the hero's passive dictionaries. StatLines and SkillLines both send their sums
 * through Gains, which decides how many lines a sum becomes. If neither yields a line, a single
 * localized text says that nothing is worn.
 */
namespace Tovrin;

/// <summary>All that the worn gear gives, line by line.</summary>
public sealed class UIEquipInfoPopover : UIBasePopover
{
    /// <summary>
    /// Inclusive: a skill of category 899 is listed, one of 900 is left out.
    /// </summary>
    private const int LastHeroSkillCategory = 899;

    private Label DescText = null!;

    public override void OnEnter(ITableData? tableData) =>
        DescText.Text = string.Join('\n', StatLines().Concat(SkillLines()).DefaultIfEmpty(UtilDunmere.Localize("LocalizeGear_NothingWorn")));

    private static IEnumerable<string> StatLines() =>
        from attribute in new[] { UNIT_ATTRIBUTE.NONE, UNIT_ATTRIBUTE.STR, UNIT_ATTRIBUTE.DEX, UNIT_ATTRIBUTE.INT }
        from sum in UserDataManager.UserHero.GetItemPassiveDataDictionary(attribute)
        from gain in Gains(sum.Value)
        select UtilDunmere.GetStatStr(sum.Key, attribute, gain.Value, gain.IsFactor);

    /// <summary>A sum's key is its skill's number times 100, plus the stat.</summary>
    private static IEnumerable<string> SkillLines() =>
        from sum in UserDataManager.UserHero.GetSkillPassiveDataDictionary()
        let skill = GearTexts.SkillOf(sum.Key / 100)
        where skill is { category: <= LastHeroSkillCategory }
        from gain in Gains(sum.Value)
        select $"{UtilDunmere.Localize(skill.name)} {UtilDunmere.GetSkillStatStr((SKILL_STAT)(sum.Key % 100), gain.Value, gain.IsFactor)}";

    /// <summary>
    /// One sum can give two lines, a flat one and a factor, or none when neither is above zero.
    /// </summary>
    private static IEnumerable<(float Value, bool IsFactor)> Gains(LevelStatData sum)
    {
        if (sum.addValue > 0) yield return (sum.addValue, false);
        if (sum.multiValue > 0) yield return (sum.multiValue, true);
    }
}
