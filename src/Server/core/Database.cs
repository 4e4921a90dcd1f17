using System.Collections.Concurrent;
using Microsoft.Data.Sqlite;

namespace Tovrin.Server;

/// <summary>
/// The server's one file. Writers take turns, each with a transaction of its own that is on disk when it returns;
/// readers go side by side.
/// </summary>
internal sealed class Database : IDisposable
{
    private readonly string _file;
    private readonly SqliteConnection _writer;
    private readonly SemaphoreSlim _turn = new(1, 1);

    /// <summary>Those that are free. The library's own pool is not used: it may hand one connection to two threads that open at once.</summary>
    private readonly ConcurrentStack<SqliteConnection> _readers = [];

    private volatile bool _isClosed;

    public Database(string file)
    {
        _file = new SqliteConnectionStringBuilder { DataSource = file, Pooling = false }.ToString();
        _writer = new SqliteConnection(_file);
        try
        {
            _writer.Open();
            var session = new Session(_writer, null);
            if (session.Number("PRAGMA user_version") > Schema.Version)
                throw new IOException($"{file} was written by a newer version of the game, and was left as it is.");
            session.Run("PRAGMA journal_mode = WAL");
            session.Run("PRAGMA synchronous = FULL");
            session.Run(Schema.Text);
            session.Run($"PRAGMA user_version = {Schema.Version}");
        }
        catch
        {
            Dispose();
            throw;
        }
    }

    public async Task<T> WriteAsync<T>(Func<Session, T> work)
    {
        await _turn.WaitAsync();
        try
        {
            using var transaction = _writer.BeginTransaction();
            var result = work(new Session(_writer, transaction));
            transaction.Commit();
            return result;
        }
        finally
        {
            _turn.Release();
        }
    }

    public T Read<T>(Func<Session, T> work)
    {
        var reader = _readers.TryPop(out var free) ? free : new SqliteConnection(_file);
        try
        {
            reader.Open();
            using var transaction = reader.BeginTransaction(deferred: true);
            return work(new Session(reader, transaction));
        }
        finally
        {
            if (_isClosed) reader.Dispose();
            else _readers.Push(reader);
        }
    }

    /// <summary>
    /// A request may outlast the server's patience at its end, so the turn is taken and never given back. Whoever closes the file last
    /// brings the journal into it.
    /// </summary>
    public void Dispose()
    {
        if (_isClosed) return;
        _turn.Wait();
        _isClosed = true;
        while (_readers.TryPop(out var reader)) reader.Dispose();
        _writer.Dispose();
    }
}

/// <summary>Statements within one transaction. Arguments stand as ?1, ?2 ... in the text.</summary>
internal sealed class Session(SqliteConnection connection, SqliteTransaction? transaction)
{
    /// <returns>The number of rows that changed.</returns>
    public int Run(string sql, params object?[] arguments)
    {
        using var command = Command(sql, arguments);
        return command.ExecuteNonQuery();
    }

    public List<T> All<T>(string sql, Func<SqliteDataReader, T> row, params object?[] arguments)
    {
        using var command = Command(sql, arguments);
        using var reader = command.ExecuteReader();
        var rows = new List<T>();
        while (reader.Read()) rows.Add(row(reader));
        return rows;
    }

    public T? One<T>(string sql, Func<SqliteDataReader, T> row, params object?[] arguments)
    {
        using var command = Command(sql, arguments);
        using var reader = command.ExecuteReader();
        return reader.Read() ? row(reader) : default;
    }

    public string? Text(string sql, params object?[] arguments) =>
        One(sql, row => row.IsDBNull(0) ? null : row.GetString(0), arguments);

    public long Number(string sql, params object?[] arguments) => One(sql, row => row.IsDBNull(0) ? 0 : row.GetInt64(0), arguments);

    private SqliteCommand Command(string sql, object?[] arguments)
    {
        var command = connection.CreateCommand();
        command.Transaction = transaction;
#pragma warning disable CA2100 // the texts are constants; values only come as arguments
        command.CommandText = sql;
#pragma warning restore CA2100
        for (var i = 0; i < arguments.Length; i++) command.Parameters.AddWithValue($"?{i + 1}", arguments[i] ?? DBNull.Value);
        return command;
    }
}
