namespace Tovrin;

public enum COLLABO_EVENT_QUEST
{
    INVITE_FRIEND,
    LEVEL_UP_10,
    PUB_GET_30,
}

/// <summary>One of the three quests of the stairs that pay a coupon code. Its counter bears the name of its kind.</summary>
public sealed class CollaboQuest(EventData record, COLLABO_EVENT_QUEST kind)
{
    private const int Slots = 3;

    private string _code = "";

    public int Target => kind switch { COLLABO_EVENT_QUEST.INVITE_FRIEND => 3, COLLABO_EVENT_QUEST.LEVEL_UP_10 => 10, _ => 30 };

    public int Count => record.upgrade?.GetUpgradeLv(kind.ToString()) ?? 0;

    public bool IsDone => Count >= Target;

    /// <summary>Empty until it was fetched.</summary>
    public string Code => Coupons.Count >= Slots ? Coupons[(int)kind] : _code;

    private static List<string> Coupons => UserDataManager.UserEvent.EventCoupons;

    private string Mission => UtilDunmere.DefineText(kind switch
    {
        COLLABO_EVENT_QUEST.INVITE_FRIEND => "Define_EVENT_COLLABO_INVITE_FRIEND",
        COLLABO_EVENT_QUEST.LEVEL_UP_10 => "Define_EVENT_COLLABO_LVUP",
        _ => "Define_EVENT_COLLABO_PUBGET",
    });

    /// <summary>Takes over what the player has done elsewhere.</summary>
    public void CatchUp()
    {
        var reached = kind switch { COLLABO_EVENT_QUEST.LEVEL_UP_10 => UserDataManager.User.Level + 1, COLLABO_EVENT_QUEST.PUB_GET_30 => UserDataManager.UserShop.PubCount, _ => Count };
        if (reached == Count || record.upgrade is not { } counters) return;
        counters.SetUpgrade(kind.ToString(), reached);
        UserDataManager.Instance.OnSaveData(UserDataType.EVENT);
    }

    public void CountInvitation() => record.upgrade?.Upgrade(kind.ToString());

    /// <summary>After a failure there is no code, and the player may ask again.</summary>
    public async Task FetchCode()
    {
        if (!IsDone) return;
        string? code = null;
        using (APIManager.Instance.CreateScope(this))
            await UserDataManager.TryRequestAsync(async () => code = (await APIManager.Instance.ApiClient.GetCouponAsync(Mission))?.CouponCode);
        if (code is null) return;
        _code = code;
        if (Coupons.Count >= Slots) Coupons[(int)kind] = code;
        UserDataManager.Instance.OnSaveData(UserDataType.EVENT);
        if (kind == COLLABO_EVENT_QUEST.INVITE_FRIEND) LogManager.Send(LogData.Create("Log_EVENT_INFINITYSTAIRS_INVITE_FRIEND"));
    }
}
