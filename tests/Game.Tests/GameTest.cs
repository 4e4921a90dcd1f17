namespace Tovrin.Tests;

/// <summary>Each test begins in a fresh program, and the first error ends it. What is logged can be read.</summary>
public abstract class GameTest : IDisposable
{
    private string? _content;

    protected GameTest()
    {
        Holders.Reset();
        Faults.Strict = true;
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
        if (_content == null) ContentRoots.Add(_content = Directory.CreateTempSubdirectory("tovrin-test").FullName);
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
        if (_content != null) Directory.Delete(_content, recursive: true);
        SynchronizationContext.SetSynchronizationContext(null);
        GC.SuppressFinalize(this);
    }
}
