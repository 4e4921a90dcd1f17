namespace Tovrin;

/// <summary>How the screens speak of gear.</summary>
public static class GearTexts
{
    /// <summary>"+3"; null for a piece that was never refined.</summary>
    public static string? RefinementText(this EquipmentItemData piece) => piece is { aLevel: > 0, IsHide: false } ? $"+{piece.aLevel}" : null;

    public static string Name(this EquipmentItemData piece) => piece.IsHide
        ? UtilDunmere.Localize("LocalizeUIEquipment000008")
        : UtilDunmere.Localize(piece.TableItemData.name) + (piece.RefinementText() is { } plus ? " " + UtilDunmere.AddColor(plus, ColorSet.ItemNormalTextColor2) : "");

    /// <summary>Why a worn piece can't be taken apart. The screens mark only what is worn where the party stands: for the other side it says where.</summary>
    public static string WornKey(EquipmentItemData piece) => (LiveField.IsAbyss, AtHome: piece.Index > 0, Below: piece.AbsIndex > 0) switch
    {
        (true, _, false) => "LocalizeGear_WornAtHome",
        (false, false, _) => "LocalizeGear_WornBelow",
        _ => "LocalizeUIToast000011",
    };

    /// <summary>The level that the piece asks for, and all that it has grown since.</summary>
    public static string LevelText(this EquipmentItemData piece)
    {
        var grows = TableAccess.RowsOf(TableAccess.GetTableItemGrowthDictionary()).Any(row => row.category == piece.TableEquipData.category);
        return Level(piece.TableEquipData.limitLv + piece.aLevel + (grows ? piece.Level : 0));
    }

    /// <param name="stored">Counted from 0.</param>
    public static string Level(int stored) => $"LV.{stored + 1}";

    public static string Grade(GRADE_TYPE grade) => UtilDunmere.Localize($"LocalizeGearGrade{(int)grade}");

    public static string ColouredGrade(GRADE_TYPE grade) => UtilDunmere.AddColor(Grade(grade), UtilDunmere.GetItemTextColor(grade));

    /// <summary>The grades' own text colours are for cream.</summary>
    public static Color ColorOnDark(GRADE_TYPE grade) => Color.Rgb(grade switch
    {
        GRADE_TYPE.RARE => 0x9CD0FF,
        GRADE_TYPE.UNIQUE => 0xDDB4FF,
        GRADE_TYPE.LEGEND => 0xFFD45C,
        _ => 0xFFF3DC,
    });

    /// <summary>The name of a slot of the Coat Stand.</summary>
    public static string Slot(int category) => UtilDunmere.Localize(category switch
    {
        <= (int)EQUIP_TYPE.NECKLACE or (int)EQUIP_TYPE.LEGEND_CHARM => $"LocalizeGearSlot{category}",
        >= TableEquipData.FirstPartCategory => $"LocalizeGoods_Part{category % 10}",
        _ => "LocalizeHudGear",
    });

    /// <summary>A power without some goods, and what those add.</summary>
    public static string PowerShare(int bare, int power, bool isFalling) =>
        $"{UtilDunmere.IntToCommaString(bare)} <color=#{(isFalling ? "FF5A5A" : "5AFF5A")}>(+{UtilDunmere.IntToCommaString(Math.Max(power - bare, 0))})</color>";

    /// <summary>What a bonus raises, and for whom if not for everybody.</summary>
    public static string Title(TableUpgradeStatData stat) => stat.UpgradeTarget is SKILL_TARGET_TYPE.STR or SKILL_TARGET_TYPE.DEX or SKILL_TARGET_TYPE.INT
        ? UtilDunmere.SideBySide("LocalizeHeroes_Gain", UtilDunmere.HeroesOf(UtilDunmere.Localize(stat.UpgradeTarget)), UtilDunmere.Localize(stat.titleStrKey))
        : UtilDunmere.Localize(stat.titleStrKey);

    /// <summary>The bonus of a keepsake, which grows with its level.</summary>
    public static string CharmValue(TableCharmData charm, int level) => $"+{charm.GetUpgradeStatValue(level):0.##}";

    /// <summary>Whether it is told in percent goes by the row, not by how far it has grown.</summary>
    public static string Value(TableUpgradeStatData stat, float growth = 0) => stat.IsShare ? $"{Number(stat, growth)}%" : $"{Number(stat, growth)}";

    public static int Number(TableUpgradeStatData stat, float growth = 0) => UtilDunmere.ToIntRound((stat.addValue + growth) * (stat.IsShare ? 100 : 1));

    /// <summary>The skill that a row names by its category, times ten, and the last digit of its index. Its bullets' hits share both, but have no name.</summary>
    public static TableSkillData? SkillOf(int target) => TableAccess.RowsOf(TableAccess.GetTableSkillDictionary())
        .Where(row => row.category == target / 10 && row.index % 10 == target % 10).MinBy(static row => row.name.Length == 0);

    /// <summary>The skill that an engraving is about, and below it what that gains.</summary>
    public static string EngravingLines(TableUpgradeStatData stat) =>
        $"{UtilDunmere.Localize(SkillOf(stat.targetSkill)?.name ?? "")}\n{UtilDunmere.LocalizeFormat(stat.descStrKey, Number(stat))}";

    /// <summary>One line about an option from the Underfloor.</summary>
    public static string AbyssLine(TableAbsStData? option) => option?.statType switch
    {
        RUNE_TYPE.STAT when TableAccess.GetTableUpgradeStatData(option.upgradeKey) is { } stat => UtilDunmere.LocalizeFormat(stat.descStrKey, Value(stat)),
        RUNE_TYPE.ADD_SKILL when (option.skillTarget == 0 ? TableAccess.GetTableSkillData(option.upgradeKey) : SkillOf(option.skillTarget)) is { } skill =>
            UtilDunmere.Localize(skill.desc),
        _ => "",
    };
}
