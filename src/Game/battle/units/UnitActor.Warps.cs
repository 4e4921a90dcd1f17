using System.Collections;

namespace Tovrin;

/// <summary>Changes of place without walking.</summary>
public partial class UnitActor
{
    public void WarpPosition(Vector2 pos) => Body?.Warp(pos);

    public void ShowBody(bool shown)
    {
        Body?.Object.SetActive(shown);
        Shadow?.Object.SetActive(shown);
    }

    /// <summary>The beam that takes the unit away, or sets it down.</summary>
    public void Teleport(bool teleportOut)
    {
        if (PoolManager.ActorPool.Spawn<TeleportCircle>(null, Object.Position) is not { } beam) return;
        if (MapManager.Instance.IsWorld || DungeonManager.Instance.CurrentMapData?.Index > 0) SoundManager.OnPlay("SOUND_ETC_0000", place: Object.Position);
        if (teleportOut) beam.Enter(this);
        else beam.Exit(this);
    }

    /// <summary>Beams a hero to a place, where he joins the party.</summary>
    public void WarpHero(Vector2 pos) => StartRoutine(CorWarp(pos), runsWhileOff: true);

    private IEnumerator CorWarp(Vector2 pos)
    {
        yield return CorBeam(() => pos);
        HeroManager.Instance.AddHero(this);
    }

    /// <param name="goal">Asked when he has left: the party may have walked on.</param>
    private IEnumerator CorBeam(Func<Vector2> goal)
    {
        yield return UnitManager.Instance.CorTeleport(this, true);
        yield return Wait.Seconds(TeleportCircle.LeaveSeconds);
        WarpPosition(goal());
        yield return UnitManager.Instance.CorTeleport(this, false);
        yield return Wait.Seconds(TeleportCircle.ArriveSeconds);
    }

    /// <summary>Another place on its patch to stroll to, a step short of whatever stands in the way.</summary>
    public void ResetBasePosition(MapGenerator mapGenerator)
    {
        if (Spawner is not { IncludeTiles.Count: > 0 } spawner) return;
        var (place, most) = (Object.Position, UnitManager.Instance.MonsterIdleDist);
        var way = spawner.RandomPlace(mapGenerator) - place;
        var (direction, length) = (way.Direction(), MathF.Min(way.Length(), most));
        while (length > 0 && !UtilDunmere.CanWalkStraight(place, place + (direction * length))) length -= 1;
        BasePosition = place + (direction * MathF.Max(length, 0));
    }
}
