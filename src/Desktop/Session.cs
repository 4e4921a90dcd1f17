using System.Diagnostics;
using System.Runtime;
using System.Runtime.InteropServices;
using Tovrin.Engine;
using Tovrin.Server;

namespace Tovrin.Desktop;

/// <summary>One run of the game on this computer: its data folder, its server, its window.</summary>
/// <param name="started">Runs once the game has begun, before its first frame: where another program adds to it. It gets the game's own server, if there is one.</param>
internal sealed class Session(Options options, Action<GameServer?>? started = null)
{
    private readonly Album? _album = options.Pictures is { } folder ? new Album(folder, options.Seconds) : null;

    private TimeProvider _time = TimeProvider.System;

    /// <summary>The server inside the game; null while it plays with another.</summary>
    private Task<GameServer>? _starting;

    /// <summary>The machine player needs none.</summary>
    private UITitleScene? _title;

    /// <summary>The game is saved, and its server has stopped.</summary>
    private readonly ManualResetEventSlim _isPutAway = new();

    /// <returns>The program's exit code.</returns>
    public int Play()
    {
        // The machine never plays in the player's own game unasked.
        var scratch = options is { IsMachine: true, Data: null } ? Directory.CreateTempSubdirectory("tovrin-machine-") : null;
        GameWindow.CannotOpen = TellWithoutWindow;
        try
        {
            if ((options.Data ?? scratch?.FullName) is { } folder) DataFolder.Path = folder;
            using var claim = DataFolder.Claim();
            return claim is null ? RefuseSecondCopy() : PlayInFolder();
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or InvalidDataException or PlatformNotSupportedException or PrefabException)
        {
            Refuse(error.Message);
            return 1;
        }
        finally
        {
            scratch?.Delete(recursive: true);
        }
    }

    private int RefuseSecondCopy()
    {
        Console.Error.WriteLine($"The game is running already in {DataFolder.Path}");
        if (!options.IsMachine) ShowNotice(StartRefusal.TellOfOtherCopy);
        return 1;
    }

    /// <summary>Who starts the game by its icon sees no console.</summary>
    private void Refuse(string reason)
    {
        if (options.IsMachine || OperatingSystem.IsWindows())
        {
            TellWithoutWindow(reason);
            return;
        }
        Console.Error.WriteLine(reason);
        // What has failed left things half done, and its folder may be the very one that can't be written.
        Holders.Reset();
        GameWindow.CannotOpen = _ => Complaint.Tell(reason);
        DirectoryInfo? spare = null;
        try
        {
            spare = Directory.CreateTempSubdirectory("tovrin-notice-");
            DataFolder.Path = spare.FullName;
            ShowNotice(() => StartRefusal.Tell(reason));
        }
        catch (Exception)
        {
            Complaint.Tell(reason);
        }
        finally
        {
            spare?.Delete(recursive: true);
        }
    }

    private void TellWithoutWindow(string reason)
    {
        Console.Error.WriteLine(reason);
        if (!options.IsMachine) Complaint.Tell(reason);
    }

    /// <summary>A small window that has nothing else.</summary>
    private void ShowNotice(Action tell)
    {
        if (options.Language is { } language) SystemLanguages.OfDevice = language;
        SpriteSheet.Teach();
        using var window = new GameWindow("Tovrin Wilds", 360, 640);
        tell();
        if (options.Seconds is { } seconds) After(Delay.RealSeconds(seconds), HostApplication.EndNow).Forget();
        Run(window);
    }

    private int PlayInFolder()
    {
        using var log = new LogFile(DataFolder.File("game.log"));
        Log.ToConsole = false;
        Log.Listener = (level, line) =>
        {
            log.Write($"{Clock.RealTime,8:0.00} {level}: {line}");
            if (level == LogLevel.Error) Console.Error.WriteLine(line);
        };
        // Until all is put away: one signal often follows another.
        using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, SaveAndEnd);
        using var quit = PosixSignalRegistration.Create(PosixSignal.SIGQUIT, SaveAndEnd);
        using var terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, SaveAndEnd);
        using var hangUp = PosixSignalRegistration.Create(PosixSignal.SIGHUP, SaveAndEnd);
        // Opening the window takes longest, and only this thread may do it: until it is there, another one has the game.
        var preparing = Task.Run(Prepare);
        try
        {
            using var window = new GameWindow("Tovrin Wilds", () => preparing.GetAwaiter().GetResult());
            // Any sooner, it would keep the window waiting.
            var server = FindServer();
            if (_title is { } title && !ShowTitle(window, title)) return 0;
            window.Painter.WaitsForPages = _album is not null;
            ServerAddresses.Game = server ?? _starting!.GetAwaiter().GetResult().Address;
            ServerAddresses.IsOwn = server is null;
            if (ServerAddresses.ShippedAssets is { } assets) ServerAddresses.Assets = assets;
            if (new Uri(ServerAddresses.Game).IsLoopback) Device.SetReachability(static () => true);
            StartGame();
            started?.Invoke(_starting?.Result);
            if (_starting?.Result.HasStartedAfresh == true) SaveNotices.ServerFileDamaged();
            return options.IsMachine ? WatchMachine(window) : Run(window);
        }
        finally
        {
            Task.WaitAny(preparing);
            Log.Listener = null;
            UserDataManager.FinishWriting();
            Preferences.Flush();
            if (_starting is { } starting) Task.Run(() => StopAsync(starting)).Wait();
            _isPutAway.Set();
        }
    }

    /// <summary>All that the title needs but the window.</summary>
    /// <returns>The window's size.</returns>
    private (int Width, int Height) Prepare()
    {
        PrepareCode("title.profile");
        HeadStart.Begin();
        var calendar = FolderCalendar.Of(DataFolder.Path);
        _time = options.IsMachine ? new SteppedTime(calendar.GetUtcNow()) : calendar;
        DeviceTime.Take(_time.GetUtcNow);
        WorldScene.Prepare();
        if (!options.IsMachine)
        {
            QuenrikContext.Initialize();
            QuenrikContext.SystemLanguage = options.Language ?? SystemLanguages.OfDevice;
            // A picture that a download lacks is told here, once, and not by each prefab that wants one.
            _ = SpriteSheet.Current;
            _title = UITitleScene.Show();
            SpriteSheet.UnpackAhead();
        }
        return _album is null ? DeviceSettings.WindowSize : ((int)GameView.Width, (int)GameView.Height);
    }

    /// <summary>The one that was asked for or that the content names; otherwise one begins to start inside the game.</summary>
    /// <returns>Its address, or null for that inside the game.</returns>
    private string? FindServer()
    {
        var server = options.StaysAlone ? null : options.Server ?? ServerAddresses.ShippedGame;
        if (server is null) _starting = Task.Run(() => GameServer.StartAsync(DataFolder.File("server"), _time));
        return server;
    }

    /// <summary>The runtime notes which code a run needs from here on, and next time prepares it on another processor.</summary>
    private static void PrepareCode(string notes)
    {
        ProfileOptimization.SetProfileRoot(DataFolder.Path);
        ProfileOptimization.StartProfile(notes);
        // They are read by now, and this run writes new ones: damaged notes can't spoil a second start.
        try
        {
            File.Delete(DataFolder.File(notes));
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"{notes} stays: {failure.Message}");
        }
    }

    /// <summary>A server that never started has nothing to stop; its failure is already on its way to the console.</summary>
    private static async Task StopAsync(Task<GameServer> starting)
    {
        await Task.WhenAny(starting);
        if (starting.IsCompletedSuccessfully) await (await starting).DisposeAsync();
    }

    /// <summary>The window shows the title from its first picture on. Nearly all else begins behind it, so that nothing keeps it waiting.</summary>
    /// <returns>False when the player has closed it.</returns>
    private bool ShowTitle(GameWindow window, UITitleScene title)
    {
        using var town = HeadStart.ReadTown().GetEnumerator();
        for (Task? loading = null; loading?.IsCompleted != true; Frame.Step())
        {
            var began = Stopwatch.GetTimestamp();
            window.Draw();
            if (window.IsAskedToClose || HostApplication.IsQuitting) return false;
            if (loading is null && window.Painter.IsWhole)
            {
                NoteTime("The title stands");
                PrepareCode("start.profile");
                loading = title.LoadMainScene(_starting ?? Task.CompletedTask);
                window.Painter.WaitsForPages = _album is not null;
                SoundManager.PlayTheme();
                HeadStart.AfterTitle();
            }
            while (TimeSpan.FromSeconds(Clock.StepSeconds / 2) - Stopwatch.GetElapsedTime(began) is var rest && rest > TimeSpan.Zero)
                if (loading is null || !town.MoveNext()) Thread.Sleep(rest);
        }
        return true;
    }

    private static void NoteTime(string what)
    {
        using var process = Process.GetCurrentProcess();
        Log.Info($"{what} after {(DateTime.Now - process.StartTime).TotalMilliseconds:0} ms");
    }

    private void StartGame()
    {
        if (options.Language is { } language) SystemLanguages.OfDevice = language;
        if (options.Installer is { } installer) Services.Store = new Till(installer);
        WorldScene.Start();
        After(Delay.Until(static () => MapManager.IsValid() && MapManager.Instance.Init), static () => NoteTime("The map is ready")).Forget();
        if (options.Language is { } chosen) After(Delay.Until(static () => UserDataManager.IsLoaded), () => LocalizeManager.Instance.ChangeLanguage(chosen)).Forget();
        if (options.Seconds is { } seconds) After(Delay.RealSeconds(seconds), HostApplication.Quit).Forget();
    }

    private static async Task After(Task wait, Action action)
    {
        await wait;
        action();
    }

    /// <summary>Ctrl+C, a terminal that closes and the system's shutdown end the game as closing its window does.</summary>
    private void SaveAndEnd(PosixSignalContext signal)
    {
        signal.Cancel = true;
        // When its console is closed, Windows ends a program as soon as this has returned, and after a few seconds in any case.
        var endsNow = OperatingSystem.IsWindows() && signal.Signal == PosixSignal.SIGHUP;
        MainThread.Post(endsNow ? HostApplication.QuitAtOnce : HostApplication.Quit);
        if (endsNow) _isPutAway.Wait();
    }

    private int Run(GameWindow window)
    {
        if (_album is not null) window.Drawn = _album.KeepIfDue;
        window.Run();
        return 0;
    }

    /// <summary>Frames run as fast as they can. With an album only its pictures are drawn.</summary>
    private int WatchMachine(GameWindow window)
    {
        var player = options is { Data: not null, Seconds: { } seconds }
            ? MachinePlayer.Visit(seconds, new Diary(), Console.WriteLine)
            : MachinePlayer.Start(Console.WriteLine, playsOn: options.Seconds is not null);
        while (!HostApplication.IsQuitting)
        {
            Frame.Run(0.1);
            if (player.Failure is not null || (player.IsDone && options.Seconds is null)) HostApplication.Quit();
            if (_album?.IsDue == false) continue;
            window.Draw();
            _album?.KeepIfDue();
            if (window.IsAskedToClose) HostApplication.Quit();
        }
        if (player.Failure is null) return Faults.Count == 0 ? 0 : 1;
        Console.Error.WriteLine(player.Failure);
        return 1;
    }
}
