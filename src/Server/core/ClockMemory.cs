using Microsoft.Data.Sqlite;

namespace Tovrin.Server;

/// <summary>
/// Keeps a clock from going back: it knows the latest time that was told, and adds to the computer's time what that lacks. What it
/// had to add it remembers, from 0 upwards; as soon as a smaller offset does, the greater ones are forgotten.
/// </summary>
internal sealed class ClockMemory
{
    private const long Day = 86400;

    /// <summary>
    /// So much is forgotten at most when the process is killed. It can cost nobody anything: the time of what a player saved goes
    /// to the disk with the save.
    /// </summary>
    private const long Pause = 60;

    private readonly Database _database;
    private readonly Lock _turn = new();
    private readonly List<long> _offsets;
    private long _latest;

    /// <summary>The latest time in the database; 0 when the offsets there are no longer true.</summary>
    private long _stored;

    public ClockMemory(Database database)
    {
        _database = database;
        _offsets = database.Read(static data => data.All("SELECT offset FROM clock ORDER BY offset", static row => row.GetInt64(0)));
        _latest = database.Read(static data => data.Number("SELECT MAX(told) FROM clock"));
        if (_offsets.Count == 0) _offsets.Add(0);
    }

    /// <param name="read">The computer's clock, in Unix seconds.</param>
    public long Tell(Func<long> read)
    {
        lock (_turn)
        {
            var time = read();
            return _latest = time + Choose(time);
        }
    }

    public async Task StoreAsync(bool atEnd)
    {
        var (latest, _) = Copy();
        if (latest == 0 || latest < _stored + (atEnd ? 1 : Pause)) return;
        try
        {
            _stored = await _database.WriteAsync(Store);
        }
        catch (SqliteException)
        {
            // A full disk must not cost the caller his answer. The next call tries again.
        }
    }

    /// <summary>Within a transaction of whoever writes anyway.</summary>
    /// <returns>The latest time told.</returns>
    public long Store(Session data)
    {
        var (latest, offsets) = Copy();
        data.Run("DELETE FROM clock");
        foreach (var offset in offsets) data.Run("INSERT INTO clock (offset, told) VALUES (?1, ?2)", offset, latest);
        return latest;
    }

    private (long Latest, long[] Offsets) Copy()
    {
        lock (_turn)
        {
            return (_latest, [.. _offsets]);
        }
    }

    private long Choose(long time)
    {
        var enough = _offsets.FindIndex(offset => time + offset >= _latest);
        var near = _offsets.FindIndex(offset => _latest - time - offset < Day);
        if (enough < 0)
        {
            // Whole days leave the hours as the player's own clock shows them.
            var lacks = _latest - time - _offsets[^1];
            Add(_offsets[^1] + (lacks < Day ? lacks : (lacks + Day - 1) / Day * Day));
        }
        else if (near < enough && time + _offsets[enough] - _latest >= Day)
        {
            // A clock that was days behind has been put right, but lacks some hours to the time told meanwhile: they are added, not the days.
            Forget(near);
            Add(_latest - time);
        }
        else Forget(enough);
        return _offsets[^1];
    }

    private void Add(long offset)
    {
        _offsets.Add(offset);
        _stored = 0;
    }

    /// <param name="last">The greatest that is still needed.</param>
    private void Forget(int last)
    {
        if (last == _offsets.Count - 1) return;
        _offsets.RemoveRange(last + 1, _offsets.Count - last - 1);
        _stored = 0;
    }
}
