/*
 * Plays from the diary's current day through day 3, one visit each morning at nine, fifty minutes
 * long on day 1 and ten on the others; then nothing may have been found wrong, and the diary must
 * list the three chores, whatever else it lists.
 */
namespace Tovrin.Tests.Machine;

public class FirstDaysTests : DaysTest
{
    [Fact]
    public void A_newcomer_does_his_chores_on_three_days()
    {
        for (; Diary.Day <= 3; Diary.Day++) Visit(TimeSpan.FromHours(9), minutes: Diary.Day == 1 ? 50 : 10);
        AssertNothingFound();
        Assert.Superset(new HashSet<string> { nameof(BoardChore), nameof(DeliveryChore), nameof(TowerChore) }, Diary.Chores.Keys.ToHashSet());
    }
}
