namespace Tovrin.Server;

/// <summary>
/// The server's now, which a developer can shift. The server inside a game has only the player's computer to go by, so its clock
/// has a <see cref="ClockMemory"/>: it never goes back.
/// </summary>
public sealed class ServerClock
{
    private readonly TimeProvider _time;
    private readonly ClockMemory? _memory;
    private long _shift;

    internal ServerClock(TimeProvider time, ClockMemory? memory) => (_time, _memory) = (time, memory);

    /// <summary>In UTC, whole seconds.</summary>
    public DateTime Now => DateTimeOffset.FromUnixTimeSeconds(UnixNow).UtcDateTime;

    public long UnixNow => _memory?.Tell(Read) ?? Read();

    public void Shift(long seconds) => Interlocked.Add(ref _shift, seconds);

    /// <summary>Before an answer leaves, whose time a game may keep.</summary>
    /// <param name="atEnd">The game inside whose process this ends has gone on until now.</param>
    internal Task RememberAsync(bool atEnd = false)
    {
        if (_memory is null) return Task.CompletedTask;
        if (atEnd) _memory.Tell(Read);
        return _memory.StoreAsync(atEnd);
    }

    /// <summary>With what a call writes: after a kill, no save on the disk is later than the clock.</summary>
    internal void Remember(Session data)
    {
        _memory?.Tell(Read);
        _memory?.Store(data);
    }

    private long Read() => _time.GetUtcNow().ToUnixTimeSeconds() + Interlocked.Read(ref _shift);
}
