/*
 * Plays the drawing, wearing, laying and levelling of services, mostly by clicks on named buttons.
 * Most tests go through Start, which loads the usual bag and lets Furnish wear a chosen number of
 * parts; the restart test begins in the world instead, and the last test leaves the playing to two
 * chores. Hold arranges what can be spent, and Held tells what is left of it. Hall and Parts read
 * the bag, so a test sees the effect of its clicks there without asking the screen.
 */
using static Tovrin.EventMessageKeys;

namespace Tovrin.Tests;

/// <summary>The Dumbwaiter and the services, by mouse.</summary>
public sealed class RoomServiceTests : GoodsPlayTest
{
    private const string Shards = "Item002019";
    private const string Jam = "Item002014";
    private const string HallService = "Artifacts000";

    /// <summary>
    /// Looked up at each use and not kept, so that after Restart it gives the artifact of the bag
    /// that was loaded then.
    /// </summary>
    private static ArtifactData Hall => Bag.GetArtifact(HallService)!;

    private static List<EquipmentItemData> Parts => Bag.EquipmentItemDatas.FindAll(static piece => piece.TableEquipData.IsArtifactPart);

    [Fact]
    public void Ten_are_drawn_at_once_and_skipping_stops_only_at_legends()
    {
        Start(parts: 0);
        var grades = Hall.TableArtifactsData!.drawItems;
        // The added entry goes to the front of the draw table, because the test needs at least one
        // LEGEND part among the ten.
        TableAccess.GetTableDropItemData(grades)!.DropItemDatas.Insert(0, new DropItemData("Item094000", 0.5f, 1));
        Hold(Shards, 103);
        OpenHatch();
        PressInTurn("Many", "Ring");
        // Ten draws at 10 shards each take 100 of the 103, and no part may still be hidden once
        // they have been paid for.
        Assert.Equal((3, 10, false), (Held(Shards), Parts.Count, Parts.Exists(static part => part.IsHide)));

        Assert.Single(Saves, "DRAW_ARTIFACT");
        Assert.Contains(Parts, static part => part.TableItemData.itemGrade == GRADE_TYPE.LEGEND);
        PressInTurn("Skip");
        var shown = new HashSet<EquipmentItemData>();
        // Each turn notes the part on show and presses on, until another popup than the reveal is
        // on top. What was noted must be the LEGEND parts and no others, as Skip passes over the
        // rest.
        while (Popup<UIArtifactAnimPopupState>()?.View is { } reveal)
        {
            shown.Add(reveal.Current!);
            Click(Eyes.Named("NextPart")!.Object);
        }
        Assert.NotEmpty(shown);
        Assert.Equal(Parts.FindAll(static part => part.TableItemData.itemGrade == GRADE_TYPE.LEGEND).ToHashSet(), shown);
        Assert.Equal(Parts.Select(static part => part.Key), Popup<UICompensationPopupState>()!.Model!.Param.RewardDatas.Select(static reward => reward.RewardID));
    }

    [Fact]
    public void A_full_bag_pays_nothing_and_a_blank_opens_nothing()
    {
        Start(parts: 0);
        Hold(Shards, 20);
        OpenHatch();
        // With an empty draw table a ring still costs its 10 shards, 20 down to 10, but there is
        // nothing to reveal. The draw popup must then stay on top with its close lock off, or the
        // player could not leave it.
        TableAccess.GetTableDropItemData(Hall.TableArtifactsData!.drawItems)!.DropItemDatas.Clear();
        PressInTurn("Ring");
        Play(1);
        Assert.Equal(10, Held(Shards));
        Assert.True(Eyes.Popup is UIArtifactDrawPopupState { View.IsCloseLock: false });

        // Fills the bag up to its limit, so that the second ring is refused before the shards are
        // taken.
        Bag.AddInventoryItem("Item001000", 0, Logic_InventoryCheck.GetLimitItemCount(FIELD_TYPE.MAIN), null, show: false);
        PressInTurn("Ring");
        Assert.Equal(10, Held(Shards));
    }

    [Fact]
    public void A_service_is_laid_with_four_parts_and_locks_again_without_one()
    {
        Start(parts: 3);
        User.atfBtn = false;
        PressInTurn("Equip", "ServiceTab");
        Assert.Null(Eyes.Named("Service0"));

        User.atfBtn = true;
        PressInTurn("ServiceTab", "Service0");
        // The handler is called directly: with three of the four parts worn it must leave the
        // service inactive.
        Popup<UIArtifactPopupState>()!.View!.OnClickActive();
        Assert.False(Hall.Active);

        Bag.AddInventoryItem("Item091003", 0, 1, null);
        PressInTurn("Slot9003", "Wear", "Lay");
        Assert.False(Hall.IsLock);

        Bag.UnEquipItem(9000, FIELD_TYPE.MAIN, update: true);
        // Losing a part locks the service but does not switch it off: IsLock and Active are kept
        // apart.
        Assert.Equal((true, true), (Hall.IsLock, Hall.Active));
    }

    [Fact]
    public void Levels_grow_dearer_and_count_for_the_bearer_only_in_the_preset_with_the_parts()
    {
        Start(parts: 4);
        var (row, bare) = (Hall.TableArtifactsData!, Health());
        Hall.Active = true;
        // Exactly the price of the first three levels together, so that nothing is left after the
        // third Polish.
        Hold(Jam, 436);
        PressInTurn("Equip", "ServiceTab", "Service0", "Polish", "Polish", "Polish");
        Play(0.6);
        Assert.Equal((3, 0), (Hall.Level, Held(Jam)));
        // The bonus on show is the row's value and one addValue for each level, here three.
        Assert.True(Shows($"+{row.value + (3 * row.addValue)}"));

        PressInTurn("Bearer");
        Choose(Wick);
        Assert.True(Health() >= bare + Hall.Bonus);
        PressBack();
        PressInTurn("Preset1");
        // Parts are worn by preset. The second one has none, so the service locks and its glow
        // goes, until Preset0 is chosen again.
        Assert.Equal((true, false), (Hall.IsLock, Glows()));
        PressInTurn("Preset0");
        Assert.True(Health() >= bare + Hall.Bonus && Glows());

        static bool Glows() => HeroRoster.ActorOf(Wick)!.Object.GetAllBelow<SpecialItemEffectActor>(alsoInactive: false).Count > 0;
        static float Health() => HeroRoster.ActorOf(Wick)!.GetStat(UNIT_STAT.HP);
    }

    [Fact]
    public void A_hero_puts_one_service_down_for_another_and_that_outlasts_a_restart()
    {
        StartInWorld(static () => Furnish(parts: 4));
        Hall.Active = true;
        // Wick is given another service first, so that choosing him for the hall has to pass the
        // question that OkBtn answers.
        Bag.CurPresetData.EquipArtifactHero("Artifacts001", Wick);
        UIStateManager.Send(OpenArtifactPopup, UIArtifactPopupParam.Create(Hall.TableArtifactsData!, FIELD_TYPE.MAIN));
        PressInTurn("Bearer");
        Choose(Wick);
        Assert.Equal("", Bag.GetArtifactEquipHero(HallService));
        PressInTurn("OkBtn");

        Restart();
        Assert.Equal((Wick, "", false), (Bag.GetArtifactEquipHero(HallService), Bag.GetArtifactEquipHero("Artifacts001"), Hall.IsLock));
    }

    [Fact]
    public void The_machine_player_rings_in_the_Long_Hall_and_lays_its_service()
    {
        StartSample(static () =>
        {
            TravelExhibits.InHall();
            Furnish(parts: 0);
        });
        // At 10 shards a draw this pays for 21 draws, from which the four parts have to come,
        // since Furnish has left none.
        Hold(Shards, 210);
        Hold(Jam, 100);
        DoChore<DumbwaiterChore>();
        DoChore<RoomServiceChore>();
        Assert.Equal((false, 1, true), (Hall.IsLock, Hall.Level, Eyes.Walks(Bag.GetArtifactEquipHero(HallService))));
    }

    private static void Start(int parts) => StartSample(() =>
    {
        BagSamples.Load(SampleContent.Usual);
        Furnish(parts);
    });

    private static void Furnish(int parts)
    {
        (User.atfBtn, User.eBtn, User.InfinityLv[CC_TYPE.NONE]) = (true, true, 0);
        // Parts that came with the sample go first, so that exactly the asked number is there
        // afterwards.
        Bag.EquipmentItemDatas.RemoveAll(static piece => piece.TableEquipData.IsArtifactPart);
        for (var place = 0; place < parts; place++)
        {
            Bag.AddGear(new EquipmentItemData($"Item09100{place}"));
            // The new piece is taken to be the last in the list. An index is the slot's number
            // plus one: three parts get 9001 to 9003 and fill the slots 9000 to 9002, which is why
            // the fourth goes to Slot9003.
            Bag.EquipmentItemDatas[^1].SetIndex(9000 + place + 1, FIELD_TYPE.MAIN);
        }
    }

    private static void OpenHatch() => UIStateManager.Send(OpenArtifactDrawPopup, UIArtifactDrawPopupParam.Create(Hall.TableArtifactsData, Vector2.Zero));

    private void Choose(string hero)
    {
        Click(Eyes.Popup!.OwnerView!.Object.GetAllBelow<UIHeroRecCell>().Find(cell => cell.Key == hero)!.Object);
        PressInTurn("Confirm");
    }
}
