namespace Tovrin.Bench;

/// <summary>What a player feels of the drawn game: hitches of the main thread, draw calls, and the memory of the graphics card.</summary>
internal static class DrawnPlay
{
    /// <summary>Without a graphics card a picture takes long, so of the ten minutes only one frame in so many is drawn and timed.</summary>
    private const int OneIn = 12;

    private const int OpeningFrames = 12;
    private const int RestingFrames = 20;
    private const int FullParty = 10;

    public static void Print(GameWindow window)
    {
        Begin(window);
        Report.Line("Textures at the start, MB", Megabytes(window), "120");

        var play = new Hitches(window);
        var frames = TenMinutes(play);
        var median = Measure.Median(frames);
        Report.Ratio("99 of 100 drawn frames, and the median, ms", (frames[frames.Count * 99 / 100], median), "10 ms");
        Report.Line($"Of {play.Times.Count()} frames of play with popups, above 1/60 s", play.Times.Count(static time => time > Clock.StepSeconds * 1000));
        Report.Line("The slowest of them, ms", play.Times.Max(), "33");
        play.Print();
    }

    /// <summary>Each popup that can be opened by itself, for the first time.</summary>
    public static void PrintOpenings(GameWindow window)
    {
        Begin(window);
        var (rests, openings) = (new Hitches(window), new Hitches(window));
        var (popup, worst) = PopupSample.All.Where(static popup => !popup.IsExhibitedInPlay).Select(popup => (popup.Name, Time: FirstOpening(rests, openings, popup))).MaxBy(static opening => opening.Time);
        Report.Ratio($"Slowest first opening, {popup}, ms", (worst, Measure.Median([.. rests.Times])), "16 ms");
        openings.Print();
    }

    /// <summary>What remains of it when a long game has shown everything.</summary>
    public static void PrintPages(GameWindow window)
    {
        Begin(window);
        Report.Line("Draw calls of a camp fight with ten heroes", CampCalls(window), "60");

        foreach (var sprite in SpriteSheet.Current.Sprites.DistinctBy(static sprite => sprite.Page))
            do window.Draw(painter => painter.Draw(sprite, Matrix3x2.Identity, Color.White));
            while (!window.Painter.IsWhole);
        Report.Line("Textures after every page was shown, MB", Megabytes(window), "350");
        Report.Line("Draw calls of the same fight after that", MostCalls(window), "60");
    }

    /// <summary>A player's visit: through the places, and through the popups, of which each frame about an opening or closing counts.</summary>
    /// <returns>The frames drawn at even distances.</returns>
    private static List<double> TenMinutes(Hitches play)
    {
        MachinePlayer.Visit(600, new Diary(), static _ => { });
        // His own code is new at first, too, and nobody who plays by hand waits for it.
        Frame.Run(1);
        List<double> frames = [];
        var (seen, changed) = (OpenPopups.Window, -OpeningFrames);
        for (var i = 0; i < 600 / Clock.StepSeconds; i++)
        {
            if (seen != OpenPopups.Window) (seen, changed) = (OpenPopups.Window, i);
            var isDue = i % OneIn == 0;
            if (!isDue && i - changed >= OpeningFrames)
            {
                Frame.Step();
                continue;
            }
            var time = play.Draw(seen?.GetType().Name.Replace("State", "") ?? "The field");
            if (isDue) frames.Add(time);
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
        return MostCalls(window);
    }

    /// <summary>In a minute, once what is in sight has come.</summary>
    private static int MostCalls(GameWindow window)
    {
        DrawUntilWhole(window);
        return Enumerable.Range(0, 240).Max(_ =>
        {
            Frame.Run(0.25);
            window.Draw();
            return window.Painter.Counts.Calls;
        });
    }

    /// <summary>Its slowest frame, opened from the running town after a moment's rest.</summary>
    private static double FirstOpening(Hitches rests, Hitches openings, PopupSample popup)
    {
        for (var i = 0; i < RestingFrames; i++) rests.Draw("Rest");
        popup.Open(SampleContent.Usual);
        var slowest = Enumerable.Range(0, OpeningFrames).Max(_ => openings.Draw(popup.Name));
        UIStateManager.Instance.GetCurState()!.RemoveAllPopup();
        return slowest;
    }

    private static void Begin(GameWindow window)
    {
        window.Painter.WaitsForPages = false;
        HeadStart.AfterTitle();
        Play.Start();
        DrawUntilWhole(window);
    }

    private static void DrawUntilWhole(GameWindow window)
    {
        do window.Draw();
        while (!window.Painter.IsWhole);
    }

    private static double Megabytes(GameWindow window) => window.Painter.TextureBytes / 1e6;
}
