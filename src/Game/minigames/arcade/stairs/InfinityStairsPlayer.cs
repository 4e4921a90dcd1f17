namespace Tovrin;

/// <summary>Parcel on the stairs: which way he looks, and which stair is next.</summary>
public sealed class InfinityStairsPlayer : Component
{
    private SpriteRenderer Figure = null!;
    private SceneObject Letters = null!;
    private Vector2 _home;

    /// <summary>The direction of the last good step.</summary>
    private bool before = true;

    public bool isleft { get; private set; } = true;

    public int stairIndex { get; private set; }

    private Animator anim => Figure.Get<Animator>()!;

    protected override void OnCreated()
    {
        _home = Object.LocalPosition;
        anim.UseModel("Arcade_Parcel");
    }

    /// <summary>At the foot of new stairs.</summary>
    public void Restart()
    {
        stairIndex = 0;
        PlayIdle(isRotate: true);
    }

    public void Climb(bool isChange)
    {
        isleft ^= isChange;
        if (InfinityStairsManager.Instance.StairMove(stairIndex, isChange, isleft))
        {
            (stairIndex, before) = ((stairIndex + 1) % Staircase.defaultStairsCount, isleft);
            anim.Play("Hop");
            Tween.StopAll(Figure);
            Tween.Value(0.5f, 0, 0.12f, lift => Figure.Lift = lift, Figure).With(Ease.InQuad);
            EffectActor.PlayAt("Fx_Dust", Object.Position, 0.8f);
        }
        Figure.Mirrored = !isleft;
    }

    /// <param name="isRotate">He looks left; otherwise the way of his last good step.</param>
    public void PlayIdle(bool isRotate)
    {
        Tween.StopAll(Object);
        before = isleft = isRotate || before;
        (Object.LocalPosition, Object.LocalRotation, Figure.Mirrored) = (_home, 0, !isleft);
        Letters.SetActive(false);
        anim.Play(Animator.Idle);
    }

    public void DeathAnimation() => anim.Play(Animator.Die);

    public void PlayerdeathMove()
    {
        SoundManager.OnPlay("SOUND_EVENT_JUMP_0001");
        Letters.SetActive(true);
        Tween.Move(Object, _home - new Vector2(0, 30), 0.7f).With(Ease.InQuad);
        Tween.Rotate(Object, isleft ? 70 : -70, 0.7f);
    }
}
