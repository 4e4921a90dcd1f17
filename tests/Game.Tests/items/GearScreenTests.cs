/*
 * Plays the bag and the gear popup by mouse, from wearing, refining and unwrapping to dismantling,
 * rerolling and opening parcels. Start empties the sample's bag, adds the given keys and lets the
 * game settle. Tests then press buttons by name or click cells, and compare the bag's data with
 * what the popup shows. Slot, Weapon and Find look up their object on each use, so they follow a
 * change of popup, preset or stock. Questions are answered with a Confirm button or through Agree.
 */
namespace Tovrin.Tests;

/// <summary>The bag and the Coat Stand, by mouse in the running game.</summary>
public sealed class GearScreenTests : PlayTest
{
    private const string Odds = "Item004010";
    private const string PlainPoker = "Item001400";
    private const string SundayPoker = "Item001410";
    private const string HeirloomPoker = "Item001430";

    private static UserInventory Bag => UserDataManager.UserInventory;

    /// <summary>
    /// The gear popup has to be open when this is read, or it throws. Wearing a piece closes the
    /// popup.
    /// </summary>
    private static UIEquipmentPartPopupView Slot => (UIEquipmentPartPopupView)Popup<UIEquipmentPartPopupState>()!.View!;

    private static EquipmentItemData? Weapon => Bag.GetEquipItemData(EQUIP_TYPE.WEAPON, FIELD_TYPE.MAIN);

    [Fact]
    public void A_found_piece_is_worn_by_the_whole_party_and_stays_with_its_preset()
    {
        Start(PlainPoker, SundayPoker);
        // Power without a weapon is kept for comparison. Preset 1 is empty, so switching to it
        // must bring back exactly this value.
        var bare = UnitManager.Instance.GetPower();
        PressInTurn("Equip", "Slot4");
        Assert.Equal([SundayPoker, PlainPoker], Slot.Cells.Select(static cell => cell.EquipmentItemData.Key));

        PressInTurn("Wear");
        Play(1.2);
        Assert.Equal(SundayPoker, Weapon?.Key);
        Assert.Null(Popup<UIEquipmentPartPopupState>());
        Assert.True(UnitManager.Instance.GetPower() > bare);
        // Each total is rounded before the subtraction, so the gain shown matches the difference
        // between the two rounded totals.
        Assert.True(Shows($"(+{UtilDunmere.IntToCommaString(UtilDunmere.ToIntRound(UnitManager.Instance.GetPower()) - UtilDunmere.ToIntRound(bare))})"));

        PressInTurn("Preset1");
        Assert.Null(Weapon);
        Assert.Equal(bare, UnitManager.Instance.GetPower());
        PressInTurn("Preset0");
        Assert.Equal(SundayPoker, Weapon?.Key);
    }

    [Fact]
    public void A_piece_above_the_players_level_leaves_the_worn_one_in_place()
    {
        Start(PlainPoker, "Item001407");
        Wear(PlainPoker);
        PressInTurn("Equip", "Slot4");
        // The worn piece is listed first, so the one above the player's level is in the second
        // cell.
        Click(Slot.Cells[1].Object);
        PressInTurn("Wear");
        Assert.Equal(PlainPoker, Weapon?.Key);
    }

    [Fact]
    public void With_nothing_worn_the_first_piece_of_the_list_is_chosen()
    {
        Start(PlainPoker, "Item001407");
        PressInTurn("Equip", "Slot4");
        Assert.Equal("Item001407", Slot.Cells[0].EquipmentItemData.Key);
        // Compares the object itself, not just its key, because the popup's buttons act on this
        // selection.
        Assert.Same(Slot.Cells[0].EquipmentItemData, Slot.curEquipItemData);
    }

    /// <summary>
    /// The share is the width of the item picture divided by the width of its plate. The same poker
    /// grows from 0.7 at level 0 to 0.96 at level 3, while a locket has 0.96 from level 0.
    /// </summary>
    [Theory]
    [InlineData(SundayPoker, "Slot4", 0, 0.7f)]
    [InlineData(SundayPoker, "Slot4", 3, 0.96f)]
    [InlineData("Item001700", "Slot7", 0, 0.96f)]
    public void Grown_pieces_and_all_lockets_fill_their_frame(string item, string slot, int level, float share)
    {
        Start(item);
        Find(item).Level = level;
        PressInTurn("Equip", slot);
        var plate = Slot.Cells[0].Object.GetBelow<GearPlate>()!;
        Assert.Equal(share, plate.Object.GetAllBelow<Picture>().Find(static picture => picture.Name == "ItemImg")!.Layout.Size.X / plate.Object.Layout!.Size.X, 0.01f);
    }

    [Fact]
    public void An_heirloom_stays_wrapped_until_the_player_unwraps_it()
    {
        Start(SundayPoker, HeirloomPoker);
        PressInTurn("Equip", "Slot4");
        Assert.Equal([true, false], Slot.Cells.Select(static cell => cell.EquipmentItemData.IsHide));
        // A wrapped piece comes first in the list and is the one selected, but Wear is not offered
        // for it.
        Assert.Null(Eyes.Named("Wear"));

        PressInTurn("Unwrap");
        // Clicks through the unwrapping until the Wear button is there and the close lock is off.
        // Pressing Wear before that would come too early.
        EndsByClick(() => Eyes.Named("Wear") is not null && !Slot.IsCloseLock);
        PressInTurn("Wear");
        Assert.Equal(HeirloomPoker, Weapon?.Key);
    }

    [Fact]
    public void Mending_takes_its_price_and_taking_apart_asks_and_gives_some_back()
    {
        Start(SundayPoker, PlainPoker);
        var piece = Find(SundayPoker);
        // Gives exactly the price of the first level plus one, so a remainder of 1 proves that the
        // full price was taken once.
        Bag.AddInventoryItem(Odds, 0, piece.GetRequireCnt(0) + 1, null, show: false);
        PressInTurn("Equip", "Slot4", "Refine", "Refine");
        Assert.Equal((1, 1), (piece.aLevel, Bag.GetInventoryItemCount(Odds)));

        PressBack();
        PressInTurn("Dismantle", "Cancel");
        Assert.True(Bag.HasEquipItemData(piece));
        PressInTurn("Dismantle", "Confirm");
        // The one left over plus the piece's own return. The piece can still be asked for its
        // return after it has left the bag, because the test holds the object.
        Assert.Equal(1 + piece.GetAllDropItems()[Odds], Bag.GetInventoryItemCount(Odds));
        // The selection moves on to the remaining piece, so the next Dismantle acts on that one.
        Assert.Equal(PlainPoker, Slot.curEquipItemData?.Key);

        // The last of its kind stays.
        PressInTurn("Dismantle");
        Assert.Single(Bag.EquipmentItemDatas);
        Assert.Contains(Logged, static line => line.EndsWith("That is your last one. It stays.", StringComparison.Ordinal));
    }

    [Fact]
    public void A_spare_ring_can_be_taken_apart_Underfloor_as_long_as_there_is_another()
    {
        const string Ring = "Item001600";
        Start(Ring, Ring);
        // Unwraps both rings, so that neither is kept merely for being new.
        Bag.EquipmentItemDatas.ForEach(static ring => ring.IsHide = false);
        // The popup is opened by message and not by mouse, because this test needs it set to the
        // Underfloor.
        UIStateManager.Send(EventMessageKeys.OpenEquipmentPartPopup, UIEquipmentPartPopupParam.Create((int)EQUIP_TYPE.RING, -1, Find(Ring), UIEquipPopupType.Parts, FIELD_TYPE.ABYSS));
        Play(1);
        PressInTurn("Dismantle");
        // The question may or may not be asked here, so it is answered only when its button is
        // present.
        if (Eyes.Named("Confirm") is not null) PressInTurn("Confirm");
        Assert.Single(Bag.EquipmentItemDatas);
    }

    [Theory]
    [InlineData("Bag", "GearTab", "TidyUp", "Confirm")]
    [InlineData("Equip", "Slot4", "TidyUp", null)]
    public void Tidying_up_takes_only_what_is_spare(string screen, string page, string tidy, string? confirm)
    {
        Start(PlainPoker, PlainPoker, PlainPoker, PlainPoker, PlainPoker, HeirloomPoker, "Item001600");
        var gear = Bag.EquipmentItemDatas.ToArray();
        // Find returns the first match, so gear[0] is worn in preset 1. Preset 0 is active again
        // when tidying starts, which shows that a piece worn in another preset is not spare.
        Bag.PresetIndex = 1;
        Wear(PlainPoker);
        (Bag.PresetIndex, gear[1].IsLock, gear[2].aLevel) = (0, true, 1);

        PressInTurn(screen, page, tidy);
        // The slot popup asks through the general OK and Cancel popup, which Agree answers. The
        // bag has its own Confirm button.
        if (confirm is null) Agree();
        else PressInTurn(confirm);
        // Worn, locked and refined pokers stay, and so do the heirloom and the ring. The two plain
        // pokers gear[3] and gear[4] go, hence twice the return of one.
        Assert.Equal([gear[0], gear[1], gear[2], gear[5], gear[6]], Bag.EquipmentItemDatas);
        Assert.Equal(2 * gear[3].GetAllDropItems()[Odds], Bag.GetInventoryItemCount(Odds));
    }

    [Fact]
    public void A_piece_locked_in_the_bag_cannot_be_taken_apart()
    {
        Start(SundayPoker, PlainPoker);
        PressInTurn("Bag", "GearTab");
        Click(Cell(SundayPoker));
        PressInTurn("Lock");
        Agree();
        // The lock has to stop this press, so both pieces remain. After unlocking, the same press
        // takes the piece and leaves the bag open.
        PressInTurn("Dismantle");
        Assert.Equal(2, Bag.EquipmentItemDatas.Count);

        PressInTurn("Lock");
        Agree();
        PressInTurn("Dismantle");
        Assert.Equal(PlainPoker, Assert.Single(Bag.EquipmentItemDatas).Key);
        Assert.IsType<UIInventoryPopupState>(Eyes.Popup);
    }

    [Fact]
    public void A_second_opinion_costs_a_ticket_only_when_it_is_asked_for()
    {
        Start(SundayPoker, "Item009037");
        User.Level = UtilDunmere.DefineInt("Define_RAID_OPEN_LEVEL");
        PressInTurn("Equip", "Slot4", "RerollTab");
        var option = Slot.Object.GetBelow<UIEquipOptionCell>()!.Object;
        Click(option);
        // Backing out of the question must leave the ticket in the bag and release the close lock,
        // or the popup could not be used for the second try.
        PressBack();
        Assert.Equal((1, false), (Bag.GetInventoryItemCount("Item009037"), Slot.IsCloseLock));

        Click(option);
        PressInTurn("Confirm");
        Assert.Equal((0, false), (Bag.GetInventoryItemCount("Item009037"), Slot.IsCloseLock));
    }

    [Fact]
    public void A_piece_from_the_Underfloor_learns_and_forgets_an_option_for_a_ticket_each()
    {
        Start("Item001420", "Item009110", "Item009405");
        var piece = Find("Item001420");
        // Marks the piece as belonging to the Underfloor, and the popup is opened for that side
        // too.
        piece.IsPollution = true;
        UIStateManager.Send(EventMessageKeys.OpenEquipmentPartPopup, UIEquipmentPartPopupParam.Create((int)EQUIP_TYPE.WEAPON, -1, piece, UIEquipPopupType.Parts, FIELD_TYPE.ABYSS));
        Play(1);
        // The same cell is used twice. While it is empty, a click learns an option for one ticket.
        // Once it is filled, a click forgets the option for the other ticket.
        var firstAdded = Slot.Object.GetAllBelow<UIEquipDefaultCell>()[2].Object;
        Click(firstAdded);
        PressInTurn("Confirm");
        Assert.Equal((1, 0), (piece.AddMains.Count, Bag.GetInventoryItemCount("Item009110")));

        Click(firstAdded);
        PressInTurn("Confirm");
        Assert.Equal((0, 0, false), (piece.AddMains.Count, Bag.GetInventoryItemCount("Item009405"), Slot.IsCloseLock));
    }

    /// <summary>
    /// Seven socks make three pairs at 6 each, which gives 18 and leaves one sock. A single sock
    /// makes no pair, so nothing is taken and no reward popup opens.
    /// </summary>
    [Theory]
    [InlineData(7, 1, 18)]
    [InlineData(1, 1, 0)]
    public void Socks_are_exchanged_by_the_pair(int held, int left, int odds)
    {
        Start([.. Enumerable.Repeat(BagSamples.OddSock, held)]);
        PressInTurn("Bag", "ParcelsTab");
        Click(Cell(BagSamples.OddSock));
        PressInTurn("Confirm");
        Assert.Equal((left, odds), (Bag.GetInventoryItemCount(BagSamples.OddSock), Bag.GetInventoryItemCount(Odds)));
        Assert.Equal(odds > 0, Popup<UICompensationPopupState>() is not null);
    }

    [Fact]
    public void A_hatbox_gives_the_picked_piece_once_however_long_the_server_takes()
    {
        Start(BagSamples.Hatbox, BagSamples.Hatbox);
        PressInTurn("Bag", "ParcelsTab");
        Click(Cell(BagSamples.Hatbox));
        PressInTurn("Confirm");
        // Nothing has been picked yet, so confirming gives no piece and asks for a choice.
        Assert.Empty(Bag.EquipmentItemDatas);
        Assert.Contains(Logged, static line => line.EndsWith("Pick one", StringComparison.Ordinal));

        var box = Popup<UIItemSelectPopupState>()!.View!;
        Click(Cell("Item001437"));
        PressBack();
        box.OnClickArrow(1);
        // While saves fail, a second confirm and the back key must neither grant the piece again
        // nor close the box.
        UserDataAPIManager.Instance.Rehearse(SavePatchResultType.ApiFail);
        PressInTurn("Confirm");
        box.OnClickConfirm();
        PressBack();
        Assert.NotNull(Popup<UIItemSelectPopupState>());

        UserDataAPIManager.Instance.Rehearse(SavePatchResultType.Success);
        Until(() => Popup<UIItemSelectPopupState>() is null, "it is saved");
        // One piece gained and one of two hatboxes left show that the repeated confirm counted
        // once.
        Assert.Equal(("Item001437", 1), (Assert.Single(Bag.EquipmentItemDatas).Key, Bag.GetInventoryItemCount(BagSamples.Hatbox)));
    }

    [Fact]
    public void The_coupon_leaves_an_open_bag_when_its_day_is_over()
    {
        Start(ItemKeys.Coupon);
        PressInTurn("Bag");
        Assert.Equal(INVEN_TAB.Currency, Popup<UIInventoryPopupState>()!.View!.CurrentType);
        // Ends the coupon at the present second. The open bag has to notice this by itself within
        // the next second or so, without being reopened.
        Bag.couponLeftTime = APIManager.GetNowUnixTime();
        Play(1.1);
        Assert.Null(Bag.GetItem(ItemKeys.Coupon));
        Assert.False(Logic_InventoryCheck.HasMonthlyTicket);
    }

    [Fact]
    public void The_first_beasts_drop_something_to_wear_now_and_then()
    {
        Start();
        var drops = TableAccess.GetTableUnitStatData("UnitStat201000")!.TableDropItemData!;
        // A roll may give nothing or an item that is not gear. Both yield null here, and OfType
        // leaves them out.
        var gear = Enumerable.Range(0, 1000).Select(_ => TableAccess.GetTableEquipData(drops.RandomItem()?.ItemData?.itemDetailKey)).OfType<TableEquipData>().ToList();
        // Between 2 and 10 percent of the rolls. The range is wide enough that chance should not
        // upset the test.
        Assert.InRange(gear.Count, 20, 100);
        Assert.All(gear, static piece => Assert.Equal(0, piece.limitLv));
    }

    /// <summary>
    /// Keys of gear end up among the equipment and other keys among the counted items, so one list
    /// can hold both. The bag is cleared first, which makes exact counts possible. A repeated key
    /// adds another one.
    /// </summary>
    private static void Start(params string[] owned)
    {
        StartSample(() =>
        {
            HeroSamples.Load(SampleContent.Usual);
            Bag.EquipmentItemDatas.Clear();
            Bag.InventoryItemDatas.Clear();
            foreach (var key in owned) Bag.AddInventoryItem(key, 0, 1, null, show: false);
        });
        Play(4);
    }

    /// <summary>
    /// Returns the first match, so among equal pieces it is the one added earliest. The key must be
    /// in the bag.
    /// </summary>
    private static EquipmentItemData Find(string key) => Bag.EquipmentItemDatas.Find(piece => piece.Key == key)!;

    /// <summary>
    /// Wears a weapon in the active preset without using the screen. The wrapping comes off first,
    /// because a wrapped piece is refused.
    /// </summary>
    private static void Wear(string key)
    {
        Find(key).IsHide = false;
        Bag.EquipItem(Find(key), (int)EQUIP_TYPE.WEAPON, FIELD_TYPE.MAIN);
    }

    /// <summary>
    /// Searches the visible cells of the topmost popup and throws when none has the key, so the
    /// right page must be open.
    /// </summary>
    private static SceneObject Cell(string key) => Eyes.Popup!.OwnerView!.Object.GetAllBelow<UIInventoryCell>(alsoInactive: false).First(cell => cell.Key == key).Object;

    private static bool Shows(string text) => Eyes.Popup!.OwnerView!.Object.GetAllBelow<Label>(alsoInactive: false).Exists(label => label.Text.Contains(text));

    /// <summary>
    /// Calls the handler of the open OK and Cancel popup directly, then plays briefly so that the
    /// answer can take effect.
    /// </summary>
    private void Agree()
    {
        Popup<UIOkCancelPopupState>()!.View!.OnClickConfirm();
        Play(0.3);
    }
}
