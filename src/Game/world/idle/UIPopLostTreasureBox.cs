/*
 * Pays out the boxes of missed days, plain or fivefold for an advertisement. OnEnter turns the box
 * count into _rewards once, and both the cells and the payout read that list, so the player gets
 * the amounts shown. Either button must pass BeginClaim before GetReward, which pays and clears
 * the record inside a ServerSave. The popup is locked against closing; it closes itself when the
 * save stands or saving is blocked, and otherwise frees the buttons for another try.
 */
namespace Tovrin;

/// <summary>The treasure boxes of the days on which the player didn't come. It closes only by taking them.</summary>
public class UIPopLostTreasureBoxParam : UIBasePopupParam<UIPopLostTreasureBoxParam>
{
    public int boxCount { get; set; }

    public static UIPopLostTreasureBoxParam Create(int boxCount)
    {
        var param = Create();
        param.boxCount = boxCount;
        return param;
    }

    public override void Initialize()
    {
        base.Initialize();
        boxCount = 0;
    }

    public override void Sample(SampleContent content)
    {
        SampleGame.Load();
        // One box is fewer than the four kinds and gives gold alone; 12 and 999 are shared out
        // among all four.
        boxCount = content switch { SampleContent.Usual => 12, SampleContent.Empty => 1, _ => 999 };
    }
}

public class UIPopLostTreasureBoxModel : UIBasePopupModel<UIPopLostTreasureBoxParam>;

[OpenedBy(EventMessageKeys.OpenPopLostTreasureBox, blur: true)]
[NothingOpens("the doorstep holds what came meanwhile")]
public class UIPopLostTreasureBoxState : UIBasePopupState<UIPopLostTreasureBoxModel, UIPopLostTreasureBoxView>;

public class UIPopLostTreasureBoxView : UIBasePopupView<UIPopLostTreasureBoxModel>
{
    private const string Reason = "TRS_MISS";
    private const int AdvertRate = 5;

    private readonly List<UIInventoryCell> _cells = [];

    /// <summary>The plain amounts, and those for an advertisement.</summary>
    private List<SceneObject> rewardHolder = [];

    private Label txtFoundBoxCount = null!;
    private Label txtRate = null!;
    private Label txtReceive = null!;
    private SceneObject trRate = null!;
    private SceneObject objNormalBtn = null!;
    private UIADSkipBtn UIADSkipBtn = null!;

    private List<(RESOURCE_TYPE Type, int Amount)> _rewards = [];
    private int _boxCount;
    /// <summary>
    /// True from a press until the advertisement or the save fails. After a success it stays set,
    /// as the popup closes.
    /// </summary>
    private bool _isClaiming;

    public override void OnEnter(UIPopLostTreasureBoxModel model)
    {
        // OnExit gives the control back, so the two calls belong together.
        WorldBehind.SetControl(false);
        MaxApplovinAdsManager.Instance.LogImpress(Reason);
        base.OnEnter(model);
        (IsCloseLock, _boxCount) = (true, model.Param.boxCount);
        _rewards = LostBoxContents.Of(_boxCount);
        UIADSkipBtn.Initialize(null);
        OnRefresh();
    }

    public override void OnRefresh()
    {
        txtFoundBoxCount.Text = UtilDunmere.LocalizeFormat("LocalizeUITreasuerBox000005", _boxCount);
        txtRate.Text = UtilDunmere.LocalizeFormat("LocalizeUICommon000071", AdvertRate);
        // Built from the text just set on txtRate, so it has to come after it.
        txtReceive.Text = UtilDunmere.LocalizeFormat("LocalizeUIInstantToast000000", txtRate.Text);
        // Whoever skips advertisements gets the fivefold amount without watching one, so the plain
        // button goes.
        objNormalBtn.SetActive(!UserDataManager.UserShop.AdSkip);
        trRate.SetActive(_rewards.Count > 0);
        // Without this each refresh would add another set of cells to both rows.
        OnClear();
        GenerateCells(rewardHolder[0], 1);
        GenerateCells(rewardHolder[1], AdvertRate);
    }

    public override void OnClear()
    {
        foreach (var cell in _cells) cell.OnExit();
        _cells.Clear();
    }

    public override void OnExit()
    {
        WorldBehind.SetControl(true);
        base.OnExit();
    }

    public void OnBtnNormalClick()
    {
        if (BeginClaim()) GetReward(1).Forget();
    }

    public void OnBtnADClick()
    {
        if (!BeginClaim()) return;
        if (UserDataManager.UserShop.AdSkip)
        {
            GetReward(AdvertRate).Forget();
            return;
        }
        MaxApplovinAdsManager.Instance.ShowRewarded((success, _) =>
        {
            // The claim starts two frames after the advertisement reports success. Without success
            // only the lock is lifted, and both buttons work again.
            if (success) UtilDunmere.WaitFrame(() => GetReward(AdvertRate).Forget(), 2);
            else _isClaiming = false;
        }, Reason);
    }

    private bool BeginClaim()
    {
        if (_isClaiming) return false;
        _isClaiming = true;
        return true;
    }

    private void GenerateCells(SceneObject row, int rate)
    {
        foreach (var (type, amount) in _rewards)
        {
            var cell = PoolManager.UIPool.Spawn<UIInventoryCell>(row)!;
            cell.Initialize(type);
            // An amount of 300 shows as 300 in the first row and as 1500 in the second.
            cell.SetCount(amount * rate);
            _cells.Add(cell);
        }
    }

    private async Task GetReward(int rate)
    {
        Action? restore = null;
        var stands = await ServerSave.Run("OFFLINE_TREASURBOX", null, () =>
        {
            var record = UserDataManager.UserShop.lostBox;
            // Taken before anything changes, so that a failed save can put back the record that
            // GetReward clears.
            restore = record.Snapshot();
            foreach (var (type, amount) in _rewards)
                UserDataManager.UserInventory.AddInventoryItem(UtilDunmere.GetItemKey(type), 0, amount * rate, Reason, sequence: true);
            // Find gives an amount of 0 when the list holds no gold, so an empty list is logged as
            // 0.
            LogManager.Send(LogData.Create("Log_TRS_MISS_POPUP")
                .Add(ParameterKey.PLAY_CAT, "POPUP")
                .Add(ParameterKey.TYPE, Reason)
                .Add(ParameterKey.PTM, APIManager.GetNowUnixTime() - record.lastTime)
                .Add(ParameterKey.GET_GOLD, _rewards.Find(reward => reward.Type == RESOURCE_TYPE.GOLD).Amount * rate)
                .Add(ParameterKey.CNT, _boxCount));
            // Comes last because it sets lastTime to 0, and the log entry above still reckons with
            // the old time.
            record.GetReward();
        }, () => restore?.Invoke());
        if (!stands)
        {
            // Without this BeginClaim would refuse each further press, in a popup that can't be
            // closed by hand.
            _isClaiming = false;
            Toast.Show("LocalizeUIToast000013");
        }
        // While no claim can be saved the player may go, and the boxes stay owed.
        if (stands || UserDataAPIManager.Instance.IsSavingBlocked) CloseSelf();
    }
}
