using System.Collections;

namespace Tovrin;

// What keeps a run going: its clock, and the thinking of its monsters. Both stand still while the player doesn't steer.
public partial class DungeonManager
{
    /// <summary>A pass over the monsters is spread over about so many frames.</summary>
    private const int PassFrames = 8;

    private float _timer;
    private Routine? _timerHandle;
    private Routine? _monsters;

    /// <summary>Seconds of the whole run, also where each map has a limit of its own.</summary>
    public float RankTimer { get; private set; }

    public float GetPlayTime() => _timer;

    public float GetRankTime() => RankTimer;

    public void ResetTimer() => _timer = 0;

    /// <summary>Counts on from where it stood.</summary>
    /// <param name="time">The limit; 0 for none.</param>
    public void StartTimer(float time)
    {
        StopTimer();
        _timerHandle = StartRoutine(CorDungeonTimer(time));
    }

    public void StopTimer() => _timerHandle?.Stop();

    public static void AddCheckDeadCount() => CurrentSystem?.CheckDeadCount();

    /// <summary>The heroes hunt the monsters of the present map.</summary>
    public void WakeSpawners()
    {
        Maps.ActiveMonsterSpawners.Clear();
        Maps.ActiveMonsterSpawners.AddRange(CurrentMapData?.Spawners ?? []);
    }

    protected override void OnStep()
    {
        if (isCompleteLoading && CurrentSystem is { IsEnd: false } system && Party.IsAtWork) system.CheckSystem();
    }

    private void StartMonsters()
    {
        _monsters?.Stop();
        _monsters = StartRoutine(CorDungeonManagerBT());
    }

    private void StopRunning()
    {
        _monsters?.Stop();
        StopTimer();
    }

    private IEnumerator CorDungeonTimer(float time)
    {
        var clock = time > 0 ? Hud.ClockOf(FieldType) : null;
        clock?.Object.SetActive(true);
        while (time <= 0 || _timer < time)
        {
            if (Party.IsAtWork)
            {
                _timer += Clock.Delta;
                RankTimer += Clock.Delta;
                clock?.OnSetTimer(UtilDunmere.ToIntRound(time - _timer), (time - _timer) / time);
            }
            yield return null;
        }
        CurrentSystem?.CompleteTimer();
    }

    /// <summary>The defence counts those on its spawners' lists, and the story waits for kills.</summary>
    private static void ForgetFallen(DungeonMapData map)
    {
        var fallen = map.Spawners.OfType<MonsterSpawner>().Sum(static spawner => spawner.ForgetDead());
        for (var i = 0; i < fallen && FieldType == FIELD_TYPE.STORY; i++) GameStateManager.Send(EventMessageKeys.STORY_KILL_MONSTER);
    }

    private IEnumerator CorDungeonManagerBT()
    {
        while (CurrentMapData is { } map)
        {
            if (FieldType is FIELD_TYPE.DEFENCE or FIELD_TYPE.STORY) ForgetFallen(map);
            var isSpread = FieldType is not (FIELD_TYPE.DIMENSION or FIELD_TYPE.RAID);
            var (monsters, share, breaks) = (map.UnitActors, map.UnitActors.Count / PassFrames, 1);
            for (var i = 0; i < monsters.Count; i++)
            {
                var monster = monsters[i];
                var thinks = monster.IsActive && Party.IsAtWork;
                if (thinks) monster.Think(UnitManager.BT_TIME);
                else monster.Body?.Move(Vector2.Zero, false);
                if (monster.IsDead()) map.AddDeadMonster(monster);
                if (!thinks || !isSpread || i != share * breaks) continue;
                breaks++;
                yield return null;
            }
            yield return Wait.Seconds(FieldType == FIELD_TYPE.RAID ? UnitManager.BT_TIME : UnitManager.BT_TIME / 10);
        }
    }
}
