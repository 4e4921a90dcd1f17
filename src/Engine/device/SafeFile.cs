using System.Diagnostics;
using System.Runtime.InteropServices;
using System.Text;

namespace Tovrin.Engine;

/// <summary>Writes files so that a crash or a full disk leaves either the old content or the new, never half of each.</summary>
public static class SafeFile
{
    private const int RestBetweenTries = 25;

    private static readonly TimeSpan Moment = TimeSpan.FromMilliseconds(200);

    /// <param name="keep">Where the former content goes; it is dropped if null.</param>
    /// <param name="patience">For how long another program may hold the file before this fails; on the main thread no longer than usual.</param>
    public static void Write(string path, ReadOnlySpan<byte> content, string? keep = null, TimeSpan? patience = null)
    {
        var fresh = path + ".tmp";
        try
        {
            using var file = Create(fresh);
            file.Write(content);
            file.Flush(flushToDisk: true);
        }
        catch (IOException) when (File.Exists(fresh))
        {
            // On a full disk, half a file would only take the last of the room.
            File.Delete(fresh);
            throw;
        }
        Rename(fresh, path, keep, patience ?? Moment);
        FlushFolder(Path.GetDirectoryName(Path.GetFullPath(path))!);
    }

    /// <summary>Windows replaces no file that somebody reads, and a virus scanner or a backup does so for a moment, with a new file for seconds.</summary>
    private static void Rename(string fresh, string path, string? keep, TimeSpan patience)
    {
        for (var began = Stopwatch.GetTimestamp(); ;)
        {
            try
            {
                if (keep is not null && File.Exists(path)) File.Replace(fresh, path, keep);
                else File.Move(fresh, path, overwrite: true);
                return;
            }
            catch (Exception held) when (held is IOException or UnauthorizedAccessException && OperatingSystem.IsWindows() && Stopwatch.GetElapsedTime(began) < patience)
            {
                Thread.Sleep(RestBetweenTries);
            }
        }
    }

    /// <summary>A new name is on the disk only once its folder is. Not every system can do this, and none is worse off for trying.</summary>
    private static void FlushFolder(string folder)
    {
        if (OperatingSystem.IsWindows()) return;
        var handle = Open(Encoding.UTF8.GetBytes(folder + '\0'), flags: 0);
        if (handle < 0) return;
        _ = Sync(handle);
        _ = Close(handle);
    }

    [DllImport("libc", EntryPoint = "open")]
    private static extern int Open(byte[] path, int flags);

    [DllImport("libc", EntryPoint = "fsync")]
    private static extern int Sync(int handle);

    [DllImport("libc", EntryPoint = "close")]
    private static extern int Close(int handle);

    private static FileStream Create(string path)
    {
        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        return new FileStream(path, options);
    }
}
