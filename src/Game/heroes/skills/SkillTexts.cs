namespace Tovrin;

/// <summary>Words for what a level or a step of training brings.</summary>
public static class SkillTexts
{
    /// <summary>Factors, and whatever is less than one, are told in percent.</summary>
    public static bool IsPercent(this TableUpgradeStatData stat) => stat.upgradeType == ADDITION_TYPE.MULTIPLICATION || stat.addValue < 1;

    public static string ValueText(this TableUpgradeStatData stat) => stat.IsPercent() ? $"{UtilDunmere.ToIntRound(stat.addValue * 100)}%" : $"{stat.addValue}";

    public static string Description(this TableUpgradeStatData stat) => UtilDunmere.LocalizeFormat(stat.descStrKey, stat.ValueText());

    /// <summary>The first skill that is new or has grown since the row before; null when none has.</summary>
    public static string? Change(TableUnitSkillData? before, TableUnitSkillData now, bool withDefault, bool contract, bool abyss)
    {
        var (old, group) = (before?.TableSkillGroupData, now.TableSkillGroupData);
        (TableSkillData? Was, TableSkillData? Is)[] kinds = [(old?.DefaultSkill, group?.DefaultSkill), (old?.SkillA, group?.SkillA), (old?.SkillB, group?.SkillB)];
        foreach (var (was, skill) in kinds.Skip(withDefault ? 0 : 1))
        {
            if (skill is null || skill.Key == was?.Key) continue;
            var name = UtilDunmere.GetSkillNameStr(UtilDunmere.Localize(skill.name), contract, abyss);
            return was is null
                ? UtilDunmere.LocalizeFormat("LocalizeUIUISkillSlotCell000001", name)
                : UtilDunmere.LocalizeFormat("LocalizeUIUISkillSlotCell000000", name, skill.index / 100);
        }
        return null;
    }
}
