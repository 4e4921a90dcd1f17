using System.Numerics;

namespace Tovrin.Engine;

/// <summary>A text. What doesn't fit into a fixed rectangle shrinks; only with <see cref="Wraps"/> it breaks into lines first.</summary>
public class Label : Widget
{
    private string _text = "";
    private string? _key;
    private TextStyle _style = Texts.PlainStyle;
    private TextAlign _align = TextAlign.Middle;
    private bool _wraps, _isOutlined;
    private TextBlock? _block;
    private Vector2 _madeFor;
    private TextBlock? _natural;

    public string Text
    {
        get => _text;
        set
        {
            _key = null;
            Show(value);
        }
    }

    /// <summary>Shows the text of this key, and follows the language.</summary>
    public string? Key
    {
        get => _key;
        set
        {
            _key = value;
            if (value is not null) Show(Phrases.Of(value));
        }
    }

    /// <summary>The text as it is drawn.</summary>
    protected internal string Shown { get; private set; } = "";

    /// <summary>Shows a name, or what somebody types: its digits are no amount, and get no separators.</summary>
    public bool IsName
    {
        get;
        set
        {
            field = value;
            Shown = value ? _text : Amounts.Separate(_text);
            Remake();
        }
    }

    private void Show(string? text)
    {
        text ??= "";
        if (text == _text) return;
        (_text, Shown) = (text, IsName ? text : Amounts.Separate(text));
        Remake();
    }

    internal void LanguageChanged()
    {
        if (_key is not null) Show(Phrases.Of(_key));
        Remake();
    }

    public TextStyle Style
    {
        get => _style;
        set
        {
            if (_style == value) return;
            _style = value;
            Remake();
        }
    }

    public float FontSize { get => _style.Size; set => Style = _style with { Size = value }; }

    public Color Color { get => _style.Fill; set => Style = _style with { Fill = value }; }

    public float Outline { get => _style.Outline; set => Style = _style with { Outline = value }; }

    /// <summary>A dark edge as wide as the letters' size asks for.</summary>
    public bool IsOutlined
    {
        get => _isOutlined;
        set
        {
            if (_isOutlined == value) return;
            _isOutlined = value;
            Remake();
        }
    }

    public Color OutlineColor { get => _style.OutlineColor; set => Style = _style with { OutlineColor = value }; }

    public float Shadow { get => _style.Shadow; set => Style = _style with { Shadow = value }; }

    public float LineHeight { get => _style.LineHeight; set => Style = _style with { LineHeight = value }; }

    public TextAlign Align
    {
        get => _align;
        set
        {
            if (_align == value) return;
            _align = value;
            Remake();
        }
    }

    /// <summary>Where the text stands when the rectangle is higher.</summary>
    public Side Upright { get; set; } = Side.Middle;

    public bool Wraps
    {
        get => _wraps;
        set
        {
            if (_wraps == value) return;
            _wraps = value;
            Remake();
        }
    }

    private void Remake()
    {
        _block = _natural = null;
        ContentChanged();
    }

    /// <summary>The text as it stands in the rectangle now.</summary>
    protected internal TextBlock Block
    {
        get
        {
            var size = Layout.Size;
            if (_block is not null && _madeFor == size) return _block;
            _madeFor = size;
            return _block = Make(size);
        }
    }

    private protected TextBlock Natural => _natural ??= Texts.Make(Shown, Edged(_style), _align);

    private protected TextStyle Edged(TextStyle style)
    {
        if (!_isOutlined) return style;
        var edge = style.Size >= 40 ? 5 : style.Size >= 24 ? 4 : 3;
        // Dense letters close up under a wide edge.
        return style with { Outline = _text.AsSpan().ContainsAnyInRange('\u2E80', '\uD7FF') ? edge - 1 : edge };
    }

    private TextBlock Make(Vector2 size)
    {
        if (_wraps) return Texts.Make(Shown, Edged(_style), _align, size.X, size.Y);
        var natural = Natural;
        var fit = MathF.Min(size.X / MathF.Max(1, natural.Size.X), 1);
        if (fit > 0.995f || size.X <= 0) return natural;
        var smaller = _style with
        {
            Size = MathF.Max(8, MathF.Floor(_style.Size * fit * 2) / 2),
            Outline = _style.Outline * MathF.Max(0.7f, fit),
            LineHeight = _style.LineHeight * fit,
        };
        return Texts.Make(Shown, Edged(smaller), _align);
    }

    /// <summary>A row that is too narrow takes the missing room from its texts.</summary>
    internal bool CanShrink => !_wraps;

    /// <summary>Of its text in one line.</summary>
    public float TextWidth => Natural.Size.X;

    public override Vector2? Measure(Room room)
    {
        if (_text.Length == 0) return Vector2.Zero;
        var natural = Natural.Size;
        if (!_wraps || natural.X <= room.Width) return natural;
        return Texts.Make(Shown, Edged(_style), _align, room.Width).Size;
    }

    /// <summary>Where the text's top left lies, counted from the pivot.</summary>
    protected Vector2 TopLeft(Box box) => new(
        // Lines that were broken for a width are aligned in it already.
        _wraps ? box.X : _align switch { TextAlign.Middle => box.X + ((box.Width - Block.Size.X) / 2), TextAlign.Right => box.Right - Block.Size.X, _ => box.X },
        Upright switch { Side.Start => box.Y, Side.End => box.Bottom - Block.Size.Y, _ => box.Y + ((box.Height - Block.Size.Y) / 2) });

    /// <summary>The link under a point of the canvas, or null.</summary>
    public string? LinkAt(Vector2 point) =>
        Matrix3x2.Invert(Object.WorldMatrix, out var back) ? Block.LinkAt(Vector2.Transform(point, back) - TopLeft(Layout.Box)) : null;

    /// <summary>Where the character at this index begins, in the object's own space.</summary>
    public Vector2 PlaceOf(int index) => Block.PlaceOf(index) + TopLeft(Layout.Box);

    /// <summary>The character nearest to a point of the object's own space.</summary>
    public int IndexAt(Vector2 point) => Block.IndexAt(point - TopLeft(Layout.Box));

    public override void Draw(Painter painter, in WidgetShade shade, in Matrix3x2 place, Box box)
    {
        if (_text.Length > 0) painter.Draw(Block, place, TopLeft(box), Tint * shade.Tint);
    }
}
