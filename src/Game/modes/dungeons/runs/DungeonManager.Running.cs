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
        _timerHandle = KeepRoutine(() => CorDungeonTimer(time));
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
        _monsters = KeepRoutine(CorDungeonManagerBT);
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

    private IEnumerator CorDungeonManagerBT()
    {
        while (CurrentSystem is { CurrentMapData: { } map } mode)
        {
            mode.CountFallen(map);
            var (monsters, share, breaks) = (map.UnitActors, map.UnitActors.Count / PassFrames, 1);
            for (var i = 0; i < monsters.Count; i++)
            {
                var monster = monsters[i];
                var thinks = monster.IsActive && Party.IsAtWork;
                if (thinks) monster.Think();
                else monster.Body?.Move(Vector2.Zero, false);
                if (monster.IsDead()) map.AddDeadMonster(monster);
                if (!thinks || mode.ThinksAtOnce || i != share * breaks) continue;
                breaks++;
                yield return null;
            }
            yield return Wait.Seconds(mode.ThinkPause);
        }
    }
}
