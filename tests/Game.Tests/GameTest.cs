namespace Tovrin.Tests;

/// <summary>Each test begins in a fresh program, and the first error ends it. What is logged can be read.</summary>
public abstract class GameTest : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("tovrin-test-").FullName;
    private string? _content;

    protected GameTest()
    {
        Holders.Reset();
        // As the default and not as a choice, which the reset in the middle of a test would forget: the player's own folder is never touched.
        Environment.SetEnvironmentVariable(DataFolder.Setting, Path.Combine(_folder, "data"));
        Faults.Strict = true;
        Chance.Source = new Random(1);
        MainThread.Claim();
        SpriteSheet.Teach();
        Prefab.Teach();
        AudioClip.Teach();
        Log.Listener = (level, line) => Logged.Add($"{level}: {line}");
    }

    protected List<string> Logged { get; } = [];

    /// <summary>A file of the game's content that only this test has.</summary>
    protected void WriteContent(string path, string text)
    {
        if (_content == null) ContentRoots.Add(_content = Path.Combine(_folder, "content"));
        var file = Path.Combine(_content, path);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, text);
    }

    protected static void Steps(int count)
    {
        for (var i = 0; i < count; i++) Frame.Step();
    }

    public virtual void Dispose()
    {
        Holders.Reset();
        Directory.Delete(_folder, recursive: true);
        SynchronizationContext.SetSynchronizationContext(null);
        GC.SuppressFinalize(this);
    }
}
