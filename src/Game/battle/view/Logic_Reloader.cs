namespace Tovrin;

/// <summary>Whose collider is it? Bodies tell when they are set up; others are looked for once.</summary>
public static class Logic_Reloader
{
    private static readonly Held<Dictionary<Collider, Actor?>> Known = new(() => []);

    private static readonly Held<DungeonReloader> Layouts = new(() => new());

    /// <summary>The maps of recent runs.</summary>
    public static DungeonReloader dungeonReloader => Layouts.Value;

    public static void Remember(Collider collider, Actor actor) => Known.Value[collider] = actor;

    /// <summary>Whom a blow or a search meets here. The pets at the camp are nobody's target.</summary>
    public static Actor? GetActor(Collider? collider)
    {
        if (collider is null) return null;
        if (!Known.Value.TryGetValue(collider, out var actor)) actor = Known.Value[collider] = collider.Object.GetAbove<Actor>() ?? collider.Object.GetBelow<Actor>();
        return actor is { Team: TEAM.PREVIEW_MONSTER } ? null : actor;
    }
}
