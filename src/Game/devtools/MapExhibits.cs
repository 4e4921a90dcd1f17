namespace Tovrin;

/// <summary>Maps as the party sees them.</summary>
internal static class MapExhibits
{
    [Exhibit]
    private static Task World1() => MeadowScene.Build("World1", new Vector2(96, -4), "Unit000001", "Unit000002", "Unit000003", "Unit000004");
}
