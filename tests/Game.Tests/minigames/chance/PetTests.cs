/*
 * Runs the pet event from egg to grown pet: laying, hatching, feeding, sweeping, gifts, and the
 * figures that walk about in the camp. Tests move start and soil times into the past instead of
 * waiting, and Hatched puts a pet into a basket without an egg. A basket's key tells its state: ""
 * is empty, a number is an egg, and an EventPet key is a hatched pet. Tests with refused saves
 * compare goods and baskets before and after, then mostly repeat the step with saves allowed.
 */
namespace Tovrin.Tests;

public sealed class PetTests() : ChanceTest(EVENT_TYPE.Tamagotchi)
{
    private const string Lint = "EventPet790000", Biscuit = Logic_Tamagotchi.EXP_ITEM;

    private static readonly string Egg = Logic_Tamagotchi.EGG_ITEM_KEYS[0];

    private static int FiguresSeen => EventTownActorMgr.Instance.Figures.Count(figure => figure.IsActive);

    [Fact]
    public void The_machine_player_lays_an_egg_and_feeds_what_hatches_and_takes_a_grown_ones_gift()
    {
        Join((Egg, 1), (Biscuit, 1), ("Item002000", 50), ("Item002002", 50));
        var grown = Hatched(2);
        grown.exp = 20000;
        DoChore<PetChore>();
        Assert.True(Record.collect!.GetCollectionData(Lint)!.hasReward);
        Assert.Equal("0", Basket(0).key);

        // Five minutes are enough for the egg to hatch, so the second chore finds a pet to feed.
        Skip(300);
        DoChore<PetChore>();
        Assert.True(Basket(0).IsActiveRes(PET_RES.MEAT) && Basket(0).IsActiveRes(PET_RES.FIRE));
        Assert.NotEqual(0, FiguresSeen);
    }

    [Fact]
    public void A_pet_grows_by_its_care_and_stops_under_three_soils()
    {
        ChanceSamples.Pets(SampleContent.Empty);
        var pet = new EventPetData();
        pet.OnHatch(Lint);
        pet.OnFeed(600);
        // Puts the start 300 minutes back, that is 18,000 seconds, which the first AddStackExp
        // turns into exp. The second adds nothing, since that time is already counted.
        pet.startTime -= 300 * 60;
        pet.AddStackExp();
        pet.AddStackExp();
        Assert.Equal(22_500, pet.exp);

        pet.soilData.soilTime -= 2400;
        pet.AddStackExp();
        Assert.Equal(0.65f, pet.GetExpRate(), 3);
        pet.OnClenSoil();
        // Ten soiling times of 2400 seconds leave only three soils, the most a pet collects. At
        // three the rate is 0, so the hour added below brings no exp.
        pet.soilData.soilTime -= 10 * 2400;
        pet.AddStackExp();
        pet.startTime -= 3600;
        pet.AddStackExp();
        Assert.Equal((3, 3, 22_500, 0), (pet.soilData.soilCount, pet.soilData.rewardKey.Count, pet.exp, pet.GetExpRate()));
    }

    /// <summary>
    /// BlockedTutorial still lays the egg and costs one; ApiFail leaves both eggs in the bag and
    /// the basket empty.
    /// </summary>
    [Theory]
    [InlineData(SavePatchResultType.BlockedTutorial, 1, "0")]
    [InlineData(SavePatchResultType.ApiFail, 2, "")]
    public void An_egg_costs_one_egg_or_nothing(SavePatchResultType result, int left, string lies)
    {
        Join((Egg, 2));
        Open<UIPopTamagotchiView>();
        UserDataAPIManager.Instance.Rehearse(result);
        PressInTurn("Egg0");
        Assert.Equal((left, lies), (Held(Egg), Basket(0).key));
    }

    [Fact]
    public void Keys_alone_lay_an_egg_and_care_for_a_pet()
    {
        Join((Egg, 1), ("Item002000", 50), ("Item002002", 50));
        Hatched(1).soilData.soilTime -= 2400;
        Open<UIPopTamagotchiView>();
        // The first Left lays the egg in slot 0. D2 then goes to slot 1, where the other keys give
        // the pet MEAT and FIRE and sweep.
        foreach (var key in new[] { Key.Left, Key.D2, Key.Left, Key.Enter, Key.Up, Key.Enter, Key.Right })
        {
            Hand.Tap(key);
            Play(0.6);
        }
        Play(3);
        Assert.Equal((true, true, true, 0), (Basket(0).IsEgg(), Basket(1).IsActiveRes(PET_RES.MEAT), Basket(1).IsActiveRes(PET_RES.FIRE), Basket(1).soilData.soilCount));
    }

    [Fact]
    public void An_egg_that_was_hurried_by_a_notice_hatches_though_the_player_leaves_at_once()
    {
        Join((ItemKeys.NoAds, 1));
        Basket(0).OnSelectEgg(2);
        Open<UIPopTamagotchiView>();
        Eyes.Named("HatchNow")!.Click();
        Play(0.3);
        // The popups go only a moment after the click, yet the egg must be a pet with a figure
        // afterwards.
        Interrupt();
        Assert.Equal((false, 1), (Basket(0).IsEgg(), FiguresSeen));
    }

    [Fact]
    public void Refused_saves_leave_egg_soil_and_pet_where_they_were()
    {
        Join((Biscuit, 1));
        Basket(0).OnSelectEgg(1);
        // Keeps the moved time, which makes the egg due. Opening the popup tries to hatch it, so
        // Refuse has to come before Open.
        var due = Basket(0).startTime -= 1800;
        var pet = Hatched(1);
        pet.soilData.soilTime -= 3 * 2400;
        Refuse();
        Open<UIPopTamagotchiView>();
        Play(1);
        Assert.Equal(("1", due, 1), (Basket(0).key, Basket(0).startTime, FiguresSeen));

        Hand.Tap(Key.D2);
        Play(0.3);
        // Fixed rewards replace the drawn ones, so the sweep brings a known 200 gold besides the
        // two soil items.
        pet.soilData.rewardKey = [new(Logic_Tamagotchi.SOIL_EXP_ITEM, 1, 1), new(ItemKeys.Gold, 1, 200), new(Logic_Tamagotchi.SOIL_EXP_ITEM, 1, 1)];
        var (before, places, gold) = (Goods(), pet.soilData.soilPos.ToList(), Held(ItemKeys.Gold));
        PressInTurn("Broom", "Biscuit", "Yes");
        Assert.Equal((before, 0f), (Goods(), pet.exp));
        Assert.Equal(places, pet.soilData.soilPos);
        Refuse(false);
        PressInTurn("Broom", "Pet");
        Assert.Equal((gold + 200, 3000f, 0), (Held(ItemKeys.Gold), pet.exp, pet.soilData.soilCount));

        pet.exp = 24000;
        // What lies about in the basket comes along with the gift.
        (pet.soilData.soilCount, pet.soilData.soilPos, pet.soilData.rewardKey) = (1, [default], [new(ItemKeys.Gleams, 1, 7)]);
        (before, var gleams) = (Goods(), Held(ItemKeys.Gleams));
        Refuse();
        PressInTurn("Grown", "TakeGift");
        Assert.Equal((before, pet, 1, 1), (Goods(), Basket(1), FiguresSeen, pet.soilData.soilCount));
        Refuse(false);
        PressInTurn("TakeGift");
        // The gift may hold gleams of its own, so 7 more is the least.
        Assert.True(Held(ItemKeys.Gleams) >= gleams + 7);
        Assert.Equal((true, 0), (Basket(1).IsEmpty(), FiguresSeen));
        before = Goods();
        // The pet has left its basket, so claiming once more with the old object must give
        // nothing.
        Wait(new PetCare(Record, pet).Claim(new(ItemKeys.Gold, 1, 200), default));
        Assert.Equal(before, Goods());
    }

    [Fact]
    public void Pets_keep_to_the_camp_and_are_back_after_a_journey_and_a_restart()
    {
        Join();
        for (var slot = 0; slot < 3; slot++) Hatched(slot).soilData.soilTime -= 2400;
        Open<UIPopTamagotchiView>();
        // Read after the popup has opened, which settles the soil that is due; the restart at the
        // end must bring back the same reward and not draw another.
        var soil = (Basket(0).soilData.rewardKey[0].Key, Basket(0).soilData.rewardKey[0].Count);
        var before = Goods();
        PressInTurn("Basket1", "SendAway", "ReHome");
        Assert.Equal((before, true), (Goods(), Basket(1).IsEmpty()));
        PressBack();
        Assert.Equal(2, FiguresSeen);

        MapManager.Instance.BonfireActor!.InactiveBonfire();
        Assert.Equal(0, FiguresSeen);
        ToTheFire();
        // ToList keeps the positions of this moment; a lazy query would read the later ones and
        // compare them with themselves.
        var places = EventTownActorMgr.Instance.Figures.Select(figure => figure.Object.Position).ToList();
        Play(15);
        Assert.Equal(2, FiguresSeen);
        Assert.NotEqual(places, EventTownActorMgr.Instance.Figures.Select(figure => figure.Object.Position));
        MapManager.Instance.ChangeMap(1);
        Play(5);
        ToTheFire();
        Assert.Equal(2, FiguresSeen);

        Restart();
        ToTheFire();
        Assert.Equal((2, soil), (FiguresSeen, (Basket(0).soilData.rewardKey[0].Key, Basket(0).soilData.rewardKey[0].Count)));
    }

    [Fact]
    public void A_fight_at_the_edge_of_the_camp_passes_the_pets_by()
    {
        Join();
        Hatched(0);
        Play(0.5);
        var pet = EventTownActorMgr.Instance.Figures.Single();
        var found = new List<Collider>();
        Colliders.InCircle(pet.Object.Position, 1, UnitManager.AllUnitLayer, found);
        // Shows that the circle does hit the pet, so its absence from the results of GetActor
        // means something.
        Assert.Contains(found, collider => collider.Object.GetAbove<Actor>() == pet);
        Assert.DoesNotContain(pet, found.Select(Logic_Reloader.GetActor));
    }

    [Fact]
    public void A_sweep_that_is_cut_short_leaves_nothing_blocked()
    {
        Join();
        Hatched(0).soilData.soilTime -= 2400;
        Open<UIPopTamagotchiView>();
        PressInTurn("Broom");
        Assert.True(UIManager.Instance.IsBlocked);
        Interrupt();
    }

    [Fact]
    public void Only_its_own_end_closes_it() => CheckEnd<UIPopTamagotchiView>(closesWithOthers: false, Egg, Biscuit);

    private EventPetData Basket(int slot) => Record.tamaData!.GetData(slot);

    private EventPetData Hatched(int slot)
    {
        // OnHatch has to come first, as it sets the kind of pet from which the unit key is read.
        Basket(slot).OnHatch(Lint);
        Logic_Tamagotchi.AddUnitKey(Basket(slot).tblEventPet!.unitKey);
        return Basket(slot);
    }
}
