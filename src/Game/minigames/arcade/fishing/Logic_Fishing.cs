namespace Tovrin;

/// <summary>The tackle. Each name is also the event's counter of its level.</summary>
public enum FISHING_STAT
{
    /// <summary>The line: how deep the hook goes.</summary>
    LOD,

    /// <summary>How many fish the hook holds.</summary>
    BAIT,

    /// <summary>The sinker: how deep the fall begins.</summary>
    WIGHT,
}

public static class Logic_Fishing
{
    public const string Trigger = "EVENT_FISHING";
    public const string upgradeItem = "Item009504";
    public const string passEXPItem = "Item009075";
    public const string normalEnterCostItem = "Item009078";
    public const string goldEnterCostItem = "Item009079";
    public const string fishingCouponItem = "Item009077";

    /// <summary>The sinker is raised only while the line is so many levels ahead.</summary>
    private const int LineLead = 2;

    private static readonly string[] Tackle = ["FISHINGLINE", "FISHINGHOOK", "FISHINGWEIGHT"];

    public static void ClearFishingEventItem() => ArcadeGoods.Remove(upgradeItem, passEXPItem, goldEnterCostItem, fishingCouponItem);

    public static string TicketOf(bool isGolden) => isGolden ? goldEnterCostItem : normalEnterCostItem;

    public static List<int> GetStat(FISHING_STAT stat) => UtilDunmere.DefineInts($"Define_{Tackle[(int)stat]}_STAT");

    public static int LevelOf(EventData record, FISHING_STAT stat) => record.Counter($"{stat}");

    public static int ValueOf(EventData record, FISHING_STAT stat) => AtOrLast(GetStat(stat), LevelOf(record, stat));

    public static bool IsMax(EventData record, FISHING_STAT stat) => LevelOf(record, stat) >= GetStat(stat).Count - 1;

    public static int GetUpgradeCost(int lv) => AtOrLast(UtilDunmere.DefineInts("Define_FISHIN_UPGRADE_VALUE"), lv);

    public static bool IsEnoughAsset(FISHING_STAT stat, EventData record) => ArcadeGoods.Count(upgradeItem) >= GetUpgradeCost(LevelOf(record, stat));

    public static bool IsUpgradeable(FISHING_STAT stat, EventData record, bool toast)
    {
        if (IsMax(record, stat)) return false;
        if (!IsEnoughAsset(stat, record))
        {
            if (toast) Toast.Show("LocalizeUIToast000001");
            return false;
        }
        var line = LevelOf(record, FISHING_STAT.LOD);
        if (stat != FISHING_STAT.WIGHT || IsMax(record, FISHING_STAT.LOD) || line - LineLead >= LevelOf(record, stat)) return true;
        // Levels are shown from 1: the toast never names one that the line has already.
        if (toast) Toast.Show("LocalizeFishingUI000033", Math.Max(line + 2, Math.Min(line + LineLead + 1, GetStat(FISHING_STAT.LOD).Count - 1)));
        return false;
    }

    public static async Task<bool> Upgrade(EventData record, FISHING_STAT stat)
    {
        if (!IsUpgradeable(stat, record, toast: true)) return false;
        var cost = GetUpgradeCost(LevelOf(record, stat));
        if (!await ArcadeGoods.Spend(Trigger, upgradeItem, cost, RSN_KEY.FISHING_EVENT, () => record.AddCounter($"{stat}"))) return false;
        LogManager.Send(LogData.Create("Log_EVENT_FISHING_STAT_SPEND").Add(ParameterKey.RESOURCE_CAT, ParameterValue.SPEND).Add(ParameterKey.RESOURCE_ID, upgradeItem)
            .Add(ParameterKey.RESOURCE_CLASS, Tackle[(int)stat]).Add(ParameterKey.RESOURCE_GRADE, LevelOf(record, stat)).Add(ParameterKey.MONEY_CHANGE, cost)
            .Add(ParameterKey.MONEY_BALANCE, ArcadeGoods.Count(upgradeItem)).Add(ParameterKey.RSN, record.GetLogEventIndex()));
        return true;
    }

    /// <summary>Hides the world with its HUD while the pond is seen, or gives it back.</summary>
    public static void ToggleMainSceneObj(bool toggle)
    {
        WorldBehind.SetControl(toggle);
        WorldBehind.IsTopBarShown = toggle;
        LiveField.Party?.IsEnableEventGame = !toggle;
        // Faded, not switched off: the countdowns of its buttons go on.
        if (UIWorldMainView.Current?.MainCanvasGroup is { } hud) (hud.Tint, hud.TakesTouches) = (toggle ? Color.White : Color.Clear, toggle);
        if (CameraManager.IsValid()) CameraManager.Instance.MainCamera.SwitchedOn = toggle;
    }

    private static int AtOrLast(List<int> values, int index) => values[Math.Min(index, values.Count - 1)];
}
