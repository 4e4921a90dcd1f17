namespace Tovrin.Tests;

/// <summary>Each test begins in a fresh program, and the first error ends it. What is logged can be read.</summary>
public abstract class GameTest : IDisposable
{
    protected GameTest()
    {
        Holders.Reset();
        Faults.Strict = true;
        MainThread.Claim();
        Log.Listener = (level, line) => Logged.Add($"{level}: {line}");
    }

    protected List<string> Logged { get; } = [];

    protected static void Steps(int count)
    {
        for (var i = 0; i < count; i++) Frame.Step();
    }

    public virtual void Dispose()
    {
        Holders.Reset();
        SynchronizationContext.SetSynchronizationContext(null);
        GC.SuppressFinalize(this);
    }
}
