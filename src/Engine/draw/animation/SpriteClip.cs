using System.Globalization;

namespace Tovrin.Engine;

/// <summary>Sprites shown one after another ("clips.tsv"), with events at some of them.</summary>
public sealed record SpriteClip(string Name, float FramesPerSecond, bool Loops, IReadOnlyList<Sprite> Frames, IReadOnlyList<ClipEvent> Events)
{
    private static readonly Held<Dictionary<string, string[]>?> Rows = new(() => null);

    private static readonly Held<Dictionary<(string Model, string Skin), Dictionary<string, SpriteClip>>> Models = new(() => []);

    /// <summary>In seconds, at speed 1.</summary>
    public float Length => Frames.Count / FramesPerSecond;

    /// <summary>When an attack's first hit comes, in seconds. 0 without one.</summary>
    public float FirstEventTime => Events.FirstOrDefault(static one => one.Name == nameof(IAttackListener.OnAttackEvent)).Frame / FramesPerSecond;

    /// <summary>When an attack is over, in seconds: its last frames may be a pose.</summary>
    public float AttackSeconds => Events.FirstOrDefault(static one => one.Name == nameof(IAttackListener.OnAttackEndFunction)).Frame is > 0 and var frame ? frame / FramesPerSecond : Length;

    internal static void Teach() => Assets.Teach(
        name => (Rows.Value ??= ReadRows()).TryGetValue(name, out var cells) ? Read(cells) : null,
        start => (Rows.Value ??= ReadRows()).Keys.Where(name => name.StartsWith(start, StringComparison.Ordinal)).Order(StringComparer.Ordinal),
        static name => (Rows.Value ??= ReadRows()).ContainsKey(name));

    /// <summary>All clips of a figure by their states: "Hero_Aldric_Move" is the state "Move" of "Hero_Aldric".</summary>
    public static IReadOnlyDictionary<string, SpriteClip> StatesOf(string model, string skin = "")
    {
        var known = Models.Value;
        if (known.TryGetValue((model, skin), out var states)) return states;
        states = skin.Length == 0 ? new(StringComparer.Ordinal) : new((Dictionary<string, SpriteClip>)StatesOf(model), StringComparer.Ordinal);
        var start = skin.Length == 0 ? model + "_" : $"{model}_{skin}_";
        foreach (var name in (Rows.Value ??= ReadRows()).Keys)
            if (name.StartsWith(start, StringComparison.Ordinal) && !name.AsSpan(start.Length).Contains('_') && Assets.Load<SpriteClip>(name) is { } clip)
                states[name[start.Length..]] = clip;
        return known[(model, skin)] = states;
    }

    private static Dictionary<string, string[]> ReadRows()
    {
        var rows = new Dictionary<string, string[]>(StringComparer.Ordinal);
        foreach (var folder in ContentRoots.All)
        {
            var file = Path.Combine(folder, "clips.tsv");
            if (!File.Exists(file)) continue;
            foreach (var line in File.ReadLines(file).Skip(1))
                if (line.Split('\t') is { Length: >= 5 } cells) rows[cells[0]] = cells;
                else Log.Error($"{file}: a row with too few cells: {line}");
        }
        return rows;
    }

    private static SpriteClip? Read(string[] cells)
    {
        var frames = cells[3].Split(',').Select(Assets.Load<Sprite>).OfType<Sprite>().ToArray();
        if (frames.Length == 0 || !float.TryParse(cells[1], CultureInfo.InvariantCulture, out var speed) || speed <= 0)
        {
            Log.Error($"The clip {cells[0]} has no frames or no speed");
            return null;
        }
        var events = cells[4].Split(',', StringSplitOptions.RemoveEmptyEntries).Select(text => text.Split(':'))
            .Select(parts => new ClipEvent(int.Parse(parts[0], CultureInfo.InvariantCulture), parts[1]))
            .OrderBy(one => one.Frame).ToArray();
        return new SpriteClip(cells[0], speed, cells[2] == "1", frames, events);
    }
}

/// <summary>Comes when the frame begins; counted from 0.</summary>
public readonly record struct ClipEvent(int Frame, string Name);

/// <summary>Components at or above an animator that hear its clips' events.</summary>
public interface IClipListener
{
    void OnClipEvent(string name);
}

/// <summary>The two moments of an attack, for who only cares for these.</summary>
public interface IAttackListener
{
    /// <summary>The blow lands, the arrow flies.</summary>
    void OnAttackEvent();

    void OnAttackEndFunction();
}
