/*
 * Steers the console from the keyboard while a line is being typed. Hear sees the input first,
 * toggles the panel and takes Tab, Escape and the arrows for itself; letters go on to the text
 * field, whose changes come back through OnValueChanged. That rebuilds the candidates and shows
 * them. The arrows walk either through the history or through the candidates, and inHistory,
 * showHelp and lastText remember which.
 */
namespace Varnith;

/// <summary>The keys, the candidates and the way through the history.</summary>
public sealed partial class Console
{
    private static readonly Key[] OwnKeys = [Key.Tab, Key.Escape, Key.Up, Key.Down];

    private int selectedCandidate, selectedHistory;
    private bool showHelp = true, inHistory;

    /// <summary>What the history last put into the line.</summary>
    private string lastText = "";

    public bool helpEnabled { get; set; } = true;

    public Key consoleKey { get; set; } = Key.BackQuote;

    public bool opening { get; private set; }

    /// <summary>The names that begin with what is typed.</summary>
    public List<string> candidates { get; private set; } = [];

    public void ToggleUI() => Panel.SwitchUI(opening = !opening);

    public void OnValueChanged()
    {
        var input = Panel.GetInput();
        // Move stores lastText before it fills the line, so a recalled line compares equal here
        // and stays in the history. The first edit makes it differ, which ends the walk and brings
        // the candidates back.
        if (input != lastText) (showHelp, inHistory, lastText) = (true, false, "");
        Panel.ClearHelp();
        if (!showHelp || !helpEnabled || string.IsNullOrWhiteSpace(input))
        {
            candidates.Clear();
            return;
        }
        SetCandidate();
        foreach (var (index, name) in candidates.Index()) Panel.AddHelp(index, name);
        Panel.HighlightHelp(selectedCandidate);
    }

    public void SetCandidate()
    {
        // The chosen name is read before the list is rebuilt, so the highlight follows the name
        // and not its place. If AddHero was third and typing leaves it alone, it is now 0; if it
        // dropped out, FindIndex gives -1 and Max makes that 0.
        var (chosen, input) = (candidates.ElementAtOrDefault(selectedCandidate), Panel.GetInput());
        candidates = [.. consoleCommands.Select(static command => command.CommandName).Where(name => name.StartsWith(input, StringComparison.OrdinalIgnoreCase))];
        selectedCandidate = Math.Max(0, candidates.FindIndex(name => name == chosen));
    }

    /// <summary>What it takes out of the input reaches neither the line nor the game.</summary>
    private void Hear(InputState input)
    {
        if (input.KeyStrokes.Contains(consoleKey)) ToggleUI();
        // The typed letters go too, or the key's own character would land in the line.
        if (input.Take(consoleKey)) input.Typed.Clear();
        if (!opening) return;
        // A click beside the line takes the focus, and the next letters would steer.
        if (Keyboard.Focus is null) Panel.Focus();
        // While the panel is open, held keys are withheld from whatever reads the input later;
        // Shift and Control are left in.
        if (input.KeysDown.RemoveWhere(static key => key is not (Key.Shift or Key.Control)) > 0) Redraw.Ask();
        foreach (var key in OwnKeys.Where(input.Take)) Follow(key);
    }

    private void Follow(Key key)
    {
        if (key is Key.Up or Key.Down)
        {
            // Up counts as 1: it leads to higher places in the history, which are older lines, but
            // to lower places among the candidates.
            Move(key == Key.Up ? 1 : -1);
            return;
        }
        // Tab completes the name and then closes the list; Escape only closes the list and leaves
        // the panel open.
        if (key == Key.Tab && candidates.ElementAtOrDefault(selectedCandidate) is { } name) Panel.SetInputField(name, isSpace: true);
        candidates.Clear();
        Panel.ClearHelp();
    }

    private void Move(int up)
    {
        // The history needs an empty line to start from, so arrows never overwrite half-typed
        // text. Otherwise, or with no history, they move the highlight.
        if ((inHistory || Panel.GetInput().Length == 0) && history.Count > 0)
        {
            // PrintHistory leaves the place at -1, so the first Up after an entered line gives 0,
            // the newest. The clamp stops at both ends instead of going round.
            selectedHistory = Math.Clamp(selectedHistory + up, 0, history.Count - 1);
            (lastText, showHelp, inHistory) = (history.GetHistory(selectedHistory), false, true);
            Panel.SetInputField(lastText, isSpace: false);
            return;
        }
        // The inner Max keeps the upper bound at 0 when there are no candidates, as Clamp throws
        // if it lies below the lower one.
        selectedCandidate = Math.Clamp(selectedCandidate - up, 0, Math.Max(0, candidates.Count - 1));
        Panel.HighlightHelp(selectedCandidate);
    }
}
