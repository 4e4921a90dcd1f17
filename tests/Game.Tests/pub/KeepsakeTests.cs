/*
 * Follows keepsakes from the box to the hero who wears them: drawing, overflow into mileage, the
 * result popups, the sale offer, changing hands and the automated player. Some tests call
 * CharmCounter directly through Draw, others press through the pub. Luck is removed by changing
 * the tables with Define and LeaveOnly, which has to happen before the draw.
 */
namespace Tovrin.Tests;

public class KeepsakeTests : HeroScreenTest
{
    private const string Thimble = "Charm000", Umbrella = "Charm001";

    private static UserCharm Charms => UserDataManager.UserCharm;

    private static int Boxes => User.GetResource(RESOURCE_TYPE.CHARM);

    private static int Mileage => User.GetResource(RESOURCE_TYPE.CHARM_MILEAGE);

    /// <summary>
    /// Sets the level as well, since keepsakes unlock only at the level in the define table.
    /// </summary>
    private static void StartWithBoxes(int boxes) => Start(() =>
    {
        User.Level = UtilDunmere.DefineInt("Define_CHARM_UNLOCK_LEVEL");
        Hold(RESOURCE_TYPE.CHARM, boxes);
    });

    private static void Define(string key, params float[] values) => Alter(TableAccess.GetTableDefineData(key)!, "value", values.ToList());

    /// <summary>
    /// With one keepsake available, each box holds that one and the results can be counted.
    /// </summary>
    private static void LeaveOnly(string key)
    {
        foreach (var charm in TableAccess.RowsOf(TableAccess.GetTableCharmDictionary())) Alter(charm, "available", charm.Key == key);
    }

    /// <summary>
    /// Returns null when the save of the purchase is refused.
    /// </summary>
    private static CharmRewardDatas? Draw(int count)
    {
        var purchase = CharmCounter.PurchaseAsync(count);
        Wait(purchase);
        return purchase.Result;
    }

    [Fact]
    public void After_a_drought_the_next_box_holds_a_legend()
    {
        StartWithBoxes(11);
        Define("Define_CHARM_ACCREWARD_COUNT", 10);
        // The second weight of 0 rules out a legend by chance, so the one in the eleventh box
        // comes from the counter.
        Define("Define_PUB_CHARM_WEIGHT", 1, 0);

        Assert.Equal((false, 10), (Draw(10)!.hasLegend, Charms.accCnt));
        Assert.Equal((true, 0), (Draw(1)!.hasLegend, Charms.accCnt));
    }

    [Fact]
    public void A_refused_batch_leaves_everything_and_what_is_full_grown_pays_mileage()
    {
        StartWithBoxes(10);
        LeaveOnly(Thimble);
        // Three levels short of full, so a batch of ten gives 3 levels and 7 lots of mileage.
        Charms.AddCharmItem(Thimble, null, Logic_Charm.GetMaxLv(Thimble) - 3);
        // Also sets the counter to 4 while building the tuple, to show that a refused batch does
        // not move it.
        var before = (10, Charms.GetData(Thimble)!.Lv, 0, Charms.accCnt = 4);

        // Sets the outcome of the saves that follow; the call without an argument below lets them
        // succeed again.
        UserDataAPIManager.Instance.Rehearse(SavePatchResultType.ApiFail);
        Assert.Null(Draw(10));
        Assert.Equal(before, (Boxes, Charms.GetData(Thimble)!.Lv, Mileage, Charms.accCnt));

        UserDataAPIManager.Instance.Rehearse();
        Assert.Equal(7 * Logic_Charm.GetCharmMileageCount(Thimble), Draw(10)!.mileData[Thimble]);
        Assert.Equal((0, true, 7 * Logic_Charm.GetCharmMileageCount(Thimble)), (Boxes, Charms.IsMaxLv(Thimble), Mileage));
    }

    [Fact]
    public void A_new_keepsake_that_comes_twice_is_shown_twice_and_then_as_risen()
    {
        StartWithBoxes(2);
        LeaveOnly(Thimble);
        // Makes a handful two boxes, as many as the player holds.
        Define("Define_PUB_CHARM_MAX_COUNT", 2);
        var pub = Open<UIPubPopupView>(EventMessageKeys.OpenPubPopup);

        PressInTurn("Keepsakes", "Handful", "Draw");
        EndsByClick(static () => Eyes.Named("Skip") is not null);
        PressInTurn("Skip");
        // Waits for the close lock to go, so that the back press is not spent on a popup that is
        // still locked.
        Until(() => Eyes.Popup?.OwnerView is UICompensationCharmPopupView { IsCloseLock: false }, "the batch is listed");
        Assert.Equal(2, Eyes.Popup!.OwnerView!.Object.GetAllBelow<UIAncientCell>().Count);
        PressBack();
        Until(() => Eyes.Popup?.OwnerView is UICompensationCharmResoultPopupView { IsCloseLock: false }, "the new level is told");
        var risen = Assert.Single(Eyes.Popup!.OwnerView!.Object.GetAllBelow<UIAncientCell>());
        // The first copy was new at level 1 and the second raised it, so the risen cell shows both
        // 1 and 2.
        Assert.Superset(new HashSet<string> { "1", "2" }, risen.Object.GetAllBelow<Label>(alsoInactive: false).Select(label => label.Text).ToHashSet());
        PressBack();

        Assert.False(pub.IsCloseLock);
    }

    [Fact]
    public void After_boxes_without_a_legend_the_door_offers_more_of_them()
    {
        StartInWorld(() =>
        {
            SkipIntroductions();
            User.Level = UtilDunmere.DefineInt("Define_CHARM_UNLOCK_LEVEL");
            Hold(RESOURCE_TYPE.CHARM, 1);
            Charms.AddCharmItem(Thimble, null, 1);
        });
        LeaveOnly(Thimble);
        Play(15);
        // Clears whatever has opened during the first seconds, so the pub is on top.
        UIStateManager.Send(EventMessageKeys.RemoveAllPopup);
        var pub = Open<UIPubPopupView>(EventMessageKeys.OpenPubPopup);
        Until(() => !pub.IsCloseLock, "the pub has settled");
        PressInTurn("Keepsakes", "Draw");

        // The number of popups before the offer is not fixed; the limit of 40 ends the loop if the
        // offer does not come.
        for (var presses = 0; presses < 40 && Eyes.Popup is not UIPubSalePopupState; presses++) PressBack();
        Play(1.5);
        PressInTurn("Buy");
        Until(() => Eyes.Named("Pay") is not null, "the till asks");
        PressInTurn("Pay");

        Until(() => Boxes > 0 && UserDataManager.UserShop.GetProductData("Shop220000") is null, "the boxes have come, and the offer is gone", 20);
    }

    [Fact]
    public void A_keepsake_that_changes_hands_frees_the_one_that_was_there()
    {
        StartSample(() => CharmExhibits.Load(SampleContent.Empty));
        Charms.AddCharmItem(Thimble, null, 1);
        Charms.AddCharmItem(Umbrella, null, 1);
        Logic_Charm.Wear(Umbrella, Wick);
        Logic_Charm.Wear(Thimble, Crock);
        Play(15);
        // Read after the game has settled and with the Thimble on, as the base for the comparison
        // below.
        var power = UtilDunmere.GetUnitPower(UnitManager.Instance.FindHero(Crock)!.UnitData);

        UIStateManager.Send(EventMessageKeys.OpenPopEquipAncient, UIPopEquipmentAncientParam.Create(Crock));
        Play(1);
        Click(Eyes.Popup!.OwnerView!.Object.GetAllBelow<UIAncientCell>().Single(cell => cell.Key == Umbrella).Object);
        PressInTurn("Wear", "OkBtn");

        // The Umbrella moves from Wick to Crock: Wick is left with none, and the Thimble goes back
        // unworn.
        Assert.Equal(("", Umbrella, false), (Charms.GetEquipItemKey(Wick), Charms.GetEquipItemKey(Crock), Charms.IsEquip(Thimble)));
        Assert.True(UtilDunmere.GetUnitPower(UnitManager.Instance.FindHero(Crock)!.UnitData) > power);
    }

    [Fact]
    public void The_machine_player_has_the_lesson_opens_his_boxes_and_hands_out_what_they_hold()
    {
        StartSample(() =>
        {
            CharmExhibits.Load(SampleContent.Empty);
            UserDataManager.UserBuilding.AddBuilding(BuildingKeys.Pub, 0);
            // Reopens the lesson, so the chore has to get through it first.
            UserDataManager.UserTutorial.TutorialDatas.Single(lesson => lesson.key == "TutorialGroup0012").complete = false;
            Hold(RESOURCE_TYPE.CHARM, 11);
            Hold(RESOURCE_TYPE.CHARM_MILEAGE, 2);
            Charms.accCnt = Logic_Charm.accCnt;
        });

        DoChore<KeepsakeChore>();

        // Eleven boxes give eleven levels, and the 2 mileage must be turned into the twelfth.
        Assert.Equal((true, 0, 0, 12), (Logic_Charm.IsUnLock(), Boxes, Mileage, Charms.CharmDatas.Values.Sum(charm => charm.Lv)));
        Assert.True(Charms.IsEquipHero(Wick) && Charms.IsEquipHero(Crock));
    }
}
