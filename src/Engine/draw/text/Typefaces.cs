namespace Tovrin.Engine;

/// <summary>The game's fonts in the order in which they are asked for a letter ("fonts/fonts.tsv").</summary>
internal sealed class Typefaces
{
    private readonly Typeface[] _all;
    private readonly Dictionary<int, Typeface> _known = [];
    private Typeface[] _order;
    private string _language = "en";

    private Typefaces(Typeface[] all) => _order = _all = all;

    public Typeface this[int number] => _all[number];

    public string Language
    {
        get => _language;
        set
        {
            if (_language == value) return;
            _language = value;
            _order = [.. _all.OrderBy(face => face.Speaks(value) ? 0 : 1)];
            _known.Clear();
        }
    }

    public static Typefaces Read()
    {
        const string List = "fonts/fonts.tsv";
        var list = ContentRoots.Find(List) ?? throw new FileNotFoundException($"{List} is in none of the content folders: build the content first");
        var folder = Path.GetDirectoryName(list)!;
        return new Typefaces([.. File.ReadLines(list).Skip(1).Select(line => line.Split('\t'))
            .Select((cells, number) => new Typeface(number, Path.Combine(folder, cells[0]), cells[1]))]);
    }

    /// <summary>The first font that has the letter; without any the first one, which then shows an empty box.</summary>
    public Typeface For(int letter)
    {
        if (_known.TryGetValue(letter, out var known)) return known;
        return _known[letter] = Array.Find(_order, face => face.FileName == Texts.FirstTypeface && face.Has(letter)) ?? Array.Find(_order, face => face.Has(letter)) ?? _order[0];
    }
}
