namespace Tovrin.Server;

/// <summary>The server's now, which a developer can shift.</summary>
public sealed class ServerClock(TimeProvider time)
{
    private long _shift;

    /// <summary>In UTC, whole seconds.</summary>
    public DateTime Now => DateTimeOffset.FromUnixTimeSeconds(UnixNow).UtcDateTime;

    public long UnixNow => time.GetUtcNow().ToUnixTimeSeconds() + Interlocked.Read(ref _shift);

    public void Shift(long seconds) => Interlocked.Add(ref _shift, seconds);
}
