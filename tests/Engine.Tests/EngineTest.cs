namespace Tovrin.Engine.Tests;

/// <summary>Each test begins in a fresh program, and the first error ends it.</summary>
public abstract class EngineTest : IDisposable
{
    protected EngineTest()
    {
        Holders.Reset();
        Faults.Strict = true;
        MainThread.Claim();
    }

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
