namespace Tovrin.Engine;

/// <summary>Writes files so that a crash or a full disk leaves either the old content or the new, never half of each.</summary>
public static class SafeFile
{
    /// <param name="keep">Where the former content goes; it is dropped if null.</param>
    public static void Write(string path, ReadOnlySpan<byte> content, string? keep = null)
    {
        var fresh = path + ".tmp";
        using (var file = Create(fresh))
        {
            file.Write(content);
            file.Flush(flushToDisk: true);
        }
        if (keep is not null && File.Exists(path)) File.Replace(fresh, path, keep);
        else File.Move(fresh, path, overwrite: true);
    }

    private static FileStream Create(string path)
    {
        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        return new FileStream(path, options);
    }
}
