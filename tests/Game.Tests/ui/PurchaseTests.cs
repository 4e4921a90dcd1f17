/*
 * Checks the popups and sums in which a player pays: buying missing resources, buying an item,
 * choosing a quantity, and the list of chances of a chest. The tests set wallets and table values
 * first, since the popups work out prices and limits from them, then press the buttons and compare
 * the wallets, the answers given to the caller and the texts shown.
 */
namespace Tovrin.Tests.Ui;

public sealed class PurchaseTests : ShellTest
{
    [Theory]
    [InlineData(100, 1250, 1300, 13)]
    [InlineData(100, 1200, 1200, 12)]
    [InlineData(100, 9000, 0, 0)]
    [InlineData(0, 1250, 0, 0)]
    public void Missing_wood_is_bought_in_whole_gleams(int rate, int need, int bought, int paid)
    {
        // The rate says how much wood one gleam buys. For 1250 at 100, 12.5 gleams are rounded up
        // to 13, which bring 1300. For 9000, 90 gleams would be needed but 50 are owned, so
        // nothing changes. With a rate of 0 no price is shown and nothing is bought.
        TableAccess.GetTableDefineData("Define_DIA_RESOURCE_CHANGE")!.value[1] = rate;
        Own(RESOURCE_TYPE.DIA, 50);
        Own(RESOURCE_TYPE.TREE, 0);
        var view = Open<UINotEnoughPopupView>(EventMessageKeys.OpenNotEnoughPopup, EventParam.Create(UINotEnoughPopupParam.Create(RESOURCE_TYPE.TREE, need, null)));
        Assert.Equal(($"{need}", rate > 0), (TextOf(view, "NeedText"), Part(view, "CostText").IsActive));
        view.OnClickPurchase();
        Assert.Equal((bought, 50 - paid), (User.GetResource(RESOURCE_TYPE.TREE), User.GetResource(RESOURCE_TYPE.DIA)));
    }

    [Fact]
    public void A_price_beyond_all_wallets_does_not_turn_cheap()
    {
        TableAccess.GetTableDefineData("Define_GOLD_TO_FRAGMENTS_RATE")!.value[0] = 512;
        Own(RESOURCE_TYPE.GOLD, 1000);
        // The need is 8388609, and times 512 that is 4294967808, or 512 more than 32 bits can
        // hold. Cut to 32 bits the price would be 512, and 1000 gold would seem enough.
        Assert.False(ResourceOffer.For(RESOURCE_TYPE.ARTIFACT_BURN, (1 << 23) + 1)!.Value.IsAffordable);
    }

    /// <summary>
    /// The price is 20. Without paysAtOnce the buyer still hears yes but the wallet keeps its 50,
    /// so the payment is left to whoever asked. Closing answers no, and in no case is there a
    /// second answer.
    /// </summary>
    [Theory]
    [InlineData(true, true, true, 30)]
    [InlineData(true, false, true, 50)]
    [InlineData(false, true, false, 50)]
    public void The_buyer_hears_one_answer(bool buys, bool paysAtOnce, bool expected, int left)
    {
        Own(RESOURCE_TYPE.DIA, 50);
        var answers = new List<bool>();
        var view = Open<UIItemPurchasePopupView>(
            EventMessageKeys.OpenItemPurchasePopup, EventParam.Create(UIItemPurchasePopupParam.Create("Item009014", 1, 20, answers.Add, paysAtOnce)));
        if (buys) view.OnClickPurchase();
        else view.OnCloseClick();
        Assert.Equal([expected], answers);
        Assert.Equal((left, null), (User.GetResource(RESOURCE_TYPE.DIA), Screen.CurPopup));
    }

    [Fact]
    public void The_quantity_stays_within_what_can_be_paid()
    {
        var answers = new List<(int, bool)>();
        // 100 in hand at 30 apiece allow 3, less than the maximum of 10, so the popup begins at 3
        // and "More" changes nothing.
        var param = UIQuantitySelectPopupParam.Create("", "", 0, max: 10, cost: 30, have: 100, "Item002003", (count, yes) => answers.Add((count, yes)));
        var view = Open<UIQuantitySelectPopupView>(EventMessageKeys.OpenQuantityPopup, EventParam.Create(param));
        var counts = new List<string> { TextOf(view, "CountText") };
        foreach (var button in (string[])["More", "Less", "Less", "Less", "Less", "Confirm", "Most", "Confirm"])
        {
            Click(Part(view, button));
            counts.Add(TextOf(view, "CountText"));
        }
        // One text is taken before the first press and one after each. "Confirm" at 0 gives no
        // answer; the one after "Most" answers with 3.
        Assert.Equal("3 3 2 1 0 0 0 3 3", string.Join(' ', counts));
        Assert.Equal([(3, true)], answers);
        Assert.Equal([UtilDunmere.Localize("LocalizeUIToast000001")], Toasts);
    }

    [Fact]
    public void The_chances_of_a_chest_add_up_and_begin_with_the_rarest()
    {
        var table = TableAccess.GetTableDropItemDictionary()!.Values.First();
        table.DropItemDatas.Clear();
        // The weights 2, 1 and 1 add up to 4, which gives 50, 25 and 25 per cent. The rows of
        // equal chance keep the order of the table, and the last number of a row is carried over
        // unchanged.
        table.DropItemDatas.AddRange([new("Item002000", 2, 7), new("Item002001", 1, 1), new("Item002002", 1, 1)]);
        Assert.Equal([new("Item002001", 25, 1), new("Item002002", 25, 1), new("Item002000", 50, 7)], RateSheet.Of(RATE_TYPE.MIMIC, table.Key, 0).Rows);
    }
}
