/*
 * Keeps the owned heroes in HeroDatas by key, and their party slot in Index, where -1 means not in
 * the party. Grants come in through AddHero, which adds pieces to an owned hero or recruits a new
 * one, and RemoveHeroCount takes a grant back. Recruiting, SetHero and RemoveHeroCount change
 * ownership through SetOwned, which also notes the change in the save journal.
 */
namespace Tovrin;

/// <summary>Finding, granting and taking back heroes and their pieces.</summary>
public partial class UserHero
{
    public UserHeroData? FindHero(string key) => HeroDatas.GetValueOrDefault(key);

    public UserHeroData? GetHero(string key) => FindHero(key);

    /// <summary>The hero in a party slot.</summary>
    public UserHeroData? FindHero(int index) => HeroDatas.Find(hero => hero.Index == index);

    /// <summary>The heroes who walk with the party.</summary>
    public List<UserHeroData> GetCurrentHero() => HeroDatas.FindAll(static hero => hero.Index >= 0);

    /// <summary>
    /// The cast cuts off any fraction of the summed limit.
    /// </summary>
    public int GetHeroMaxCount() => (int)(HeroMax + TotalGlobalStat.GetStat(UPGRADE_STAT.HERO_MAX));

    /// <summary>Grants a hero; one who is owned already only gets the pieces.</summary>
    public void AddHero(string key, string? rsn, int lv, int count, int index)
    {
        // Looked up before recruiting, so that null still tells the log below that this is the
        // first grant.
        var owned = FindHero(key);
        var row = TableAccess.GetTableUnitData(key);
        if (owned is not null) owned.AddHeroPart(count);
        else if (row is not null) Recruit(row, lv, count, index);

        if (row is null || string.IsNullOrEmpty(rsn) || UserDataManager.User.IsPrologue()) return;
        LogManager.Send(HeroLog("Log_HERO_GET", "GET", row)
            .Add(ParameterKey.RSN, rsn).Add(ParameterKey.RESOURCE_CNT, count).Add(ParameterKey.IS_FIRST, owned is null ? "TRUE" : "FALSE"));
    }

    public void SetHero(string key, int lv, int count)
    {
        // Overwrites level and pieces instead of adding to them; a hero not yet owned is created
        // outside the party.
        if (FindHero(key) is { } hero) (hero.HeroLv, hero.Count) = (lv, count);
        else if (TableAccess.GetTableUnitData(key) is not null) SetOwned(new UserHeroData(key, lv, count, -1, false), true);
    }

    /// <summary>Undoes a grant. The hero goes only if that grant brought him.</summary>
    public void RemoveHeroCount(string key, int count)
    {
        if (FindHero(key) is not { } hero) return;
        // Decided before the pieces are taken, because it compares the count with the grant still
        // in it. A hero at level 0 with 10 pieces, made by the last grant, goes when 10 are taken
        // back but stays when 4 are.
        var goes = hero is { MadeByLastGrant: true, HeroLv: 0 } && hero.Count <= count;
        hero.ChangePieces(-count);
        if (goes) SetOwned(hero, false);
    }

    /// <summary>The hero leaves the party, and stays owned.</summary>
    public void RemoveHero(string key, int lv)
    {
        if (FindHero(key) is { } hero) hero.Index = -1;
    }

    /// <summary>Sends the whole party home.</summary>
    public void ClearHero()
    {
        foreach (var hero in GetCurrentHero())
        {
            // The field finds the unit by its slot, so this must come before Index is overwritten.
            LiveField.Units?.RemoveHero(hero.Index);
            hero.Index = -1;
        }
    }

    public void UpdateUserHeroDataStat()
    {
        foreach (var hero in HeroDatas.Values) hero.UpdateStat();
    }

    private void Recruit(TableUnitData row, int lv, int count, int index)
    {
        var hero = new UserHeroData(row.Key, lv, 0, index, true) { MadeByLastGrant = true };
        SetOwned(hero, true);
        hero.ChangePieces(count);
        AddPassive(TableAccess.GetTableUnitSkillDataByCategory(row.category).Find(skill => skill.level == lv)?.TableUpgradeStatData, true);
        UIStateManager.Send(EventMessageKeys.Update_Hero_Power, true);
    }

    private void SetOwned(UserHeroData hero, bool owned)
    {
        // TryAdd and Remove return false when nothing changed, so a repeated call leaves no second
        // note in the journal.
        if (!(owned ? HeroDatas.TryAdd(hero.HeroKey, hero) : HeroDatas.Remove(hero.HeroKey))) return;
        // The callback holds this same hero object, so bringing him back restores the record
        // itself and not a fresh one.
        SaveJournal.Note(hero, owned ? 1 : -1, back => SetOwned(hero, back > 0));
        if (owned) return;
        // Only a removal gets this far: the hero leaves the field if he had a slot, and the
        // passives are reset without him. A new hero's passive is added by Recruit.
        if (hero.Index >= 0) LiveField.Units?.RemoveHero(hero.Index);
        ResetPassiveStat();
    }

    private static LogData HeroLog(string name, string category, TableUnitData row) => LogData.Create(name)
        .Add(ParameterKey.RESOURCE_CAT, category).Add(ParameterKey.RESOURCE_TYPE, "HERO")
        .Add(ParameterKey.RESOURCE_ID, row.Key).Add(ParameterKey.RESOURCE_GRADE, row.gradeType.ToString());
}
