namespace Tovrin.Engine;

/// <summary>
/// Where the game keeps what belongs to the player: TOVRIN_DATA if set, else the system's place for it.
/// Only its owner can read it, and only one game at a time works in it.
/// </summary>
public static class DataFolder
{
    public const string Setting = "TOVRIN_DATA";

    private static readonly Held<string?> Chosen = new(() => null);

    public static string Path
    {
        get => Chosen.Value ??= Prepared(Environment.GetEnvironmentVariable(Setting) is { Length: > 0 } folder ? folder
            : System.IO.Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "TovrinWilds"));
        set => Chosen.Value = Prepared(value);
    }

    public static string File(string name) => System.IO.Path.Combine(Path, name);

    /// <summary>Keeps other games out until the result is disposed; null when one runs here already.</summary>
    public static IDisposable? Claim()
    {
        try
        {
            return new FileStream(File("running"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None, 1, FileOptions.DeleteOnClose);
        }
        catch (IOException) when (System.IO.File.Exists(File("running")))
        {
            return null;
        }
    }

    private static string Prepared(string folder)
    {
        var full = System.IO.Path.GetFullPath(folder);
        if (OperatingSystem.IsWindows()) Directory.CreateDirectory(full);
        else Directory.CreateDirectory(full, UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute);
        return full;
    }
}
