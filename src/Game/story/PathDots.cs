namespace Tovrin;

/// <summary>Marks on the ground along a way, evenly spaced also around its corners. The dots are kept and used again.</summary>
public sealed class PathDots : Component
{
    private const string DotPrefab = "Prefab/World/PathDot";
    private const float Spacing = 1;

    /// <summary>The way is laid anew as the party walks; what lies further ahead is never seen.</summary>
    private const int MostDots = 40;

    /// <summary>The places of the dots, counted from the first corner.</summary>
    public static IEnumerable<Vector2> Along(IReadOnlyList<Vector2> corners)
    {
        var run = 0f;
        for (var i = 1; i < corners.Count; i++)
        {
            var length = Vector2.Distance(corners[i - 1], corners[i]);
            for (; run < length; run += Spacing) yield return Vector2.Lerp(corners[i - 1], corners[i], run / length);
            run -= length;
        }
    }

    /// <summary>Counted from the goal, so that the dots lie still while the party walks over them.</summary>
    public void Lay(List<Vector2> way)
    {
        way.Reverse();
        var used = 0;
        foreach (var place in Along(way).Skip(1).TakeLast(MostDots))
        {
            if (used == Object.Children.Count && Util.LoadInstantiate(DotPrefab, Object) is null) return;
            var dot = Object.Children[used++];
            dot.Position = place;
            dot.SetActive(true);
        }
        HideFrom(used);
    }

    public void Clear() => HideFrom(0);

    private void HideFrom(int first)
    {
        for (var i = first; i < Object.Children.Count; i++) Object.Children[i].SetActive(false);
    }
}
