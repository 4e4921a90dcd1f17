namespace Tovrin;

/// <summary>The party's power, and what brings its figures up to date when the player's records have changed.</summary>
public partial class UnitManager
{
    /// <summary>The power that the player saw last.</summary>
    public int PrevPower { get; set; }

    public float GetPower() => HeroUnits.Sum(hero => UtilDunmere.GetUnitPower(hero.UnitData));

    public float GetExcludeItemPower(bool artifact) =>
        HeroUnits.Sum(hero => UtilDunmere.GetUnitPower(UtilDunmere.GetUnitStat(hero.TableUnitData, hero.Level, false, artifact, -1)));

    /// <summary>As it would be after a step of training.</summary>
    public float GetNextPower(IEnumerable<float> damageStat, IEnumerable<float> hpStat) =>
        HeroUnits.Sum(hero => UtilDunmere.GetUnitUpgradePower(hero.UnitData, damageStat, hpStat));

    public void ResetStat(bool fullHp)
    {
        foreach (var hero in HeroUnits)
        {
            hero.ClearPassive();
            hero.ResetPassive();
            hero.SetLvStat(false);
            hero.CheckPassive();
            // The fallen get up by their own way: hit points alone would leave them lying.
            if (fullHp && !hero.IsDead())
            {
                hero.UnitData.RestoreHp();
                hero.AddUnitData.RestoreHp();
            }
            hero.ResetStat();
        }
    }

    public void ResetSkill(bool update)
    {
        foreach (var hero in HeroUnits)
        {
            if (Roster.FindHero(hero.Key) is { } record) hero.UpdateLv(record.Level);
            hero.ResetSkill(update);
        }
    }

    public void ResetSkill(string key, bool update) => FindHero(key)?.ResetSkill(update);

    public void OnRefreshSpecialItemEffect() => HeroUnits.ForEach(hero => hero.OnRefreshAuraEffect());

    public void OnRefreshPotentialEffect() => HeroUnits.ForEach(hero => hero.OnPotentialAura());

    public void AddUnitStat(UNIT_STAT stat, float value) => HeroUnits.ForEach(hero => hero.AddUnitData.AddStat(stat, value));

    public void SetUnitStat(UNIT_STAT stat, float value) => HeroUnits.ForEach(hero => hero.AddUnitData.SetStat(stat, value));
}
