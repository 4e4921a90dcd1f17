/*
 * Works the console as a player would, with a simulated hand that taps keys, types and clicks, and
 * reads the result from the panel's input line, the printed text and the history. Open installs
 * the console and brings up the panel, so it comes before any typing; Enter then sends whole
 * lines. The last two tests need no panel: they check that the player's program is free of
 * workshop code and that the workshop refuses a foreign server.
 */
using Console = Varnith.Console;

namespace Tovrin.Workshop.Tests;

public sealed class ConsoleTests : PlayTest
{
    private static Console Shell => Console.singleton!;

    private static string Line => Shell.Panel.GetInput();

    /// <summary>
    /// The tap also types its character, as a real keyboard would, so a back quote that slipped
    /// into the input line would show wherever Line is compared. After a relaunch Open is called
    /// again, as the console has to be installed anew.
    /// </summary>
    private void Open()
    {
        CheatingGame.Install();
        Do(Hand.Tap(Key.BackQuote, types: "`"));
    }

    /// <summary>
    /// An idle hand has made its last move, but the panel may still have to answer it, so a little
    /// more time is played.
    /// </summary>
    private static void Do(Hand hand)
    {
        Until(() => hand.IsIdle, "the hand rests");
        Play(0.6);
    }

    private void Enter(params string[] lines) => Array.ForEach(lines, line => Do(Hand.Type(line).Tap(Key.Enter)));

    /// <summary>
    /// A null means that nothing may be printed: "HELPX" is no command, whereas "HELP?" and the
    /// lower-case "help" both are.
    /// </summary>
    [Theory]
    [InlineData("help", "List of commands available")]
    [InlineData("HELP?", "List of commands available")]
    [InlineData("HELPX", null)]
    [InlineData("VRN_SHOW_TIMESTAMP yes", "<color=#00FF00>> Change successful\n</color>")]
    [InlineData("VRN_CHANGE_KEY 999", "not a valid KeyCode value")]
    [InlineData("AddHero Unit000001", "needs two arguments")]
    [InlineData("AddMilestone", "not loaded yet")]
    public void A_line_runs_its_command(string line, string? printed)
    {
        Open();
        Enter(line);
        if (printed is null) Assert.Empty(Shell.consoleText);
        else Assert.Contains(printed, Shell.consoleText);
        // The line is kept as it was typed, even when it ran no command.
        Assert.Equal([line], Shell.history.histories);
    }

    [Fact]
    public void Candidates_are_chosen_by_key_and_by_mouse_while_time_stands_still()
    {
        // The panel has to work without game time, so the clock is stopped before it opens.
        Clock.Scale = 0;
        Open();
        Do(Hand.Type("vrn_s"));
        Assert.Equal(["VRN_SHOW_DEBUGLOG", "VRN_SHOW_TIMESTAMP"], Shell.candidates);
        // Down moves to the second candidate and Tab puts it into the line with a space after it.
        // The "2" entered next is therefore its argument, and is refused as no boolean.
        Do(Hand.Tap(Key.Down).Tap(Key.Tab));
        Assert.Equal("VRN_SHOW_TIMESTAMP ", Line);
        Enter("2");
        Assert.Contains("The entered value is not a valid boolean value", Shell.consoleText);

        Do(Hand.Type("vrn_ch"));
        // Chooses the candidate with the mouse this time. With "f1" as its argument it makes F1
        // the panel's key, and so the next tap closes the panel.
        Do(Hand.Click(Shell.Panel.Object.GetBelow<UIVarnithHelp>(alsoInactive: false)!.Object));
        Enter("f1");
        Do(Hand.Tap(Key.F1));
        Assert.False(Shell.Panel.IsShow());
    }

    [Fact]
    public void The_history_outlives_a_restart_but_not_a_full_buffer()
    {
        Open();
        // A line that repeats the one just before it is kept once, but a later repeat is kept
        // again: A, A, B, A becomes A, B, A.
        Enter("A", "A", "B", "A");
        KillAndLaunch();
        Open();
        Assert.Equal(["A", "B", "A"], Shell.history.histories);
        // Straight after the relaunch one Up gives B, the entry before the newest. Once B has been
        // entered, it takes two Ups to reach A.
        Do(Hand.Tap(Key.Up));
        Assert.Equal("B", Line);
        Do(Hand.Tap(Key.Enter).Tap(Key.Up).Tap(Key.Up));
        Assert.Equal("A", Line);

        Console.Log(new string('x', Console.WARNING_THRESHOLD));
        Assert.EndsWith("<color=#FFEB04>Buffer size too large. You should clear the console\n</color>", Shell.consoleText);
        // The first text brought a warning. These 3000 characters more are too many, and the
        // history goes both from memory and from the preferences.
        Console.Log(new string('x', 3000));
        Assert.Equal((0, false), (Shell.history.Count, Preferences.Has(Console.SaveKey_Cheat)));
    }

    [Fact]
    public void The_log_is_heard_once_and_beside_its_file()
    {
        Open();
        // Switched on twice on purpose: a second listener would print each message twice.
        Enter("VRN_SHOW_DEBUGLOG 1", "VRN_SHOW_DEBUGLOG true");
        Log.Warning("first");
        Enter("VRN_SHOW_DEBUGLOG no");
        Log.Warning("second");
        Play(0.1);
        // Splitting at a text that occurs once gives two parts, so 2 means that "first" was
        // printed a single time.
        Assert.Equal(2, Shell.consoleText.Split("> first").Length);
        Assert.DoesNotContain("second", Shell.consoleText);
        // The ordinary log has both warnings, whether the console was listening or not.
        Assert.Equal(["Warning: first", "Warning: second"], Logged.Where(line => line.StartsWith("Warning", StringComparison.Ordinal)));
    }

    [Fact]
    public void No_key_reaches_the_game_while_the_panel_is_open()
    {
        StartSample();
        Play(16);
        Open();
        var (place, popup) = (Party.Object.Position, Screen.CurPopup);
        // The click, the held D and Escape would each mean something to the game. With the panel
        // open the letters land in the input line, and party and popup stay as they were.
        Do(Hand.Click(new Vector2(360, 300)).Hold(Key.D).Type("wasd").Wait(25).Lift(Key.D).Tap(Key.Escape));
        Assert.Equal(("wasd", place, popup), (Line, Party.Object.Position, Screen.CurPopup));

        // The counterpart: with the panel closed the same Escape does change the popup, and the
        // typed line is still there.
        Do(Hand.Tap(Key.BackQuote, types: "`").Tap(Key.Escape));
        Assert.Equal("wasd", Line);
        Assert.NotEqual(popup, Screen.CurPopup);
    }

    [Fact]
    public void The_players_program_holds_nothing_of_the_workshop()
    {
        var program = typeof(Desktop.Session).Assembly;
        // Takes the program itself and the Tovrin assemblies it refers to directly, and loads them
        // so that their own references and types can be looked through.
        var assemblies = program.GetReferencedAssemblies().Where(name => name.Name!.StartsWith("Tovrin", StringComparison.Ordinal)).Select(System.Reflection.Assembly.Load).Append(program).ToList();
        Assert.DoesNotContain(assemblies.SelectMany(assembly => assembly.GetReferencedAssemblies()), name => name.Name is "Tovrin.Workshop" or "Tovrin.Samples");
        // Workshop code could also be compiled straight into one of these assemblies, where no
        // reference would tell, so the type names are searched as well.
        Assert.DoesNotContain(assemblies.SelectMany(assembly => assembly.GetTypes()), type =>
            System.Text.RegularExpressions.Regex.IsMatch(type.FullName!, @"Varnith|\.Cheat|^LevelDesign\.|(Tile|Item|Hero|Level)Editor|\.Workshop\.|\.Samples\.|TableExample|UISamplePopup"));
    }

    [Fact]
    public void The_workshop_keeps_away_from_other_servers_and_the_players_save()
    {
        Assert.Contains("server of its own", Assert.Throws<ArgumentException>(() => CheatingGame.OptionsOf(["--server", "http://localhost:1"])).Message);
        Assert.Equal(Repository.PathOf("out/workshop"), CheatingGame.OptionsOf([]).Data);
    }
}
