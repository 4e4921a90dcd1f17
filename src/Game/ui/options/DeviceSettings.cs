namespace Tovrin;

/// <summary>Options that belong to this machine and not to the save: pictures in a second, and the size of the window.</summary>
public static class DeviceSettings
{
    private const string FrameRateKey = "FrameRate";
    private const string WindowHeightKey = "WindowHeight";
    private const int FirstWindowHeight = 960;

    public static IReadOnlyList<int> FrameRates { get; } = [30, 60];

    /// <summary>The width follows from the height.</summary>
    public static IReadOnlyList<int> WindowHeights { get; } = [720, 960, 1280];

    public static int FrameRate
    {
        get => Stored(FrameRateKey, FrameRates) ?? 60;
        set
        {
            Preferences.Set(FrameRateKey, value);
            Apply();
        }
    }

    /// <summary>Null while the player has never chosen one.</summary>
    public static int? WindowHeight
    {
        get => Stored(WindowHeightKey, WindowHeights);
        set
        {
            Preferences.Set(WindowHeightKey, value ?? 0);
            if (GameWindow.IsOpen && value is { } height) GameWindow.Current.Resize(WidthOf(height), height);
        }
    }

    /// <summary>The size that the game's window opens with.</summary>
    public static (int Width, int Height) WindowSize
    {
        get
        {
            var height = WindowHeight ?? FirstWindowHeight;
            return (WidthOf(height), height);
        }
    }

    public static int WidthOf(int height) => (int)(height * GameView.Width / GameView.Height);

    public static void Apply()
    {
        if (GameWindow.IsOpen) GameWindow.Current.FrameRate = FrameRate;
    }

    private static int? Stored(string key, IReadOnlyList<int> offered) => (int)Preferences.Number(key) is var value && offered.Contains(value) ? value : null;
}
