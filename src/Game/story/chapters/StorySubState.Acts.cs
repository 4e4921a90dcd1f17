/*
 * Turns a table row into something that happens on the stage: Act either does it at once and
 * returns null, or returns a routine that OnReceiveCo runs to its end before it calls OnReceive
 * for the next row. A routine that went on would hold up the chapter, which is why walks carry a
 * time limit and a flash reports back through a callback. The methods are static and work on
 * Stage, Party, Units and the camera.
 */
using System.Collections;
using static Tovrin.PROCESS_TYPE;

namespace Tovrin;

// The steps that wait for nobody: they are over when they have been shown.
public sealed partial class StorySubState
{
    private const float Beat = 0.5f;
    private const float NearEnough = 0.5f;

    /// <summary>Somebody who is hemmed in must not hold the story up.</summary>
    private const float LongestWalk = 15;

    private static SceneObject Camera => CameraManager.Instance.Object;

    /// <returns>What is left of it to wait for.</returns>
    private static IEnumerator? Act(TableStoryTriggerData step)
    {
        // Table places are relative to the dungeon. The point is already shifted to the world, so
        // a routine that gets it must not shift it again.
        var (key, point) = (step.detailKey, TransitionVector(step.RoundedPlace));
        switch (step.type)
        {
            case SPAWN_MONSTER:
                // The row's own Key goes in here, not detailKey as with the resources below.
                Stage.SpawnMonster(step.Key);
                break;
            case SPAWN_RESOURCE:
                Stage.SpawnResource(key);
                break;
            // The guard does the work: CreateHero runs only for this type of step, and if it
            // yields null no case matches, Act returns null and the chapter goes on without the
            // hero.
            case ADD_HERO when Units.CreateHero(key, level: (int)step.sValue) is { } hero:
                hero.WarpPosition(point);
                Party.AddHero(hero);
                break;
            case REMOVE_HERO when Units.FindHero(key) is { } hero:
                Units.RemoveGuest(hero);
                break;
            case OPEN_POP_ADDHERO when TableAccess.GetTableUnitData(key) is { } unit:
                UIManager.ShowNews<UISupportHeroToastPopup>(unit.Key, news => news.OnEnter(unit));
                break;
            case ADD_PASSIVE:
                UserDataManager.UserHero.AddStoryPassive(TableAccess.GetTableUpgradeStatData(key), (int)step.sValue);
                break;
            case ENABLE_BUILDING_UI:
                Stage.OnEnableBuildingUI(key, true);
                break;
            case CAMERA_MOVE_TARGET:
                return CorMoveCameraTarget(step);
            case UNIT_MOVE:
                // An empty key means the whole party. A named figure is a hero unless subKey2 says
                // NPC, and the camera goes along with it only on FOLLOW.
                return key.Length == 0 ? AllMoveUnitCo(point) : MoveUnitCo(key, point, step.subKeys == nameof(STORY_SUB_KEY.FOLLOW), step.subKey2 == nameof(STORY_SUB_KEY.NPC));
            case HERO_TELEPORT:
                return key.Length == 0 ? OnAllTeleportHeroCo(point) : Units.FindHero(key) is { } traveller ? OnSoloTeleportHero(point, traveller) : null;
            case DISPLAY_FLASH:
                return OnDisplayFlash(Color.White, null, null);
            case DROP_ITEM when TableAccess.GetTableItemData(key) is { } item:
                return CorShowItem(item, point);
        }
        return null;
    }

    private static Actor? FindTarget(string target, string subKey) => subKey is "" or nameof(STORY_SUB_KEY.HERO) ? Units.FindHero(target) : Stage.MapData.GetMonsterActor(target);

    private static IEnumerator CorMoveCameraTarget(TableStoryTriggerData step)
    {
        Actor? target = null;
        // A named target is looked for every 0.2 seconds until it stands on the stage; an empty
        // detailKey skips the search, and the camera goes to the step's own place.
        while (step.detailKey.Length > 0 && target is null)
        {
            target = FindTarget(step.detailKey, step.subKeys);
            yield return Wait.Seconds(0.2);
        }
        var move = CameraManager.Instance.CameraMoveZoom(target?.Object.Position ?? TransitionVector(step.Place), CameraManager.DEFAULT_CAMERA, Beat, 0);
        yield return Wait.Until(() => move.IsCompleted);
    }

    /// <summary>It ends when there have been as many arrivals as there are heroes; one who is there arrives again in every frame.</summary>
    private static IEnumerator AllMoveUnitCo(Vector2 pos)
    {
        var heroes = Units.HeroUnits;
        // The arrivals add up over the frames: with three heroes, one who stands at the goal for
        // three frames ends the walk although the others are still under way. With no heroes the
        // loop is not entered.
        for (var (arrivals, end) = (0, Clock.Time + LongestWalk); arrivals < heroes.Count && Clock.Time < end;)
        {
            heroes.ForEach(hero => hero.Body?.Move(pos, true));
            yield return null;
            arrivals += heroes.Count(hero => Vector2.Distance(hero.Object.Position, pos) < NearEnough);
            Camera.Position = Vector2.Lerp(Camera.Position, Party.GetHeroCenterPos(), 0.2f);
        }
        heroes.ForEach(static hero => hero.Body?.Move(Vector2.Zero, false));
        // Or they would all run back to where the player left them.
        Party.Object.Position = pos;
    }

    private static IEnumerator MoveUnitCo(string target, Vector2 pos, bool isFollow, bool isNPC)
    {
        // Of several people whose name contains the target, the last in the list walks. If nobody
        // fits, or the figure has no Walker, neither branch runs and the step is over at once.
        if (isNPC && Stage.MapData.NpcActors.FindLast(npc => npc.Name.Contains(target, StringComparison.Ordinal)) is { } npc && npc.Get<Walker>() is { } walker)
        {
            walker.GoTo(pos);
            npc.SetWalking(pos);
            yield return CorWatch(npc.Object, pos, isFollow);
            npc.SetIdle();
        }
        else if (!isNPC && Units.FindHero(target) is { } hero)
        {
            hero.Body?.Move(pos, true);
            yield return CorWatch(hero.Object, pos, isFollow);
            hero.Body?.Move(Vector2.Zero, false);
        }
    }

    private static IEnumerator CorWatch(SceneObject walker, Vector2 goal, bool isFollow)
    {
        // It only watches: after LongestWalk it gives up wherever the walker is, and the caller
        // has to bring the figure to a halt.
        for (var end = Clock.Time + LongestWalk; Vector2.Distance(walker.Position, goal) > NearEnough && Clock.Time < end;)
        {
            if (isFollow) Camera.Position = Vector2.Lerp(Camera.Position, walker.Position, 0.2f);
            yield return null;
        }
    }

    private static IEnumerator OnSoloTeleportHero(Vector2 pos, UnitActor unit)
    {
        yield return Units.CorTeleport(unit, true);
        yield return Wait.Seconds(Beat);
        unit.WarpPosition(pos);
        yield return Units.CorTeleport(unit, false);
    }

    private static IEnumerator OnAllTeleportHeroCo(Vector2 pos)
    {
        Units.CorTeleport(true).Forget();
        yield return Wait.Seconds(Beat);
        Units.WarpHero(pos, true);
        yield return Wait.Seconds(Beat);
        // The heroes have been moved already, but the camera still shows the old place; Arrive
        // moves it when the cover has closed, so the jump is not seen.
        yield return OnDisplayFlash(Color.Black, Arrive, static () => Units.CorTeleport(false).Forget());

        // The weather stays where they were.
        static void Arrive()
        {
            Camera.Position = Party.GetHeroCenterPos();
            MapManager.Instance.DungeonMap.RemoveMapEffect();
        }
    }

    /// <summary>The cover lifts by itself, also when the story is left meanwhile.</summary>
    private static IEnumerator OnDisplayFlash(Color color, Action? fadeOutEnd, Action? fadeInStart)
    {
        var (cover, isOver) = (UIFadePopup.Spawn(), false);
        // fadeOutEnd may be null: adding the lambda to it then gives just the lambda. Otherwise it
        // runs first, so Arrive is done before the cover begins to lift.
        cover.StartFadeOut(color, null, fadeOutEnd + (() => cover.StartFadeIn(color, fadeInStart, Lift, Beat)), Beat);
        yield return Wait.Until(() => isOver);

        void Lift()
        {
            PoolManager.UIPool.Despawn(cover);
            isOver = true;
        }
    }

    /// <summary>It is only shown: the story keeps it.</summary>
    private static IEnumerator CorShowItem(TableItemData item, Vector2 pos)
    {
        SoundManager.OnPlay("SOUND_ETC_0004");
        DropItem.Spawn(pos).SetImage(ResourceManager.GetSprite(item.image), 1, onComplete: null, instant: true, item.itemGrade, isRandomPosX: false);
        PopoverManager.ShowInstantToastText(INSTANT_TOAST.ITEM, item.Key, 0);
        yield return Wait.Seconds(1);
    }
}
