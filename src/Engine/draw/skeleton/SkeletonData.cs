using System.Text.Json;

namespace Tovrin.Engine;

/// <summary>A figure of sprites on bones, as a file of "Skeletons/" describes it. Lengths are world units, y up; angles are degrees.</summary>
public sealed record SkeletonData
{
    private static readonly JsonSerializerOptions Format = new(JsonSerializerDefaults.Web);

    public float Height { get; init; } = 2;

    /// <summary>Parents stand before their children.</summary>
    public IReadOnlyList<Bone> Bones { get; init; } = [];

    /// <summary>From back to front.</summary>
    public IReadOnlyList<Slot> Slots { get; init; } = [];

    /// <summary>For each skin: the sprites that it puts into slots.</summary>
    public Dictionary<string, Dictionary<string, string>> Skins { get; init; } = [];

    public IReadOnlyList<SkeletonAnimation> Animations { get; init; } = [];

    public sealed record Bone(string Name, string? Parent = null, float X = 0, float Y = 0, float Scale = 1);

    public sealed record Slot(string Name, string Bone, string? Sprite = null);

    public SkeletonAnimation? Find(string? name) => Animations.FirstOrDefault(animation => animation.Name == name);

    public static SkeletonData Load(string name)
    {
        var path = $"Skeletons/{name}.json";
        return Parse(File.ReadAllText(ContentRoots.Find(path) ?? throw new FileNotFoundException($"The content has no file {path}")), path);
    }

    public static SkeletonData Parse(string json, string path)
    {
        SkeletonData data;
        try
        {
            data = JsonSerializer.Deserialize<SkeletonData>(json, Format) ?? throw new JsonException("It is empty");
        }
        catch (JsonException error)
        {
            throw new InvalidDataException($"{path}: {error.Message}");
        }
        var known = new HashSet<string>();
        foreach (var bone in data.Bones)
        {
            if (bone.Parent is not null && !known.Contains(bone.Parent)) throw new InvalidDataException($"{path}: bone {bone.Name} stands before its parent {bone.Parent}");
            known.Add(bone.Name);
        }
        if (data.Animations.SelectMany(animation => animation.Slots.Keys).Except(data.Slots.Select(slot => slot.Name)).FirstOrDefault() is { } stray)
            throw new InvalidDataException($"{path}: there is no slot {stray}");
        var named = data.Slots.Select(slot => slot.Bone).Concat(data.Animations.SelectMany(animation => animation.Bones.Keys));
        return named.FirstOrDefault(bone => !known.Contains(bone)) is { } unknown ? throw new InvalidDataException($"{path}: there is no bone {unknown}") : data;
    }
}

/// <summary>How bones move away from their rest, and what happens meanwhile.</summary>
public sealed record SkeletonAnimation(string Name, float Duration)
{
    public Dictionary<string, BoneKeys> Bones { get; init; } = [];

    /// <summary>Sprites that it shows in slots in place of the skin's, in the order of their times.</summary>
    public Dictionary<string, SlotKey[]> Slots { get; init; } = [];

    /// <summary>In the order of their times.</summary>
    public IReadOnlyList<SkeletonEvent> Events { get; init; } = [];
}

public sealed record SkeletonEvent(float Time, string Name);

/// <param name="Sprite">Null gives the slot back to the skin.</param>
public sealed record SlotKey(float Time, string? Sprite = null);

/// <summary>Each list holds keys of [time, value], in the order of their times.</summary>
public sealed record BoneKeys(float[][]? Turn = null, float[][]? X = null, float[][]? Y = null, float[][]? Width = null, float[][]? Height = null)
{
    public static float At(float[][]? keys, float time, float rest)
    {
        if (keys is not { Length: > 0 }) return rest;
        for (var i = 0; i < keys.Length; i++)
        {
            if (keys[i][0] <= time) continue;
            if (i == 0) return keys[0][1];
            var (from, to) = (keys[i - 1], keys[i]);
            return float.Lerp(from[1], to[1], Ease.InOutSine.At((time - from[0]) / (to[0] - from[0])));
        }
        return keys[^1][1];
    }
}
