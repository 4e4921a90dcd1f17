/*
 * Joins an event's row with its preset and the player's record to tell when the event runs, who
 * may join and what it contains. Initialize resolves the preset and the asset and gathers the
 * element flags; the preset lookups and HasFlag depend on these, so it must run first. Time checks
 * compare Unix seconds with startTime and with either EndTime, which can differ from player to
 * player, or the row's plain endTime.
 */
namespace Tovrin;

/// <summary>An event: when it runs, who may join, and which elements it has.</summary>
public partial class TableEventInfoData
{
    private const long Day = 86400;

    public TableEventPresetData tblPreset { get; private set; } = null!;

    public EVENT_ELEMENT_FLAG flag { get; private set; }

    /// <summary>The event has no end.</summary>
    public bool isInf { get; private set; }

    public TableItemData? tblAssetData { get; private set; }

    /// <summary>Returning and new players have a time of their own, which begins when they join.</summary>
    public long EndTime => IsPersonal && UserDataManager.UserEvent?.GetEventData(Key) is { } joined ? joined.startTime + (endDay * Day) : endTime;

    /// <summary>
    /// Turns a preset index below 1 into -1, so 0 never comes out as a category.
    /// </summary>
    public int shopCategory => tblPreset.eventShopIdx < 1 ? -1 : tblPreset.eventShopIdx;

    public int eventTowerKey => tblPreset.eventTowerIdx;

    public int eventWorldIdx => tblPreset.eventWorldIdx;

    public int NUpIdx => tblPreset.nUpIdx;

    public int SUpIdx => tblPreset.sUpIdx;

    public int userLevelIdx => tblPreset.userLevelIdx;

    public List<string> GlobalUpgradeStat => tblPreset.buffUpgradeKey;

    public string worldKey => tblPreset.worldKey;

    public string eventWorldEnterPopupName => tblPreset.worldPrefabName;

    public string evnetShopPopupName => tblPreset.rewardPrefabName;

    public string eventPassPopupName => tblPreset.passPrefabName;

    public string eventQuestPopupName => tblPreset.questPrefabName;

    /// <summary>It has a tower, or a world to visit.</summary>
    public bool HasWorld => HasFlag(EVENT_ELEMENT_FLAG.WORLD) || HasFlag(EVENT_ELEMENT_FLAG.ENTER_WORLD);

    /// <summary>
    /// Limit types from 0 to CAN_RESIST keep the row's endTime; for the others EndTime counts from
    /// joining, once there is a record of it.
    /// </summary>
    private bool IsPersonal => limitType is < 0 or > EVENT_LIMITS_TYPE.CAN_RESIST;

    private bool HasAdBuff => adValue1 != 0 && adValue2 != 0 && adCount != 0;

    public override void Initialize()
    {
        // Goes by EndTime, so a joined player's own end counts; the result stays until Initialize
        // runs again.
        isInf = startTime == 0 || EndTime == 0;
        tblPreset = TableAccess.GetTableEventPresetData(eventPreset) ?? throw new InvalidDataException($"EventInfo {Key}: there is no preset {eventPreset}");
        // Must come before the Add calls, which only set further bits: a later assignment would
        // wipe them.
        flag = Logic_Event.GetEventType(EventType);
        Add(EVENT_ELEMENT_FLAG.HAS_BTN, tblPreset.uiPopupBtn.Length > 0);
        Add(EVENT_ELEMENT_FLAG.ENTER_WORLD, tblPreset.worldKey.Length > 0);
        Add(EVENT_ELEMENT_FLAG.RANKING, tblPreset.hasRank);
        Add(EVENT_ELEMENT_FLAG.HAS_ASSET, eventAsset.Length > 0);
        Add(EVENT_ELEMENT_FLAG.AD_BUFF, HasAdBuff && adResetType != PURCHASE_RESET_TYPE.NONE);
        Add(EVENT_ELEMENT_FLAG.EVENT_PASS, tblPreset.eventPass.Length > 0);
        // Stays null without an asset key, and the asset's name is then empty text.
        tblAssetData = eventAsset.Length > 0 ? TableAccess.GetTableItemData(eventAsset) : null;

        void Add(EVENT_ELEMENT_FLAG element, bool has) => flag |= has ? element : EVENT_ELEMENT_FLAG.NONE;
    }

    /// <summary>
    /// The start is inclusive and the end exclusive: from 100 to 200, the event is open at 100 and
    /// 199 but closed at 200.
    /// </summary>
    public SeasonEventState GetState()
    {
        var now = APIManager.GetNowUnixTime();
        return isInf || (now >= startTime && now < EndTime) ? SeasonEventState.Open : SeasonEventState.Close;
    }

    /// <summary>Its time has passed; one that is still to come is closed, too.</summary>
    public bool IsOver => !isInf && APIManager.GetNowUnixTime() >= EndTime;

    public bool IsToCome => !isInf && APIManager.GetNowUnixTime() < startTime;

    /// <summary>Whether the event runs or is still to come.</summary>
    public bool IsWaitingEvent() => IsWaitingUntil(EndTime);

    /// <summary>The same for one who may join again: the time that he had of his own doesn't count.</summary>
    public bool IsWaitingAnew() => IsWaitingUntil(endTime);

    private bool IsWaitingUntil(long end)
    {
        var now = APIManager.GetNowUnixTime();
        return now <= end && (now < startTime || isInf || now < end);
    }

    /// <summary>
    /// Seconds until the end, negative once it has passed; isInf plays no part here.
    /// </summary>
    public long GetLeftSeasonTime() => EndTime - APIManager.GetNowUnixTime();

    /// <summary>
    /// A returning player needs a recorded last time more than limitValue days ago: 7 asks for over
    /// 604800 seconds, and a lastTime of 0 fails.
    /// </summary>
    public bool CanRegister() => limitType switch
    {
        EVENT_LIMITS_TYPE.LIMIT_RETUNRS => UserDataManager.User.lastTime is > 0 and var seen && seen + (limitValue * Day) < APIManager.GetNowUnixTime(),
        >= 0 and <= EVENT_LIMITS_TYPE.CAN_RESIST => true,
        _ => false,
    };

    /// <summary>
    /// An empty condition passes without asking UserEvent.
    /// </summary>
    public bool ClearPreCondi() => preCondi.Length == 0 || UserDataManager.UserEvent.IsClearCondiEvent(preCondi);

    /// <summary>
    /// Needs all bits of f; AD_BUFF asked for alone also needs its three ad values to be nonzero at
    /// the time of the call.
    /// </summary>
    public bool HasFlag(EVENT_ELEMENT_FLAG f) => (flag & f) == f && (f != EVENT_ELEMENT_FLAG.AD_BUFF || HasAdBuff);

    public bool HasEventRewardShop() => tblPreset.uiRewardBtn.Length > 0 && HasFlag(EVENT_ELEMENT_FLAG.HAS_ASSET);

    public List<string> GetEventReward() => GetEventRewardRows().ConvertAll(static row => row.Key);

    /// <summary>
    /// Goes through the whole reward table on each call, so keep the result when using it
    /// repeatedly.
    /// </summary>
    public List<TableEventRewardData> GetEventRewardRows() =>
        [.. TableAccess.RowsOf(TableAccess.GetTableEventRewardDictionary()).Where(row => row.presetIdx == tblPreset.eventRewardIdx)];

    /// <summary>The floors of its tower, from the lowest.</summary>
    public List<TableEventTowerData> GetFloors() => [.. TableAccess.RowsOf(TableAccess.GetTableEventTowerDictionary()).Where(row => row.category == eventTowerKey)];

    public List<TableRankRewardData> GetRankRewardList() =>
        [.. TableAccess.RowsOf(TableAccess.GetTableRankRewardDictionary()).Where(row => row.category == tblPreset.randIdx)];

    public string GetEventName() => UtilDunmere.Localize(tblPreset.nameKey);

    public string GetEventAssetName() => tblAssetData is null ? "" : UtilDunmere.Localize(tblAssetData.name);

    public Sprite? GetEventAssetSprite() => ResourceManager.GetSprite(tblAssetData?.image);

    public Sprite? PopupBtnSprite() => ResourceManager.GetSprite(tblPreset.uiPopupBtn);

    public Sprite? GetRewardShopIconSprite() => ResourceManager.GetSprite(tblPreset.uiRewardBtn);
}
