/*
 * Runs the gate of an event's world, where a stage is chosen, its rewards are shown and the world
 * is entered freely or for energy. The caller hands over stage and flags in the param;
 * OnEnterEvent loads the stage rows and the world record, and leaves if either is missing. Both
 * enter buttons pass MayEnter and end in EnterEventWorld, which saves, closes the popup and
 * changes the map. Meanwhile IsCloseLock is on, and the arrows, the enter buttons, the ranking and
 * the shop do nothing.
 */
namespace Tovrin;

/// <summary>The gate of an event's own world.</summary>
public class UIEventWorldPopupParam : UIEventPopupParam<UIEventWorldPopupParam>
{
    /// <summary>The stage that is chosen, from 0.</summary>
    public int CurLv { get; set; }

    /// <summary>What the gate shows: a cost, and a choice of stages.</summary>
    public EVENT_ELEMENT_FLAG Flag { get; set; }

    public static UIEventWorldPopupParam Create(string eventKey, int lv, EVENT_ELEMENT_FLAG flag)
    {
        // The inherited Create comes first and the two values after it, so that the defaults from
        // Initialize can't overwrite them.
        var param = Create(eventKey);
        (param.CurLv, param.Flag) = (lv, flag);
        return param;
    }

    public override void Initialize()
    {
        base.Initialize();
        (PopupPath, CurLv, Flag) = (EventFolder, 0, EVENT_ELEMENT_FLAG.NONE);
    }

    public override void Sample(SampleContent content)
    {
        eventKey = EventSamples.Garden(content);
        if (content == SampleContent.Longest) Flag = EVENT_ELEMENT_FLAG.COST | EVENT_ELEMENT_FLAG.WORLD_LEVEL;
    }

    protected override string LayoutOf(TableEventInfoData row) => row.eventWorldEnterPopupName;
}

public class UIEventWorldPopupModel : UIBasePopupModel<UIEventWorldPopupParam>;

[OpenedBy(EventMessageKeys.OpenPopSeasonEventWorld)]
public class UIEventWorldPopupState : UIEventPopupState<UIEventWorldPopupModel, UIEventWorldPopupView>;

public class UIEventWorldPopupView : UIEventPopupView<UIEventWorldPopupModel>
{
    private const float CoverAfter = 0.35f;

    private List<UIInventoryCell> Cells = [];
    private SceneObject textHolder = null!;
    private SceneObject LeftBtn = null!;
    private SceneObject RightBtn = null!;
    private Label LevelText = null!;
    private Label MaxText = null!;
    private SceneObject costHolder = null!;
    private Label TicketText = null!;
    private Label TimeText = null!;
    private Label CostText = null!;
    private SceneObject FreeBtn = null!;
    private SceneObject CostBtn = null!;
    private SceneObject RankObj = null!;
    private SceneObject ShopObj = null!;
    private Picture imgRewardBtn = null!;
    private SceneObject objInfo = null!;
    private List<TableEventWorldData> TableEventWorldDatas = [];
    private WorldEventData wData = null!;
    /// <summary>
    /// The chosen stage from 0, used as a position in TableEventWorldDatas and handed to the map on
    /// entry.
    /// </summary>
    private int _stage;

    public override void OnRefresh()
    {
        (LevelText.Text, MaxText.Text) = (UtilDunmere.LocalizeFormat("LocalizeUICommon000036", _stage + 1), UtilDunmere.LocalizeFormat("LocalizeUIRegion000005", TableEventWorldDatas.Count));
        LeftBtn.SetActive(_stage > 0);
        // With an LvM of 2 and 10 stages the arrow disappears at index 2, shown as stage 3.
        RightBtn.SetActive(_stage < Math.Min(wData.LvM, TableEventWorldDatas.Count - 1));
        // An event without levels shows the rewards of its first row, whatever stage the param
        // brought.
        var shown = TableEventWorldDatas.ElementAtOrDefault(Record.HasFlag(EVENT_ELEMENT_FLAG.WORLD_LEVEL) ? _stage : 0);
        Cells.Show(shown?.displayItems.Select(static item => new RewardData(item, -1)) ?? []);
    }

    public void OnClickArrow(int value)
    {
        if (IsCloseLock) return;
        _stage = Math.Clamp(_stage + value, 0, wData.LvM);
        OnRefresh();
    }

    public void OnClickEnterWorld()
    {
        if (MayEnter()) EnterEventWorld().Forget();
    }

    public void OnClickEnterWorldWhitCost()
    {
        if (!MayEnter()) return;
        // Asked after MayEnter, so that a lost connection or a closing event is answered before a
        // lack of energy.
        if (!wData.CheckEnergy())
        {
            Toast.Show("LocalizeUICommon000048", UtilDunmere.Localize("LocalizeItemName000095"));
            return;
        }
        // Spent before the entry begins, so that the server save made on the way in comes after
        // it.
        wData.SpendCost();
        EnterEventWorld().Forget();
    }

    public void OnClickEventRank()
    {
        if (!IsCloseLock) Logic_Event.OnClickRank(Record);
    }

    public void OnClickEventShop()
    {
        if (!IsCloseLock) Logic_Event.OnClickRewardShop(Row.Key);
    }

    public void OnBtnEventInfo() => objInfo.SetActive(!objInfo.IsSwitchedOn);

    protected override void OnEnterEvent()
    {
        // Sorted, because _stage is used as a position in this list and the arrows rely on its
        // order.
        TableEventWorldDatas = [.. TableAccess.RowsOf(TableAccess.GetTableEventWorldDictionary()).Where(row => row.category == Row.eventWorldIdx).OrderBy(static row => row.index)];
        if (TableEventWorldDatas.Count == 0 || Record.worldData is not { } world)
        {
            // Waits a frame, so that the popup isn't closed in the middle of its own opening.
            // wData is still unset here, which is why the clock is hooked up only further down.
            UtilDunmere.WaitFrame(Leave, 1);
            return;
        }
        var hasCost = Model.Param.Flag.HasFlag(EVENT_ELEMENT_FLAG.COST);
        (wData, _stage, imgRewardBtn.Sprite, CostText.Text) = (world, Model.Param.CurLv, Row.GetRewardShopIconSprite(), $"{Row.engCost}");
        textHolder.SetActive(Model.Param.Flag.HasFlag(EVENT_ELEMENT_FLAG.WORLD_LEVEL));
        costHolder.SetActive(hasCost);
        CostBtn.SetActive(hasCost);
        FreeBtn.SetActive(!hasCost);
        RankObj.SetActive(Record.IsRanked);
        ShopObj.SetActive(Row.HasEventRewardShop());
        // The explanation opens by itself the first time; the preference set next keeps it shut
        // later, until OnBtnEventInfo switches it.
        objInfo.SetActive(!PlayerPrefsManager.EventInfo);
        PlayerPrefsManager.EventInfo = true;
        // The energy refills with time, so its count and countdown are redrawn on the clock's
        // tick.
        LeftTime?.Ticked = OnRefreshCost;
        OnRefreshCost();
        OnRefresh();
        UtilDunmere.WaitFrame(static () => APIManager.Instance.SetNickname(null), 1);
    }

    /// <summary>
    /// Once remainTime is 0 or less the countdown is left blank.
    /// </summary>
    private void OnRefreshCost() => (TicketText.Text, TimeText.Text) = ($"{wData.Eng}/{wData.MaxEnergy}", wData.remainTime > 0 ? UtilDunmere.GetTimeHMMText(wData.remainTime) : "");

    private bool MayEnter()
    {
        if (IsCloseLock || !APIManager.IsInternetConnected(true)) return false;
        // Near its end the event takes nobody in: the toast says so, and the same test gives the
        // answer below.
        if (Record.IsEnterLimitTime()) Toast.Show("LocalizeSeasonEventToast000002");
        return !Record.IsEnterLimitTime();
    }

    /// <summary>The gate closes as the fade begins: the new world is not seen through it.</summary>
    private async Task EnterEventWorld()
    {
        IsCloseLock = true;
        try
        {
            // This return still passes through the finally block, so the lock is lifted and the
            // popup closed without a change of map.
            if (LiveField.Map is not { IsWorld: true } map) return;
            // It is handed the world the player is in now, so it has to run before the map
            // changes.
            wData.ReadyEventWorld(UserDataManager.User.CurrentWorld);
            await UtilDunmere.WaitSaveServerAsync("EVENT_ENTER", CoverAfter);
            // The record may have been given other world data during the wait; the stage chosen
            // here no longer applies then, and nobody is sent in.
            if (Record.worldData != wData) return;
            Leave();
            await map.EventChangeMap(Row.eventWorldIdx, _stage, !Row.HasFlag(EVENT_ELEMENT_FLAG.WORLD_LEVEL));
        }
        finally
        {
            IsCloseLock = false;
            // On the full way through Leave has already run; this call is for the early returns
            // and for exceptions.
            Leave();
        }
    }
}
