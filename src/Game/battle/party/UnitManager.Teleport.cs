using System.Collections;

namespace Tovrin;

/// <summary>The party changes its place without walking.</summary>
public partial class UnitManager
{
    private const float MoveSeconds = 0.25f;
    private const float ZoomSeconds = 1;

    /// <summary>The empty place is seen for a moment, and so is the party in its new one.</summary>
    private const float GoneSeconds = 0.7f, LandedSeconds = 1;

    /// <summary>The beams take one hero after the other away, or set them down.</summary>
    public async Task CorTeleport(bool teleportOut)
    {
        SetBody(teleportOut);
        foreach (var hero in HeroUnits.ToArray())
        {
            if (HeroUnits.Contains(hero)) hero.Teleport(teleportOut);
            await Delay.Frames(teleportOut ? 5 : 10);
        }
        await Delay.Seconds(teleportOut ? TeleportCircle.LeaveSeconds : TeleportCircle.ArriveSeconds);
    }

    public IEnumerator CorTeleport(UnitActor unitActor, bool teleportOut)
    {
        FindHero(unitActor)?.Teleport(teleportOut);
        yield return null;
    }

    /// <summary>From town to town. Without the building <paramref name="move"/> nobody goes anywhere.</summary>
    /// <param name="current">The building that the party leaves from; empty, or unknown, out in the field.</param>
    public async Task CorTeleportAll(string current, string move)
    {
        if (BuildingOf(move) is not { } destination)
        {
            Log.Warning($"Nobody can be sent to {move}: this map has no such building");
            Party.Control = true;
            return;
        }
        using var show = Shows.Begin();
        UIManager.SetBlock(true);
        try
        {
            Party.Joystick?.Object.SetActive(false);
            HoldParty();
            await Travel(BuildingOf(current), destination);
            if (CampOf(destination) is { } camp)
            {
                camp.ActiveBonfire();
                await Delay.NextFrame();
                foreach (var hero in HeroUnits) Party.AddHero(hero);
            }
        }
        finally
        {
            UIManager.SetBlock(false);
            Block(false);
            Party.Joystick?.Object.SetActive(true);
            Party.Control = true;
        }
    }

    private async Task Travel(BuildingActor? departure, BuildingActor destination)
    {
        var camera = CameraManager.Instance;
        var (start, goal) = (camera.Object.Position, destination.Object.Position);
        var camp = CampOf(departure);
        var zoom = Math.Clamp((camp?.IncludeTiles.Count ?? 0) / 10f, CameraManager.FAR_CAMERA, 1.25f * CameraManager.FAR_CAMERA);
        await camera.CameraMoveZoom((camp ?? departure)?.Object.Position ?? start, zoom, MoveSeconds, ZoomSeconds, Ease.Linear);
        Block(true);
        await CorTeleport(true);
        await Delay.Seconds(GoneSeconds);
        (camp ?? MapManager.Instance.BonfireActor)?.InactiveBonfire();
        MapManager.Instance.SetCurrentMapActive(goal);
        LogManager.Send(LogData.Create("Log_WORLDMAP").Add("PLAY_CAT", "WORLDMAP").Add("TYPE", departure is null ? "MAP" : "BUILDING")
            .Add("START_SITE", SiteOf(start)).Add("LAST_SITE", SiteOf(goal)));
        await camera.CameraMoveZoom(goal, CameraManager.DEFAULT_CAMERA, MoveSeconds, ZoomSeconds, Ease.Linear);
        Block(true);
        WarpHero(goal, true);
        camera.Object.Position = Party.CameraHold && LeaderHero is { } leader ? leader.Object.Position : Party.GetHeroCenterPos();
        await CorTeleport(false);
        await Delay.Seconds(LandedSeconds);
    }

    /// <param name="outAnim">With beams, the fallen back on their feet, and control given back. Without, the caller gives it back.</param>
    /// <param name="onCallback">When the party has left.</param>
    public async Task CorTeleporTargetPos(Vector2 pos, Action? onComplete, bool outAnim, Action? onCallback, float moveTime, float zoomTime)
    {
        using var show = outAnim ? Shows.Begin() : null;
        var camera = CameraManager.Instance;
        try
        {
            HoldParty();
            if (outAnim)
            {
                await camera.CameraMoveZoom(Party.GetHeroCenterPos(), CameraManager.FAR_CAMERA, moveTime, zoomTime, Ease.Linear);
                Block(true);
                await CorTeleport(true);
                await Delay.Seconds(GoneSeconds);
            }
            onCallback?.Invoke();
            MapManager.Instance.SetCurrentMapActive(pos);
            await camera.CameraMoveZoom(pos, CameraManager.DEFAULT_CAMERA, moveTime, zoomTime, Ease.Linear);
            Block(true);
            WarpHero(pos, outAnim);
            camera.Object.Position = Party.GetHeroCenterPos();
            if (outAnim)
            {
                await CorTeleport(false);
                await Delay.Seconds(LandedSeconds);
            }
        }
        finally
        {
            if (outAnim) Party.Control = true;
            Block(false);
        }
        onComplete?.Invoke();
        if (QuestKeys.AreGuided) UIManager.Instance.MainView?.QuestCheck();
    }

    private void HoldParty()
    {
        Block(true);
        Party.Control = false;
        StopHero();
    }

    // Every move of the camera lifts the block when it ends, so it is laid again after each.
    private static void Block(bool on) => PopoverManager.Instance.BlockObj?.SetActive(on);

    private static BuildingActor? BuildingOf(string key) =>
        string.IsNullOrEmpty(key) ? null : MapManager.Instance.BuildingActors.Find(building => building.TableWorldBuildingData?.Key == key);

    private static BonfireActor? CampOf(BuildingActor? building) => building?.TableWorldBuildingData is not { } row ? null
        : MapManager.Instance.BuildingActors.Find(other => other.TableWorldBuildingData is { } camp && camp.category % 100 == 0
            && camp.town == row.town) as BonfireActor;

    private static string SiteOf(Vector2 place) => $"{UtilDunmere.ToIntRound(place.X)},{UtilDunmere.ToIntRound(place.Y)}";

    public void WarpPos(Vector2 pos)
    {
        foreach (var hero in HeroUnits) hero.WarpPosition(Beside(pos));
    }

    /// <summary>Takes control from the player, and doesn't give it back.</summary>
    /// <param name="includeDead">The fallen come along, and all are well again.</param>
    public void WarpHero(Vector2 pos, bool includeDead)
    {
        Party.Control = false;
        if (includeDead)
        {
            Routine.StopAll(tag: CorField);
            EmptyController();
        }
        Party.Object.Position = pos;
        foreach (var hero in HeroUnits)
        {
            if (includeDead || !hero.IsDead()) hero.WarpPosition(Beside(pos));
            if (includeDead) hero.ResetUnit(true, false);
        }
    }

    /// <summary>At a fire the fallen get up and the frozen thaw; those who lie far away are fetched.</summary>
    public void ResurrectionHero(Vector2 pos)
    {
        ClearFieldHeroData();
        Party.ClearDeadHeroes();
        var wasMoved = false;
        foreach (var hero in HeroUnits)
        {
            var isFar = wasMoved || Vector2.DistanceSquared(hero.Object.Position, pos) > 10;
            wasMoved = isFar && (hero.IsDead() || hero.IsFrozen());
            if (hero.IsDead()) hero.ResetUnit(true, false);
            else if (hero.IsFrozen()) hero.CCClear();
            if (wasMoved) hero.WarpPosition(Beside(pos));
        }
    }
}
