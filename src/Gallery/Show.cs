using System.Reflection;

namespace Tovrin.Gallery;

/// <summary>Draws one exhibit after the other, each in a game that has just begun, and saves the pictures.</summary>
internal sealed class Show(Options options, GameWindow window, string data)
{
    /// <summary>Long enough for a popup to open.</summary>
    private const int Steps = 90;

    private readonly List<string> _files = [];
    private readonly HashSet<string> _told = [];

    private sealed class Screen : BaseUIState;

    /// <returns>Whether all could be drawn.</returns>
    public bool Run()
    {
        Begin();
        var exhibits = Exhibit.All().Where(exhibit => (options.Names.Count == 0 && !exhibit.OnlyByName) ||
            options.Names.Any(name => exhibit.Name.Contains(name, StringComparison.OrdinalIgnoreCase))).ToArray();
        if (exhibits.Length == 0)
        {
            Console.Error.WriteLine($"Nothing here is named like {string.Join(", ", options.Names)}");
            return false;
        }
        if (options.IsLive)
        {
            SetUp(exhibits[0]);
            // Which tells the game its window again, after the reset.
            window.Draw();
            window.Run();
            return true;
        }
        var failed = exhibits.Count(exhibit => !Draw(exhibit));
        if (_files.Count > 1) Console.WriteLine(ContactSheet.Save(_files, Path.Combine(options.Folder, "all.png")));
        return failed == 0;
    }

    private int _errors;

    private static SystemLanguage LanguageOf(string code) => code == "long" ? SystemLanguage.English
        : SystemLanguages.Of(System.Globalization.CultureInfo.GetCultureInfo(code));

    private void Begin()
    {
        // A reset tells nobody, so the painted ground of the last exhibit would stay on the graphics card: 48 MB each time.
        if (Scene.Find<GroundView>() is { } ground) ground.Cells = new GroundCells();
        Holders.Reset();
        Chance.Source = new Random(7);
        Log.ToConsole = false;
        Log.Listener = (level, line) =>
        {
            if (level == LogLevel.Error) _errors++;
            if (level != LogLevel.Info) Console.Error.WriteLine($"{level}: {line}");
        };
        DataFolder.Path = data;
        WorldScene.Prepare();
        ContentRoots.Add(GalleryView.Folder);
        QuenrikContext.Initialize();
        LocalizeManager.Instance.Initialize();
        QuenrikContext.SystemLanguage = LanguageOf(options.Language);
        if (options.Language == "long") LocalizeManager.Rewrite.Value = Longer;
        UIStateManager.Instance.SetNextStateImmediately<Screen>();
    }

    /// <summary>As other languages will have it; units and signs stay short everywhere.</summary>
    private static string Longer(string text) => text.Length < 4 ? text : $"{text} {new string('ก', Math.Max(1, text.Length / 4))}中{new string('文', text.Length / 8)}";

    private void SetUp(Exhibit exhibit)
    {
        Begin();
        var canvas = UIManager.Instance.PopupCanvas;
        var ground = new SceneObject("Ground", canvas).Add<Picture>();
        (ground.Tint, ground.CatchesTouches) = (Color.Rgb(0x3B4A3C), false);
        ground.Layout.Stretch();
        var work = exhibit.SetUp(canvas);
        // The last chapter types out every talk before its ending, which takes over a minute in a wordy language.
        if (work is not null && !Frame.Run(120, () => work.IsCompleted)) throw new TimeoutException("It isn't ready after two minutes");
        work?.GetAwaiter().GetResult();
        // Whoever brings a world shows it.
        ground.Object.SetActive(WorldCamera.Main is null);
    }

    /// <summary>A text that stands on many screens is told once.</summary>
    private bool Fits(Exhibit exhibit)
    {
        // The gallery's own pages show on purpose what a label does with too much text.
        if (exhibit.Name.StartsWith("Gallery/", StringComparison.Ordinal)) return true;
        // Lines about gains pass over everything. They are measured where they stand by themselves.
        if (!exhibit.Name.EndsWith("-Gains", StringComparison.Ordinal)) UIManager.Instance.InstantToastFrame.Object.SetActive(false);
        var faults = TextFit.Faults().Concat(Legibility.SmallLetters()).Concat(Legibility.LongNumbers()).Concat(Legibility.PaleLetters(window))
            .Select(static found => (Part: found.Label.Key ?? found.Label.Name, found.Fault, About: found.Label.Text.ReplaceLineEndings("\\n")))
            .Concat(Legibility.SmallTargets().Select(static found => (Part: found.Button.Object.Name, found.Fault, About: found.Button.Object.Parent?.Name ?? "")))
            .Where(fault => _told.Add(fault.Part + fault.Fault + fault.About)).ToList();
        foreach (var (part, fault, about) in faults) Console.WriteLine($"{exhibit.Name}: {part}: {fault}: {about}");
        return faults.Count == 0;
    }

    private bool Draw(Exhibit exhibit)
    {
        var errors = _errors;
        try
        {
            SetUp(exhibit);
            for (var i = 0; i < Steps; i++) Frame.Step();
            if (options.OnlyMeasures) return Fits(exhibit) && _errors == errors;
            window.Draw();
            var file = Path.Combine(options.Folder, exhibit.Name.Replace('/', '-') + ".png");
            Screenshot.SaveWindow(file);
            _files.Add(file);
            Console.WriteLine(file);
            return _errors == errors;
        }
        catch (Exception error)
        {
            Console.Error.WriteLine($"{exhibit.Name}: {(error is TargetInvocationException { InnerException: { } inner } ? inner : error)}");
            return false;
        }
    }
}
