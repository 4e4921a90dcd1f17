using System.IO.MemoryMappedFiles;
using HarfBuzzSharp;
using SkiaSharp;

namespace Tovrin.Engine;

/// <summary>One font file, read when a letter is first looked for in it.</summary>
internal sealed class Typeface(int number, string file, string languages)
{
    /// <summary>Shaping counts in these parts of the letter size.</summary>
    public const int Parts = 2048;

    private readonly string[] _languages = languages.Split(' ', StringSplitOptions.RemoveEmptyEntries);
    private MemoryMappedViewAccessor? _content;
    private SKTypeface? _drawn;
    private SKFont? _letters;
    private Font? _shaped;

    public string FileName => Path.GetFileName(file);

    public int Number => number;

    public SKTypeface Drawn => _drawn ??= SKTypeface.FromData(SKData.Create(Content, Length)) ?? throw new InvalidDataException($"{file} is not a font");

    public Font Shaped
    {
        get
        {
            if (_shaped is not null) return _shaped;
            var face = new Face(new Blob(Content, Length, MemoryMode.ReadOnly), 0);
            _shaped = new Font(face);
            _shaped.SetScale(Parts, Parts);
            _shaped.SetFunctionsOpenType();
            return _shaped;
        }
    }

    /// <summary>Both libraries read it here: given the path, they don't find it on Windows if that has letters beyond ASCII.</summary>
    private nint Content
    {
        get
        {
            if (_content is null)
            {
                using var mapped = MemoryMappedFile.CreateFromFile(file, FileMode.Open, null, 0, MemoryMappedFileAccess.Read);
                _content = mapped.CreateViewAccessor(0, 0, MemoryMappedFileAccess.Read);
            }
            return _content.SafeMemoryMappedViewHandle.DangerousGetHandle();
        }
    }

    private int Length => (int)new FileInfo(file).Length;

    public bool Has(int letter) => (_letters ??= new SKFont(Drawn)).ContainsGlyph(letter);

    public bool Speaks(string language) => Array.Exists(_languages, own =>
        own == "*" || own.Equals(language, StringComparison.OrdinalIgnoreCase) ||
        language.StartsWith(own + "-", StringComparison.OrdinalIgnoreCase));
}
