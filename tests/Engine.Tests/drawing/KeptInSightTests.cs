using System.Numerics;

namespace Tovrin.Engine.Tests;

public class KeptInSightTests : EngineTest
{
    [Theory]
    [InlineData(0, 1, 2.5f, 0, true)]
    [InlineData(0, -0.5f, 2.5f, 0, false)] // before the tree
    [InlineData(1.5f, 1, 2.5f, 0, false)] // beside it
    [InlineData(0, 3, 2.5f, 0, false)] // far behind it
    [InlineData(0, 0.5f, 1.2f, 0, false)] // behind a bush
    [InlineData(0, -0.5f, 2.5f, 1.2f, true)] // behind the cliff on which it grows
    [InlineData(0, 0.5f, 1.2f, 1.2f, true)] // behind a rock on a cliff
    public void A_tree_pales_only_while_it_hides_somebody(float x, float y, float height, float lift, bool pales)
    {
        var (foot, size) = (new Vector2(10, 20), new Vector2(2.4f, height));
        var hero = new SceneObject("Hero") { Position = foot + new Vector2(x, y) };
        hero.Add<KeptInSight>();
        Assert.Equal(pales, KeptInSight.OpacityOf(foot, size, lift) < 1);

        hero.SetActive(false);
        Assert.Equal(1, KeptInSight.OpacityOf(foot, size, lift));
    }
}
