/*
 * Shows one level of the office at a time, starting with the player's own, together with the daily
 * claim. The arrows move displayLevel, and OnRefresh redraws privileges, gift, daily reward and
 * package for it. Claims go through OfficeCounter, and the tab redraws itself once they are
 * settled. When today's claim is already made, a routine counts down to the next day and then
 * redraws; a refresh replaces it and leaving the tab stops it.
 */
using System.Collections;
using static Tovrin.Logic_Contribution;

namespace Tovrin;

/// <summary>The counter: any level's privileges and gift to leaf through, and the daily signature.</summary>
public class UIPopFameOfficeTab : UIPopFameTabBase
{
    private List<UIInventoryCell> levelUpReward = [];
    private List<UIInventoryCell> dailyRewardCells = [];

    /// <summary>One for each day of the longest streak.</summary>
    private List<Picture> DayMarks = [];

    private Label txtContributionLv = null!;
    private Label txtContributionExp = null!;
    private Label txtContinuityDay = null!;
    private Label txtTodayExp = null!;
    private Label txLeftTime = null!;
    private Label txtStatDesc = null!;
    private Label txtExpDesc = null!;
    private Label txtDailyDesc = null!;
    private Picture imgIcon = null!;
    private Bar slider = null!;
    private ScrollView scrollRect = null!;
    private ActiveToggler toggler = null!;
    private SceneObject objLArrow = null!;
    private SceneObject objRArrow = null!;
    private SceneObject objRedDot = null!;
    private SceneObject objNew = null!;
    private SceneObject GiftObj = null!;
    private SceneObject TakeGiftObj = null!;

    /// <summary>On the arrow that leads to a gift which was passed by.</summary>
    private SceneObject EarlierGiftObj = null!;

    private OfficePackage Package = null!;
    private Routine? coHander;

    /// <summary>
    /// The level on view, not the player's level. It stays put through OnRefresh, and only OnEnter
    /// and the arrows move it.
    /// </summary>
    public int displayLevel { get; private set; }

    protected override bool WasExplained { get => PlayerPrefsManager.ContributionInfo; set => PlayerPrefsManager.ContributionInfo = value; }

    public override void OnEnter() => displayLevel = GetContributionLevel();

    public override bool OnNote() => HasContributionNote();

    /// <summary>
    /// OnEnter goes first, as OnRefresh draws whatever displayLevel holds.
    /// </summary>
    public void OnRefreshCurLevel()
    {
        OnEnter();
        OnRefresh();
    }

    public override void OnRefresh()
    {
        if (FindRow(displayLevel) is not { } level) return;
        ShowLevel(level);
        ShowGift(level);
        OnRefreshDailyReward(displayLevel);
        Package.Show(displayLevel);
    }

    public override void OnExit() => coHander?.Stop();

    public void OnBtnArrow(int dir)
    {
        // Held between 0 and the last level, so a step past either end just redraws the same one.
        displayLevel = Math.Max(0, Math.Min(displayLevel + dir, GetMaxLevel()));
        OnRefresh();
    }

    public void OnBtnBuyContribution()
    {
        if (IsMaxLevel()) Toast.Show("LocalizeUICommon000011");
        else UIStateManager.Send(EventMessageKeys.OpenBuyContributionPopup);
    }

    public void OnBtnDailyReward()
    {
        if (HasReceivableDailyReward()) RefreshAfter(OfficeCounter.TakeDailyReward()).Forget();
    }

    public void OnBtnLvUpReward()
    {
        if (FindRow(displayLevel) is { } level && OfficeCounter.CanTakeGift(level)) RefreshAfter(OfficeCounter.TakeGift(level)).Forget();
    }

    private async Task RefreshAfter(Task deal)
    {
        await deal;
        // The tab may be gone by the time the deal is settled; then there is nothing to redraw.
        this.OrNull()?.OnRefresh();
    }

    private void ShowLevel(TableContributionData level)
    {
        objLArrow.SetActive(level.lv > 0);
        objRArrow.SetActive(level.lv < GetMaxLevel());
        // Lit when the bars in hand would complete the player's next level: 500 needed, 320 paid
        // and 180 held light it. It concerns the player's own level, whichever is on view.
        objRedDot.SetActive(!IsMaxLevel() && UserDataManager.User.GetResource(RESOURCE_TYPE.GOLD_BAR) >= GetRequestExp(GetContributionLevel()) - GetContributionExp());
        (txtContributionLv.Text, imgIcon.Sprite) = ($"{level.lv}", GetFameIconSprite(level.lv));
        // The last level leads nowhere, so its bar is hidden from a player still on the way there;
        // one who has reached it sees the bar full.
        slider.Object.SetActive(level.lv < GetMaxLevel() || IsMaxLevel());
        (txtContributionExp.Text, slider.Value) = (GetDisplayContributionExp(level.Key), GetSliderValue(level.Key));
        txtStatDesc.Text = GetStatLines(level.lv) is { Length: > 0 } lines ? lines : UtilDunmere.Localize("LocalizeOfficeNoPrivileges");
        scrollRect.Offset = Vector2.Zero;

        // The order matters: the last level comes first, then levels already passed. What remains
        // is the player's own level or a later one: with 320 paid, level 3 at a cost of 500 reads
        // 180 to level 4.
        if (IsMaxLevel() || level.lv >= GetMaxLevel()) txtExpDesc.Text = UtilDunmere.Localize("LocalizeUICommon000011");
        else if (level.lv < GetContributionLevel()) txtExpDesc.Text = UtilDunmere.Localize("LocalizeUIRaid000006");
        else txtExpDesc.Text = UtilDunmere.LocalizeFormat("LocalizeUIFame000029", level.reqExp - GetContributionExp(), level.lv + 1);
    }

    private void ShowGift(TableContributionData level)
    {
        GiftObj.SetActive(level.lvUpReward.Count > 0);
        levelUpReward.Show(RewardData.FromLists(level.lvUpReward, level.lvUpAmount));
        // A gift is taken as a whole, so all its cells share one mark.
        foreach (var cell in levelUpReward) cell.SetCheck(IsReceivedLvReward(level.Key));
        objNew.SetActive(GetContributionLevel() < level.lv);
        TakeGiftObj.SetActive(OfficeCounter.CanTakeGift(level));
        // Looks only below the level on view and no higher than the player's own. Viewing level 5
        // at level 3 checks up to 3; viewing 3 at level 5 checks up to 2. At level 0 the list is
        // empty and the mark stays off.
        EarlierGiftObj.SetActive(!GetRewards(Math.Min(level.lv - 1, GetContributionLevel())).TrueForAll(IsReceivedLvReward));
    }

    private void OnRefreshDailyReward(int level)
    {
        // The day count comes first, for it restarts a broken streak before anything is drawn from
        // it.
        var (days, isDue) = (UserDataManager.User.contributionData.GetCheckDayCount(), HasReceivableDailyReward());
        var bars = OfficeCounter.BarsOfToday();
        txtContinuityDay.Text = UtilDunmere.LocalizeFormat("LocalizeUIFame000015", days);
        // The second number is the part owed to the streak: at 10 a day, day 3 gives 30 in all and
        // 20 from the streak.
        txtTodayExp.Text = UtilDunmere.LocalizeFormat("LocalizeUIFame000014", bars.RewardAmount, bars.RewardAmount - OfficeCounter.BarsPerDayInARow);
        // Today's star is earned by the claim: on day 3 two stars are lit before it and three
        // after.
        foreach (var (i, mark) in DayMarks.Index()) mark.Sprite = ResourceManager.GetSprite(i < days - (isDue ? 1 : 0) ? "star" : "star-empty");
        txtDailyDesc.Text = UtilDunmere.LocalizeFormat("LocalizeUIFame000031", level);
        dailyRewardCells.Show(OfficeCounter.GetDailyRewards(level).Append(bars).Reverse());
        toggler.SetToggle(isDue);
        // Stopped before a new one starts, or every refresh would leave another countdown running.
        coHander?.Stop();
        if (!isDue) coHander = StartRoutine(UpdateLeftTime());
    }

    private IEnumerator UpdateLeftTime()
    {
        while (!HasReceivableDailyReward())
        {
            txLeftTime.Text = UtilDunmere.LocalizeFormat("LocalizeOfficeNextIn", UtilDunmere.GetTimeHMTextSplit(UtilDunmere.GetLeftTimeDayChange()));
            yield return Wait.Seconds(1);
        }
        // The new day makes the claim due, so this refresh switches the toggle and starts no
        // further countdown.
        OnRefresh();
    }
}
