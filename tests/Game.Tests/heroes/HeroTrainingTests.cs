/*
 * Checks hero training, where a hero in a slot earns one piece a term until the stack is full, and
 * the choice of the next team training. The constructor sets the terms and prices and starts the
 * game before every test; time then passes only through Pass and Steps. Calls to the training
 * system end in a save, which Rehearse can make fail, and a failed one must leave pieces, times
 * and money as they were.
 */
namespace Tovrin.Tests;

public class HeroTrainingTests : GoodsTest
{
    /// <summary>
    /// Runs anew for each test. The values are set before Begin: a term of 3600 seconds, a stack of
    /// 3, 500 for a slot and 200 for a larger stack.
    /// </summary>
    public HeroTrainingTests()
    {
        Define("Define_HERO_TRAINING_TRAINING_TERM_SEC", 3600);
        Define("Define_HERO_TRAINING_DEFAULT_RECEIVE_STACK_COUNT", 3);
        Define("Define_HERO_TRAINING_SLOT_OPEN_PURCHASE_PRICE", 500);
        Define("Define_HERO_TRAINING_SLOT_UPGRADE_PRICE", 200);
        Begin();
        User.Level = HeroTrainingDefine.GetOpenLevel();
    }

    private static HeroTrainingSystem Training => HeroTrainingSystem.Instance;

    private static UserHeroTraining Slots => UserDataManager.UserHeroTraining;

    [Fact]
    public void Training_opens_once_at_its_level()
    {
        User.Level--;
        Assert.Equal((false, 0), (Training.UpdateChangeLevel(), Slots.OpenSlotCount));
        User.Level++;
        // Only the call that opens the training answers true, so the opening can be told once.
        Assert.Equal([true, false], [Training.UpdateChangeLevel(), Training.UpdateChangeLevel()]);
        Assert.Equal((1, AlertType.HasEmptySlot), (Slots.OpenSlotCount, Training.LastAlertType));
    }

    /// <summary>
    /// After 7500 seconds two terms are paid and the 300 already begun are kept, so the clock moves
    /// to 7200. After 11000 the stack of 3 was full at 10800, so the other 200 are lost and the
    /// clock moves to now.
    /// </summary>
    [Theory]
    [InlineData(7500, 2, 7200)]
    [InlineData(11000, 3, 11000)]
    public void Collecting_keeps_a_begun_term_but_not_the_time_beyond_a_full_stack(int waited, int pieces, int counted)
    {
        var start = Now;
        Assert.True(Done(Training.AssignHeroInSlotAsync(0, Wick)).Success);
        // Null stands for nothing collected, whether no term is over yet or, as below, the save
        // has failed.
        Assert.Null(Done(Training.ConsumeReceiveEnableCountAsync()));
        Pass(waited);

        UserDataAPIManager.Instance.Rehearse(SavePatchResultType.ApiFail);
        Assert.Null(Done(Training.ConsumeReceiveEnableCountAsync()));
        Assert.Equal((0, start), (Heroes.FindHero(Wick)!.Count, Slots[0].LastReceiveTime));

        // Without an argument saves succeed again; the same pieces must still be there to collect.
        UserDataAPIManager.Instance.Rehearse();
        Assert.Equal([(0, pieces)], Done(Training.ConsumeReceiveEnableCountAsync()));
        Assert.Equal((pieces, start + counted, AlertType.None), (Heroes.FindHero(Wick)!.Count, Slots[0].LastReceiveTime, Training.LastAlertType));
    }

    [Fact]
    public void The_hero_who_leaves_takes_his_pieces_and_nobody_trains_twice()
    {
        Own(Crock);
        Done(Training.AssignHeroInSlotAsync(0, Wick));
        Pass(5400);
        Assert.False(Done(Training.AssignHeroInSlotAsync(0, Wick)).Success);

        // The answer names the pieces paid and who left: after 5400 seconds one full term belongs
        // to Wick.
        Assert.Equal((true, 1, Wick), Done(Training.AssignHeroInSlotAsync(0, Crock)));
        // Crock inherits the half term that was begun: the next piece falls due at 7200, which is
        // 1800 away. A fresh start would show 3600.
        Assert.Equal(1800, Training.Calculator.GetNextRemainTime(Now, Slots[0]));
    }

    [Fact]
    public void Each_piece_is_announced_once_until_the_stack_is_full()
    {
        Done(Training.AssignHeroInSlotAsync(0, Wick));
        // Brings the state up to date before the handler is added, so only later changes are
        // counted.
        Training.RefreshAllState();
        var announced = 0;
        Training.OnSlotUpdated += _ => announced++;

        // Two hours more than the stack holds: the count must stop at 3 while the alert stays.
        for (var hour = 1; hour <= 5; hour++)
        {
            Pass(3600);
            Steps(3);
            Assert.Equal((Math.Min(hour, 3), AlertType.CanReceive), (announced, Training.LastAlertType));
        }
    }

    [Fact]
    public void Slots_are_sold_first_then_larger_stacks_and_a_refused_purchase_costs_nothing()
    {
        User.AddResource(RESOURCE_TYPE.DIA, 1000, null);
        // Refused although 1000 would pay for it, because there is still a slot to buy.
        Assert.False(Done(Training.UpgradeSlotAsync(0)));

        UserDataAPIManager.Instance.Rehearse(SavePatchResultType.ApiFail);
        Assert.False(Done(Training.PurchaseSlotAsync()));
        Assert.Equal((1000, 1, 0), (User.GetResource(RESOURCE_TYPE.DIA), Slots.OpenSlotCount, Slots.SlotPurchaseCount));

        UserDataAPIManager.Instance.Rehearse();
        // The second purchase fails for want of another slot, not of money, since 500 are left.
        Assert.Equal([true, false], [Done(Training.PurchaseSlotAsync()), Done(Training.PurchaseSlotAsync())]);
        Assert.Equal([true, false], [Done(Training.UpgradeSlotAsync(1)), Done(Training.UpgradeSlotAsync(1))]);
        // 1000 - 500 - 200 = 300, so the refusals took nothing, and the stack grew from 3 to 4.
        Assert.Equal((300, 4), (User.GetResource(RESOURCE_TYPE.DIA), Training.Calculator.GetReceiveStackMaxCount(Slots[1])));
    }

    [Fact]
    public void A_larger_stack_is_not_filled_by_the_time_over_the_full_one()
    {
        User.AddResource(RESOURCE_TYPE.DIA, 1000, null);
        // The last slot has to be bought first, or the upgrade below would be refused.
        Done(Training.PurchaseSlotAsync());
        Done(Training.AssignHeroInSlotAsync(0, Wick));
        Pass(20 * 3600);
        Assert.True(Done(Training.UpgradeSlotAsync(0)));
        // Twenty hours would fill four places at once, so the upgrade has to drop the time beyond
        // the third piece. The 3 passed in is the basic stack, to which the slot adds its own
        // growth.
        Assert.Equal(3, Slots[0].CalcReceiveEnableCount(Now, 3600, 3));
        Pass(3600);
        Assert.Equal(4, Slots[0].CalcReceiveEnableCount(Now, 3600, 3));
    }

    /// <summary>
    /// Without stone nothing is offered and ALL comes back. With 10 either line can be paid, and
    /// the special one goes first once its level of 50 is reached.
    /// </summary>
    [Theory]
    [InlineData(0, 0, UPGRADE_TYPE.ALL)]
    [InlineData(10, 0, UPGRADE_TYPE.TRAINING_DEFAULT)]
    [InlineData(10, 50, UPGRADE_TYPE.TRAINING_SPECIAL)]
    public void Team_training_offers_the_special_line_first_within_level_and_means(int stone, int level, UPGRADE_TYPE offered)
    {
        Rows("GlobalUpgrade",
            ["Plain", "category=0", "level=12", "needResource=STONE", "needValue=10"],
            ["Special", "category=1", "level=3", "limitLv=50", "needResource=STONE", "needValue=10"]);
        (User.TrainingLevel, User.Level) = (30012, level);
        User.AddResource(RESOURCE_TYPE.STONE, stone, null);
        Assert.Equal(offered, Logic_Training.IsPossibleUpgrade(UPGRADE_TYPE.ALL));
    }
}
