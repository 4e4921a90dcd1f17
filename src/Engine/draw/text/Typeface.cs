using HarfBuzzSharp;
using SkiaSharp;

namespace Tovrin.Engine;

/// <summary>One font file, read when a letter is first looked for in it.</summary>
internal sealed class Typeface(int number, string file, string languages)
{
    /// <summary>Shaping counts in these parts of the letter size.</summary>
    public const int Parts = 2048;

    private readonly string[] _languages = languages.Split(' ', StringSplitOptions.RemoveEmptyEntries);
    private SKTypeface? _drawn;
    private SKFont? _letters;
    private Font? _shaped;

    public string FileName => Path.GetFileName(file);

    public int Number => number;

    public SKTypeface Drawn => _drawn ??= SKTypeface.FromFile(file) ?? throw new InvalidDataException($"{file} is not a font");

    public Font Shaped
    {
        get
        {
            if (_shaped is not null) return _shaped;
            var face = new Face(Blob.FromFile(file), 0);
            _shaped = new Font(face);
            _shaped.SetScale(Parts, Parts);
            _shaped.SetFunctionsOpenType();
            return _shaped;
        }
    }

    public bool Has(int letter) => (_letters ??= new SKFont(Drawn)).ContainsGlyph(letter);

    public bool Speaks(string language) => Array.Exists(_languages, own =>
        own == "*" || own.Equals(language, StringComparison.OrdinalIgnoreCase) ||
        language.StartsWith(own + "-", StringComparison.OrdinalIgnoreCase));
}
