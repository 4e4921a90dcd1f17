namespace Tovrin.Tests.Machine;

/// <summary>The machine player plays days: a visit, the game closed, the clock moved on, the next visit.</summary>
public abstract class DaysTest : PlayTest
{
    protected Diary Diary { get; } = new();

    protected static void Tell(string line) => TestContext.Current.TestOutputHelper?.WriteLine(line);

    /// <summary>Plays for this long, and then until the chores are done.</summary>
    protected void Visit(TimeSpan length)
    {
        var player = MachinePlayer.Visit(length.TotalSeconds, Diary, Tell);
        Frame.Run(length.TotalSeconds + 7200, () => player.IsDone || player.Failure is not null);
        Assert.True(player.IsDone, player.Failure);
        Assert.Empty(Logged.Where(line => line.StartsWith("Error", StringComparison.Ordinal)).Distinct());
        Logged.Clear();
    }

    /// <summary>Closes the game, and starts it again at that time.</summary>
    protected void ComeBack(DateTimeOffset at) => Restart(away: at - Time.GetUtcNow());

    protected void TellUnseen() => Tell($"Never seen: {string.Join(", ", Diary.UnseenPopups)}");
}
