namespace Tovrin;

/// <summary>A line through points of time (X, rising) and value (Y). Before the first and after the last it stays level.</summary>
public sealed class EasingCurve(params Vector2[] keys)
{
    public float At(float t)
    {
        var next = Array.FindIndex(keys, key => key.X > t);
        if (next <= 0) return keys.Length == 0 ? 0 : keys[next < 0 ? ^1 : 0].Y;
        var (from, to) = (keys[next - 1], keys[next]);
        return float.Lerp(from.Y, to.Y, (t - from.X) / (to.X - from.X));
    }
}
