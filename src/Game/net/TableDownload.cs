using Tovrin.Protocol;

namespace Tovrin;

/// <summary>
/// Keeps the newest whole set of downloaded tables. A set takes the former one's place at once and only when every file is there and right:
/// a missing table would cost players their items.
/// </summary>
internal static class TableDownload
{
    private const string VersionFile = "_version";

    private static string Folder => DataFolder.File("TableData");

    private static string Fresh => Folder + ".new";

    private static string Former => Folder + ".old";

    /// <summary>The set that lies here; 0 for none.</summary>
    public static int Version
    {
        get
        {
            try
            {
                if (!Directory.Exists(Folder) && Directory.Exists(Former)) Directory.Move(Former, Folder);
                var file = Path.Combine(Folder, VersionFile);
                return File.Exists(file) && int.TryParse(File.ReadAllText(file), out var version) ? version : 0;
            }
            catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
            {
                Log.Error($"The downloaded tables can't be read, the shipped rows stay: {failure.Message}");
                return 0;
            }
        }
    }

    /// <summary>A set that can't be stored is left out with one line: the start goes on with the former one.</summary>
    /// <param name="download">Gives a file of the set, or null.</param>
    public static async Task<bool> InstallAsync(int version, Manifest manifest, Func<string, Task<byte[]?>> download)
    {
        try
        {
            return await StoreAsync(version, manifest, download);
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Log.Error($"Tables {version} can't be stored: {failure.Message}");
        }
        try
        {
            // On a full disk, half a set would only take the last of the room.
            Remove(Fresh);
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"{Fresh} stays: {failure.Message}");
        }
        return false;
    }

    private static async Task<bool> StoreAsync(int version, Manifest manifest, Func<string, Task<byte[]?>> download)
    {
        // A game without a window must not run on while the disk works.
        using var hold = Clock.Hold();
        Remove(Fresh);
        Directory.CreateDirectory(Fresh);
        foreach (var file in manifest.Files ?? [])
        {
            // The host's list may have an empty entry.
            var (path, md5) = (file?.Path ?? "", file?.Md5);
            if (path.StartsWith('_')) continue;
            if (!IsInside(path))
            {
                Log.Error($"Tables {version}: the manifest names a file outside its folder");
                return false;
            }
            var here = Path.Combine(Folder, path);
            var bytes = File.Exists(here) ? await File.ReadAllBytesAsync(here) : null;
            if (bytes is null || Md5.ToBase64(bytes) != md5)
            {
                DebugLogger.LogOnlyDevMode("TABLE DOWN PATH", path);
                bytes = await download(path);
                if (bytes is null || Md5.ToBase64(bytes) != md5)
                {
                    Log.Error($"Tables {version}: {path} came damaged or not at all");
                    return false;
                }
            }
            var target = Path.Combine(Fresh, path);
            Directory.CreateDirectory(Path.GetDirectoryName(target)!);
            SafeFile.Write(target, bytes);
        }
        SafeFile.Write(Path.Combine(Fresh, VersionFile), System.Text.Encoding.ASCII.GetBytes(FormattableString.Invariant($"{version}")));
        Remove(Former);
        if (Directory.Exists(Folder)) Directory.Move(Folder, Former);
        Directory.Move(Fresh, Folder);
        Remove(Former);
        return true;
    }

    /// <summary>No root, drive, parent or backslash.</summary>
    private static bool IsInside(string path) =>
        path.AsSpan().IndexOfAny('\\', ':', '\0') < 0 && path.Split('/').All(part => part is not ("" or "." or ".."));

    private static void Remove(string folder)
    {
        if (Directory.Exists(folder)) Directory.Delete(folder, recursive: true);
    }
}
