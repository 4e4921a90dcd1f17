using System.Runtime.CompilerServices;

namespace Tovrin;

/// <summary>The least that the framework needs to run: content, texts and a clock. There is no server and no game save.</summary>
public static class SampleProgram
{
    /// <summary>The samples' prefabs and settings are read where they lie, beside this file.</summary>
    public static string Folder { get; } = FolderOf();

    public static void Start(string scene = SampleScene.Menu)
    {
        WorldScene.Prepare();
        ContentRoots.Add(Folder);
        ContentRoots.Add(Path.Combine(Folder, "obj", "tables", "data"));
        QuenrikContext.Initialize();
        QuenrikContext.SystemLanguage = ExampleUserSystem.GetSystemLanguage();
        // The popup that the table tool writes names a text of the game.
        Phrases.LookUp = static key => key.StartsWith("QuenrikLocalization_", StringComparison.Ordinal) ? ExampleLocalizeManager.Localize(key) : UtilDunmere.Localize(key);
        Button.Heard = UIButtonBase.PlayClick;
        SampleClock.Start();
        SampleScene.Load(scene);
    }

    private static string FolderOf([CallerFilePath] string file = "") => Path.GetDirectoryName(file)!;
}
