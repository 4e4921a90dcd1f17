/*
 * Chooses the row for a treasure box and opens the roulette with it. Outside the abyss the map's
 * treasure building supplies the row and the reward; in the abyss a daily limit and a waiting time
 * come first, and the row is drawn at random from BestOfEachKind. The reward is paid by a callback
 * given to the popup.
 */
namespace Tovrin;

/// <summary>A treasure box offers a turn of its wheel.</summary>
public static class TreasureVisit
{
    public static void Open(BuildingActor box)
    {
        if (MapManager.Instance.CurrentField.HasFlag(FIELD_TYPE.ABYSS)) OpenInAbyss(box.Object.Position);
        else if (MapManager.Instance.TreasureBuilding is { } treasure)
        {
            // An idle box counts as NORMAL, one in any other state as BOSS. The same rank picks
            // the row and the reward, so the two agree.
            var rank = box.GetState() == BUILDING_STATE.IDLE ? ELITE_TYPE.NORMAL : ELITE_TYPE.BOSS;
            Spin(treasure.GetData(rank), withAd => treasure.GetReward(rank, withAd));
        }
    }

    private static void OpenInAbyss(Vector2 place)
    {
        var shop = UserDataManager.UserShop;
        // With BoxTime 1000, a wait of 600 and the time at 1200, 400 remain; zero or less means
        // that the box is ready.
        var waiting = shop.BoxTime + UtilDunmere.DefineInt("Define_ABYSS_TRS_COOLTIME") - APIManager.GetNowUnixTime();
        if (shop.GetTreasureBoxDailyMaxCount() > UtilDunmere.DefineInt("Define_TREASUREBOX_DAILY_MAX_ROULETTE"))
            UIManager.ShowToast(UtilDunmere.Localize("LocalizeUIIdleReward000006"));
        else if (waiting > 0)
            UIManager.ShowToast($"{UtilDunmere.Localize("LocalizeUITreasuerBox000004")}\n({UtilDunmere.GetTimeMSTextLocalize(waiting)})");
        else if (BestOfEachKind().Random() is { } row)
        {
            row.SetReward();
            Spin(row, withAd => MapManager.Instance.GetTreasureBoxReward(row, place, withAd));
        }
        else if (shop.EmptyBox) UIManager.ShowToast(UtilDunmere.Localize("LocalizeUITreasuerBox000003"));
    }

    /// <summary>Of each kind of box the best that the player's level allows.</summary>
    private static List<TableTreasureBoxData> BestOfEachKind()
    {
        // The number of values in this definition sets the valid categories: 3 values allow 0, 1
        // and 2. Without it no row fits and the list is empty.
        var kinds = TableAccess.GetTableDefineData("Define_TREASUREBOX_DAILY_MAX")?.value.Count ?? 0;
        var open = TableAccess.GetTableTreasureBoxDictionary()
            ?.FindAll(row => row.category >= 0 && row.category < kinds && row.minUserLv <= UserDataManager.User.Level);
        // At level 12, rows of one category for levels 1, 10 and 20 leave the one for 10.
        return [.. (open ?? []).GroupBy(row => row.category).Select(rows => rows.MaxBy(row => row.minUserLv)!)];
    }

    private static void Spin(TableTreasureBoxData? row, Action<bool> reward) =>
        UIStateManager.Send(EventMessageKeys.OpenTreasureRoulettePopup, UITreasureRoulettePopupParam.Create(row, reward));
}
