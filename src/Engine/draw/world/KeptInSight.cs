using System.Numerics;

namespace Tovrin.Engine;

/// <summary>Somebody whom the player must not lose: trees that stand before him pale.</summary>
public sealed class KeptInSight : Component
{
    /// <summary>In world units: lower things leave at least a head to be seen.</summary>
    private const float LowestCover = 1.8f;

    /// <summary>So far he walks while a tree pales.</summary>
    private const float Blend = 0.4f;

    private const float Palest = 0.4f;

    /// <summary>Half his width: who stands at the edge of a tree is half hidden.</summary>
    private const float Shoulder = 0.25f;

    private static readonly Held<List<KeptInSight>> All = new(() => []);

    /// <summary>For a thing of this size that stands at <paramref name="foot"/>, which is <paramref name="lift"/> above the ground.</summary>
    public static float OpacityOf(Vector2 foot, Vector2 size, float lift = 0)
    {
        if (size.Y + lift < LowestCover) return 1;
        var cover = 0f;
        foreach (var kept in All.Value)
        {
            var way = kept.Object.Position - foot;
            var inside = MathF.Min((size.X / 2) + Shoulder - MathF.Abs(way.X), MathF.Min(way.Y + lift, (size.Y * 0.8f) - way.Y));
            cover = MathF.Max(cover, inside / Blend);
        }
        return float.Lerp(1, Palest, MathF.Min(cover, 1));
    }

    protected override void OnSwitchedOn() => All.Value.Add(this);

    protected override void OnSwitchedOff() => All.Value.Remove(this);
}
