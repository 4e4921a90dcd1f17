/*
 * Walks and animates the hero and counts his blows. Init must run before each round's first
 * Strike; the attack clip then reports hits, which count, and its end, which starts another strike
 * until the count is full.
 */
namespace Tovrin;

/// <summary>The hero of the <see cref="IdleRewardBattle"/>. His attack clip tells each hit.</summary>
public sealed class IdleRewardHero : Component, IAttackListener
{
    private const float SecondsBetweenBlows = 0.3f;

    private Puppet Body = null!;

    public int totalAttackCount { get; private set; }

    public int maxAttackCount { get; private set; }

    private IdleRewardBattle Battle => Object.GetAbove<IdleRewardBattle>()!;

    public void Init() => (totalAttackCount, maxAttackCount) = (0, Chance.Range(2, 4));

    public Tween WalkTo(float x, float seconds)
    {
        Body.Animator.SetNumber(Animator.Move, 1);
        return Tween.Move(Object, Object.LocalPosition with { X = x }, seconds).With(Ease.Linear).OnEnd(Stand);
    }

    public void Stand() => Body.Animator.SetNumber(Animator.Move, 0);

    public void Strike() => Body.Animator.Play(Animator.Attack);

    public void Attack()
    {
        Battle.ApplyHitEffect();
        // Compares with equality so that death is reported once: with a maximum of 3, the third
        // hit reports it and a fourth would not.
        if (++totalAttackCount == maxAttackCount) Battle.MonsterDeath();
    }

    void IAttackListener.OnAttackEvent() => Attack();

    void IAttackListener.OnAttackEndFunction()
    {
        if (totalAttackCount < maxAttackCount) Tween.Wait(SecondsBetweenBlows, Strike, this);
    }
}
