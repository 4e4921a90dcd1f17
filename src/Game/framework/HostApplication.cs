using System.Diagnostics;

namespace Tovrin;

/// <summary>The end of the program, and what is saved before it.</summary>
public static class HostApplication
{
    private const double LongestWait = 15;

    /// <summary>A system that shuts down gives each program about five seconds.</summary>
    private static readonly TimeSpan SystemsPatience = TimeSpan.FromSeconds(4);

    private static readonly Held<State> Now = new(() => new State());

    private sealed class State
    {
        public bool IsSaving;
        public bool IsStill;
        public bool IsQuitting;
    }

    /// <summary>The main loop ends when it sees this.</summary>
    public static bool IsQuitting => Now.Value.IsQuitting;

    /// <summary>The window was closed, and the last saves run.</summary>
    public static bool IsLeaving => Now.Value.IsSaving;

    /// <summary>The last save is on its way: whatever were earned now would be lost, so the field stands still.</summary>
    public static bool IsFieldClosed => Now.Value.IsStill;

    /// <summary>Lets closing the window and minimising it save the game.</summary>
    public static void Watch()
    {
        new SceneObject("HostApplication").Add<Watcher>().Object.KeepAcrossScenes();
        if (GameWindow.IsOpen) (GameWindow.Current.CloseAsked, GameWindow.Current.EndsNow) = (Quit, QuitAtOnce);
    }

    /// <summary>
    /// Ends the program when all is saved: a run that is won is paid, one under way ends as by its own way out, one that has not begun gives its fare back,
    /// and what lies on the open popups' tables is booked. Then come open server saves, the game on this device, and what the server lacks.
    /// </summary>
    public static void Quit()
    {
        if (Now.Value.IsSaving) return;
        Now.Value.IsSaving = true;
        SaveAndEnd().Forget();
    }

    /// <summary>
    /// The same before it returns, for a system that ends the program then. The file has the game first: all else takes as long as the server does.
    /// </summary>
    public static void QuitAtOnce()
    {
        var began = Stopwatch.GetTimestamp();
        RunFare.GiveBack();
        UserDataManager.Instance.SaveBeforeLeaving();
        Quit();
        Frame.Run(double.PositiveInfinity, () => IsQuitting || Stopwatch.GetElapsedTime(began) > SystemsPatience);
    }

    /// <summary>Without saving first.</summary>
    public static void EndNow()
    {
        UserDataManager.FinishWriting();
        Preferences.Flush();
        Now.Value.IsQuitting = true;
        if (GameWindow.IsOpen) GameWindow.Current.Close();
    }

    private static async Task SaveAndEnd()
    {
        try
        {
            RunFare.GiveBack();
            await AtMost(Delay.Until(static () => DungeonManager.CurrentSystem is not { OwesWin: true }));
            await AtMost(Task.WhenAll(OpenPopups.Book(), BookRun()));
            Now.Value.IsStill = true;
            await SaveEverywhere();
        }
        finally
        {
            EndNow();
        }
    }

    private static async Task BookRun()
    {
        try
        {
            if (FishingManager.IsValid()) FishingManager.Instance.TakeCatch();
            await (DungeonManager.CurrentSystem?.Book() ?? Task.CompletedTask);
        }
        catch (Exception error)
        {
            // All else that he owns must be saved.
            Log.Error($"The run could not be ended: {error}");
        }
    }

    private static async Task SaveEverywhere()
    {
        var server = UserDataAPIManager.Instance;
        // What was pressed just before the end may ask for its save only now: a second round takes it along.
        var isStuck = false;
        for (var round = 0; round == 0 || (round == 1 && server.IsBusy && !isStuck); round++)
        {
            await AtMost(Delay.Until(() => !server.IsBusy));
            isStuck = server.IsBusy;
            if (!UserDataManager.Instance.HasPlayBegun) return;
            UserDataManager.Instance.SaveBeforeLeaving();
            await AtMost(server.TryAutoSaveServerDataAsync());
        }
    }

    private static Task AtMost(Task work) => Task.WhenAny(work, Delay.RealSeconds(LongestWait)).Unwrap();

    private sealed class Watcher : Component
    {
        protected override void OnPaused(bool paused)
        {
            if (!paused) return;
            // The file doesn't wait for a running request: the computer may be about to sleep.
            if (UserDataAPIManager.Instance.IsBusy) UserDataManager.Instance.SaveBeforeLeaving();
            SaveEverywhere().Forget();
        }
    }
}
