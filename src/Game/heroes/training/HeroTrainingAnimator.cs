/*
 * Runs the little scene of one training slot with endless coroutines and short tweens on the hero
 * and the straw man. Init picks the clips of the slot's hero, and what is played later looks them
 * up by name, so it comes before Play. Play ends whatever is running, then starts the practising
 * or the hopping loop. Neither loop ends by itself; only AllStopTimeline, through StopRoutines, is
 * there to break them off.
 */
using System.Collections;
using static Tovrin.UIHeroTrainingSlotCell;

namespace Tovrin;

/// <summary>The little scene of a slot: its hero has a go at the straw man, and hops about when the stack is full.</summary>
public sealed class HeroTrainingAnimator : Component
{
    private const float PopSeconds = 0.4f;
    private const float RestSeconds = 0.7f;
    private const float HopHeight = 16;

    private Flipbook Hero = null!;
    private SceneObject HeroRoot = null!;
    private SceneObject Target = null!;
    private Particles Sparks = null!;

    private IReadOnlyDictionary<string, SpriteClip>? _clips;

    /// <summary>An empty key leaves the straw man alone.</summary>
    public void Init(string heroKey)
    {
        _clips = TableAccess.GetTableUnitData(heroKey) is { } unit ? SpriteClip.StatesOf(unit.prefab) : null;
        HeroRoot.SetActive(_clips is not null);
    }

    public void Play(ViewState state)
    {
        // Stopping first keeps two loops from moving the same hero. Any state but the two below
        // leaves him idle.
        AllStopTimeline();
        if (state == ViewState.Training) StartRoutine(CorPractise());
        else if (state == ViewState.EndTraining) StartRoutine(CorHop());
    }

    public void PlayStartTraining()
    {
        Play(ViewState.Training);
        PopUp(HeroRoot);
    }

    public Task PlayOpenTrainingAsync()
    {
        PopUp(Target);
        return Delay.Seconds(PopSeconds);
    }

    public void AllStopTimeline()
    {
        StopRoutines();
        // The routines are stopped already, so finishing the hop cannot lead into another. Its
        // last arc is π, where the sine is about 0, so the hero lands and does not hang in the
        // air.
        Tween.StopAll(Hero.Object, finish: true);
        PlayHeroAnimation("Idle");
    }

    private SpriteClip? PlayHeroAnimation(string key)
    {
        // Without clips, or without this key, the result is null, and CorPractise then skips the
        // blow.
        Hero.Clip = _clips?.GetValueOrDefault(key);
        Hero.Play();
        return Hero.Clip;
    }

    private void PopUp(SceneObject figure)
    {
        Sparks.Play();
        figure.LocalScale = Vector2.Zero;
        Tween.Scale(figure, 1, PopSeconds).With(Ease.OutBack);
    }

    private IEnumerator CorPractise()
    {
        while (true)
        {
            yield return Wait.Seconds(RestSeconds);
            if (PlayHeroAnimation("Attack") is { } blow)
            {
                // The straw man shakes at the clip's first event. With an event at 0.4 s in a clip
                // of 1 s at 10 frames a second, the waits are 0.4 and 0.5 s, and Idle takes over
                // at 0.9 s.
                yield return Wait.Seconds(blow.FirstEventTime);
                Tween.Punch(Target, 0.12f, 0.3f);
                // A frame early: after its last one the clip would show nothing.
                yield return Wait.Seconds(blow.Length - blow.FirstEventTime - (1 / blow.FramesPerSecond));
            }
            PlayHeroAnimation("Idle");
        }
    }

    private IEnumerator CorHop()
    {
        while (true)
        {
            // The offset is 0 at arc 0, -16 at π/2 and about 0 again at π, so each hop ends where
            // it began.
            yield return Tween.Value(0, MathF.PI, 0.35f, arc => Hero.Object.LocalPosition = new Vector2(0, -HopHeight * MathF.Sin(arc)), Hero.Object).Ended;
            yield return Wait.Seconds(RestSeconds);
        }
    }
}
