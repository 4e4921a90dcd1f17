namespace Tovrin.Tests;

public class TrainingTests : HeroScreenTest
{
    private static readonly TrainingTrack Track = TrainingTrack.Default(WORLD_TYPE.MAIN);

    private static int Stone => User.GetResource(RESOURCE_TYPE.STONE);

    private static int PriceOf(int first, int count) => Enumerable.Range(first, count).Sum(level => Track.StepAt(level)!.needValue[0]);

    private static UITrainingPopupView OpenYard(int playerLevel, int done, int stone)
    {
        Start(() => (User.Level, User.TrainingLevel) = (playerLevel, done));
        Hold(RESOURCE_TYPE.STONE, stone);
        return Open<UITrainingPopupView>(EventMessageKeys.OpenTrainingPopup);
    }

    [Fact]
    public void AStepIsBoughtInItsPopover()
    {
        OpenYard(playerLevel: 0, done: 0, stone: 90);

        Click(Marked("FOCUS_TRAINING_STEP"));
        Click(Marked("FOCUS_TRAINING_BUY"));

        Assert.Equal((1, 90 - PriceOf(0, 1)), (User.TrainingLevel, Stone));
        Assert.Null(PopoverManager.Instance.CurrentPopover);
        PressBack();
        Assert.True(Screen.IsEmptyPopup() && Party.Control);
    }

    [Theory]
    [InlineData(9, 2)]
    [InlineData(9, 4)]
    [InlineData(0, 3)]
    public void AStepOutOfTurnOrAboveThePlayerIsNotSold(int playerLevel, int step)
    {
        OpenYard(playerLevel, done: 3, stone: 900);

        Assert.False(Track.Buy(Track.StepAt(step)!, isAll: true));
        Assert.Equal((3, 900), (User.TrainingLevel, Stone));
    }

    [Fact]
    public void AllTrainingBuysEachStepAtItsOwnPriceAlsoOutOfSight()
    {
        var yard = OpenYard(playerLevel: 4, done: 2, stone: 9000);
        yard.Object.GetBelow<LongList>()!.ScrollTo(0);

        yard.OnClickAllTraining();
        yard.AllTrainingPopup.OnClickAllTraining();
        Assert.True(yard.IsCloseLock);
        EndsByClick(() => !yard.IsCloseLock);

        Assert.Equal((15, 9000 - PriceOf(2, 13)), (User.TrainingLevel, Stone));
    }

    [Fact]
    public void WithNothingInReachTheGaugeIsFullAndNothingIsBought()
    {
        var yard = OpenYard(playerLevel: 1, done: 6, stone: 0);

        yard.OnClickAllTraining();
        yard.AllTrainingPopup.OnClickAllTraining();

        Assert.Equal(1, yard.AllTrainingPopup.Object.GetBelow<Bar>()!.Value);
        Assert.False(yard.IsCloseLock);
    }
}
