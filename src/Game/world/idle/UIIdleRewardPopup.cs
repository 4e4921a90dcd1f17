/*
 * Shows the rewards that gather with time and lets the player claim them, or the next level's
 * reward. The view draws from a Doorstep, a fresh reading that Show stores in _doorstep once a
 * second and at each refresh; OnClickGetReward claims on the reading last stored. Both claims here
 * go through SaveAsync, which refreshes the view afterwards. _isSaving and _isRolling keep the
 * timer and the claim buttons from acting while a save or the reels run. The state passes the
 * closing of the remove-ads popup on to AdvertRoll.
 */
using System.Collections;

namespace Tovrin;

/// <summary>The doorstep: what has gathered since the player last looked, whether the game ran or not.</summary>
public class UIIdleRewardPopupParam : UIBasePopupParam<UIIdleRewardPopupParam>
{
    public override void Sample(SampleContent content)
    {
        SampleGame.Load();
        var (hours, floor) = content switch { SampleContent.Usual => (7.4, 0), SampleContent.Empty => (0, 0), _ => (30, 99) };
        UserDataManager.User.TwLv = floor;
        Doorstep.Record.lastTime = APIManager.GetNowUnixTime() - (long)(hours * Doorstep.Hour);
        if (content == SampleContent.Empty) Doorstep.Record.specialReward = [true, true, true];
    }
}

public class UIIdleRewardPopupModel : UIBasePopupModel<UIIdleRewardPopupParam>;

[OpenedBy(EventMessageKeys.OpenIdleRewardPopup, blur: true)]
public class UIIdleRewardPopupState : UIBasePopupState<UIIdleRewardPopupModel, UIIdleRewardPopupView>
{
    public override void OnEvent(EventMessage msg)
    {
        base.OnEvent(msg);
        if (msg.Msg == EventMessageKeys.CloseRemoveAdsPopup) View?.AdvertRoll.Redeem();
    }
}

public partial class UIIdleRewardPopupView : UIBasePopupView<UIIdleRewardPopupModel>
{
    /// <summary>The hourly rewards, then the rare ones.</summary>
    private List<UIInventoryCell> Items = [];

    private List<Label> itemtitleTxts = [];
    private UIInventoryCell rewardCell = null!;
    private Label txtDiacount = null!;
    private Label txtLevel = null!;
    private UITowerCell towerCell = null!;
    private SceneObject objtowerLock = null!;
    private Label TimeTxt = null!;
    private Label MaxTimeTxt = null!;
    private Bar progressBarImage = null!;
    private Bar progressBarExpImage = null!;
    private SceneObject objTimeLimit = null!;
    private Label TimeLimitTxt = null!;
    private DoorstepGreeting Greeting = null!;

    private Doorstep _doorstep = null!;
    private bool _isSaving;
    /// <summary>
    /// Set by the first claim that stands and kept from then on; Show hands it to Greeting each
    /// time.
    /// </summary>
    private bool _hasClaimed;

    private static LostTreasureBoxData Record => Doorstep.Record;

    public override void OnEnter(UIIdleRewardPopupModel model)
    {
        base.OnEnter(model);
        // The record's level follows the tower, and is set before the refresh builds its first
        // Doorstep.
        Record.level = UserDataManager.User.GetTowerLv(UNIT_ATTRIBUTE.NONE);
        OnRefresh();
        StartRoutine(CorTimer());
    }

    public override void OnRefresh()
    {
        txtDiacount.Text = $"{Record.count}/2";
        towerCell.Initialize(UNIT_ATTRIBUTE.NONE);
        objtowerLock.SetActive(!UserDataManager.User.tBtn);
        // A stored level of 0 reads as 1.
        txtLevel.Text = UtilDunmere.LocalizeFormat("LocalizeUIIdleReward000003", UserDataManager.User.GetTowerLv(UNIT_ATTRIBUTE.NONE) + 1);
        SetRewardCell();
        Show(new Doorstep());
    }

    public override void OnExit()
    {
        // CorTimer has no end of its own, so it is stopped here.
        StopRoutines();
        base.OnExit();
    }

    public void OnClickGetReward()
    {
        if (!_isSaving && !_isRolling && CheckClaimable()) SaveAsync(_doorstep.Claim, isClaim: true).Forget();
    }

    public void OnClickLevelReward()
    {
        // After the last level there is no row left to claim, and the same toast answers. The row
        // found here is the one that gets claimed, so the check and the claim can't mean different
        // levels.
        if (!Doorstep.HasLevelReward || LostTreasureBoxData.RowOf(Record.getLevel + 1) is not { } row) Toast.Show("LocalizeUIIdleReward000008");
        else if (!_isSaving && !_isRolling) SaveAsync(() => Doorstep.ClaimLevelReward(row), isClaim: false).Forget();
    }

    private bool CheckClaimable()
    {
        if (!_doorstep.IsSave()) Toast.Show("LocalizeUIIdleReward000007");
        return _doorstep.IsSave();
    }

    private async Task SaveAsync(Func<Task<bool>> save, bool isClaim)
    {
        _isSaving = true;
        var stands = await save();
        _isSaving = false;
        // The popup can be gone by the time the save returns, and its labels must not be touched
        // then.
        if (IsDestroyed) return;
        // Celebrate comes before the refresh, which passes _hasClaimed on to Greeting.
        if (stands && isClaim) Celebrate();
        OnRefresh();
    }

    private void Celebrate()
    {
        _hasClaimed = true;
        Greeting.Cheer();
    }

    private IEnumerator CorTimer()
    {
        while (true)
        {
            yield return Wait.Seconds(1);
            // A new Doorstep during a roll would replace the one whose waiting products CorRolling
            // still has to announce.
            if (!_isRolling && !_isSaving) Show(new Doorstep());
        }
    }

    private void Show(Doorstep doorstep)
    {
        _doorstep = doorstep;
        var (gathered, most) = (doorstep.remainingTime, Doorstep.maxTime);
        TimeTxt.Text = UtilDunmere.GetTimeHMS_TextSplit(gathered, most);
        MaxTimeTxt.Text = UtilDunmere.LocalizeFormat("LocalizeDoorstepMost", (int)most / Doorstep.Hour);
        progressBarImage.Value = gathered / most;
        objTimeLimit.SetActive(gathered < Doorstep.LeastTime);
        // Past LeastTime the difference is negative; Max holds the text at zero, and the line
        // above has hidden it by then.
        TimeLimitTxt.Text = UtilDunmere.LocalizeFormat("LocalizeDoorstepWait", UtilDunmere.GetTimeMSText(MathF.Max(0, Doorstep.LeastTime - gathered)));
        Greeting.Show(doorstep.IsSave() ? gathered / most : 0, _hasClaimed);
        OnRefreshItem();
    }

    private void OnRefreshItem()
    {
        foreach (var (place, cell) in Items.Index())
        {
            // The cells run on from the hourly places into the rare ones: with four titles, cell 5
            // shows Rare[1]. A place without a product gives null.
            var product = place < itemtitleTxts.Count ? _doorstep.Hourly.ElementAtOrDefault(place) : _doorstep.Rare.ElementAtOrDefault(place - itemtitleTxts.Count);
            // A product that isn't special shows even at zero, a special one only with a count
            // above it. Null fits neither pattern, so that cell is hidden.
            cell.Object.SetActive(product is { isSpecial: false } or { Count: > 0 });
            if (product is not null) cell.Initialize(product.Key, product.Count);
        }
        if (_doorstep.Row is not { } row) return;
        var hour = UtilDunmere.Localize("LocalizeUICommon000002");
        foreach (var (title, perHour) in itemtitleTxts.Zip(row.rewardAmount))
            title.Text = $"{perHour:N0}{(Doorstep.BonusOn(perHour, _doorstep.ratio) is > 0 and var bonus ? $" <color=#1E6428>(+{bonus:N0})</color>" : "")}/{hour}";
        // A bar that nothing can fill would only puzzle.
        progressBarExpImage.Object.SetActive(_doorstep.Hourly.Concat(_doorstep.Rare).Any(product => product.IsExperience));
        // The cast keeps the fraction: 30 of 120 gives 0.25, where whole numbers would give 0.
        progressBarExpImage.Value = (float)Record.expNow / row.reqExp;
    }

    /// <summary>The next level's reward; after the last level, that one's.</summary>
    private void SetRewardCell()
    {
        if ((LostTreasureBoxData.RowOf(Record.getLevel + 1) ?? LostTreasureBoxData.RowOf(Record.getLevel)) is { } row) rewardCell.Initialize(row.dailyReward, row.lvUpAmount);
        rewardCell.SetNote(Doorstep.HasLevelReward);
        // Assigned, not added, so repeated refreshes leave a single handler.
        rewardCell.onClick = OnClickLevelReward;
    }
}
