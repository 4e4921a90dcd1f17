/*
 * Lets the shared ladder in Pass work on the pass data of one event record. Pass decides what can
 * be claimed or bought, while this class answers from that data which tiers are owned and taken,
 * and writes the changes back to it. Gold is offered only after silver is active.
 */
namespace Tovrin;

/// <summary>The pass of a mini-game, with the tiers of <see cref="EVENT_PASS_TYPE"/>.</summary>
public sealed class EventPass(EventData record) : Pass
{
    /// <summary>
    /// Null as soon as the event has ended or its key leads to another record, so a screen still
    /// open on the old one can claim nothing.
    /// </summary>
    public override TablePassGroupData? Group => Logic_Event.GetEventData(record.eventKey) == record ? Data.tblPass : null;

    public override int Level => Data.PassLv;

    public override int Exp => Data.curPassExp;

    /// <summary>
    /// IsDue tries the tiers 0 to 3, and each number is cast to EVENT_PASS_TYPE.
    /// </summary>
    public override int Tiers => 4;

    public override long SecondsLeft => record.GetLeftSeasonTime();

    public override int LevelCost => UtilDunmere.DefineOrMax("Define_EVENTPASS_LEVEL_UP_COST");

    /// <summary>The highest that has something to take.</summary>
    public override int FocusLevel => Rows.FindLast(IsDue)?.index ?? Level;

    /// <summary>What its button sells; none once the player has all.</summary>
    public EVENT_PASS_TYPE? OnSale => !Data.HasActivePass(EVENT_PASS_TYPE.SILVER) ? EVENT_PASS_TYPE.SILVER : !Data.HasActivePass(EVENT_PASS_TYPE.GOLD) ? EVENT_PASS_TYPE.GOLD : null;

    protected override (string Reward, string LevelUp) Reasons => (RSN_KEY.SEASON_EVENT, RSN_KEY.FISHING_EVENT);

    /// <summary>
    /// Fetched once; a record without pass data gets an empty one, so the members above and below
    /// need no null checks.
    /// </summary>
    private EventPassData Data { get; } = record.passData ?? new();

    public override bool IsOwned(int tier) => Data.IsAvailablePass((EVENT_PASS_TYPE)tier);

    public override bool IsTaken(int tier, int level) => Data.IsReceivedReward((EVENT_PASS_TYPE)tier, level);

    public override void Offer(int tier)
    {
        var isSilver = tier == (int)EVENT_PASS_TYPE.SILVER;
        // While silver is still on sale, a reach for any higher tier only shows a toast; once
        // silver is active, the same reach asks about gold's product.
        if (!isSilver && OnSale == EVENT_PASS_TYPE.SILVER) Toast.Show("LocalizeFishingUI000024");
        else if (isSilver) AskToBuy("LocalizeFishingUI000028", Data.silverShopKey);
        else AskToBuy("LocalizeFishingUI000029", Data.goldShopKey);
    }

    protected override void Take(int tier, int level) => Data.ReceiveReward((EVENT_PASS_TYPE)tier, level);

    protected override void AddExp(int exp) => Data.AddExp(exp, false);

    protected override void OnClaimed(int tier, int level) => UIStateManager.Send(EventMessageKeys.Update_BonuseCell);
}
