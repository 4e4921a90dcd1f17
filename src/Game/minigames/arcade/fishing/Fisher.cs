using System.Collections;

namespace Tovrin;

/// <summary>Skarn in his washtub. His cast starts the fall, and his haul ends the run.</summary>
public sealed class Fisher : Component
{
    private Animator anim = null!;
    private SceneObject Rod = null!;

    /// <summary>The pin as it dangles before the cast.</summary>
    private SceneObject Bait = null!;

    /// <summary>Where the line begins.</summary>
    public SceneObject RodTip { get; set; } = null!;

    protected override void OnCreated() => anim.UseModel("Arcade_Skarn");

    public void OnPlayAnim(FISHING_STATE state)
    {
        Bait.SetActive(state is FISHING_STATE.IDLE or FISHING_STATE.CASTING_ANIM);
        if (state == FISHING_STATE.IDLE) anim.Play(Animator.Idle);
        else if (state == FISHING_STATE.CASTING_ANIM) StartRoutine(Swing(0.75f, OnCompleteCasting));
        else if (state == FISHING_STATE.FINISH) StartRoutine(Swing(0.9f, OnCompleteFishing));
    }

    private static void OnCompleteCasting() => FishingManager.Instance.SetState(FISHING_STATE.SINGKER);

    private static void OnCompleteFishing() => FishingManager.Instance.OnFinishFishing();

    private IEnumerator Swing(float backSeconds, Action then)
    {
        anim.Play("Heave");
        yield return Tween.Rotate(Rod, 50, backSeconds).Ended;
        anim.Play(Animator.Idle);
        yield return Tween.Rotate(Rod, 0, 0.25f).With(Ease.OutBack).Ended;
        then();
    }
}
