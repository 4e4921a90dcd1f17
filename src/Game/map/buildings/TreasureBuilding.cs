using System.Collections;

namespace Tovrin;

/// <summary>
/// The unseen keeper of the field's treasure boxes. While the party roams it now and then leaves one nearby, and takes it away again
/// when they wander off. All its distances are squares.
/// </summary>
public sealed class TreasureBuilding : BuildingActor
{
    private const string BoxKey = "WorldBuilding096000";
    private const int NormalSlot = 0;
    private const int EliteSlot = 1;

    private readonly BuildingActor?[] _boxes = new BuildingActor?[2];

    private static bool IsResting => MapManager.Instance.IsActiveBonfire();

    /// <summary>The box of this grade that stands in the field; all grades above the normal one share a place.</summary>
    public BuildingActor? GetBox(ELITE_TYPE eliteType) => _boxes[SlotOf(eliteType)];

    /// <summary>Its boxes carry no row: what they hold is drawn and granted by the roulette.</summary>
    public TableTreasureBoxData? GetData(ELITE_TYPE eliteType) => null;

    /// <summary>Takes the box away; see <see cref="GetData"/>.</summary>
    public void GetReward(ELITE_TYPE eliteType, bool ad) => DespwanBox(SlotOf(eliteType));

    /// <param name="pos">Ignored for a normal box, which finds its own place.</param>
    /// <returns>Null when the day's boxes are used up, or there is no room near the party.</returns>
    public BuildingActor? CreateTresureBox(ELITE_TYPE eliteType, Vector2 pos)
    {
        var slot = SlotOf(eliteType);
        DespwanBox(slot);
        if (UserDataManager.UserShop.TreasureBoxDailyMaxCount > UtilDunmere.DefineInt("Define_TREASUREBOX_DAILY_MAX_ROULETTE")) return null;
        if (eliteType == ELITE_TYPE.NORMAL)
        {
            if (FreePlaces() is not { Count: > 0 } places) return null;
            pos = places.Random();
        }
        var template = MapManager.Instance.CurrentField.HasFlag(FIELD_TYPE.ABYSS) ? "Building_TreasureAbyss" : "Building_Treasure";
        if (PoolManager.ActorPool.Spawn<BuildingActor>(template, MapManager.Instance.Object, pos) is not { } box) return null;
        box.Object.LocalScale = Vector2.Zero;
        box.Initialize(BoxKey, 0);
        box.SetState(eliteType == ELITE_TYPE.NORMAL ? BUILDING_STATE.IDLE : BUILDING_STATE.ACTION);
        _boxes[slot] = box;
        if (eliteType == ELITE_TYPE.BOSS) StartRoutine(CorBossTreasure(box, box.LifeCount));
        return box;
    }

    public void DespwanBox(int index)
    {
        if (_boxes[index] is not { } box) return;
        _boxes[index] = null;
        CameraManager.Instance.ExitBuilding(box);
        box.Release();
    }

    /// <summary>No more boxes come.</summary>
    public void ClearBox()
    {
        StopRoutines();
        ClearBoxOnly();
        UIWorldMainView.Current?.StopArrowTarget();
    }

    public void ClearBoxOnly()
    {
        DespwanBox(NormalSlot);
        DespwanBox(EliteSlot);
    }

    protected override void Restore(UserBuildingData? record)
    {
        ClearBox();
        StartRoutine(CorTresureBox());
    }

    private static int SlotOf(ELITE_TYPE eliteType) => eliteType == ELITE_TYPE.NORMAL ? NormalSlot : EliteSlot;

    private static float SquareToParty(Vector2 place) => Vector2.DistanceSquared(place, HeroManager.Instance.Object.Position);

    private static bool IsLeftBehind(BuildingActor box) => SquareToParty(box.Object.Position) > UtilDunmere.Define("Define_TREASUREBOX_HIDE_DISTANCE");

    /// <summary>A time from the range of this Define row, or less when the party sits down at a fire.</summary>
    private static IEnumerator Roam(string range)
    {
        for (var left = Chance.Range(UtilDunmere.Define(range), UtilDunmere.Define(range, 1)); left > 0 && !IsResting; left -= Clock.Delta) yield return null;
    }

    private List<Vector2> FreePlaces()
    {
        var map = MapManager.Instance.WorldMap;
        var (nearest, farthest) = (UtilDunmere.Define("Define_TREASUREBOX_CREATE_DISTANCE"), UtilDunmere.Define("Define_TREASUREBOX_CREATE_DISTANCE", 1));
        return [.. IncludeTiles.Select(cell => map.GetCellPosition(cell.x, cell.y))
            .Where(place => SquareToParty(place) is var square && square >= nearest && square <= farthest && map.IsOpenGround(place))];
    }

    private IEnumerator CorTresureBox()
    {
        // Time behind the title is no roaming; the fire at which the party wakes is lit a frame after it steers.
        yield return Wait.While(static () => !MapManager.Instance.Init || !WorldScene.IsRunning || !HeroManager.Instance.Control);
        yield return null;
        while (true)
        {
            yield return Wait.While(static () => IsResting);
            yield return Roam("Define_TREASUREBOX_START_DELAY");
            while (!IsResting && CreateTresureBox(ELITE_TYPE.NORMAL, Vector2.Zero) is null) yield return Wait.Seconds(UtilDunmere.Define("Define_TREASUREBOX_RETRY_DELAY"));
            if (_boxes[NormalSlot] is not { } placed) continue;

            UIWorldMainView.Current?.ArrowTarget(placed.Object);
            while (_boxes[NormalSlot] is { } box && !IsLeftBehind(box)) yield return Wait.Seconds(1);
            DespwanBox(NormalSlot);
            UIWorldMainView.Current?.StopArrowTarget();
            yield return Roam("Define_TREASUREBOX_RETURN_DELAY");
        }
    }

    /// <param name="life">Tells this box from a later one that the pool makes of the same object.</param>
    private IEnumerator CorBossTreasure(BuildingActor box, int life)
    {
        for (var left = UtilDunmere.Define("Define_TREASUREBOS_BOSS_TIME"); left > 0 && !IsLeftBehind(box); left -= Clock.Delta)
        {
            yield return null;
            if (_boxes[EliteSlot] != box || box.LifeCount != life) yield break;
        }
        DespwanBox(EliteSlot);
    }
}
