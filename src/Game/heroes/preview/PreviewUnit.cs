/*
 * Dresses a pooled figure as a hero or beast and drives its animator. Initialize has to come
 * first: it sets TableUnitData, without which SetSkin does nothing, and clears what the last use
 * left behind. SetAnim and PlaySkinRoomAnim stop the running routine before they start their own,
 * so two loops don't fight over the animator. SetDamage works apart from them, through a tween on
 * the sprite's look.
 */
using System.Collections;

namespace Tovrin;

/// <summary>A hero or a beast on display: it moves like the real one, and fights nobody.</summary>
public sealed class PreviewUnit : Component
{
    private const float FlashSeconds = 0.2f;

    private Tween? _flash;

    public Animator UnitAnimator => UnitSpriteRenderer.Get<Animator>()!;

    public SpriteRenderer UnitSpriteRenderer { get; set; } = null!;

    public PreviewBody Body => UnitSpriteRenderer.Get<PreviewBody>()!;

    public SceneObject SelectObj { get; set; } = null!;

    /// <summary>Where its words appear.</summary>
    public SceneObject UI { get; set; } = null!;

    public TableUnitData? TableUnitData { get; private set; }

    public void Initialize(string key)
    {
        // An unknown key throws here, before the figure is changed.
        TableUnitData = TableAccess.GetTableUnitData(key) ?? throw new InvalidDataException($"Table Unit has no row {key}");
        SetSelect(false);
        UnitAnimator.UseModel(TableUnitData.prefab);
        // A routine can be stopped in the middle of Strike, which leaves the flag up; a reused
        // figure would then begin with an attack.
        UnitAnimator.SetFlag(Animator.Attack, false);
        SetWalking(false);
        UnitAnimator.Play(Animator.Idle);
    }

    public void SetSkin(string skin)
    {
        if (TableUnitData is not { } unit) return;
        // The skin's idle clip is looked up to see whether the skin exists. If it is missing, the
        // model set before stays and an error is logged.
        if (Assets.Has<SpriteClip>(UtilDunmere.GetSkinName(unit.prefab, skin, Animator.Idle))) UnitAnimator.UseModel(unit.prefab, skin);
        else Log.Error($"{unit.Key} not exist Skin : {skin}");
    }

    /// <summary>"Attack" is repeated every few seconds.</summary>
    public void SetAnim(string animKey)
    {
        StopRoutines();
        UnitAnimator.SetFlag(Animator.Attack, false);
        if (animKey == Animator.Attack) StartRoutine(CorAttack());
        else UnitAnimator.Play(animKey);
    }

    public void PlaySkinRoomAnim()
    {
        StopRoutines();
        StartRoutine(CorShowSkinAnim());
    }

    public void SetWalking(bool walks) => UnitAnimator.SetNumber(Animator.Move, walks ? 1 : 0);

    public void SetDamage(Color color)
    {
        // An older flash must end first, or two tweens would write Look in turn.
        _flash?.Stop();
        Flash(1);
        _flash = Tween.Value(1, 0, FlashSeconds, Flash, this).With(Ease.Linear);

        // Blend falls evenly from 1 to 0, so it is 0.5 after 0.1 s. At 0 the look is taken off
        // altogether, which gives the sprite its normal drawing back.
        void Flash(float blend) => UnitSpriteRenderer.Look = blend > 0 ? new SpriteLook { Flash = blend, FlashColor = color } : null;
    }

    public void SetSelect(bool select) => SelectObj.SetActive(select);

    public void HelpTalk() => PoolManager.WorldUIPool.Spawn<WorldUISimpleTalk>()?.OnEnter(UI, LocalizeManager.Instance.GetTalkText(UNIT_STATE.MOVE));

    protected override void OnSwitchedOff()
    {
        StopRoutines();
        _flash?.Stop(finish: true);
    }

    private IEnumerator Strike()
    {
        UnitAnimator.SetFlag(Animator.Attack, true);
        // The frame in between lets the animator take up the flag, so that Length is read from the
        // attack clip and not from the clip before it.
        yield return null;
        yield return Wait.Seconds(UnitAnimator.Length);
        UnitAnimator.SetFlag(Animator.Attack, false);
    }

    private IEnumerator CorAttack()
    {
        while (true)
        {
            yield return Strike();
            // This pause starts after the strike has ended, so two strikes begin 4.5 to 5.5 s plus
            // the clip's length apart.
            yield return Wait.Seconds(Chance.Range(4.5f, 5.5f));
        }
    }

    private IEnumerator CorShowSkinAnim()
    {
        // Runs until StopRoutines ends it, from another animation call or when the object is
        // switched off.
        while (true)
        {
            UnitAnimator.Play(Animator.Idle);
            yield return Rest();
            yield return Strike();
            yield return Wait.Seconds(0.5);
            yield return Strike();
            yield return Rest();
            SetWalking(true);
            yield return Wait.Seconds(2);
            SetWalking(false);
            yield return Rest();
        }

        static Wait Rest() => Wait.Seconds(Chance.Range(1f, 3f));
    }
}
