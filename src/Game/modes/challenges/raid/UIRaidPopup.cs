/*
 * Shows the raid's boss, league level, ranking and tickets, and leads on to the shop, the reward
 * list and the decks. On entering, the base view calls OnRefresh for the totals and currencies and
 * UpdateInfo for the ranking, then runs Settle and calls both again. Entry goes from OnClickEnter
 * to ChooseParties, either at once with a ticket in hand or through TakeExtraTicket after a
 * purchase.
 */
using Tovrin.Protocol;
using static Tovrin.EventMessageKeys;

namespace Tovrin;

/// <summary>Before Closing Time: how far the league has come this week, and who has done how much of it.</summary>
public class UIRaidPopupParam : DoorParam<UIRaidPopupParam>
{
    public override void Sample(SampleContent content)
    {
        RankingSamples.Load(content);
        // Marks the info panel as already seen, so OnEnter leaves it closed for the sample.
        PlayerPrefsManager.RaidInfo = true;
    }
}

public class UIRaidPopupModel : UIBasePopupModel<UIRaidPopupParam>;

[OpenedBy(OpenRaidPopup)]
public class UIRaidPopupState : UIBasePopupState<UIRaidPopupModel, UIRaidPopupView>
{
    public override void OnEvent(EventMessage msg)
    {
        base.OnEvent(msg);
        if (msg.Msg == UpdateRaidCoin) View?.OnRefresh();
    }
}

public class UIRaidPopupView : RankedDoorView<UIRaidPopupModel>
{
    /// <summary>
    /// Unix time, compared with GetNowUnixTime; OnClickEnter lets nobody in before it.
    /// </summary>
    private const long FirstOpening = 1701216000;

    private Label RaidResText = null!;
    private Label DiaText = null!;
    private Label TicketText = null!;
    private Label TimeText = null!;
    private Label BossNameText = null!;
    private Label LevelText = null!;
    private Label ExpText = null!;
    private Picture MainImg = null!;
    private Bar ExpImg = null!;
    private UIInventoryCell NextReward = null!;
    private SceneObject RankListObj = null!;
    private SceneObject EmptyObj = null!;
    private SceneObject InfoObj = null!;
    private LongList Scroller = null!;

    protected override RankingEntry Mine => Api.RaidRanking;

    private static int Tickets => Bag.GetInventoryItemCount(UserRaid.TicketItem);

    public override void OnEnter(UIRaidPopupModel model)
    {
        base.OnEnter(model);
        Ends = Deadline.Season;
        // The flag is read before it is set, so the info panel opens by itself only while the flag
        // is still false.
        OnClickInfo(!PlayerPrefsManager.RaidInfo);
        PlayerPrefsManager.RaidInfo = true;
    }

    public override void OnRefresh()
    {
        var (row, level, sum) = (UserRaid.Row, UserRaid.GetRaidLv(), UserRaid.GetTotalExp());
        RaidResText.Text = UtilDunmere.IntToCommaString(User.GetResource(RESOURCE_TYPE.RAID));
        DiaText.Text = UtilDunmere.IntToCommaString(User.GetResource(RESOURCE_TYPE.DIA));
        (MainImg.Sprite, BossNameText.Key, LevelText.Text) = (ResourceManager.GetSprite(row.img), TableAccess.GetTableUnitData(row.boss)?.name ?? "", $"{level}");
        // The level is the number of thresholds reached, so with ascending thresholds it is also
        // the index of the next one. With thresholds 100 and 300 and a sum of 150, the level is 1
        // and the bar stands at 150/300 = 0.5. At the last level there is no next entry to index,
        // so the bar is full and the reward is hidden.
        var hasNext = level < row.contribution.Count;
        (ExpImg.Value, ExpText.Text) = hasNext ? ((float)sum / row.contribution[level], $"{UtilDunmere.IntToCommaString(sum)}/{UtilDunmere.IntToCommaString(row.contribution[level])}") : (1, UtilDunmere.IntToCommaString(sum));
        NextReward.Object.SetActive(hasNext);
        if (hasNext) NextReward.Initialize(row.RewardDatas[level]);
    }

    public override void UpdateInfo()
    {
        base.UpdateInfo();
        RankListObj.SetActive(IsRanked);
        EmptyObj.SetActive(!IsRanked);
        // An unranked player gets an empty list even when the league has entries, and a ranking
        // that is not there counts as empty too.
        var entries = IsRanked ? Api.RaidRankingView?.Entries ?? [] : [];
        // The callback keeps the entries of this call, so UpdateInfo has to run again when the
        // ranking is replaced.
        Scroller.Show = (row, index) => row.Get<UIRaidRankCell>()!.Initialize(entries[index]);
        Scroller.Count = entries.Count;
    }

    public void OnClickEnter()
    {
        if (IsCloseLock) return;
        // The opening time is checked first, so no ticket is offered for sale while entry is still
        // closed.
        if (FirstOpening - APIManager.GetNowUnixTime() is > 0 and var wait) Toast.Show("LocalizeUICommon000027", UtilDunmere.GetTimeHMMText(wait));
        else if (Tickets > 0) ChooseParties();
        else UIStateManager.Send(OpenItemPurchasePopup, UIItemPurchasePopupParam.Create(UserRaid.TicketItem, 1, UserDataManager.UserRaid.GetAddCost(), TakeExtraTicket));
    }

    public void OnClickShop() => Open(OpenDimensionShopPopup, static () => UIDimensionShopPopupParam.Create(CURRENCY_TYPE.RAID));

    public void OnClickRwdBox() => Open(OpenRaidRewardPopup, UIRaidRewardPopupParam.Create);

    public void OnClickMyRank()
    {
        // Ranks count from 1 and rows from 0, so rank 1 is row 0. This relies on the entries being
        // in order of rank.
        if (IsRanked) Scroller.ScrollTo(Mine.Rank - 1, 0.5f, place: 0.5f);
    }

    public void OnClickInfo(bool show) => InfoObj.SetActive(show);

    protected override async Task Settle()
    {
        // Without a nickname nothing is settled on this visit, because the results mark the
        // player's own row by that name.
        if (Api.Nickname == APIManager.NO_NICKNAME) return;
        IsCloseLock = true;
        try
        {
            await RaidSettlement.Run();
        }
        finally
        {
            // Released in finally, since a settlement that throws would otherwise leave the door
            // locked.
            IsCloseLock = false;
        }
    }

    protected override void ShowTimes() => (TimeText.Text, TicketText.Text) = (Ends.LongText("LocalizeUIRaid000004"), Deadline.Tickets(Tickets, UserRaid.TicketsShown));

    private void TakeExtraTicket(bool isBought)
    {
        if (!isBought) return;
        // Raises the price of the next extra ticket, which GetAddCost works out from this count.
        // The count and the ticket lie in different records, so both are changed before the save
        // of ALL.
        UserDataManager.UserRaid.AddTicket++;
        Bag.AddInventoryItem(UserRaid.TicketItem, 0, 1, RSN_KEY.POP_PURCHASE_ITEM);
        UserDataManager.Instance.OnSaveData(UserDataType.ALL);
        ChooseParties();
    }

    private void ChooseParties()
    {
        CloseSelf();
        UIStateManager.Send(OpenBonfirePopup, UIBonfirePopupParam.Create(FIELD_TYPE.RAID, UNIT_ATTRIBUTE.NONE));
    }
}
