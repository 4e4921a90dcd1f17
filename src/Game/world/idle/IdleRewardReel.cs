/*
 * Runs one reel as a strip that scrolls past three cells. Spin starts CorAnim, which tweens a
 * position from index to index up to the stop, and Turn makes symbols and places for the cells out
 * of that position. OnStart calls Turn too, so the cells are set before the first spin.
 */
using System.Collections;

namespace Tovrin;

/// <summary>One reel. Three cells are enough for its window: they take turns as the strip runs through.</summary>
public sealed class IdleRewardReel : Component
{
    private const float CellSize = 100;
    private const int RestingIndex = 3;
    private const float StepSeconds = 0.1f;

    /// <summary>What the last steps are longer by, shared among them.</summary>
    private const float BrakingSeconds = 0.5f;

    private List<UIIdleRewardCell> Cells = [];
    private SceneObject SelectObj = null!;
    private Particles RollSparkParticle = null!;
    private Particles SparkObj = null!;

    /// <summary>The symbol in the middle of the window.</summary>
    public int Symbol { get; private set; }

    public Routine Spin(int initIndex, int stop, float delay) => StartRoutine(CorAnim(initIndex, stop, delay));

    protected override void OnStart() => Turn(RestingIndex);

    private IEnumerator CorAnim(int initIndex, int stop, float delay)
    {
        yield return Wait.Seconds(delay);
        SelectObj.SetActive(false);
        RollSparkParticle.Play();
        var (slowSteps, seconds) = (Chance.Range(0, 3), StepSeconds);
        for (var position = initIndex + 1; position <= stop; position++)
        {
            yield return Tween.Value(position - 1, position, seconds, Turn, this).With(Ease.Linear).Ended;
            SoundManager.OnPlay("SOUND_EVENT_ROULETTE_0003");
            // Each slow step adds its share to the time of the next one, so the shares pile up.
            // With stop 8 and two slow steps, the step to 7 takes 0.35 s and the step to 8 takes
            // 0.6 s.
            if (slowSteps > 0 && position >= stop - slowSteps) seconds += BrakingSeconds / slowSteps;
        }
        RollSparkParticle.Stop();
        SparkObj.Play();
        SelectObj.SetActive(true);
        Tween.Punch(Object, 0.12f, 0.3f);
        SoundManager.OnPlay("SOUND_SKILL_0007");
    }

    private void Turn(float position)
    {
        var middle = UtilDunmere.ToIntRound(position);
        Symbol = IdleRewardRoll.SymbolAt(middle);
        foreach (var (i, cell) in Cells.Index())
        {
            // Cell 0 holds the index before the middle one. At position 3.4 the cells hold 2, 3
            // and 4, at heights 140, 40 and -60.
            var index = middle + i - 1;
            cell.SetData(IdleRewardRoll.SymbolAt(index));
            cell.Object.LocalPosition = new Vector2(0, (position - index) * CellSize);
        }
    }
}
