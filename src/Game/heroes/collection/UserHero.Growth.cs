namespace Tovrin;

/// <summary>Heroes grow by levels, the whole collection by fame grades.</summary>
public partial class UserHero
{
    private const string FirstFame = "Fame000000";

    /// <summary>The stored level from which the shop has an offer for a hero.</summary>
    private const int OfferLevel = 29;

    private static IEnumerable<TableFameData> FameRows => TableAccess.RowsOf(TableAccess.GetTableFameDictionary());

    /// <summary>Raises a hero whose price the caller has taken already.</summary>
    /// <param name="count">The pieces spent, for the log.</param>
    /// <param name="pop">Celebrates with the advancement popup.</param>
    /// <param name="showToast">Renews the field and the shown power, and saves at once.</param>
    public bool HeroLevelUp(string key, int count, bool pop, int adder, bool showToast)
    {
        if (FindHero(key) is not { TableUnitData: { } row } hero) return false;
        var (oldLv, oldDisplayLv) = (hero.HeroLv, hero.DisplayLv);
        hero.LevelUp(adder);
        UserDataManager.UserQuest.AddInstantQuest(INSTANT_QUEST.HERO_LV, adder);
        UserDataManager.UserQuest.AddGuideQst(GUIDE_QUEST.HERO_LV, 1);
        foreach (var unit in LiveField.Units?.HeroUnits.FindAll(unit => unit.Key == key) ?? [])
        {
            unit.UpdateLv(hero.Level);
            unit.UnitBody?.Hop();
        }
        LogManager.Send(HeroLog("Log_HERO_LEVELUP", "LEVELUP", row).Add(ParameterKey.RESOURCE_LV, hero.HeroLv).Add(ParameterKey.RESOURCE_CNT, count));

        var displayLv = hero.DisplayLv;
        foreach (var skill in TableAccess.GetTableUnitSkillDataByCategory(row.category))
            if (skill.level > oldDisplayLv && skill.level <= displayLv) AddPassive(skill.TableUpgradeStatData, true);
        hero.UpdateStat();
        if (showToast)
        {
            LiveField.Units?.ResetSkill(key, false);
            ShowNewStats();
        }

        if (AutoLvUp(false)) UIStateManager.Send(EventMessageKeys.OpenFameLvupPopup);
        if (pop) UIStateManager.Send(EventMessageKeys.OpenAdvancementPopup, UIAdvancementupPopupParam.Create(key, hero.HeroLv - 1, hero.HeroLv));
        if (showToast) UserDataManager.Instance.OnSaveData(UserDataType.USER | UserDataType.HERO | UserDataType.INVENTORY);
        if (hero.HeroLv == OfferLevel || (oldLv < OfferLevel && hero.HeroLv > OfferLevel)) UIStateManager.Send(EventMessageKeys.SHOP_HERO_30, key);
        return true;
    }

    /// <summary>What fame asks for. Heroes of limited offers, events and the Underfloor do not count.</summary>
    public int GetTotalHeroLv() => HeroDatas.Values
        .Where(static hero => hero.TableUnitData is { IsLimitedHero: false, IsEventHero: false, IsAbyssHero: false })
        .Sum(hero => Math.Max(Math.Min(hero.HeroLv + 1, fameUnitMaxLevel), 0));

    public TableFameData? GetCurFameData() => FameRows.FirstOrDefault(row => row.grade == fameGrade - 1);

    /// <summary>Null when the last grade is reached.</summary>
    public string? GetNextUpgradeKey() =>
        GetCurFameData() is { } current ? FameRows.FirstOrDefault(row => row.reqLv >= current.reqLv && row.grade > current.grade)?.Key : FirstFame;

    public bool IsUpgradeable(string? key) => TableAccess.GetTableFameData(key) is { } row && GetTotalHeroLv() >= row.reqLv;

    public bool IsManualUpgrade(string? key) => TableAccess.GetTableFameData(key)?.isManual == true;

    public bool IsManualUpgrade() => IsManualUpgrade(GetNextUpgradeKey());

    /// <summary>A grade waits to be claimed by hand.</summary>
    public bool HasFameNote() => IsManualUpgrade() && IsUpgradeable(GetNextUpgradeKey());

    /// <summary>Claims a fame grade.</summary>
    public void OnUpgrade(string? key, int adder)
    {
        if (!IsUpgradeable(key)) return;
        fameGrade += adder;
        UserDataManager.UserQuest.AddGuideQst(GUIDE_QUEST.FAME, 1);
        LogManager.Send(LogData.Create("Log_FAME_LV_UP").Add(ParameterKey.ACHIVE_CAT, "FAME_LV_UP").Add(ParameterKey.ACHIVE_LV, UserDataManager.User.Level)
            .Add(ParameterKey.RESOURCE_LV, fameGrade).Add(ParameterKey.CNT, GetTotalHeroLv()));
    }

    /// <summary>Takes all grades that come by themselves; true when there was one.</summary>
    /// <param name="isInit">The player visits the fame office: before the first visit there is no fame.</param>
    public bool AutoLvUp(bool isInit)
    {
        if (!isInit && fameGrade < 1) return false;
        var before = fameGrade;
        // A grade without a row leads back to the first one: the count keeps a gap in the table from going round for ever.
        for (var left = FameRows.Count() + 1; left > 0 && GetNextUpgradeKey() is { } key && !IsManualUpgrade(key) && IsUpgradeable(key); left--) OnUpgrade(key, 1);
        UserDataManager.Instance.OnSaveData(UserDataType.HERO);
        if (HasFameNote())
        {
            UIWorldMainView.Current?.UIBottomTab.UpdateSpecialNote();
            LiveField.Map?.ResetWorldUIBuildingInfo();
        }
        ResetPassiveStat();
        ShowNewStats();
        return fameGrade != before;
    }

    /// <summary>The sums of the fame bonuses by the name of their stat.</summary>
    /// <param name="hasNextStat">As they will be after the next grade.</param>
    public Dictionary<string, float> GetTotalUpgradeStat(bool hasNextStat)
    {
        var totals = new Dictionary<string, float> { [nameof(UNIT_STAT.HP)] = 0, [nameof(UNIT_STAT.DAMAGE)] = 0, [nameof(UPGRADE_STAT.EXP_BONUS)] = 0 };
        var next = hasNextStat ? TableAccess.GetTableFameData(GetNextUpgradeKey()) : null;
        foreach (var stat in ReachedFameStats().Concat(next?.stats.OfType<TableUpgradeStatData>() ?? []))
        {
            var name = stat.addStat == UNIT_STAT.NONE ? stat.addUpgrade.ToString() : stat.addStat.ToString();
            totals[name] = totals.GetValueOrDefault(name) + stat.addValue;
        }
        return totals;
    }

    internal IEnumerable<TableUpgradeStatData> ReachedFameStats() =>
        FameRows.Where(row => fameGrade > row.grade).SelectMany(static row => row.stats).OfType<TableUpgradeStatData>();

    /// <summary>The heroes on the field take their new stats, and the screens the new power.</summary>
    internal static void ShowNewStats()
    {
        LiveField.Units?.ResetStat(false);
        UIStateManager.Send(EventMessageKeys.Update_Hero_Power, true);
    }
}
