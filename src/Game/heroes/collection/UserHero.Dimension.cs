using System.Text.Json.Serialization;

namespace Tovrin;

/// <summary>The heroes whom a season of the dimension favours, and the drops that they add.</summary>
public partial class UserHero
{
    private const string DefaultDimensionPick = "UpgradeStat30000001";

    private static readonly string[] AlwaysInSeason = ["Unit000034", "Unit000017"];

    [JsonIgnore] public List<string> seasonHero { get; } = [];

    [JsonIgnore] public float levelBonus { get; private set; }

    [JsonIgnore] public float seasonBonus { get; private set; }

    /// <summary>The factor on the dimension's own drops, as of the last <see cref="SetSeasonBonus"/>.</summary>
    [JsonIgnore] public float dimensionBonus { get; private set; }

    public void SetSeasonBonus()
    {
        seasonBonus = 1 + dimensionHeroes.Keys.Where(seasonHero.Contains).Sum(static key => TableAccess.GetTableUnitData(key)?.dimensionBonus ?? 0);
        levelBonus = MathF.Pow(UtilDunmere.Define("Define_DIMENSION_DROP_LEVEL"), UserDataManager.User.dLv);
        dimensionBonus = levelBonus * seasonBonus;
    }

    /// <summary>The profile has lowered the highest level already: one pick stays for each level that is left.</summary>
    public override void EndSeason(FIELD_TYPE fieldType)
    {
        if (fieldType != FIELD_TYPE.DIMENSION) return;
        var levels = Math.Max(UserDataManager.User.dMaxLv, 0);
        dimensionUpgrades = [.. dimensionUpgrades.Concat(Enumerable.Repeat(DefaultDimensionPick, levels)).Take(levels)];
        ResetDimensionPassiveStat();
    }

    /// <summary>Two heroes are always in season; one of each grade takes turns with the season's number.</summary>
    internal void ChooseSeasonHeroes(int season)
    {
        seasonHero.Clear();
        seasonHero.AddRange(AlwaysInSeason);
        var candidates = TableAccess.RowsOf(TableAccess.GetTableUnitDictionary())
            .Where(static row => row is { IsHero: true, worldBit: > 0 } && !AlwaysInSeason.Contains(row.Key)).OrderBy(static row => row.category).ToList();
        for (var grade = GRADE_TYPE.NORMAL; grade <= GRADE_TYPE.LEGEND; grade++)
        {
            var rows = candidates.FindAll(row => row.gradeType == grade);
            if (rows.Count > 0) seasonHero.Add(rows[(UtilDunmere.ToIntRound(rows.Count * 0.2f) + Math.Max(season, 0)) % rows.Count].Key);
        }
    }
}
