namespace Tovrin;

/// <summary>What a hero is chosen for.</summary>
public enum UIHeroSelectPopupType
{
    NONE = 0,
    ARTIFACT = 1,
    ANCIENT = 2,
    BONUS = 3,
    CONTRACT = 4,
    ABYSS = 5,
}

/// <summary>The question that the hero picker asks. <c>NONE</c> as grade or attribute lets all of them in.</summary>
public sealed class HeroSelectData(string? curHero, GRADE_TYPE gType, UIHeroSelectPopupType pType, UNIT_ATTRIBUTE aType)
{
    /// <summary>Empty while nobody is chosen.</summary>
    public string CurrentHero { get; } = curHero ?? "";

    public GRADE_TYPE GradeType { get; } = gType;

    public UIHeroSelectPopupType type { get; } = pType;

    public UNIT_ATTRIBUTE attribute { get; } = aType;

    /// <summary>Who may be chosen: the highest grade first, then the highest level.</summary>
    public IEnumerable<TableUnitData> Candidates()
    {
        var heroes = UserDataManager.UserHero;
        var all = type switch
        {
            UIHeroSelectPopupType.ABYSS => TableAccess.RowsOf(TableAccess.GetTableUnitDictionary()).Where(static unit => unit.IsAbyssHero),
            UIHeroSelectPopupType.BONUS => Rows(heroes.GetAvailablePubHero(GRADE_TYPE.LEGEND)),
            _ => Rows(heroes.HeroDatas.Keys),
        };
        return all.Where(Fits).OrderByDescending(static unit => unit.gradeType).ThenByDescending(unit => heroes.FindHero(unit.Key)?.HeroLv ?? -1);

        static IEnumerable<TableUnitData> Rows(IEnumerable<string> keys) => keys.Select(TableAccess.GetTableUnitData).OfType<TableUnitData>();
    }

    private bool Fits(TableUnitData unit) =>
        (GradeType == GRADE_TYPE.NONE || unit.gradeType == GradeType) && (attribute == UNIT_ATTRIBUTE.NONE || unit.attribute == attribute)
        && (!unit.IsAbyssHero || type is UIHeroSelectPopupType.ARTIFACT or UIHeroSelectPopupType.ANCIENT or UIHeroSelectPopupType.ABYSS);
}
