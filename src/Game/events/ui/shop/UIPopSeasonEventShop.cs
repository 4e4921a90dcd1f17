/*
 * Runs an event's shop popup: a cell for each of the event's rewards, the purse counters, the
 * currency limit and a button that starts an ad buff. OnEnterEvent spawns the cells from the UI
 * pool and OnClear hands them back. Resource and item messages reach RefreshAsset through the
 * state, which redraws counters and cells without spawning anything, while the clock's tick
 * redraws the ad button. The buying itself is done by the cells.
 */
namespace Tovrin;

/// <summary>Where an event's currency is spent.</summary>
public class UIPopSeasonEventShopParam : UIEventPopupParam<UIPopSeasonEventShopParam>
{
    public override void Initialize()
    {
        base.Initialize();
        // Set after the base call, so that the event's folder wins over a path the base may have
        // set.
        PopupPath = EventFolder;
    }

    public override void Sample(SampleContent content) => eventKey = EventSamples.Shop(content);

    protected override string LayoutOf(TableEventInfoData row) => row.evnetShopPopupName;
}

public class UIPopSeasonEventShopModel : UIBasePopupModel<UIPopSeasonEventShopParam>;

[OpenedBy(EventMessageKeys.OpenPopSeasonEvent)]
public class UIPopSeasonEventShopState : UIEventPopupState<UIPopSeasonEventShopModel, UIPopSeasonEventShopView>
{
    protected override void OnEvent(UIPopSeasonEventShopView view, EventMessage msg)
    {
        if (msg.Msg is EventMessageKeys.Sequence_Resource or EventMessageKeys.Update_Resource or EventMessageKeys.Update_Item) view.RefreshAsset();
    }
}

public class UIPopSeasonEventShopView : UIEventPopupView<UIPopSeasonEventShopModel>
{
    private readonly List<UISeasonEventRewardCell> Cells = [];
    private List<UIResourceElemental> resource = [];
    private SceneObject Root = null!;
    private SceneObject LimitObj = null!;
    private Picture imgLimitAssetIcon = null!;
    private Label txtLimitAssetCount = null!;
    private SceneObject AdObj = null!;
    private SceneObject AdBtn = null!;
    private Label txtInactive = null!;
    private Label txtADRate = null!;
    private Label txtADCount = null!;
    private Label txtADLeftTime = null!;

    public override void OnRefresh()
    {
        imgLimitAssetIcon.Sprite = Row.GetEventAssetSprite();
        // The limit needs both the flag and a cap above 0; an assetMax of 0 hides it.
        LimitObj.SetActive(Record.HasFlag(EVENT_ELEMENT_FLAG.HAS_ASSET) && Row.assetMax > 0);
        AdObj.SetActive(Record.HasFlag(EVENT_ELEMENT_FLAG.AD_BUFF));
        txtADRate.Text = UtilDunmere.LocalizeFormat("LocalizeUICommon000071", Row.adValue1);
        txtInactive.Text = UtilDunmere.LocalizeFormat("LocalizeSeasonEventDropRateAD000001", Row.GetEventAssetName());
        RefreshAsset();
        RefreshAdBtn();
    }

    public void RefreshAsset()
    {
        foreach (var counter in resource)
        {
            // A counter is shown if at least one cell is priced in its resource, so the cells have
            // to be spawned before this runs.
            counter.Object.SetActive(Cells.Exists(cell => cell.IsPaidWith(counter.type)));
            counter.OnRefresh(Row.Key);
        }
        // A record without asset data counts as 0, so a cap of 50 then reads (0 / 50).
        txtLimitAssetCount.Text = $"{UtilDunmere.Localize("LocalizeUICommon000063")} ({Record.assetData?.GetLimitCount() ?? 0} / {Row.assetMax})";
        Cells.ForEach(static cell => cell.OnRefresh());
    }

    public void OnBtnInfo() => UIStateManager.Send(EventMessageKeys.OpenPopSeasonEventInfo, UIPopSeasonEventInfoParam.Create(Row.Key));

    public void OnBtnAD()
    {
        // Kept in a local, because the callback below runs after the ad and has to start the buff
        // on the event for which the ad was shown.
        var record = Record;
        // A buff that still runs, or an event without one, ends the click silently; used-up views
        // get a toast instead.
        if (record.HasADLeftTime() || !record.HasFlag(EVENT_ELEMENT_FLAG.AD_BUFF)) return;
        if (!record.HasLeftADCount())
        {
            Toast.Show("LocalizeSeasonEventToast000003");
            return;
        }
        MaxApplovinAdsManager.Instance.ShowRewarded((wasWatched, _) =>
        {
            if (!wasWatched) return;
            // The buff starts before the save, so that the save includes it, and the event buttons
            // are told last.
            record.OnStartADBuff();
            UserDataManager.Instance.OnSaveData(UserDataType.EVENT);
            UIStateManager.Send(EventMessageKeys.OnRefreshEventBtn);
        }, RSN_KEY.SEASON_EVENT);
    }

    public override void OnClear() => PoolManager.UIPool.DespawnEach(Cells);

    protected override void OnEnterEvent()
    {
        foreach (var key in Row.GetEventReward())
        {
            var cell = PoolManager.UIPool.Spawn<UISeasonEventRewardCell>(Root)!;
            // The event has to be set before Initialize, which ends in a refresh that reads it for
            // the stock and the lock.
            cell.SetEventData(Row.Key);
            cell.Initialize(key);
            Cells.Add(cell);
        }
        // The tick moves the countdown on and brings the button back once the buff has run out.
        LeftTime?.Ticked = RefreshAdBtn;
        OnRefresh();
    }

    private void RefreshAdBtn()
    {
        var isActive = Record.HasADLeftTime();
        AdBtn.SetActive(!isActive);
        txtADLeftTime.Object.SetActive(isActive);
        // The null override leans on HasADLeftTime being true only where there is a buff. The text
        // is the end less the present time: 1000 - 940 leaves 60.
        if (isActive) txtADLeftTime.Text = UtilDunmere.GetTimeMSText(Record.adBuff!.GetADLeftTime() - APIManager.GetNowUnixTime());
        // Counts down the views that are left: an adCount of 5 with 2 used reads 3/5. No buff
        // record means none used.
        txtADCount.Text = $"{Row.adCount - (Record.adBuff?.GetCurADCount() ?? 0)}/{Row.adCount}";
    }
}
