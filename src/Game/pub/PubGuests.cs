namespace Tovrin;

/// <summary>Who comes to the pub: the roll of one line-up.</summary>
public sealed class PubGuests(UserShop shop)
{
    /// <summary>After so many draws anybody who may come takes the free seats.</summary>
    private const int MostTries = 200;

    private const string OwnedMark = "_HAS";
    private const int Grades = 4;

    private readonly List<TableUnitData> _seated = [];

    public static bool IsOwned(TableUnitData hero) => UserDataManager.UserHero?.FindHero(hero.Key) is not null;

    /// <summary>The heroes of this world whom the pub can offer; <see cref="GRADE_TYPE.NONE"/> stands for every grade.</summary>
    public static IEnumerable<TableUnitData> Eligible(GRADE_TYPE grade)
    {
        var world = UserDataManager.User?.CurrentWorld ?? 1;
        return Heroes().Where(hero => hero.IsIn(world) && (grade == GRADE_TYPE.NONE || hero.gradeType == grade));
    }

    /// <summary>The eligible heroes whom nothing keeps away just now.</summary>
    public IEnumerable<TableUnitData> Invitable(GRADE_TYPE grade) =>
        Eligible(grade).Where(hero => !shop.IsKeptByPass(hero.Key) && !IsReserved(hero) && !hero.IsAbyssHero);

    /// <summary>Those of a grade whom the player would meet for the first time.</summary>
    public IEnumerable<TableUnitData> Strangers(GRADE_TYPE grade) => Invitable(grade).Where(static hero => !IsOwned(hero) && !hero.IsEventHero);

    /// <summary>One hero from each list of the row; the first is the one whom the first pick takes.</summary>
    public List<TableUnitData> AsWritten(TablePubData row)
    {
        foreach (var list in (List<string>[])[row.confirmUnit, row.displayUnit1, row.displayUnit2])
            if ((Unseated(Listed(list)).Random() ?? Unseated(Invitable(GRADE_TYPE.NONE)).Random()) is { } hero) _seated.Add(hero);
        return _seated;
    }

    public List<TableUnitData> ByChance(PubBonus bonus)
    {
        var promised = Chance.Range(0, UserShop.PubSeats);
        for (var attempt = 0; attempt < MostTries && _seated.Count < UserShop.PubSeats; attempt++)
        {
            // Whoever has a seat already is no candidate: drawing him again would bring more strangers than the page of chances says.
            var candidates = Unseated(Candidates(attempt == promised ? bonus : PubBonus.None));
            var drawn = UtilDunmere.RandomIndex(candidates.ConvertAll(static hero => hero.drawWeight));
            if (drawn >= 0) _seated.Add(candidates[drawn]);
        }
        _seated.AddRange(Unseated(Invitable(GRADE_TYPE.NONE)).RandomRange(UserShop.PubSeats - _seated.Count, isCopy: false));
        return _seated;
    }

    private static IEnumerable<TableUnitData> Heroes() => TableAccess.RowsOf(TableAccess.GetTableUnitDictionary()).Where(static unit => unit.IsHero);

    private static IEnumerable<TableUnitData> Owned() => TableAccess.RowsOf(TableAccess.GetTableUnitDictionary()).Where(IsOwned);

    private static bool IsReserved(TableUnitData hero) => UserDataManager.UserEvent.Features(hero.Key);

    private static bool IsOrdinary(TableUnitData hero) => !hero.IsEventHero && !hero.IsAbyssHero;

    private List<TableUnitData> Unseated(IEnumerable<TableUnitData> heroes) => [.. heroes.Where(hero => !_seated.Contains(hero))];

    /// <summary>A list holds heroes, or the name of a grade; with the mark, old friends of that grade come first.</summary>
    private IEnumerable<TableUnitData> Listed(List<string> list)
    {
        var first = list.FirstOrDefault() ?? "";
        if (!Enum.TryParse<GRADE_TYPE>(first.Replace(OwnedMark, ""), out var grade)) return list.Select(TableAccess.GetTableUnitData).OfType<TableUnitData>();
        var heroes = Unseated(Invitable(grade));
        return first.Contains(OwnedMark) && heroes.Exists(IsOwned) ? heroes.Where(IsOwned) : heroes;
    }

    /// <summary>Who may take one seat: now and then strangers of one grade, else old friends.</summary>
    private List<TableUnitData> Candidates(PubBonus bonus)
    {
        var strangers = Strangers();
        var heroes = (strangers.Count > 0 ? strangers : Owned()).Where(hero => !shop.IsKeptByPass(hero.Key) && IsOrdinary(hero));
        var candidates = Promised(bonus, heroes).Where(static hero => !IsReserved(hero)).ToList();
        return candidates.Count > 0 || strangers.Count == 0 ? candidates : [.. Owned().Where(static hero => !IsReserved(hero) && !hero.IsEventHero)];
    }

    private List<TableUnitData> Strangers()
    {
        var rates = Enumerable.Range(0, Grades).Select(static grade => UtilDunmere.Define("Define_GRADE_FIRST_RATE", grade)).ToList();
        var grade = UtilDunmere.RandomIndex([.. rates, 1 - rates.Sum()]);
        return grade is < 0 or Grades ? [] : Unseated(Strangers((GRADE_TYPE)grade));
    }

    private IEnumerable<TableUnitData> Promised(PubBonus bonus, IEnumerable<TableUnitData> heroes)
    {
        if (bonus is not (PubBonus.Legend or PubBonus.Wish)) return heroes;
        if (bonus == PubBonus.Wish && shop.ConfirmHero is { Length: > 0 } key && TableAccess.GetTableUnitData(key) is { } wish) return [wish];
        var legends = heroes.Where(static hero => hero.gradeType == GRADE_TYPE.LEGEND).ToList();
        if (legends.Count > 0) return legends;
        var friends = Owned().Where(static hero => hero.gradeType == GRADE_TYPE.LEGEND && IsOrdinary(hero));
        return Eligible(GRADE_TYPE.LEGEND).Where(static hero => !IsOwned(hero)).Concat(friends);
    }
}
