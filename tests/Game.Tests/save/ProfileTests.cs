/*
 * Checks how a player's resources, experience, training and rewards change, and what a refused
 * save gives back. Each case starts from the new player made in the constructor, because xunit
 * builds a fresh instance of the class for each one. The tests then call User or ServerSave.Run
 * directly and compare the returned result with the state left behind. Where a save's answer
 * matters, Rehearse has to set it before Run is called.
 */
namespace Tovrin.Tests;

public class ProfileTests : GameTest
{
    public ProfileTests() => SampleGame.NewPlayer();

    private static User User => UserDataManager.User;

    [Theory]
    [InlineData(900, 300, false, 100)]
    [InlineData(1200, 50, false, 0)]
    [InlineData(1200, 50, true, 50)]
    [InlineData(0, 214_748_365, true, 0)]
    [InlineData(int.MaxValue - 5, 50, true, 5)]
    [InlineData(10, -4, false, 0)]
    public void A_gain_stops_at_the_maximum_unless_it_is_forced(int held, int amount, bool force, int added)
    {
        // Taking the define off the stored maximum puts the effective ceiling at 1000, so 900 held
        // plus 300 gains 100. A forced gain passes that ceiling but ends at int.MaxValue, and
        // 214,748,365, just above a tenth of int.MaxValue, is refused even when forced.
        User.ResourcesValue[RESOURCE_TYPE.TREE] = new ResourceSaveData(held, 1000 - UtilDunmere.DefineInt("Define_SAVE_ADD_RESOURCE_MAX"));
        Assert.Equal(added, User.AddResource(RESOURCE_TYPE.TREE, amount, "", force: force));
        Assert.Equal((held + added, (uint)added), (User.GetResource(RESOURCE_TYPE.TREE), User.tTree));
    }

    [Fact]
    public void A_quest_counts_what_was_gathered_even_if_it_does_not_fit()
    {
        var row = TableAccess.GetTableQuestDictionary()!.Values.First(quest => quest is { questType: QUEST_TYPE.RESOURCE, questKey: "TREE" });
        UserDataManager.UserQuest.CurrentQuest = new QuestData(row.Key, 0, false);
        // A full stock takes nothing more, so the quest can reach 2 only by counting the gathered
        // amount, not the added one.
        User.GetResourceData(RESOURCE_TYPE.TREE).value = User.GetMaxResource(RESOURCE_TYPE.TREE);
        Assert.Equal((0, 2), (User.AddResource(RESOURCE_TYPE.TREE, 2, ""), UserDataManager.UserQuest.CurrentQuest.value));
    }

    [Theory]
    [InlineData(40, true, 0)]
    [InlineData(41, false, 40)]
    [InlineData(-5, true, 45)]
    public void Spending_takes_all_or_nothing(int amount, bool spent, int left)
    {
        // From these 40, a price of 41 is refused whole, while a price of -5 pays out and leaves
        // 45.
        User.AddResource(RESOURCE_TYPE.GOLD, 40, "");
        Assert.Equal((spent, left), (User.UseResource(RESOURCE_TYPE.GOLD, amount, ""), User.GetResource(RESOURCE_TYPE.GOLD)));
    }

    [Fact]
    public void A_refused_save_returns_what_was_really_taken_and_only_once()
    {
        User.ResourcesValue[RESOURCE_TYPE.TREE] = new ResourceSaveData(900, 1000);
        User.AddResource(RESOURCE_TYPE.DIA, 100, "");
        UserDataAPIManager.Instance.Rehearse(SavePatchResultType.ApiFail);
        var save = ServerSave.Run("TEST", null, () =>
        {
            User.UseResource(RESOURCE_TYPE.DIA, 30, "");
            User.AddResource(RESOURCE_TYPE.TREE, 300, "");
            User.AddMaxResource(RESOURCE_TYPE.TREE, 50);
        }, () =>
        {
            // Run takes the failed change back by itself, as TREE shows, so this refund must not
            // come on top of it: that would leave 130 DIA. The 5 GOLD belongs to no change and
            // stays.
            User.UseResource(RESOURCE_TYPE.DIA, -30, "");
            User.AddResource(RESOURCE_TYPE.GOLD, 5, "");
        });
        var wood = User.GetResourceData(RESOURCE_TYPE.TREE);
        Assert.Equal((false, 100, 900, 1000, 5), (save.Result, User.GetResource(RESOURCE_TYPE.DIA), wood.value, wood.max, User.GetResource(RESOURCE_TYPE.GOLD)));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_tutorial_does_not_spare_a_change_its_check(bool allowed)
    {
        UserDataAPIManager.Instance.Rehearse(SavePatchResultType.BlockedTutorial);
        // The tuple is evaluated from left to right, so TwLv is read after Run has applied or
        // refused the change.
        Assert.Equal((allowed, allowed ? 1 : 0), (ServerSave.Run("TEST", () => allowed, () => User.TwLv++).Result, User.TwLv));
    }

    [Fact]
    public void Experience_climbs_several_levels_at_once_and_ends_at_the_highest()
    {
        // From level 0, rows 1 to 3 hold the price of three levels, and the 2 extra points must
        // remain as Exp.
        var three = Enumerable.Range(1, 3).Sum(level => TableAccess.GetTableUserLevelData(0, level)!.needExp);
        Assert.Equal((3, 3, 2), (User.AddResource(RESOURCE_TYPE.EXP, three + 2, ""), User.Level, User.Exp));

        while (TableAccess.GetTableUserLevelData(0, User.Level + 1) is not null) User.Level++;
        Assert.Equal((0, 1f), (UserDataManager.AddExp(500, default), UserDataManager.GetExpRate()));
    }

    [Fact]
    public void Training_many_steps_at_once_gives_what_single_steps_give()
    {
        var steps = TableAccess.GetTableGlobalUpgradeDictionary()!.Values.Count(row => row.category == 1);
        var untrained = Effects();
        for (var i = 0; i < steps; i++) User.Levelup(UPGRADE_TYPE.TRAINING_SPECIAL, 1);
        var oneByOne = Effects();

        // A second new player gives both ways of training the same start.
        SampleGame.NewPlayer();
        User.Levelup(UPGRADE_TYPE.TRAINING_SPECIAL, steps);
        Assert.Equal(oneByOne, Effects());
        // Without this, two runs that changed nothing at all would pass as equal.
        Assert.NotEqual(untrained, oneByOne);

        static (int, int, float) Effects() => (UserDataManager.UserHero.HeroMax, User.IsReturn, User.ExpBonus);
    }

    [Fact]
    public void An_infinity_reward_is_given_once()
    {
        for (var i = 0; i < 2; i++) User.AddInifinityReward(CC_TYPE.BURN, 3);
        Assert.Equal(UtilDunmere.Define("Define_INFINITY_CLEAR_REWARD"), User.GetResource(RESOURCE_TYPE.DIA));
        Assert.Equal((true, false), (User.CheckInfinityReward(CC_TYPE.BURN, 3), User.CheckInfinityReward(CC_TYPE.BURN, 2)));
    }
}
