namespace Tovrin;

public partial class MapManager
{
    /// <summary>The camp that was lit last; it stays this one when the party has left.</summary>
    public BonfireActor? BonfireActor { get; set; }

    /// <summary>Where the party comes back to.</summary>
    public BonfireActor? ReturnBonfireActor { get; set; }

    /// <summary>The key of the camp at which a visit to a world begins.</summary>
    public string GetDefaultBonfire(WORLD_TYPE worldType) => (worldType, TableWorldData?.CcType) switch
    {
        (WORLD_TYPE.ABYSS, _) => "WorldBuilding000012",
        (WORLD_TYPE.EVENT, _) when Logic_Event.curEWorldData?.info?.tblPreset.WorldBuildingKey is { Length: > 0 } own => own,
        (WORLD_TYPE.EVENT, _) or (WORLD_TYPE.INFINITY, CC_TYPE.NONE) => "WorldBuilding000006",
        (WORLD_TYPE.INFINITY, CC_TYPE.POISON) => "WorldBuilding000007",
        (WORLD_TYPE.INFINITY, CC_TYPE.BLEEDING) => "WorldBuilding000008",
        (WORLD_TYPE.INFINITY, CC_TYPE.FROZEN) => "WorldBuilding000009",
        (WORLD_TYPE.INFINITY, CC_TYPE.BURN) => "WorldBuilding000010",
        _ => UserDataManager.UserMainWorldBuilding.IsBuild(BuildingKeys.Hearth) ? BuildingKeys.Hearth : BuildingKeys.FirstFire,
    };

    /// <summary>The place of the world's default camp.</summary>
    public Vector2 GetInitPosition() => FindCamp(GetDefaultBonfire(UserDataManager.GetCurWorldType()))?.Object.Position ?? Vector2.Zero;

    /// <summary>Beside the return camp, never twice on quite the same spot.</summary>
    public Vector2 GetStartPosition(bool bonfire) => (IsWorld || bonfire) && (ReturnBonfireActor ?? BonfireActor) is { } camp
        ? InFrontOf(camp.Object.Position) + new Vector2(Chance.Range(-0.1f, 0.1f))
        : Vector2.Zero;

    /// <summary>A hearth is taller than a hero.</summary>
    private static Vector2 InFrontOf(Vector2 fire)
    {
        var place = fire + new Vector2(0.9f, -1.1f);
        return Ways.GridAt(place)?.NearestFree(place) ?? place;
    }

    public bool IsActiveBonfire() => BonfireActor?.Activate == true;

    public void ClearBonfire()
    {
        foreach (var camp in BuildingActors.OfType<BonfireActor>().ToArray()) camp.InactiveBonfire();
    }

    /// <summary>
    /// Lights the camp whose ground the leader stands on, and leaves the one he has walked out of. While the stick is let go a
    /// party on the ground is at home, though he may strike at a beast beside it.
    /// </summary>
    internal void SwitchCamps(Vector2Int cell)
    {
        var party = HeroManager.Instance;
        if (!IsWorld || !party.Control) return;
        var place = WorldMap.GetCell(party.Object.Position);
        // On a walk to a building it runs ahead of the heroes: there it keeps a fire burning, but lights none.
        if (!party.Joystick.isPointDown && CampAt(place) is { } home && (home.Activate || !party.IsMoving)) cell = place;
        CampAt(cell)?.ActiveBonfire();
        if (BonfireActor is { Activate: true } lit && !lit.Covers(cell)) lit.InactiveBonfire();
    }

    /// <summary>Whether this place lies on the ground of a camp that doesn't burn yet.</summary>
    public bool IsCampToLight(Vector2 place) => IsWorld && CampAt(WorldMap.GetCell(place)) is { Activate: false };

    private BonfireActor? CampAt(Vector2Int cell)
    {
        foreach (var building in BuildingActors)
            if (building is BonfireActor camp && camp.Covers(cell)) return camp;
        return null;
    }

    private BonfireActor? FindCamp(string? key) => BuildingActors.OfType<BonfireActor>().FirstOrDefault(camp => camp.Key == key);

    /// <summary>Every map has a first fire, also one that lacks the world's default camp.</summary>
    private void ChooseCamp() => BonfireActor = ReturnBonfireActor = FindCamp(Built.BonfireKey) ?? FindCamp(BuildingKeys.FirstFire);
}
