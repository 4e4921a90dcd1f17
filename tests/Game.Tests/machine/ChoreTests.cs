/*
 * Lets the machine player's chores loose on a prepared sample game and checks the user data or the
 * screen for what they have done. Each test first makes sure that there is something to do, by
 * adding a building, a ticket, materials or money, then calls DoChore and compares. A chore that
 * finds its work but does not finish it fails at that comparison.
 */
namespace Tovrin.Tests.Machine;

/// <summary>The chores of the town, each by mouse on the sample game.</summary>
public class ChoreTests : PlayTest
{
    private static UserInventory Bag => UserDataManager.UserInventory;

    /// <summary>
    /// The test's own changes run after the exhibits are loaded, so they have the last word over
    /// the sample.
    /// </summary>
    private static void Start(Action? more = null) => StartSample(() =>
    {
        ModeExhibits.Load();
        more?.Invoke();
    });

    [Fact]
    public void Boards_and_guide_are_claimed_until_their_dots_are_gone()
    {
        StartSample(static () => QuestSamples.Guide(SampleContent.Usual));
        DoChore<BoardChore>();
        DoChore<GuideChore>();
        Assert.False(Eyes.HasDot(Eyes.Named("Quests")!) || Eyes.HasDot(Eyes.Named("Guide")!));
    }

    [Fact]
    public void A_crafted_piece_is_worn()
    {
        Start(static () => Bag.EquipmentItemDatas.Clear());
        // With no other gear and the materials for just one making, the single piece found at the
        // end must be the crafted one.
        foreach (var (key, count) in Recipes.Materials(TableAccess.GetTableCraftData("Craft000010")!)) Bag.AddInventoryItem(key, 0, count, null, show: false);
        DoChore<CraftChore>();
        DoChore<GearChore>();
        Assert.True(Assert.Single(Bag.EquipmentItemDatas).IsEquip(FIELD_TYPE.WORLD));
    }

    [Fact]
    public void Of_a_full_bag_the_strongest_is_worn()
    {
        Start();
        DoChore<GearChore>();
        Assert.DoesNotContain(GearChoice.Candidates(4, FIELD_TYPE.WORLD), piece => piece.IsHide);
    }

    [Fact]
    public void The_office_is_walked_to_and_paid()
    {
        Start(static () => UserDataManager.UserBuilding.AddBuilding(BuildingKeys.Office, 0));
        // The party is set down beside the office but not at it, and the actor can be looked up
        // only because Start has already built the town.
        RunningGame.MoveTo(MapManager.Instance.BuildingActors.Find(building => building.Key == BuildingKeys.Office)!.Object.Position + new Vector2(2, -4));
        var level = Logic_Contribution.GetContributionLevel();
        // Exactly what the present level asks for is paid in, so one rise is within reach; the
        // level is read before, as the chore changes it.
        User.AddResource(RESOURCE_TYPE.GOLD_BAR, Logic_Contribution.GetRequestExp(level), null);
        DoChore<OfficeChore>();
        Assert.True(Logic_Contribution.GetContributionLevel() > level);
    }

    [Fact]
    public void The_candle_is_climbed()
    {
        Start();
        DoChore<TowerChore>();
        Assert.True(User.TwLv > 1);
    }

    [Fact]
    public void A_Cupboard_is_opened_with_the_help_of_a_notice()
    {
        Start(static () => (UserDataManager.UserHero.AutoTime, UserDataManager.UserHero.AutoPlayType) = (0, 0));
        var gear = Bag.EquipmentItemDatas.Count;
        DoChore<CupboardChore>();
        Assert.True(Bag.EquipmentItemDatas.Count > gear);
    }

    [Fact]
    public void The_Honesty_Box_is_emptied()
    {
        Start();
        Bag.AddInventoryItem(GoldSystem.Ticket, 0, 1, null);
        DoChore<HonestyBoxChore>();
        Assert.Equal(1, User.gMaxLv);
    }

    [Fact]
    public void A_hero_is_sent_to_practise()
    {
        Start(static () =>
        {
            User.Level = 60;
            UserDataManager.UserBuilding.AddBuilding(BuildingKeys.Yard, 0);
        });
        DoChore<PracticeChore>();
        // It does not matter which hero is sent: one key that counts as assigned is enough.
        Assert.Contains(UserDataManager.UserHero.HeroDatas.Keys, UserDataManager.UserHeroTraining.HasAssignHeroKey);
    }

    [Fact]
    public void The_Tab_is_spent()
    {
        Start(static () => (User.GetResourceData(RESOURCE_TYPE.PUB_MILEAGE).value, UserDataManager.UserShop.PubCount) = (3000, 100));
        DoChore<TabChore>();
        // Only a fall below the 3000 given at the start is asked for, not how much is spent or on
        // what.
        Assert.True(User.GetResource(RESOURCE_TYPE.PUB_MILEAGE) < 3000);
    }
}
