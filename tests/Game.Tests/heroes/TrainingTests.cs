/*
 * Buys training steps in the yard and through the track itself, and compares the training level
 * and the stone left with the step tables. OpenYard sets player level and finished steps during
 * the start, then the stone, and opens the popup. Since steps are counted from 0, the number of
 * finished steps is also the level of the next one to buy. Special steps are on a track of their
 * own, where the wording of a step is checked against the stat it changes.
 */
using System.Globalization;
using System.Text.RegularExpressions;

namespace Tovrin.Tests;

public class TrainingTests : HeroScreenTest
{
    private static readonly TrainingTrack Track = TrainingTrack.Default(WORLD_TYPE.MAIN);

    private static int Stone => User.GetResource(RESOURCE_TYPE.STONE);

    /// <summary>
    /// Adds up the stone for count steps from first on. PriceOf(2, 13) covers the levels 2 to 14.
    /// </summary>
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

    [Fact]
    public void TheWheelMovesTheListAlsoWhereAPopoverLies()
    {
        var list = OpenYard(playerLevel: 0, done: 0, stone: 90).Object.GetBelow<LongList>()!.View;
        Click(Marked("FOCUS_TRAINING_STEP"));
        var before = list.Offset;

        // The pointer lies on the popover when the wheel turns, and the turn must still reach the
        // list and close the popover.
        Hand.MoveTo(Marked("FOCUS_TRAINING_BUY")).Turn(1);
        Play(0.5);

        Assert.Null(PopoverManager.Instance.CurrentPopover);
        Assert.NotEqual(before, list.Offset);
    }

    /// <summary>
    /// With three steps done, step 3 is next. Step 2 is already bought, step 4 would skip one, and
    /// step 3 is in turn but too high for a player of level 0.
    /// </summary>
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
        // The list is scrolled to its start, so the purchase can't depend on which steps are in
        // view.
        yard.Object.GetBelow<LongList>()!.ScrollTo(0);

        yard.OnClickAllTraining();
        yard.AllTrainingPopup.OnClickAllTraining();
        Assert.True(yard.IsCloseLock);
        EndsByClick(() => !yard.IsCloseLock);

        // Thirteen steps, 2 to 14, take the level from 2 to 15, and each is charged at its own
        // price.
        Assert.Equal((15, 9000 - PriceOf(2, 13)), (User.TrainingLevel, Stone));
    }

    /// <summary>What a special step says in the Yard is what the player then has.</summary>
    [Theory]
    [InlineData("Room in the party for (.+) more")]
    [InlineData("learns (.+)% more from a beast")]
    [InlineData("Critical rate \\+(.+)%")]
    [InlineData("Evasion \\+(.+)%")]
    [InlineData("Critical damage \\+(.+)%")]
    [InlineData("Armour \\+(.+)")]
    [InlineData("Attack speed \\+(.+)%")]
    public void ASpecialStepKeepsItsWord(string says)
    {
        var track = TrainingTrack.Special(WORLD_TYPE.MAIN);
        Start(static () => User.Level = 99);
        var step = track.Steps.First(step => Regex.IsMatch(step.TableUpgradeStatData!.Description(), says));
        // Sets just as much ordinary training as this special step asks for. The stats are then
        // brought up to date before the first reading, so that only the purchase can change the
        // figure.
        User.TrainingLevel = step.level * Logic_Training.SpecialStep;
        User.UpdateLevelStat();
        var before = Figure();
        foreach (var (type, amount) in TrainingTrack.Costs(step)) Hold(type, amount);

        Assert.True(track.Buy(step, isAll: false));

        var more = double.Parse(Regex.Match(step.TableUpgradeStatData!.Description(), says).Groups[1].Value, CultureInfo.InvariantCulture);
        // Speed grows by a share of what it was, so 2 with 10% more becomes 2.2. The others are
        // added as they stand: 20 with 5 more becomes 25.
        Assert.Equal(before + (says.Contains("speed") ? before * more / 100 : more), Figure(), 0.001);

        // Reads the figure in the unit that the text uses. Ratios are multiplied by 100 to match a
        // percentage, while places in the party and armour are taken as they are.
        double Figure() => says switch
        {
            _ when says.Contains("party") => Heroes.GetHeroMaxCount(),
            _ when says.Contains("learns") => 100 * User.ExpBonus,
            _ => Party.HeroUnits[0].UnitData[step.TableUpgradeStatData!.addStat] * (says.Contains("Armour") ? 1 : 100),
        };
    }

    [Fact]
    public void WhenNoStepIsOpenNothingIsForSaleAndTheReasonIsTheLevel()
    {
        // Six steps are done at player level 1, and the next opens at level 3. There is no stone
        // either, so the message must name the level and not the price.
        var yard = OpenYard(playerLevel: 1, done: 6, stone: 0);

        yard.OnClickAllTraining();

        Assert.False(yard.AllTrainingPopup.IsActive);
        Assert.Contains(Logged, static line => line.Contains("opens at level 3."));
    }
}
