/*
 * Draws the console and passes what is typed on to it. Changes and submits of the text field go to
 * the console's singleton, which answers by calling back for output, history lines and candidates.
 * Output is kept in _output even while the panel is hidden, and the list shows it on the next
 * opening. Opening and closing slide the panel, and most methods return the panel so that calls
 * can be chained.
 */
namespace Tovrin.Workshop;

/// <summary>The console's panel: the output, the lines that were entered, the line that is typed and its candidates.</summary>
public sealed class UIVarnith : MonoSingleton<UIVarnith>
{
    private const float SlideSeconds = 0.5f;
    /// <summary>
    /// The output list shows one row per piece, so longer lines are cut at this length before they
    /// are stored.
    /// </summary>
    private const int LettersInALine = 68;

    /// <summary>
    /// Entries are hidden and used again, not destroyed, so the list is as long as the most
    /// candidates shown so far.
    /// </summary>
    private readonly List<UIVarnithHelp> helpList = [];
    private readonly List<(string Text, Color Color)> _output = [];

    private SceneObject Inner = null!;
    private LongList outputList = null!;
    private Label historyText = null!;
    private TextField inputField = null!;
    private UIVarnithHelp prefabUIHelp = null!;
    private SceneObject helpWindow = null!;

    private Label inputText => inputField.Letters;

    private Label placeholderText => inputField.Hint!.Get<Label>()!;

    public bool IsShow() => Inner.IsSwitchedOn;

    public string GetInput() => inputField.Value;

    /// <summary>How far above the screen it waits.</summary>
    public float GetConsoleHeight() => 1.2f * Inner.Layout!.Size.Y;

    public UIVarnith Show()
    {
        // Switched on and laid out first, because the starting place is worked out from the
        // panel's measured height.
        Inner.SetActive(true);
        Layouts.Refresh();
        Inner.LocalPosition = new Vector2(0, -GetConsoleHeight());
        Slide(0);
        // Catches up on the output that came while the panel was hidden.
        ShowOutput();
        return this;
    }

    public UIVarnith Hide()
    {
        // Gives up the focus, so that further letters don't go into a line that is sliding away.
        if (Keyboard.Focus == inputField) Keyboard.Focus = null;
        // Switched off only when the slide has ended; until then IsShow still answers true.
        Slide(-GetConsoleHeight()).OnEnd(() => Inner.SetActive(false));
        return ClearHelp();
    }

    /// <summary>
    /// Each opening starts with an empty line and no candidates, while output and history stay.
    /// </summary>
    public UIVarnith SwitchUI(bool isOpen) => isOpen ? Show().ClearInputField().ClearHelp() : Hide();

    public UIVarnith SwitchUI() => SwitchUI(!IsShow());

    public UIVarnith SetInputField(string text, bool isSpace)
    {
        inputField.Value = isSpace ? text + " " : text;
        // The caret goes to the end, so that typing continues behind the inserted text.
        return SetCursorInputField(inputField.Value.Length).Focus();
    }

    public UIVarnith ClearInputField() => SetInputField("", isSpace: false);

    public UIVarnith SetCursorInputField(int position)
    {
        inputField.PlaceCaret(position);
        return this;
    }

    public UIVarnith Focus()
    {
        if (IsShow()) inputField.Focus();
        return this;
    }

    public UIVarnith AddTextHistory(string text)
    {
        historyText.Text = $"{historyText.Text}\n{Plain(text)}";
        return this;
    }

    public void AddOutput(string text, Color color)
    {
        // A line of 150 letters becomes rows of 68, 68 and 14, and an empty line gives no row.
        // Plain comes after the cutting, so the marks it inserts don't count as letters.
        _output.AddRange(text.Split('\n').SelectMany(static line => line.Chunk(LettersInALine)).Select(line => (Plain(new string(line)), color)));
        ShowOutput();
    }

    public void ClearTexts()
    {
        historyText.Text = "";
        _output.Clear();
        ShowOutput();
    }

    public UIVarnith AddHelp(int index, string help)
    {
        while (helpList.Count <= index) helpList.Add(Prefab.Copy(prefabUIHelp, helpWindow));
        // ClearHelp switches the window off, so each added candidate switches it on again.
        helpWindow.SetActive(true);
        helpList[index].Show(help, inputText.FontSize);
        return this;
    }

    public UIVarnith ClearHelp()
    {
        helpList.ForEach(static entry => entry.Hide());
        helpWindow.SetActive(false);
        return this;
    }

    public UIVarnith HighlightHelp(int index)
    {
        // An index that fits no entry leaves them all white.
        foreach (var (at, entry) in helpList.Index()) entry.helpText.Color = at == index ? Varnith.Console.Yellow : Color.White;
        return this;
    }

    public UIVarnith SetFontSize(float size)
    {
        // All three are set together, so that the typed line, its hint and the history match.
        // Candidates take the size from inputText when they are next shown.
        historyText.FontSize = placeholderText.FontSize = inputText.FontSize = size;
        // Switching off and showing again sends the panel through the layout step in Show, and it
        // slides in anew.
        Inner.SetActive(false);
        return Show();
    }

    public static void OnValueChanged() => Varnith.Console.singleton?.OnValueChanged();

    public static void OnSubmit() => Varnith.Console.singleton?.OnSubmit();

    protected override void OnCreated()
    {
        base.OnCreated();
        (inputField.Changed, inputField.Submitted) = (static _ => OnValueChanged(), static _ => OnSubmit());
        // A row's index is its place in _output, so Count must follow whenever that list changes;
        // ShowOutput sees to it.
        outputList.Show = (row, index) => (row.Get<Label>()!.Text, row.Get<Label>()!.Color) = _output[index];
    }

    /// <summary>What was typed or logged is no markup.</summary>
    private static string Plain(string text) => text.Replace("<", "<\u200B", StringComparison.Ordinal);

    private Tween Slide(float y)
    {
        // A slide that is still running is stopped first, or after a quick toggle two would pull
        // the panel in opposite directions.
        Tween.StopAll(Inner);
        return Tween.Move(Inner, new Vector2(0, y), SlideSeconds).InRealTime();
    }

    private void ShowOutput()
    {
        // While hidden the rows are only stored; Show calls this again.
        if (!IsShow()) return;
        outputList.Count = _output.Count;
        // Place 1 puts the newest row at the lower end.
        outputList.ScrollTo(_output.Count - 1, place: 1);
    }
}

/// <summary>One candidate below the line.</summary>
public sealed class UIVarnithHelp : Component
{
    public Label helpText { get; set; } = null!;

    public void Show(string help, float fontSize)
    {
        (helpText.Text, helpText.FontSize) = (help, fontSize);
        Object.SetActive(true);
    }

    public void Hide() => Object.SetActive(false);

    /// <summary>
    /// Completes the line as Tab does, with a space behind the name for the arguments, and then
    /// closes the list.
    /// </summary>
    public void SetHelpToInputField() => UIVarnith.Instance.SetInputField(helpText.Text, isSpace: true).ClearHelp();
}
