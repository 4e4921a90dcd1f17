/*
 * Holds one line of text as a string with two indexes into it, the caret and the other end of the
 * selection. Keys, typed letters and touches arrive through the interface methods; arrow keys and
 * touches move the caret through Go, the player's edits go through Insert, and code sets Value
 * instead. Show then writes the text into Letters, and Follow shifts that label so that the caret
 * stays in view. The label's text can differ from the value, so indexes pass through ToShown and
 * FromShown on the way out and back. Letters must be set before the caret moves or the field takes
 * the focus.
 */
using System.Globalization;
using System.Numerics;

namespace Tovrin.Engine;

/// <summary>One line that the player types: with a caret, selection by mouse and keys, cut, copy and paste.</summary>
public sealed class TextField : Widget, ITouchable, ITypeable
{
    private string _value = "";
    /// <summary>
    /// Counts chars of _value, not letters as the player sees them, and lies from 0 to its length;
    /// code that shortens _value must reset both indexes.
    /// </summary>
    private int _caret;
    private int _anchor; // the selection lies between it and the caret
    private bool _hasFocus;
    /// <summary>
    /// Start of the caret's blink; typing and moving reset it so that the caret is visible at once.
    /// </summary>
    private double _since;

    public TextField() => CatchesTouches = true;

    /// <summary>Shows the text; it lies at the left and is as wide as its text.</summary>
    public Label Letters
    {
        get;
        set
        {
            field = value;
            value.IsName = true;
        }
    } = null!;

    /// <summary>Seen while there is no text.</summary>
    public SceneObject? Hint { get; set; }

    /// <summary>In letters as the player sees them; 0 = any number.</summary>
    public int MaxLength { get; set; }

    /// <summary>Only digits can be typed.</summary>
    public bool IsNumber { get; set; }

    /// <summary>Shows dots in place of the letters, and gives nothing to the clipboard.</summary>
    public bool IsSecret { get; set; }

    public bool IsEnabled { get; set; } = true;

    public Color CaretColor { get; set; } = Color.Rgb(0x3A2416);

    public Color SelectionColor { get; set; } = Color.Rgb(0x4FA8F0, 0.45f);

    public Action<string>? Changed { get; set; }

    /// <summary>Hears the enter key.</summary>
    public Action<string>? Submitted { get; set; }

    /// <summary>Hears that the focus has gone elsewhere.</summary>
    public Action<string>? Ended { get; set; }

    /// <summary>Where the tab key leads.</summary>
    public TextField? Next { get; set; }

    public string Value
    {
        get => _value;
        set
        {
            // Cleaning comes before the comparison, so a text that differs only in dropped
            // characters counts as unchanged. MaxLength isn't applied here; Insert keeps to it.
            value = Cleaned(value ?? "");
            if (value == _value) return;
            _value = value;
            _caret = _anchor = value.Length;
            Show();
            Changed?.Invoke(value);
        }
    }

    public string Selected => _value[Math.Min(_caret, _anchor)..Math.Max(_caret, _anchor)];

    public bool CanBePressed => IsEnabled;

    protected override void OnCreated()
    {
        base.OnCreated();
        Show();
    }

    protected override void OnSwitchedOff()
    {
        // Gives up the focus only if this field holds it, so another field's focus is left alone.
        if (_hasFocus) Keyboard.Focus = null;
    }

    /// <summary>Takes what is typed from now on.</summary>
    public void Focus()
    {
        if (IsEnabled) Keyboard.Focus = this;
    }

    public void PlaceCaret(int index) => Go(Math.Clamp(index, 0, _value.Length), keepsSelection: false);

    // Typing

    void ITypeable.OnFocus(bool has)
    {
        _hasFocus = has;
        _since = Clock.RealTime;
        // The selection collapses onto the caret before Show redraws and before Ended is heard.
        if (!has) _anchor = _caret;
        Show();
        if (!has) Ended?.Invoke(_value);
    }

    void ITypeable.OnTyped(string letters) => Insert(letters);

    void ITypeable.OnKey(Key key)
    {
        var control = Keyboard.IsDown(Key.Control);
        var keep = Keyboard.IsDown(Key.Shift);
        switch (key)
        {
            case Key.Left:
                // Without shift, a selection collapses to its edge in the arrow's direction: with
                // 1 to 4 selected, Left leads to 1 and Right to 4. Only otherwise does control
                // jump to the start or end.
                Go(!keep && _caret != _anchor ? Math.Min(_caret, _anchor) : control ? 0 : Before(_caret), keep);
                break;
            case Key.Right:
                Go(!keep && _caret != _anchor ? Math.Max(_caret, _anchor) : control ? _value.Length : After(_caret), keep);
                break;
            case Key.Home or Key.Up:
                Go(0, keep);
                break;
            case Key.End or Key.Down:
                Go(_value.Length, keep);
                break;
            case Key.Backspace:
                // With nothing selected, the letter before the caret becomes the selection, which
                // Insert then removes. At index 0 the selection stays empty, and Insert returns
                // without a change.
                if (_caret == _anchor) _anchor = Before(_caret);
                Insert("");
                break;
            case Key.Delete:
                if (_caret == _anchor) _anchor = After(_caret);
                Insert("");
                break;
            case Key.A when control:
                (_anchor, _caret) = (0, _value.Length);
                break;
            case Key.C when control && Selected.Length > 0 && !IsSecret:
                Clipboard = Selected;
                break;
            case Key.X when control && Selected.Length > 0 && !IsSecret:
                Clipboard = Selected;
                Insert("");
                break;
            case Key.V when control:
                Insert(Clipboard);
                break;
            case Key.Tab:
                Next?.Focus();
                break;
            case Key.Enter:
                Submitted?.Invoke(_value);
                break;
        }
    }

    private static string Clipboard
    {
        get => Pointer.Source?.Clipboard ?? "";
        set
        {
            if (Pointer.Source is { } source) source.Clipboard = value;
        }
    }

    private void Go(int to, bool keepsSelection)
    {
        _caret = to;
        if (!keepsSelection) _anchor = to;
        _since = Clock.RealTime;
        Follow();
    }

    /// <summary>
    /// Steps by whole text elements, so the caret doesn't stop inside a surrogate pair or between a
    /// letter and its combining accent. In "e" with a combining accent followed by "x", elements
    /// start at 0 and 2, so Before(3) is 2 and Before(2) is 0.
    /// </summary>
    private int Before(int index) => index <= 0 ? 0 : StringInfo.ParseCombiningCharacters(_value).Last(start => start < index);

    private int After(int index) => index >= _value.Length ? _value.Length : index + StringInfo.GetNextTextElementLength(_value, index);

    /// <summary>Takes the place of the selection.</summary>
    private void Insert(string letters)
    {
        if (!IsEnabled) return;
        int from = Math.Min(_caret, _anchor), to = Math.Max(_caret, _anchor);
        letters = Cleaned(letters);
        if (MaxLength > 0)
        {
            // The selection is about to go, so its letters don't count. With MaxLength 5 and "cd"
            // selected in "abcd", 3 letters fit, and pasting "wxyz" gives "abwxy". A value set
            // longer by code leaves a room of 0.
            var room = Math.Max(0, MaxLength - new StringInfo(_value.Remove(from, to - from)).LengthInTextElements);
            if (new StringInfo(letters).LengthInTextElements > room) letters = room == 0 ? "" : new StringInfo(letters).SubstringByTextElements(0, room);
        }
        if (from == to && letters.Length == 0) return;
        _value = string.Concat(_value.AsSpan(0, from), letters, _value.AsSpan(to));
        _caret = _anchor = from + letters.Length;
        _since = Clock.RealTime;
        Show();
        Changed?.Invoke(_value);
    }

    /// <summary>
    /// Drops control characters, line feeds among them, which keeps a pasted text on one line. A
    /// number field turns "1-2 3" into "123".
    /// </summary>
    private string Cleaned(string text)
    {
        if (!text.Any(Unwanted)) return text;
        return string.Concat(text.Where(letter => !Unwanted(letter)));
        bool Unwanted(char letter) => char.IsControl(letter) || (IsNumber && !char.IsAsciiDigit(letter));
    }

    // Mouse

    public void OnPress(Touch touch)
    {
        if (!IsEnabled) return;
        Focus();
        // Without shift the anchor lands here too, and a following drag selects from this point.
        Go(IndexAt(touch.Place), Keyboard.IsDown(Key.Shift));
    }

    public bool TakesDrag(Vector2 direction) => IsEnabled;

    public void OnDrag(Touch touch) => Go(IndexAt(touch.Place), keepsSelection: true);

    private int IndexAt(Vector2 place)
    {
        if (_value.Length == 0 || Touches.Into(Letters.Object, place) is not { } point) return 0;
        return Math.Clamp(FromShown(Letters.IndexAt(point)), 0, _value.Length);
    }

    // Drawing. What is typed is no markup: a mark after each "<" keeps it from being read as a tag.

    private const string Guard = "<\u200B";

    /// <summary>
    /// Each "&lt;" takes two chars in the label: in "a&lt;b" index 2 becomes 3. Dots stand one for
    /// each char, so a secret text needs no conversion.
    /// </summary>
    private int ToShown(int index) => IsSecret ? index : index + _value.AsSpan(0, index).Count('<');

    private int FromShown(int shown)
    {
        if (IsSecret) return shown;
        var index = 0;
        // In "a<b" the shown indexes 2 and 3 both give 2, so a place between "<" and its mark
        // falls after the "<".
        for (var at = 0; index < _value.Length && at < shown; index++) at += _value[index] == '<' ? 2 : 1;
        return index;
    }

    private void Show()
    {
        if (!HasObject || Letters is null) return;
        Letters.Text = IsSecret ? new string('•', _value.Length) : _value.Replace("<", Guard);
        Hint?.SetActive(_value.Length == 0);
        Follow();
    }

    /// <summary>A long text moves so that the caret is seen.</summary>
    private void Follow()
    {
        if (Letters.Object.Parent?.Layout is not { } view) return;
        // The label's size and letter places must match the new text before they are read below.
        Layouts.Refresh();
        var caret = CaretAt(_caret) - Letters.Object.LocalPosition.X;
        // A field that is still hidden has no size yet.
        var room = MathF.Max(view.Size.X - 4, 0);
        // Moves no further than needed. With a room of 100 and the caret at 150, the shift may lie
        // from -150 to -50, so 0 becomes -50. A room below 0 would turn these limits round, and
        // Clamp would throw.
        var shift = Math.Clamp(Letters.Object.LocalPosition.X, MathF.Min(0, -caret), MathF.Min(0, room - caret));
        if (Letters.Layout.Size.X <= room) shift = 0;
        Letters.Object.LocalPosition = new Vector2(shift, 0);
    }

    /// <summary>From the left edge of what the letters lie in.</summary>
    private float CaretAt(int index) => Letters.Object.LocalPosition.X + (_value.Length == 0 ? 0 : Letters.PlaceOf(ToShown(index)).X - Letters.Layout.Box.X);

    public override void Draw(Painter painter, in WidgetShade shade, in Matrix3x2 place, Box box)
    {
        if (!_hasFocus || Letters.Object.Parent?.Layout is not { } view) return;
        var at = view.Object.WorldMatrix;
        var area = view.Box;
        float height = Letters.FontSize * 1.2f, top = area.Middle.Y - (height / 2);
        float from = area.X + CaretAt(Math.Min(_caret, _anchor)), to = area.X + CaretAt(Math.Max(_caret, _anchor));
        // Cut to the view's box, since a long text can reach beyond it on both sides.
        if (to > from) painter.DrawRectangle(at, new Box(MathF.Max(area.X, from), top, MathF.Min(area.Right, to) - MathF.Max(area.X, from), height), SelectionColor * shade.Tint);
        // Seen in the first half of each second: at 0.3 and 1.2 seconds after _since, but not at
        // 0.7.
        if ((Clock.RealTime - _since) % 1 < 0.5) painter.DrawRectangle(at, new Box(area.X + CaretAt(_caret), top, 2, height), CaretColor * shade.Tint);
    }
}
