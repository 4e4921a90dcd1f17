/*
 * Gives the sample tests a program that runs without a window, together with a Visitor and
 * shortcuts to the save, the popup and the messages. Start must be called before the Visitor is
 * used, and calling it again acts as a restart. Seed, language and listener are set before the
 * program starts, so its first lines and draws are already covered.
 */
namespace Tovrin.Tests;

/// <summary>The samples without a window, and somebody who clicks.</summary>
public abstract class SampleTest : GameTest
{
    protected SampleTest() => Log.ToConsole = false;

    protected Visitor Visitor { get; private set; } = null!;

    /// <summary>
    /// Read anew each time, so after a restart it shows the loaded data and not the old objects.
    /// </summary>
    protected static ExampleUserDatas Save => ExampleUserDataManager.UserData;

    protected static BaseUISubState? Popup => UIStateManager.Instance.GetCurState()?.CurPopup;

    /// <summary>Also a restart: only the data folder stays.</summary>
    protected void Start(string scene = SampleScene.Demo)
    {
        // Drops the static holders of the run before, or the restart would find its objects still
        // there.
        Holders.Reset();
        Chance.Source = new Random(1);
        (Faults.Strict, SystemLanguages.OfDevice) = (true, SystemLanguage.English);
        Log.Listener = (level, line) => Logged.Add($"{level}: {line}");
        SampleProgram.Start(scene);
        Visitor = new Visitor();
        Steps(5);
    }

    protected static void Send<T>(string message, T value)
    {
        UIStateManager.Send(message, value);
        // Half a second of frames lets the message take effect before the caller checks anything.
        Frame.Run(0.5);
    }

    protected static void Send(string message) => Send<object?>(message, null);
}
