using System.Globalization;
using System.Text.Json;
using Microsoft.Data.Sqlite;
using Tovrin.Protocol;

namespace Tovrin.Server;

/// <summary>The database as it lies on the disk before the server opens it: whether it is whole, and who may read it.</summary>
internal sealed class DatabaseFile(string folder)
{
    private const int DiskError = 10, Corrupt = 11, DiskFull = 13, NotADatabase = 26;
    private const UnixFileMode OwnerOnly = UnixFileMode.UserRead | UnixFileMode.UserWrite;

    private static readonly string[] Suffixes = ["-wal", "-shm", ""];

    private readonly string _path = Path.GetFullPath(Path.Combine(folder, "server.db"));

    /// <summary>The damaged file was moved out of the way, and a new one begun.</summary>
    public bool WasSetAside { get; private set; }

    /// <param name="startsAfresh">A damaged file is set aside. Otherwise it stays as it is, for its keeper to look at.</param>
    /// <exception cref="IOException">It says in one line what is wrong with the file.</exception>
    public Database Open(bool startsAfresh, DateTime now)
    {
        try
        {
            if (File.Exists(_path) && FindDamage(thorough: startsAfresh) is { } damage)
            {
                if (!startsAfresh) throw new IOException($"{_path} is damaged, and was left as it is: {damage.ReplaceLineEndings(" ")}");
                SetAside(now);
            }
            KeepPrivate();
            return startsAfresh ? OpenEvenOnFullDisk() : new Database(_path);
        }
        catch (SqliteException failure)
        {
            throw new IOException($"{_path} can't be opened: {failure.Message}", failure);
        }
    }

    /// <summary>The journal's index needs room on the disk, unless one process has the file to itself and keeps the index in memory.</summary>
    private Database OpenEvenOnFullDisk()
    {
        try
        {
            return new Database(_path);
        }
        catch (SqliteException failure) when (failure.SqliteErrorCode is DiskError or DiskFull && !OperatingSystem.IsWindows())
        {
            return new Database(new Uri(_path).AbsoluteUri + "?vfs=unix-excl");
        }
    }

    /// <param name="thorough">Also reads every index and every save, which only a small file can afford.</param>
    private string? FindDamage(bool thorough)
    {
        // Looking must change nothing. Without a journal to read, "immutable" keeps even an empty one from being made.
        var source = new Uri(_path).AbsoluteUri + (File.Exists(_path + "-wal") ? "" : "?immutable=1");
        try
        {
            using var connection = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = source, Mode = SqliteOpenMode.ReadOnly, Pooling = false }.ToString());
            connection.Open();
            var data = new Session(connection, null);
            if (data.Text(thorough ? "PRAGMA integrity_check(1)" : "PRAGMA quick_check(1)") is var verdict and not "ok") return verdict;
            if (thorough && data.Number("SELECT COUNT(*) FROM sqlite_schema WHERE name = 'saves'") > 0)
            {
                // The check doesn't look into the pages that a long value fills.
                data.All("SELECT game, MAX(number) FROM saves GROUP BY account", row => JsonElement.Parse(ApiClientUtils.GZipDecompress((byte[])row[0])).ValueKind);
            }
            return null;
        }
        catch (Exception damage) when (damage is SqliteException { SqliteErrorCode: Corrupt or NotADatabase } or InvalidDataException or JsonException or InvalidCastException)
        {
            return damage.Message;
        }
        catch (SqliteException failure) when (failure.SqliteErrorCode is DiskError or DiskFull)
        {
            // That says nothing about the file, and the opening will tell whether the disk serves at all.
            return null;
        }
    }

    /// <summary>The journals go first: one that a crash left behind must not meet the new file.</summary>
    private void SetAside(DateTime now)
    {
        var name = $"{_path}.bad-{now.ToString("yyyyMMdd-HHmmss", CultureInfo.InvariantCulture)}";
        var free = name;
        for (var number = 2; Suffixes.Any(suffix => File.Exists(free + suffix)); number++) free = $"{name}-{number}";
        foreach (var suffix in Suffixes.Where(suffix => File.Exists(_path + suffix))) File.Move(_path + suffix, free + suffix);
        WasSetAside = true;
    }

    /// <summary>The file holds the key of all tokens. New journals take their rights from it.</summary>
    private void KeepPrivate()
    {
        if (OperatingSystem.IsWindows())
        {
            Directory.CreateDirectory(folder);
            return;
        }
        Directory.CreateDirectory(folder, OwnerOnly | UnixFileMode.UserExecute);
        if (!File.Exists(_path))
            new FileStream(_path, new FileStreamOptions { Mode = FileMode.CreateNew, Access = FileAccess.Write, UnixCreateMode = OwnerOnly }).Dispose();
        foreach (var suffix in Suffixes.Where(suffix => File.Exists(_path + suffix)))
            File.SetUnixFileMode(_path + suffix, File.GetUnixFileMode(_path + suffix) & OwnerOnly);
    }
}
