/*
 * Keeps two pairs of portals, each in an array indexed by slot, and puts them back from the saved
 * state. A placed portal is held both in its slot and in BuildingActors, so RemovePortals has to
 * clear both. RestorePortals places the instant pair itself, but asks for the red pair by message.
 */
namespace Tovrin;

public partial class MapManager
{
    private static readonly string[] InstantPortalKeys = [BuildingKeys.WayOut, BuildingKeys.WayBack];
    private static readonly string[] RedPortalKeys = ["WorldBuilding016010", "WorldBuilding016011"];

    /// <summary>The way home and back: slot 0 lies beside the return camp, slot 1 where the party was.</summary>
    public BuildingActor?[] InstantPortal { get; } = new BuildingActor?[2];

    /// <summary>From the camp to the end of a world.</summary>
    public BuildingActor?[] RedPortal { get; } = new BuildingActor?[2];

    /// <summary>
    /// The slot must be 0 or 1. It is overwritten, with null if the spawn fails, so remove the pair
    /// before placing it again.
    /// </summary>
    public BuildingActor? PlaceInstantPortal(int slot, Vector2 position) => InstantPortal[slot] = PlacePortal(InstantPortalKeys[slot], slot, position);

    public BuildingActor? PlaceRedPortal(int slot, Vector2 position) => RedPortal[slot] = PlacePortal(RedPortalKeys[slot], slot, position);

    public void RemoveInstantPortal() => RemovePortals(InstantPortal);

    public void RemoveRedPortal() => RemovePortals(RedPortal);

    /// <summary>A portal's level is its slot.</summary>
    private BuildingActor? PlacePortal(string key, int slot, Vector2 position)
    {
        if (PoolManager.ActorPool.Spawn<BuildingActor>("Building_InstantPortal", Object, position) is not { } portal) return null;
        // Starts at no size, so it stays unseen until something scales it up.
        portal.Object.LocalScale = Vector2.Zero;
        portal.Initialize(key, slot);
        BuildingActors.Add(portal);
        return portal;
    }

    private void RemovePortals(BuildingActor?[] pair)
    {
        foreach (var portal in pair.OfType<BuildingActor>())
        {
            BuildingActors.Remove(portal);
            portal.Release();
        }
        // Without this the slots would go on pointing at released portals.
        Array.Clear(pair);
    }

    private void RestorePortals()
    {
        if (UserDataManager.GetCurWorldType() == WORLD_TYPE.ABYSS) return;
        // Zero counts as no saved place. Without a return camp neither portal is placed, since
        // slot 0 needs it: a camp at (10, 5) puts that portal at (11, 4).
        if (MapGenerator.PlaceOf(Built.PortalPos) is var away && away != Vector2.Zero && ReturnBonfireActor is { } camp)
        {
            PlaceInstantPortal(0, camp.Object.Position + new Vector2(1, -1));
            PlaceInstantPortal(1, away);
        }
        // A saved pair wins; only without one is the way worked out, from the world's starting
        // position to its end.
        if (Built.RedPos is [var from, var to, ..]) GameStateManager.Send(EventMessageKeys.Create_RedPortal, from, to);
        else if (EndOfWorld() is { } end) GameStateManager.Send(EventMessageKeys.Create_RedPortal, Saved(GetInitPosition()), Saved(end));

        static SerializeVector3 Saved(Vector2 place) => new(new Vector3(place, 0));
    }

    /// <summary>Where the red portal leads when none was saved: the last quest's place, once it is reached.</summary>
    private Vector2? EndOfWorld()
    {
        // A current quest of type ETC decides in whatever world; otherwise only an event world has
        // an end.
        if (UserDataManager.UserQuest.CurrentQuest?.key is { } key && TableAccess.GetTableQuestData(key) is { questType: QUEST_TYPE.ETC } last) return HintOf(last);
        if (UserDataManager.GetCurWorldType() != WORLD_TYPE.EVENT || TableEventWorldData is not { } stage) return null;
        // A stage whose quest is missing gives zero, not null, so the red portal is still asked
        // for.
        return TableAccess.GetTableQuestData(stage.eQst) is { } goal ? HintOf(goal) : Vector2.Zero;

        static Vector2 HintOf(TableQuestData quest) => new(quest.hintPosX, quest.hintPosY);
    }
}
