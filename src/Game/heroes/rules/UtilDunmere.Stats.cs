namespace Tovrin;

/// <summary>Stats and power of heroes from tables and progress. They walk whole tables: ask when a screen opens, not each frame.</summary>
public static partial class UtilDunmere
{
    /// <summary>A point of damage is worth so many of health.</summary>
    private const int DamageWeight = 4;

    /// <param name="skillLv">The level up to which skills count; below 0, the hero's.</param>
    /// <param name="toCome">Bonuses for more than one hero that the player hasn't earned yet.</param>
    /// <param name="without">Such bonuses that he has earned, but that shall not count.</param>
    public static UnitData GetUnitStat(
        TableUnitData tableUnitData, int level, bool includeItem = true, bool includeArtifact = true, int skillLv = -1,
        IEnumerable<TableUpgradeStatData>? toCome = null, IEnumerable<TableUpgradeStatData>? without = null)
    {
        var sheet = new StatSheet(tableUnitData, powerOnly: false);
        sheet.AddGrowth(level, skillLv);
        if (includeArtifact && UserDataManager.UserInventory.GetArtifactByHero(tableUnitData.Key) is { IsLock: false } artifact) sheet.AddArtifact(artifact, artifact.Parts);
        sheet.AddCharmAndRunes();
        sheet.AddSums(UserDataManager.UserHero.GetPassiveDataDictionary);
        if (includeItem) sheet.AddSums(UserDataManager.UserHero.GetItemPassiveDataDictionary);
        foreach (var bonus in toCome ?? []) sheet.AddShared(bonus, 1);
        foreach (var bonus in without ?? []) sheet.AddShared(bonus, -1);

        // The charm's factors come on top of all the others.
        var charm = sheet.CharmPassives().ToLookup(static bonus => bonus.upgradeType);
        foreach (var bonus in charm[ADDITION_TYPE.ADDITION]) sheet.Add(bonus.addStat, bonus.upgradeType, bonus.addValue);
        sheet.Total();
        foreach (var bonus in charm[ADDITION_TYPE.MULTIPLICATION]) sheet.Add(bonus.addStat, bonus.upgradeType, bonus.addValue);
        return sheet.Total();
    }

    /// <param name="fieldType">Whose gear counts; <c>NORMAL</c> stands for the present field.</param>
    public static int GetHeroPower(TableUnitData tableUnitData, int level, FIELD_TYPE fieldType = FIELD_TYPE.NORMAL, int skillLv = -1)
    {
        if (fieldType == FIELD_TYPE.NORMAL) fieldType = GetFieldType();
        var bag = UserDataManager.UserInventory;
        var sheet = new StatSheet(tableUnitData, powerOnly: true);
        sheet.AddGrowth(level, skillLv);
        if (bag.GetArtifactByHero(tableUnitData.Key) is { TableArtifactsData: { } row } artifact
            && bag.GetEquipItemDatas(row.world, fieldType) is { Count: ArtifactData.PartCount } parts) sheet.AddArtifact(artifact, parts);
        sheet.AddCharmAndRunes();
        sheet.AddSums(UserDataManager.UserHero.GetPassiveDataDictionary);
        foreach (var bonus in sheet.CharmPassives())
        {
            if (bonus.upgradeType == ADDITION_TYPE.MULTIPLICATION) sheet.Multiply(bonus.addStat, bonus.addValue);
            else sheet.Add(bonus.addStat, bonus.upgradeType, bonus.addValue);
        }
        foreach (var gear in bag.GetEquipItemData(fieldType))
            if (gear.TableEquipData.category < TableEquipData.FirstEventCategory && !UserDataManager.IsUnaffectedItem(gear, fieldType)) sheet.AddGear(gear, fieldType);
        return ToIntRound(GetUnitPower(sheet.Total()));
    }

    public static float GetUnitPower(UnitData unitData) => (unitData.GetStat(UNIT_STAT.DAMAGE) * DamageWeight) + unitData.GetStat(UNIT_STAT.HP);

    /// <summary>The power that a unit would have with these amounts added.</summary>
    public static float GetUnitUpgradePower(UnitData unitData, IEnumerable<float> damageList, IEnumerable<float> hpList) =>
        ((damageList.Sum() + unitData.GetStat(UNIT_STAT.DAMAGE)) * DamageWeight) + hpList.Sum() + unitData.GetStat(UNIT_STAT.HP);

    /// <summary>What the player's level and training give, everywhere but in the event world.</summary>
    /// <param name="m">Collects the factors.</param>
    public static void AddMainWorldStat(ref UnitData u, Dictionary<UNIT_STAT, float> m)
    {
        if (UserDataManager.GetCurWorldType() != WORLD_TYPE.EVENT) AddSums(ref u, m, UserDataManager.User.GetStatDataDictionary());
    }

    /// <summary>What the event world's own level and training give while the player is there.</summary>
    public static void AddEventWorldStat(ref UnitData u, Dictionary<UNIT_STAT, float> m)
    {
        if (UserDataManager.GetCurWorldType() != WORLD_TYPE.EVENT || Logic_Event.curEWorldData is not { } world) return;
        AddSums(ref u, m, world.GetStatData());
        AddSums(ref u, m, world.GetTrainingData());
        foreach (var bonus in TableAccess.GetUpgradeStats(world.info?.GlobalUpgradeStat)) AddBonus(ref u, m, bonus.addStat, bonus.upgradeType, bonus.addValue);
    }

    internal static void AddSums(ref UnitData stats, Dictionary<UNIT_STAT, float> factors, Dictionary<UNIT_STAT, LevelStatData> sums)
    {
        foreach (var (stat, sum) in sums)
        {
            AddBonus(ref stats, factors, stat, ADDITION_TYPE.ADDITION, sum.addValue);
            AddBonus(ref stats, factors, stat, ADDITION_TYPE.MULTIPLICATION, sum.multiValue);
        }
    }

    internal static void AddBonus(ref UnitData stats, Dictionary<UNIT_STAT, float> factors, UNIT_STAT stat, ADDITION_TYPE type, float value)
    {
        if (type == ADDITION_TYPE.MULTIPLICATION) factors[stat] = factors.GetValueOrDefault(stat) + value;
        else stats.AddStat(stat, value);
    }
}
