namespace Tovrin;

/// <summary>The rules of keepsakes: how they are drawn, how far they grow, and in which order they are shown.</summary>
public static class Logic_Charm
{
    /// <summary>What every draw gives during a lesson.</summary>
    public const string LessonCharm = "Charm000";

    private const int gradeScore = 100000, lvScore = 10000, attributeScore = 1000;

    public enum CharmBoxState
    {
        IDLE = 0,
        WAIT = 1,
        OPEN = 2,
    }

    /// <summary>After so many draws without a legend the next is one.</summary>
    public static int accCnt => UtilDunmere.DefineInt("Define_CHARM_ACCREWARD_COUNT");

    private static UserCharm Charms => UserDataManager.UserCharm;

    private static IEnumerable<TableCharmData> Rows => TableAccess.RowsOf(TableAccess.GetTableCharmDictionary());

    public static bool IsUnLockLevel() => UserDataManager.User.Level >= UtilDunmere.DefineInt("Define_CHARM_UNLOCK_LEVEL");

    public static bool IsCompleteTuto() => UserDataManager.UserTutorial.IsComplete(TUTORIAL_CONDITION.PUB_CHARM);

    public static bool IsUnLock() => IsUnLockLevel() && IsCompleteTuto();

    /// <summary>Draws one, and moves the count towards a certain legend. A grade that has no keepsakes leaves the draw to the other.</summary>
    public static string GetRandomCharm(bool isFixCharm)
    {
        if (isFixCharm) return LessonCharm;
        var isLegend = Charms.accCnt >= accCnt || UtilDunmere.RandomIndex(TableAccess.GetTableDefineData("Define_PUB_CHARM_WEIGHT")?.value ?? []) != 0;
        var drawn = DrawOf(isLegend) ?? DrawOf(!isLegend) ?? throw new InvalidDataException("Table Charm has no available row with a drawWeight");
        Charms.SetAccCount(drawn.gradeType == GRADE_TYPE.LEGEND ? 0 : Charms.accCnt + 1);
        return drawn.Key;
    }

    public static int GetMaxLv(string key) => OfGrade("Define_CHARM_MAX_LEVEL", key);

    /// <summary>What a copy pays once the keepsake is at its highest level.</summary>
    public static int GetCharmMileageCount(string key) => OfGrade("Define_CHARM_MILEAGE_RATIO", key);

    public static int GetScore(string key) => TableAccess.GetTableCharmData(key) is not { } row ? 0
        : ((Charms.GetData(key)?.Lv ?? 0) * lvScore) + ((int)row.gradeType * gradeScore)
            - ((row.attribute == UNIT_ATTRIBUTE.NONE ? (int)UNIT_ATTRIBUTE.INT + 1 : (int)row.attribute) * attributeScore);

    /// <param name="isOnlyHasItemCheck">Without those that could still be drawn.</param>
    public static List<TableCharmData> GetSortingCharm(bool isOnlyHasItemCheck) =>
        [.. Rows.Where(row => Charms.HasCharmItem(row.Key) || (row.available && !isOnlyHasItemCheck)).OrderByDescending(static row => GetScore(row.Key))];

    /// <summary>The owned ones, with the one that this hero wears first.</summary>
    public static List<TableCharmData> GetSortingCharmListWithCurEquipHero(string hKey) =>
        [.. GetSortingCharm(true).OrderByDescending(row => row.Key == Charms.GetEquipItemKey(hKey))];

    public static Sprite? GetCharmBoxSprite(CharmBoxState state, GRADE_TYPE gradeType) => ResourceManager.GetSprite((state, gradeType == GRADE_TYPE.LEGEND) switch
    {
        (CharmBoxState.IDLE, false) => "ui_623",
        (CharmBoxState.WAIT, false) => "ui_624",
        (CharmBoxState.OPEN, false) => "ui_625",
        (CharmBoxState.IDLE, true) => "ui_626",
        (CharmBoxState.WAIT, true) => "ui_627",
        (CharmBoxState.OPEN, true) => "ui_628",
        _ => throw new ArgumentOutOfRangeException(nameof(state)),
    });

    /// <summary>Hangs a keepsake on a hero. His old one is free afterwards, and its former wearer has none.</summary>
    public static void Wear(string itemKey, string heroKey)
    {
        Charms.OnUnEquip(Charms.GetEquipItemKey(heroKey));
        Charms.OnEquip(itemKey, heroKey);
        SendEquipCharmLog(itemKey, heroKey);
        OnRefreshStat();
        UserDataManager.Instance.OnSaveData(UserDataType.INVENTORY);
        UIStateManager.Send(EventMessageKeys.UpdateAncient);
    }

    public static void OnRefreshStat()
    {
        UserDataManager.UserHero.ResetPassiveStat();
        LiveField.Units?.ResetSkill(true);
        UIStateManager.Send(EventMessageKeys.Update_Hero_Power, true);
    }

    public static void SendEquipCharmLog(string itemKey, string heroKey) => LogManager.Send(LogData.Create("Log_CHARM_CHANGE")
        .Add(ParameterKey.RESOURCE_CAT, "EQUIPMENT")
        .Add(ParameterKey.RESOURCE_TYPE, itemKey)
        .Add(ParameterKey.RESOURCE_ID, heroKey)
        .Add(ParameterKey.RESOURCE_LV, $"{UserDataManager.UserHero.FindHero(heroKey)?.HeroLv ?? 0}"));

    private static int OfGrade(string define, string key) => (int)UtilDunmere.Define(define, TableAccess.GetTableCharmData(key)?.gradeType == GRADE_TYPE.UNIQUE ? 0 : 1);

    private static TableCharmData? DrawOf(bool isLegend)
    {
        var candidates = Rows.Where(row => row.available && row.gradeType == (isLegend ? GRADE_TYPE.LEGEND : GRADE_TYPE.UNIQUE)).ToList();
        return candidates.ElementAtOrDefault(UtilDunmere.RandomIndex(candidates.ConvertAll(static row => row.drawWeight)));
    }
}
