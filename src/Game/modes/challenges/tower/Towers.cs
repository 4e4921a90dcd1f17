namespace Tovrin;

/// <summary>The Tall Candle and the three small ones, each named by the attribute that it admits; the tall one by none.</summary>
public static class Towers
{
    public const int EveryDay = 127;

    /// <summary>Which of the small ones is open today.</summary>
    public static string TodayText
    {
        get
        {
            var key = (IsOpenToday(UNIT_ATTRIBUTE.STR), IsOpenToday(UNIT_ATTRIBUTE.DEX), IsOpenToday(UNIT_ATTRIBUTE.INT)) switch
            {
                (true, true, true) => "LocalizeUITower000016",
                (true, _, _) => "LocalizeUITower000013",
                (_, true, _) => "LocalizeUITower000014",
                (_, _, true) => "LocalizeUITower000015",
                _ => null,
            };
            return User.atBtn && key is not null ? UtilDunmere.LocalizeFormat("LocalizeDungeonUI000002", UtilDunmere.Localize(key)) : "";
        }
    }

    private static User User => UserDataManager.User;

    /// <summary>From the ground up.</summary>
    public static IEnumerable<TableTowerData> Floors(UNIT_ATTRIBUTE tower) =>
        TableAccess.RowsOf(TableAccess.GetTableTowerDictionary()).Where(row => row.category == User.GetTowerCategory(tower)).OrderBy(static row => row.floor);

    /// <summary>The one above the highest that is cleared; none at the top.</summary>
    public static TableTowerData? NextFloor(UNIT_ATTRIBUTE tower) => Floors(tower).FirstOrDefault(row => row.floor == User.GetTowerLv(tower) + 1);

    /// <summary>Nothing is left to light today: neither in the tall candle nor in the small one that is open.</summary>
    public static bool IsTopLit => NextFloor(UNIT_ATTRIBUTE.NONE) is null
        && (!User.atBtn || !Small.Any(static tower => IsOpenToday(tower) && NextFloor(tower) is not null));

    private static UNIT_ATTRIBUTE[] Small => [UNIT_ATTRIBUTE.STR, UNIT_ATTRIBUTE.DEX, UNIT_ATTRIBUTE.INT];

    /// <summary>The weekdays on which it is open, as bits from Monday on.</summary>
    public static int Days(UNIT_ATTRIBUTE tower) => UtilDunmere.DefineInt("Define_TOWER_DAYS", User.GetTowerCategory(tower));

    public static bool IsOpenToday(UNIT_ATTRIBUTE tower) => (Days(tower) & (int)APIManager.GetDayOfWeek()) != 0;

    public static string NameKey(UNIT_ATTRIBUTE tower) => tower switch
    {
        UNIT_ATTRIBUTE.STR => "LocalizeUITower000008",
        UNIT_ATTRIBUTE.DEX => "LocalizeUITower000009",
        UNIT_ATTRIBUTE.INT => "LocalizeUITower000010",
        _ => "LocalizeUITower000004",
    };

    /// <summary>The choice of towers, or the tall one while there are no others.</summary>
    /// <param name="isTriggerOpen">Leaving it leads to the list of outings.</param>
    public static void OpenDoor(bool isTriggerOpen)
    {
        if (User.atBtn) UIStateManager.Send(EventMessageKeys.OpenTowerSelectPopup, UITowerSelectPopupParam.Create(isTriggerOpen));
        else UIStateManager.Send(EventMessageKeys.OpenTowerPopup, UITowerPopupParam.Create(UNIT_ATTRIBUTE.NONE, true, isTriggerOpen));
    }

    /// <summary>Takes the day's red dot away.</summary>
    public static void NoteVisit()
    {
        Preferences.Set(UserDataManager.TOWER, 1);
        UIStateManager.Send(EventMessageKeys.Update_Challenge_Note);
    }
}
