/*
 * Leads the party from room to room, filling each with monsters and leaving it once they are dead.
 * CheckDeadCount marks the room cleared, raises CurrentMap and starts WaitNext, which asks to end
 * the run after the last room and otherwise calls NextMap. Until NextMap swaps it, CurrentMapData
 * is still the cleared room, while GetMapData() already gives the next.
 */
namespace Tovrin;

// Who waits in a room, and the way into the next.
public abstract partial class BaseSystem
{
    private const float DoorSeconds = 3;
    private const float FadeSeconds = 0.5f;

    public override async Task SpawnActors()
    {
        if (GetMapData() is not { } map) return;
        var (isBoss, eliteLv) = (DungeonManager.IsBoss(CurrentMap), 0);
        foreach (var spawner in map.Spawners)
        {
            // The drawn index starts at 0, so one is added: index 0 becomes level 1, because
            // ChooseGroup takes 0 as no elite.
            if (Row.eliteRate > Chance.Unit) eliteLv = UtilDunmere.RandomIndex(Row.eliteGradeRate) + 1;
            (var group, eliteLv) = ChooseGroup(spawner.SpawnerDatas, isBoss, eliteLv);
            foreach (var member in group?.Members ?? []) DungeonManager.SpawnActor(member, map, eliteLv, spawner, true);
            await Delay.NextFrame();
        }
        map.SetAliveCount(map.UnitActors.Count);
    }

    public sealed override void CheckDeadCount()
    {
        // Each call that gets this far takes one off the count; MapClear keeps a cleared room from
        // raising CurrentMap twice.
        if (IsEnd || CurrentMapData is not { MapClear: false } map || --map.monsterCount > 0) return;
        // At zero the living are counted afresh: if two monsters are still active, the room stays
        // uncleared.
        map.SetAliveCount(map.UnitActors.Count(static monster => monster.IsActive && !monster.IsDead()));
        if (map.monsterCount > 0) return;
        map.MapClear = true;
        CurrentMap++;
        Manager.Guard(this, WaitNext).Forget();
    }

    protected virtual async Task WaitNext()
    {
        Party.Control = false;
        await Delay.NextFrame();
        // The run may have ended during that frame.
        if (IsEnd) return;
        if (GetMapData() is null) AskToEnd(true, ParameterValue.WIN);
        else await NextMap();
    }

    protected virtual async Task NextMap()
    {
        using var show = Shows.Begin();
        Party.EndAutoPlay();
        Manager.StopTimer();
        PoolManager.UIPool.Spawn<UIProgressPopup>(UIManager.Instance.PopupCanvas)?.Initialize(UtilDunmere.Localize("LocalizeDungeonUI000003"), DoorSeconds);
        await Delay.Seconds(1);
        MapManager.Instance.GetAllItem();
        // Together with the second above, this fills the 3 seconds given to the popup.
        await Delay.Seconds(DoorSeconds - 1);
        await UnitManager.Instance.CorTeleport(true);
        var cover = UIFadePopup.Spawn().StartFadeOut(Color.Black, null, null, FadeSeconds);
        await Delay.Seconds(FadeSeconds);

        // Waits for the fade-out, so that the old room is emptied behind the black cover.
        CurrentMapData?.ClearMap();
        CountParty();
        CurrentMapData = GetMapData();
        await MapManager.Instance.DungeonMap.CreateDungeon(FieldType, CurrentMap);
        await SpawnActors();
        if (Row.autoPlay) Party.StartAutoPlay();
        UIStateManager.Send(EventMessageKeys.Update_Dungeon);

        cover.StartFadeIn(Color.Black, null, () => PoolManager.UIPool.Despawn(cover), FadeSeconds);
        await Delay.Seconds(FadeSeconds);
        await UnitManager.Instance.CorTeleport(false);
        Manager.WakeSpawners();
        Manager.StartTimer(LimitTime);
        Party.Control = true;
    }

    /// <summary>An elite group, where one is due and the spawner has one; otherwise any by its weight, which a spawner keeps as its level.</summary>
    private static (TableMonsterGroupData? Group, int EliteLv) ChooseGroup(List<SpawnerActorData> entries, bool isBoss, int eliteLv)
    {
        // A missing group stays in the list as null, so positions still match the weights drawn
        // from entries.
        var groups = entries.ConvertAll(static entry => TableAccess.GetTableMonsterGroupData(entry.key));
        if (isBoss && groups.Find(static group => group?.isElite == true) is { } boss) return (boss, (int)ELITE_TYPE.BOSS);
        if (eliteLv > 0 && groups.FindLast(static group => group?.isElite == true) is { } elite) return (elite, eliteLv);
        return (groups.ElementAtOrDefault(UtilDunmere.RandomIndex(entries.ConvertAll(static entry => entry.level))), 0);
    }
}
