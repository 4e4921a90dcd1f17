namespace Tovrin;

// A first save is the gate. Behind it the ball is opened for good: chance has spoken, and a second save that fails takes nothing back.
public sealed partial class WoolBoard
{
    /// <summary>Whether this ball can be opened now; says why not, where the player can do something about it.</summary>
    public bool BallStart(int ballIndex)
    {
        if (!IsSelect()) Toast.Show("LocalizeUICommon000077");
        if (!IsSelect() || !HasTickets(gachaCost) || IsAtLimit || Saved.selectItems.ElementAtOrDefault(ballIndex) is not { isOpen: false }) return false;
        LogSpend();
        return true;
    }

    /// <returns>The ball, open; null when the gate was refused and nothing has changed.</returns>
    public async Task<EventBODData.Data?> Open(int ballIndex)
    {
        var ball = Saved.selectItems[ballIndex];
        if (NetworkManager.IsValid()) NetworkManager.Instance.CheckBeat(false);
        // The event may have ended while the gate waited.
        if (!await CorSave() || !Saved.selectItems.Contains(ball) || ball.isOpen || ticket < gachaCost) return null;

        var (bag, cost, events) = (UserDataManager.UserInventory, gachaCost, UserDataManager.UserEvent);
        Saved.SetSelectItem(ball.eventKey, ball.key, true, ballIndex, ball.rewardCount, scale);
        Saved.gachaCount++;
        Saved.TotalConsumptionCount += cost;
        if (ballIndex == luckyIndex) luckyIndex = -1;
        if (RaisesScale(ball)) events.AddItemSacle(EVENT_TYPE.ORB, ball.rewardCount, "");
        else events.ResestItemSacle(EVENT_TYPE.ORB, "");
        bag.AddInventoryItem(ball.key!, 0, ball.rewardCount * ball.ballSacle, "", show: false);
        bag.UseInventoryItem(Logic_ORB.keyTicket, 0, cost, "");
        SaveFile();
        await CorSave();
        return ball;
    }

    public static bool RaisesScale(EventBODData.Data ball) => TableAccess.GetTableItemData(ball.key) is { itemType: ITEM_TYPE.ETC, itemGrade: not GRADE_TYPE.LEGEND };

    /// <summary>After the ball was seen. The last one ends its board first, so it is never cheered as the target.</summary>
    /// <returns>Whether it was the target.</returns>
    public bool GetReward(EventBODData.Data ball)
    {
        if (Saved.gachaCount >= Balls) ResetData();
        var isHit = IsTarget(ball.key, ball.rewardCount);
        if (isHit) SetContinue();
        if (IsAtLimit) FreeResetAll(isFree: false);
        beforeKey = ball.key ?? "";
        LogReward(ball, isHit);
        return isHit;
    }

    /// <summary>After a plain ball the moth may settle on the first multiplier that is left.</summary>
    /// <returns>Whether it does so now.</returns>
    public static bool SetLuckyChance(bool isGetScale)
    {
        if (luckyIndex != -1 || isGetScale || !IsSelect() || Chance.Range(0, 10) > 5) return false;
        luckyIndex = Saved.selectItems.FindIndex(static ball => !ball.isOpen && IsMultiplier(ball.key));
        return luckyIndex != -1;
    }
}
