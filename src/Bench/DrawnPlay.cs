namespace Tovrin.Bench;

/// <summary>What a player feels of the drawn game: hitches of the main thread, draw calls, and the memory of the graphics card.</summary>
internal static class DrawnPlay
{
    /// <summary>Without a graphics card a picture takes long, so of the ten minutes only one frame in so many is drawn and timed.</summary>
    private const int OneIn = 12;

    private const int OpeningFrames = 12;
    private const int FullParty = 10;

    public static void Print(GameWindow window)
    {
        window.Painter.WaitsForPages = false;
        Play.Start();
        DrawUntilWhole(window);
        Report.Line("Textures at the start, MB", Megabytes(window), "250");

        var frames = TenMinutes(window);
        var median = Measure.Median(frames);
        Report.Ratio("99 of 100 drawn frames, and the median, ms", (frames[frames.Count * 99 / 100], median), "3.0");
        Report.Line("Draw calls of a camp fight with ten heroes", CampCalls(window), "40");

        var (popup, worst) = PopupSample.All.Where(static popup => !popup.IsExhibitedInPlay).Select(popup => (popup.Name, Time: FirstOpening(window, popup))).MaxBy(static opening => opening.Time);
        Report.Ratio($"Slowest first opening, {popup}, ms", (worst, median), "20");
        foreach (var sprite in SpriteSheet.Current.Sprites.DistinctBy(static sprite => sprite.Page))
            do window.Draw(painter => painter.Draw(sprite, Matrix3x2.Identity, Color.White));
            while (!window.Painter.IsWhole);
        Report.Line("Textures after every page was shown, MB", Megabytes(window), "450");
    }

    private static List<double> TenMinutes(GameWindow window)
    {
        MachinePlayer.Visit(600, new Diary(), static _ => { });
        List<double> frames = [];
        while (frames.Count < 600 / Clock.StepSeconds / OneIn)
        {
            for (var i = 1; i < OneIn; i++) Frame.Step();
            frames.Add(DrawnFrame(window));
        }
        return frames;
    }

    private static int CampCalls(GameWindow window)
    {
        // A reset frees no texture: the world's ground would be counted twice. The dungeon's stays, as it does in play.
        MapManager.Instance.WorldMap.Ground.Cells = new GroundCells();
        Holders.Reset();
        Play.Start(static () =>
        {
            SampleGame.Load();
            FieldFight.Seat(FullParty);
        });
        Play.Camp();
        return Enumerable.Range(0, 240).Max(_ =>
        {
            Frame.Run(0.25);
            window.Draw();
            return window.Painter.Counts.Calls;
        });
    }

    /// <summary>Its slowest frame, in a program that has read no layout yet but the tables that its sample asks for.</summary>
    private static double FirstOpening(GameWindow window, PopupSample popup)
    {
        if (UIStateManager.Instance.GetCurState() is not BareScreen)
        {
            Holders.Reset();
            WorldScene.Prepare();
            UIStateManager.Instance.SetNextStateImmediately<BareScreen>();
        }
        popup.Open(SampleContent.Usual);
        var slowest = Enumerable.Range(0, OpeningFrames).Max(_ => DrawnFrame(window));
        UIStateManager.Instance.GetCurState()!.RemoveAllPopup();
        Frame.Run(0.5);
        return slowest;
    }

    private static double DrawnFrame(GameWindow window) => Measure.Time(() =>
    {
        Frame.Step();
        window.Draw();
    });

    private static void DrawUntilWhole(GameWindow window)
    {
        do window.Draw();
        while (!window.Painter.IsWhole);
    }

    private static double Megabytes(GameWindow window) => window.Painter.TextureBytes / 1e6;

    private sealed class BareScreen : BaseUIState;
}
