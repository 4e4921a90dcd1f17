namespace Tovrin.Engine;

/// <summary>Many things that stand in the world without a scene object each: a map's trees and rocks.</summary>
internal interface IWorldCrowd
{
    /// <summary>Lists who can be seen. They are sorted among all others, then drawn one by one.</summary>
    void Gather(Box visible, CrowdList list);

    void Draw(Painter painter, int a, int b);
}

internal sealed class CrowdList
{
    private IWorldCrowd _crowd = null!;

    internal record struct Member(IWorldCrowd Crowd, DrawLayer Layer, float Foot, int A, int B);

    public List<Member> Items { get; } = [];

    public CrowdList For(IWorldCrowd crowd)
    {
        _crowd = crowd;
        return this;
    }

    /// <param name="foot">Height in the world of where it stands.</param>
    /// <param name="a">With b, whatever tells the crowd later whom to draw.</param>
    public void Add(DrawLayer layer, float foot, int a, int b) => Items.Add(new Member(_crowd, layer, foot, a, b));
}
