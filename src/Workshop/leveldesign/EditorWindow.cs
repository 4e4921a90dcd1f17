namespace Tovrin.Workshop;

/// <summary>The level editor in its wide window.</summary>
internal static class EditorWindow
{
    public static int Edit(string name)
    {
        using var window = Open(name, 1440, 900);
        var editor = LevelEditor.Open(MapFiles.Shipped, name);
        window.CloseAsked = editor.AskToClose;
        window.RunUntil(() => editor.IsClosed);
        return 0;
    }

    /// <summary>Its edits go to a folder that isn't kept.</summary>
    public static int Tour(string name, string pictures)
    {
        var edits = Directory.CreateTempSubdirectory("tovrin-edits-");
        try
        {
            using var window = Open(name, (int)LevelEditor.Width, (int)GameView.Height);
            window.Painter.WaitsForPages = true;
            var tour = new EditorTour(LevelEditor.Open(new MapFiles(edits.FullName), name), pictures);
            tour.Start();
            Frame.Run(600, () => tour.IsOver);
            return tour.Verdict();
        }
        finally
        {
            edits.Delete(recursive: true);
        }
    }

    private static GameWindow Open(string name, int width, int height)
    {
        // A misspelt name is told at once, also where there is no display.
        MapFiles.Shipped.Open(name);
        // The buttons read their volume from the preferences.
        DataFolder.Path = Checkout.PathOf("out/workshop");
        SpriteSheet.Teach();
        return new GameWindow($"{name} - Tovrin Wilds level editor", width, height);
    }
}
