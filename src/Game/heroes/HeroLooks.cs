namespace Tovrin;

/// <summary>The pictures of a hero, in what the player has dressed them.</summary>
public static class HeroLooks
{
    public static TableUnitSkinData? WornSkin(string heroKey) =>
        UserDataManager.UserHero.FindHero(heroKey)?.Skin is { Length: > 0 } skin ? TableAccess.GetTableUnitSkinData(skin) : null;

    public static Sprite? Portrait(TableUnitData unit) => Dressed(unit.icon, WornSkin(unit.Key));

    public static Sprite? Illustration(TableUnitData unit) => Illustration(unit, WornSkin(unit.Key));

    public static Sprite? Illustration(TableUnitData unit, TableUnitSkinData? skin) => Dressed(unit.illust, skin);

    /// <summary>Without a colour of its own, for plates that have one.</summary>
    public static string GradeName(GRADE_TYPE grade) => UtilDunmere.Localize($"LocalizeUIGrade{Math.Max(0, (int)grade):D6}");

    /// <summary>The plate behind the name of a grade.</summary>
    public static Sprite? GradeTag(GRADE_TYPE grade) => ResourceManager.GetSprite(grade switch
    {
        GRADE_TYPE.RARE => "tag-blue",
        GRADE_TYPE.UNIQUE => "tag-purple",
        GRADE_TYPE.LEGEND => "tag-gold",
        _ => "tag-grey",
    });

    public static Sprite? GradeRibbon(GRADE_TYPE grade) => ResourceManager.GetSprite(grade switch
    {
        GRADE_TYPE.RARE => "ribbon-blue",
        GRADE_TYPE.UNIQUE => "ribbon-violet",
        GRADE_TYPE.LEGEND => "ribbon-gold",
        _ => "ribbon-silver",
    });

    private static Sprite? Dressed(string picture, TableUnitSkinData? skin) => ResourceManager.GetSprite(skin is null ? picture : $"{picture}_{skin.skin}");
}
