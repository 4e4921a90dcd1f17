namespace Tovrin;

/// <summary>The stages of one of a hero's two skills, each with the level that opens it.</summary>
public sealed class SkillLadder
{
    public List<TableSkillData> Skills { get; } = [];

    public List<int> Levels { get; } = [];

    /// <summary>The highest stage that a hero of this level has, or -1.</summary>
    public int StageAt(int level) => Levels.FindLastIndex(opens => opens <= level);

    /// <summary>Both ladders of a hero, from their skill rows in the order of their levels.</summary>
    public static SkillLadder[] Of(IReadOnlyList<TableUnitSkillData> rows)
    {
        var (first, second) = (new SkillLadder(), new SkillLadder());
        var hasB = rows.Any(static row => row.TableSkillGroupData?.SkillB is not null);

        // A first skill that never grows gives its place to the plain attack, if that has a name to show.
        var hidesA = rows.DistinctBy(static row => row.TableSkillGroupData?.skillA).Count() <= 1
            && rows.All(static row => !string.IsNullOrEmpty(row.TableSkillGroupData?.DefaultSkill?.name));
        foreach (var row in rows)
        {
            if (row.TableSkillGroupData is not { } group) continue;
            if (hidesA || !hasB) first.Add(group.DefaultSkill, row.level);
            if (!hidesA) (hasB ? first : second).Add(group.SkillA, row.level);
            second.Add(group.SkillB, row.level);
        }
        return [first, second];
    }

    private void Add(TableSkillData? skill, int level)
    {
        if (skill is null || Skills.Contains(skill)) return;
        Skills.Add(skill);
        Levels.Add(level);
    }
}
