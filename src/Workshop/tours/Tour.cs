/*
 * Runs the script that a derived class writes in Walk, and keeps how it ended. Start sets it going
 * without waiting; Run then records the outcome, raises IsOver and calls the end action, after
 * which Verdict turns the outcome into an exit code. Walk alternates between Done, which waits for
 * the input, and Expect, which waits for its effect.
 */
namespace Tovrin.Workshop;

/// <summary>A short script for mouse and keys that checks what comes of them. With a folder it leaves pictures there.</summary>
internal abstract class Tour(string? pictures)
{
    private const double Patience = 90;

    private int _taken;

    public bool IsOver { get; private set; }

    /// <summary>
    /// Begins as a failure, and only a completed Walk clears it. A missed expectation replaces the
    /// text; another exception leaves it as it is.
    /// </summary>
    public string? Failure { get; private set; } = "The tour was cut short";

    protected Hand Hand { get; } = Hand.Take();

    public void Start(Action? end = null) => Run(end).Forget();

    /// <returns>The program's exit code.</returns>
    public int Verdict()
    {
        var failure = Failure ?? (Faults.Count > 0 ? "There were faults on the way" : null);
        Console.WriteLine(failure ?? "The tour went well.");
        return failure is null ? 0 : 1;
    }

    protected abstract Task Walk();

    protected static async Task Expect(string what, Func<bool> holds)
    {
        var end = Clock.RealTime + Patience;
        await Delay.Until(() => holds() || Clock.RealTime > end);
        // Asked once more after the wait, since the wait also ends when time runs out.
        if (!holds()) throw new TimeoutException($"It isn't so that {what}");
    }

    /// <summary>Until the hand rests, and the buttons have answered.</summary>
    protected static async Task Done(Hand hand)
    {
        await Delay.Until(() => hand.IsIdle);
        await Delay.RealSeconds(0.25);
    }

    protected async Task Picture(string name)
    {
        // Waits even without a folder, so the tour keeps the same pace with and without pictures.
        await Delay.RealSeconds(0.6);
        if (pictures is null) return;
        GameWindow.Current.Draw();
        Screenshot.Save(Path.Combine(pictures, $"{++_taken}-{name}.png"));
    }

    private async Task Run(Action? end)
    {
        try
        {
            await Walk();
            Failure = null;
        }
        catch (TimeoutException missed)
        {
            Failure = missed.Message;
        }
        finally
        {
            IsOver = true;
            end?.Invoke();
        }
    }
}
