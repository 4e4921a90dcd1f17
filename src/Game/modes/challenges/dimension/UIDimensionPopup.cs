/*
 * Shows one level of the Keyholes and lets the player change it, switch wax on or off, and go in
 * or sweep. The chosen level is User.dLv, counted from 0 and kept between 0 and User.dMaxLv; the
 * wax switch lives in PlayerPrefsManager. The state turns messages into calls on the view, and
 * OnRefresh draws everything that hangs on the level or the wax. A level changes only through
 * CorChangeLevel, which holds IsCloseLock until its fades are over, and the click handlers that
 * check this lock do nothing meanwhile.
 */
using System.Collections;
using Tovrin.Protocol;
using static Tovrin.EventMessageKeys;

namespace Tovrin;

/// <summary>Before the Keyholes: the level, what has been earned in there, and whether wax is spent on a richer run.</summary>
public class UIDimensionPopupParam : DoorParam<UIDimensionPopupParam>
{
    public override void Sample(SampleContent content) => RankingSamples.Load(content);
}

public class UIDimensionPopupModel : UIBasePopupModel<UIDimensionPopupParam>;

[OpenedBy(OpenDimensionPopup)]
public class UIDimensionPopupState : UIBasePopupState<UIDimensionPopupModel, UIDimensionPopupView>
{
    public override void OnEvent(EventMessage msg)
    {
        base.OnEvent(msg);
        // Glass, upgrades and levels touch the whole page, a new rank only the ranking part. The
        // stat cell's level button sends Change_Dimension_Lv with a level counted from 0.
        if (msg.Msg is UpdateDimensionResource or Update_DimensionStat or UpdateDimension) View?.OnRefresh();
        else if (msg.Msg == Update_Rank) View?.UpdateInfo();
        else if (msg.Msg == Change_Dimension_Lv && msg.InParams.TryCast<int>(out var level)) View?.RollTo(level);
    }
}

public class UIDimensionPopupView : RankedDoorView<UIDimensionPopupModel>
{
    private const float FadeSeconds = 0.25f;

    private Label LevelText = null!;
    private Label TimeText = null!;
    private Label InfoText = null!;
    private Label UpgradeText = null!;
    private SceneObject LeftBtn = null!;
    private SceneObject RightBtn = null!;
    private SceneObject RankObj = null!;
    private SceneObject BonusObj = null!;
    private SceneObject imgCheck = null!;
    private SceneObject btnBonusCheckBox = null!;
    private SceneObject btnBuyStorn = null!;
    private UIButtonBase btnSweep = null!;
    private GroupTint LevelGroup = null!;
    private GlassPurse Purse = null!;
    private DimensionTotals Totals = null!;
    private UIDimensionSlotCell StatCell = null!;
    private RewardRow Rewards = null!;

    protected override RankingEntry Mine => Api.MyRanking;

    public override void OnEnter(UIDimensionPopupModel model)
    {
        // The level must not lie above the highest open one before anything is drawn from it.
        User.dLv = Math.Min(User.dLv, User.dMaxLv);
        Keyholes.LendParty();
        base.OnEnter(model);
        Ends = Deadline.Season;
    }

    public override void OnRefresh()
    {
        var (hasWax, isWaxed) = (Bag.HasDismensionStorn(), PlayerPrefsManager.IsDimensionUpgrade);
        // Levels count from 0 in the save and from 1 on the screen, hence the added 1 wherever one
        // is shown.
        LevelText.Text = Rankings.LevelText(User.dLv + 1);
        InfoText.Text = UtilDunmere.LocalizeFormat("LocalizeUIDimension000005", Keyholes.LevelAfterSeason);
        LeftBtn.SetActive(User.dLv > 0);
        RightBtn.SetActive(User.dLv < User.dMaxLv);
        Purse.Show();
        Totals.Show(User.dLv);
        // Upgrades come with the first clear, so a level that is open but not yet won has no entry
        // in Earned, and At finds nothing.
        StatCell.Initialize(DimensionUpgrades.At(User.dLv)?.Key ?? "");
        // Without wax this is the day's first row, even when NextRow has already moved on to a
        // later one.
        Rewards.Preview(Keyholes.ShownRow?.displayItems ?? []);
        foreach (var cell in Rewards.Cells) cell.SetBonus(isWaxed);
        BonusObj.SetActive(isWaxed);
        imgCheck.SetActive(isWaxed);
        btnBonusCheckBox.SetActive(hasWax);
        btnBuyStorn.SetActive(!hasWax);
        // Only levels below the highest open one can be swept, as only those have been won.
        btnSweep.Object.SetActive(isWaxed && User.dLv < User.dMaxLv);
    }

    public override void UpdateInfo()
    {
        base.UpdateInfo();
        RankObj.SetActive(IsRanked);
    }

    public override void OnClear() => Rewards.Clear();

    /// <summary>The number runs to that of another level.</summary>
    public void RollTo(int level)
    {
        // The time grows with the distance: from 5 to 7 the number runs for half a second, from 5
        // to 12 for a whole one. For the same level the count is skipped and only the fades
        // remain.
        if (!IsCloseLock) StartRoutine(CorChangeLevel(Math.Clamp(level, 0, User.dMaxLv), level == User.dLv ? 0 : Math.Abs(User.dLv - level) < 3 ? 0.5f : 1));
    }

    public void OnClickArrow(int step)
    {
        // With 0 seconds the count is left out; the clamp turns a step past either end into the
        // level he is on.
        if (!IsCloseLock) StartRoutine(CorChangeLevel(Math.Clamp(User.dLv + step, 0, User.dMaxLv), 0));
    }

    public void OnClickBonus()
    {
        if (IsCloseLock) return;
        PlayerPrefsManager.IsDimensionUpgrade = !PlayerPrefsManager.IsDimensionUpgrade;
        OnRefresh();
    }

    public void OnClickRanking() => Open(OpenDimensionRankPopup, () => UIDimensionRankPopupParam.Create(FIELD_TYPE.DIMENSION, Mine, Api.RankingView, null));

    public void OnClickShop() => Open(OpenDimensionShopPopup, static () => UIDimensionShopPopupParam.Create(CURRENCY_TYPE.RED_DMS));

    public void OnClickStats() => Open(OpenDimensionStatPopup, UIDimensionStatPopupParam.Create);

    /// <summary>
    /// The odds are those of the row he would play now, so they follow both the wax switch and
    /// today's runs, unlike the preview of finds.
    /// </summary>
    public void OnClickProbability() => UIRatePopupParam.Open(static () => RateSheet.OfKeyhole(Keyholes.PlayedRow!));

    public void OnClickPlus()
    {
        if (IsCloseLock || !APIManager.IsInternetConnected(true)) return;
        UIStateManager.Send(OpenShopPopup, UIShopPopupParam.Create());
        // Sent after the shop is opened, since it is the shop that has to move.
        UIStateManager.Send(SHOP_MOVE_FRAME, 3, 1, 9);
    }

    public void OnClickEnter()
    {
        if (IsCloseLock || !APIManager.IsInternetConnected(true)) return;
        UserDataManager.UserHero.ResetDimensionPassiveStat();
        // FirstRankedLevel is 9 counted from 0, so the levels shown as 1 to 9 need no linked
        // account and the one shown as 10 does.
        if (User.dLv < Keyholes.FirstRankedLevel) ChooseParty();
        else Rankings.WithLinkedAccount(ChooseParty);

        static void ChooseParty() => Logic_InventoryCheck.CheckItemCount(
            FIELD_TYPE.DIMENSION, static () => UIStateManager.Send(OpenBonfirePopup, UIBonfirePopupParam.Create(FIELD_TYPE.DIMENSION, UNIT_ATTRIBUTE.NONE)));
    }

    public void OnClickSweep()
    {
        if (User.dLv < User.dMaxLv && !OpenPopups.Any(OpenBonfirePopup)) WhileBusy(static () => Logic_Dungeon.Sweep(ItemKeys.DimensionStone, LevelOf));

        // Plain items get a level drawn around the chosen one; other kinds, and keys without a
        // row, get 0.
        static int LevelOf(string item) => TableAccess.GetTableItemData(item)?.itemType == ITEM_TYPE.ITEM ? UtilDunmere.LevelAround(User.dLv) : 0;
    }

    protected override Task Settle() => Awaited(UserDataManager.Instance.SeasonReward);

    protected override void ShowTimes()
    {
        var (wax, most) = (Bag.GetInventoryItemCount(ItemKeys.DimensionStone), UtilDunmere.DefineInt("Define_DIMENSION_BONUS_STONE_MAX"));
        TimeText.Text = Ends.LongText();
        // The button stays visible but idle while no sweep is possible; OnRefresh decides whether
        // it is there at all.
        btnSweep.IsIdle = !Logic_Dungeon.IsSweepable();
        UpgradeText.Text = wax > 0 ? $"{UtilDunmere.Localize("LocalizeUIDimension000003")} <color=#5AFF5A>{wax}</color>/{most}" : Deadline.Tickets(0, most);
    }

    /// <summary>
    /// Counts the number to the new level, then fades the group out, redraws it and fades it in.
    /// User.dLv is written only after the count, because each frame reckons from it as the starting
    /// point.
    /// </summary>
    private IEnumerator CorChangeLevel(int level, float seconds)
    {
        IsCloseLock = true;
        for (var gone = 0f; gone < seconds; gone += Clock.Delta)
        {
            LevelText.Text = Rankings.LevelText(UtilDunmere.ToIntRound(float.Lerp(User.dLv, level, Ease.OutQuart.At(gone / seconds))) + 1);
            yield return null;
        }
        User.dLv = level;
        // The loop ends before its last step reaches the full time, so the final number is set
        // here, and this is the only count when seconds is 0.
        LevelText.Text = Rankings.LevelText(level + 1);
        yield return Tween.Fade(LevelGroup, 0, FadeSeconds).Ended;
        // Redrawn while the group is faded out, so upgrade and arrows don't jump in sight.
        OnRefresh();
        yield return Tween.Fade(LevelGroup, 1, FadeSeconds).Ended;
        IsCloseLock = false;
    }
}
