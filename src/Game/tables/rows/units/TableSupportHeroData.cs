namespace Tovrin;

/// <summary>Somebody who may drop in on a dungeon run.</summary>
public partial class TableSupportHeroData
{
    private const int Tries = 101;

    /// <summary>The hero who comes along: never one of the party; empty when nobody else is in.</summary>
    public string GetConfirmHero(int count)
    {
        for (; count < Tries; count++)
        {
            var key = heroList.Random() ?? "";
            if (Enum.TryParse<GRADE_TYPE>(key, out var grade))
                key = TableAccess.RowsOf(TableAccess.GetTableUnitDictionary())
                    .Where(unit => unit.IsHero && unit.IsIn(UserDataManager.User.CurrentWorld) && (grade == GRADE_TYPE.NONE || unit.gradeType == grade))
                    .ToList().Random()?.Key ?? "";
            if (!UserDataManager.UserHero.GetCurrentHero().Exists(hero => hero.HeroKey == key)) return key;
        }
        return "";
    }
}
