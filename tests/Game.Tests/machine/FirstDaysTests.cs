namespace Tovrin.Tests.Machine;

public class FirstDaysTests : DaysTest
{
    [Fact]
    public void A_newcomer_does_his_chores_on_three_days()
    {
        var first = Time.GetUtcNow();
        Launch();
        Visit(TimeSpan.FromMinutes(50));
        for (var day = 1; day <= 2; day++)
        {
            ComeBack(first.AddDays(day));
            Visit(TimeSpan.FromMinutes(10));
        }
        TellUnseen();
        Assert.Superset(new HashSet<string> { nameof(BoardChore), nameof(DeliveryChore), nameof(TowerChore) }, Diary.Chores.Keys.ToHashSet());
    }
}
