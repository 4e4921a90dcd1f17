/*
 * Wraps names in rich text tags, and picks the colours and sprites that go with attributes, grades
 * and resources. The methods for names choose one of the format strings below and put the text
 * into it with Format. The overload of Localize for skill targets first reduces the flags to one
 * attribute, then takes both the word and its colour from that.
 */
namespace Tovrin;

/// <summary>Names in the colours of what they belong to.</summary>
public static partial class UtilDunmere
{
    /// <summary>
    /// The {0} takes the name. These strings need a widget that reads rich text; elsewhere the tags
    /// would show as plain characters.
    /// </summary>
    public const string skillStr = "<color=#1F5290><b>{0}</b></color>";
    public const string skillStrContract = "<color=#7E4A05><b>{0}</b></color>";
    public const string skillStrAbyss = "<color=#82287C><b>{0}</b></color>";
    /// <summary>
    /// The colour for names without a single attribute, which GetAttributeNameStr falls back to.
    /// </summary>
    public const string allStr = "<color=#1F5290><b>{0}</b></color>";
    public const string strStr = "<color=#A3221C><b>{0}</b></color>";
    public const string dexStr = "<color=#1E6428><b>{0}</b></color>";
    public const string intStr = "<color=#7E4A05><b>{0}</b></color>";

    /// <summary>
    /// Gives an empty text for other values, so a caller has to sort out NONE beforehand, as the
    /// overload for skill targets does.
    /// </summary>
    public static string Localize(UNIT_ATTRIBUTE attribute) => attribute switch
    {
        UNIT_ATTRIBUTE.STR => Localize("LocalizeUITargetHero000002"),
        UNIT_ATTRIBUTE.DEX => Localize("LocalizeUITargetHero000003"),
        UNIT_ATTRIBUTE.INT => Localize("LocalizeUITargetHero000004"),
        _ => "",
    };

    /// <summary>
    /// Expects the finished name, not its key: nothing is looked up here, only coloured.
    /// </summary>
    public static string GetAttributeNameStr(string str, UNIT_ATTRIBUTE unitAttribute) => Format(unitAttribute switch
    {
        UNIT_ATTRIBUTE.STR => strStr,
        UNIT_ATTRIBUTE.DEX => dexStr,
        UNIT_ATTRIBUTE.INT => intStr,
        _ => allStr,
    }, str);

    /// <summary>
    /// Contract goes before abyss: when both are true, the contract colour is used.
    /// </summary>
    public static string GetSkillNameStr(string str, bool contract, bool abyss) => Format(contract ? skillStrContract : abyss ? skillStrAbyss : skillStr, str);

    /// <summary>Whom a skill reaches. Of several attributes the first counts.</summary>
    public static string Localize(SKILL_TARGET_TYPE skillTargetType)
    {
        // The arms are tried from top to bottom, so a target with both STR and INT counts as STR.
        var attribute = skillTargetType switch
        {
            _ when skillTargetType.HasFlag(SKILL_TARGET_TYPE.STR) => UNIT_ATTRIBUTE.STR,
            _ when skillTargetType.HasFlag(SKILL_TARGET_TYPE.DEX) => UNIT_ATTRIBUTE.DEX,
            _ when skillTargetType.HasFlag(SKILL_TARGET_TYPE.INT) => UNIT_ATTRIBUTE.INT,
            _ => UNIT_ATTRIBUTE.NONE,
        };
        if (attribute != UNIT_ATTRIBUTE.NONE) return GetAttributeNameStr(Localize(attribute), attribute);
        // HasFlag with a combined value asks for all of its bits, so MINE without TEAM gets the
        // last, uncoloured text. The attribute is NONE by now, which makes GetAttributeNameStr use
        // allStr.
        return skillTargetType.HasFlag(SKILL_TARGET_TYPE.MINE | SKILL_TARGET_TYPE.TEAM)
            ? GetAttributeNameStr(Localize("LocalizeUITargetHero000001"), attribute)
            : Localize("LocalizeUITargetHero000000");
    }

    /// <summary>
    /// Grades without an arm of their own share the colour of normal items.
    /// </summary>
    public static Color GetItemTextColor(GRADE_TYPE gradeType) => gradeType switch
    {
        GRADE_TYPE.RARE => ColorSet.ItemRarelTextColor,
        GRADE_TYPE.UNIQUE => ColorSet.ItemUniqueTextColor,
        GRADE_TYPE.LEGEND => ColorSet.ItemLegendTextColor,
        _ => ColorSet.ItemNormalTextColor,
    };

    /// <summary>Other than <see cref="GetItemTextColor"/>, normal items have a colour of their own here.</summary>
    public static string GetItemTextColorHex(GRADE_TYPE gradeType) =>
        ToHex(gradeType == GRADE_TYPE.NORMAL ? ColorSet.ItemNormalTextColor2 : GetItemTextColor(gradeType));

    /// <summary>The picture of a resource inside a text.</summary>
    public static string GetKeyword(RESOURCE_TYPE resourceType) => resourceType switch
    {
        RESOURCE_TYPE.DIA => "<sprite=1>",
        RESOURCE_TYPE.TREE => "<sprite=2>",
        RESOURCE_TYPE.MEAT => "<sprite=3>",
        RESOURCE_TYPE.STONE or RESOURCE_TYPE.RED_STONE => "<sprite=4>",
        RESOURCE_TYPE.GOLD => "<sprite=5>",
        RESOURCE_TYPE.EXP => "<sprite=6>",
        RESOURCE_TYPE.MAP => "<sprite=7>",
        RESOURCE_TYPE.ARTIFACT_NONE => "<sprite=14>",
        RESOURCE_TYPE.ARTIFACT_POISON => "<sprite=15>",
        RESOURCE_TYPE.ARTIFACT_BLEEDING => "<sprite=16>",
        RESOURCE_TYPE.ARTIFACT_FROZEN => "<sprite=17>",
        RESOURCE_TYPE.ARTIFACT_BURN => "<sprite=18>",
        _ => "<sprite=8>",
    };
}
