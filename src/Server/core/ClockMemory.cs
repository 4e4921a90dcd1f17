using Microsoft.Data.Sqlite;

namespace Tovrin.Server;

/// <summary>
/// Keeps a clock from going back: it knows the latest time that was told, and adds to the computer's time what that lacks. At first
/// nobody can tell whether the clock is behind or was ahead before. If it keeps to its date for a week, that is the right one, and the
/// next start goes by it. A year outside the calendar is never right: time goes on from the latest, day by day.
/// </summary>
internal sealed class ClockMemory
{
    private const long Day = 86400;

    /// <summary>By then the weekly season is over that the clock has ended too early, so its places aren't paid twice.</summary>
    private const long Doubt = 7 * Day;

    /// <summary>
    /// So much is forgotten at most when the process is killed. It can cost nobody anything: the time of what a player saved goes
    /// to the disk with the save.
    /// </summary>
    private const long Pause = 60;

    private readonly Database _database;
    private readonly (long Start, long End) _calendar;
    private readonly Lock _turn = new();

    /// <summary>From the smallest to the greatest. As soon as a smaller one does, the greater ones are forgotten.</summary>
    private readonly List<Lead> _leads;
    private long _latest;

    /// <summary>The latest time in the database; 0 when the leads there are no longer true.</summary>
    private long _stored;

    /// <param name="now">The computer's clock, in Unix seconds. Time goes back only here, before a game begins.</param>
    /// <param name="calendar">Outside of it no event runs.</param>
    public ClockMemory(Database database, long now, (long Start, long End) calendar)
    {
        (_database, _calendar) = (database, calendar);
        _leads = database.Read(static data => data.All("SELECT offset, told FROM clock ORDER BY offset", static row => new Lead(row.GetInt64(0), row.GetInt64(1) - row.GetInt64(0))));
        _latest = database.Read(static data => data.Number("SELECT MAX(told) FROM clock"));
        if (_leads.Count == 0) _leads.Add(new Lead(0, now));
        if (now < calendar.Start || now >= calendar.End) return;
        var wasBeyond = _latest >= calendar.End;
        var hasGone = _leads.RemoveAll(lead => lead.Offset > 0 && (wasBeyond || now - lead.Since >= Doubt)) > 0;
        if ((wasBeyond || hasGone) && _latest - now - _leads[^1].Offset >= Day) _latest = now + _leads[^1].Offset;
    }

    /// <param name="Offset">What is added to the computer's time.</param>
    /// <param name="Since">The computer's time when it was first needed.</param>
    private readonly record struct Lead(long Offset, long Since);

    /// <param name="read">The computer's clock, in Unix seconds.</param>
    public long Tell(Func<long> read)
    {
        lock (_turn)
        {
            var time = read();
            // Counted from 1970 it is like the clock of a computer whose battery is empty.
            if (time >= _calendar.End && _latest > 0) time -= _calendar.End / Day * Day;
            return _latest = time + Choose(time);
        }
    }

    public async Task StoreAsync(bool atEnd)
    {
        var (latest, _) = Copy();
        if (latest < _stored + (atEnd ? 1 : Pause)) return;
        try
        {
            _stored = await _database.WriteAsync(Store);
        }
        catch (SqliteException)
        {
            // A full disk must not cost the caller his answer. The next call tries again.
        }
    }

    /// <summary>Within a transaction of whoever writes anyway. Beside the smallest lead stands the latest time, beside each other the first that it told.</summary>
    /// <returns>The latest time told.</returns>
    public long Store(Session data)
    {
        var (latest, leads) = Copy();
        data.Run("DELETE FROM clock");
        foreach (var lead in leads) data.Run("INSERT INTO clock (offset, told) VALUES (?1, ?2)", lead.Offset, lead == leads[0] ? latest : lead.Since + lead.Offset);
        return latest;
    }

    private (long Latest, Lead[] Leads) Copy()
    {
        lock (_turn)
        {
            return (_latest, [.. _leads]);
        }
    }

    private long Choose(long time)
    {
        var enough = _leads.FindIndex(lead => time + lead.Offset >= _latest);
        var near = _leads.FindIndex(lead => _latest - time - lead.Offset < Day);
        if (enough < 0)
        {
            // Whole days leave the hours as the player's own clock shows them.
            var lacks = _latest - time - _leads[^1].Offset;
            Add(_leads[^1].Offset + (lacks < Day ? lacks : (lacks + Day - 1) / Day * Day), time);
        }
        else if (near < enough && time + _leads[enough].Offset - _latest >= Day)
        {
            // A clock that was days behind has been put right, but lacks some hours to the time told meanwhile: they are added, not the days.
            Forget(near);
            Add(_latest - time, time);
        }
        else Forget(enough);
        return _leads[^1].Offset;
    }

    private void Add(long offset, long time)
    {
        _leads.Add(new Lead(offset, time));
        _stored = 0;
    }

    /// <param name="last">The greatest that is still needed.</param>
    private void Forget(int last)
    {
        if (last == _leads.Count - 1) return;
        _leads.RemoveRange(last + 1, _leads.Count - last - 1);
        _stored = 0;
    }
}
