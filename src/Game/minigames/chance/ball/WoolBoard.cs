namespace Tovrin;

/// <summary>The rules of the ten balls. All that it knows lies in the save, so a board is the same after any restart.</summary>
public sealed partial class WoolBoard(EventData record)
{
    public const int Balls = 10;
    public const int Category = 0;

    private const string Trigger = "EVENT_CRYSTAL";

    private static readonly string[] MultiplierItems = ["Item009080", "Item009081", "Item009082"];
    private static readonly Held<int> Hint = new(static () => -1);

    private string beforeKey = "";

    public static EventBODData Saved => UserDataManager.UserEvent.bodData;

    public static List<TableEventGachaData> BODDatas => [.. TableAccess.RowsOf(TableAccess.GetTableEventGachaDictionary()).Where(static row => row.category == Category)];

    /// <summary>The ball on which the moth sits, or -1. It is not saved.</summary>
    public static int luckyIndex { get => Hint.Value; set => Hint.Value = value; }

    public static int ticket => UserDataManager.UserInventory.GetInventoryItemCount(Logic_ORB.keyTicket);

    public static int scale => Math.Max(Saved.ItemSacle, 1);

    public static int gachaCost => ByBallsOpened("Define_BALLOFDESTINY_VALUE");

    /// <summary>It falls with every ball, and to nothing once the target is won.</summary>
    public static int ResetPrice =>
        Saved.IsContinue ? 0 : Math.Max(0, UtilDunmere.DefineInt("Define_BALLOFDESTINY_DEFAULT_VALUE") - ByBallsOpened("Define_BALLOFDESTINY_DISCOUNT_VALUE"));

    public static bool IsAtLimit => Saved.gachaCount >= UtilDunmere.DefineInt("Define_BALLOFDESTINY_TOTAL_COUNT");

    public static bool IsSelect() => !string.IsNullOrEmpty(Saved.selectItem);

    public static bool IsMultiplier(string? item) => MultiplierItems.Contains(item);

    public static bool IsTarget(string? item, int count) => IsSelect() && item == Saved.selectItem && count == Saved.selectItemCount;

    /// <summary>Brings the game as it is to the server.</summary>
    public static Task<bool> CorSave()
    {
        UserDataManager.Instance.OnSaveData(UserDataType.ALL);
        return ServerSave.Upload(Trigger);
    }

    /// <summary>Takes the target away, and all that was counted for it. The balls stay until the next board is made.</summary>
    public static void ResetData()
    {
        (Saved.selectItem, Saved.gachaCount, Saved.IsContinue, luckyIndex) = ("", 0, false, -1);
        UserDataManager.UserEvent.ResestItemSacle(EVENT_TYPE.ORB, "");
        SaveFile();
    }

    public static void SetContinue()
    {
        Saved.IsContinue = true;
        SaveFile();
    }

    /// <summary>At every opening: a board without a closed ball gives way to a new one.</summary>
    public void CheckFull()
    {
        if (Saved.selectItems.TrueForAll(static ball => ball.isOpen)) FreeResetAll(isFree: true);
        if (Saved.selectItems.Exists(static ball => ball.isOpen && IsTarget(ball.key, ball.rewardCount))) Saved.IsContinue = true;
    }

    /// <summary>A new board that holds this prize once.</summary>
    public void Choose(string item, int count)
    {
        (Saved.selectItem, Saved.selectItemCount, Saved.gachaCount, luckyIndex) = (item, count, 0, -1);
        MakeGachaData();
        LogManager.Send(LogData.Create("Log_EVENT_ORB_REWARD_SELECT").Add(ParameterKey.ACHIVE_CAT, Game).Add(ParameterKey.TYPE, "REWARD_SELECT")
            .Add(ParameterKey.ACHIVE_ID, item).Add(ParameterKey.CNT, count).Add(ParameterKey.DTL, record.GetLogEventIndex()));
    }

    /// <returns>False, with its toast, when the tickets are too few.</returns>
    public bool FreeResetAll(bool isFree)
    {
        var price = isFree ? 0 : ResetPrice;
        if (!HasTickets(price)) return false;
        if (price > 0) UserDataManager.UserInventory.UseInventoryItem(Logic_ORB.keyTicket, 0, price, "");
        ResetData();
        MakeGachaData();
        SaveFile();
        LogReset();
        return true;
    }

    private static int ByBallsOpened(string define) => UtilDunmere.DefineInts(define) is [_, ..] values ? values[Math.Min(Saved.gachaCount, values.Count - 1)] : 0;

    private static bool HasTickets(int price)
    {
        if (ticket < price) Toast.Show("LocalizeUIToast000001");
        return ticket >= price;
    }

    private static void SaveFile() => UserDataManager.Instance.OnSaveData(UserDataType.EVENT | UserDataType.INVENTORY);

    private static void MakeGachaData()
    {
        var rows = BODDatas;
        var lots = rows.FindAll(static row => row.drawWeight > 0);
        List<TableEventGachaData> board = [];
        while (board.Count < Balls - 1 && lots.Count > 0)
        {
            var drawn = TreasureRing.GetRandomWeightedIndex(lots.ConvertAll(static row => row.drawWeight));
            board.Add(lots[drawn]);
            lots.RemoveAt(drawn);
        }
        if (rows.Find(static row => !IsSelect() || row.rewardType == Saved.selectItem) is { } target) board.Add(target);
        board.Shuffle();
        Saved.ClearData();
        foreach (var row in board) Saved.SetInitItem(row.Key, row.rewardType, false, row.rewardCount, scale);
    }
}
