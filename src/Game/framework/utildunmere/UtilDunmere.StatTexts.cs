namespace Tovrin;

public static partial class UtilDunmere
{
    /// <summary>One line about an equipment's bonus: whom it helps, and what it gives. Fractions and factors read as percent.</summary>
    public static string GetStatStr(UNIT_STAT unitStat, UNIT_ATTRIBUTE attribute, float value, bool multi)
    {
        var target = attribute switch
        {
            UNIT_ATTRIBUTE.STR => SKILL_TARGET_TYPE.STR,
            UNIT_ATTRIBUTE.DEX => SKILL_TARGET_TYPE.DEX,
            UNIT_ATTRIBUTE.INT => SKILL_TARGET_TYPE.INT,
            _ => SKILL_TARGET_TYPE.MINE | SKILL_TARGET_TYPE.TEAM,
        };
        var amount = value < 1 || multi ? $"{ToIntRound(value * 100)}%" : $"{ToIntRound(value)}";
        var stat = DescriptionOf(unitStat) is { } number ? LocalizeFormat(UpgradeDesc(number), amount) : "";
        return SideBySide("LocalizeHeroes_Gain", HeroesOf(Localize(target)), stat);
    }

    /// <summary>"Grit heroes", of the name of an attribute or a target group.</summary>
    public static string HeroesOf(string group) => SideBySide("LocalizeHeroes_Of", group, Localize("LocalizeUICommon000015"));

    /// <summary>Two parts of a line about some heroes. A language that wants another order, or a colon, says so in the text; sheets from a server may lack it.</summary>
    public static string SideBySide(string key, string first, string second) =>
        TableAccess.GetTableLocalizeData(key) is null ? $"{first} {second}" : LocalizeFormat(key, first, second);

    /// <summary>One line about a skill's bonus.</summary>
    public static string GetSkillStatStr(SKILL_STAT skillStat, float value, bool multi)
    {
        var (plain, factor) = DescriptionOf(skillStat);
        var number = multi && factor != null ? factor : plain;
        var amount = ToIntRound(multi || value < 1 ? value * 100 : value);
        return number == null ? $"{amount}" : LocalizeFormat(UpgradeDesc(number.Value), amount);
    }

    private static string UpgradeDesc(int number) => $"LocalizeUIUpgradeDesc{number:D6}";

    private static int? DescriptionOf(UNIT_STAT stat) => stat switch
    {
        UNIT_STAT.TREE_DAMAGE => 2,
        UNIT_STAT.STONE_DAMAGE => 3,
        UNIT_STAT.HP => 4,
        UNIT_STAT.DAMAGE => 5,
        UNIT_STAT.CRITICAL_RATE => 9,
        UNIT_STAT.EVASION_RATE => 10,
        UNIT_STAT.CRITICAL_DAMAGE => 11,
        UNIT_STAT.VAMPIRIC => 12,
        UNIT_STAT.COOL_TIME => 13,
        UNIT_STAT.ARMOR => 14,
        UNIT_STAT.DEFENCE => 15,
        UNIT_STAT.ATTACK_SPEED => 16,
        UNIT_STAT.SPEED => 17,
        UNIT_STAT.THORN => 33,
        UNIT_STAT.BLD_DMG => 35,
        UNIT_STAT.PSN_DMG => 36,
        UNIT_STAT.BRN_DMG => 37,
        UNIT_STAT.FST_DMG => 38,
        UNIT_STAT.BLD_ARMOR => 39,
        UNIT_STAT.PSN_ARMOR => 40,
        UNIT_STAT.BRN_ARMOR => 41,
        UNIT_STAT.FST_ARMOR => 42,
        UNIT_STAT.BS_DMG => 43,
        UNIT_STAT.ALL_ARMOR => 44,
        _ => null,
    };

    private static (int? Plain, int? Factor) DescriptionOf(SKILL_STAT stat) => stat switch
    {
        SKILL_STAT.DAMAGE => (5, 19),
        SKILL_STAT.COOLTIME => (21, 20),
        SKILL_STAT.DURATION or SKILL_STAT.A_DURATION => (23, 22),
        SKILL_STAT.DIST => (25, 24),
        SKILL_STAT.CN_ATK_CNT => (26, null),
        SKILL_STAT.CN_DMG_CNT => (27, null),
        SKILL_STAT.B_CNT => (29, null),
        SKILL_STAT.R_RADIUS => (30, null),
        SKILL_STAT.TARGET_CNT => (31, null),
        _ => (null, null),
    };
}
