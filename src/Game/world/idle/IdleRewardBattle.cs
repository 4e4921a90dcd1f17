/*
 * Plays an endless fight between the hero and a randomly chosen monster. OnStart sends the hero
 * walking, the end of the walk starts his strikes, and his hits come back through ApplyHitEffect.
 * His last blow calls MonsterDeath, whose routine fades out, resets the scene and starts the next
 * round.
 */
using System.Collections;

namespace Tovrin;

/// <summary>The little fight above the doorstep, which stands for all those that the player has missed. Nothing depends on it.</summary>
public sealed class IdleRewardBattle : Component
{
    /// <summary>Pixels from the monster.</summary>
    private const float Reach = 100;

    private const float WayOff = 1000;
    private const float FadeSeconds = 0.75f;

    private List<Puppet> Monsters = [];
    private IdleRewardHero Hero = null!;
    private SceneObject Particle = null!;
    private Picture Fade = null!;

    [ByCode]
    private Puppet _monster = null!;

    private Vector2 _initHeroPos;

    public void ApplyHitEffect()
    {
        // Finishes a flash still running, so the new one doesn't start from a half-red colour.
        Tween.StopAll(_monster, finish: true);
        Tween.Colour(_monster, new Color(1, 0, 0, 1), 0.1f).Repeat(2, backAndForth: true);
    }

    public void MonsterDeath() => StartRoutine(CorMonsterDeath());

    protected override void OnStart()
    {
        // Must be read before the first walk, as ResetAnim puts the hero back here each round.
        _initHeroPos = Hero.Object.LocalPosition;
        SetMonster();
        HeroMoveTarget();
    }

    private void SetMonster()
    {
        _monster = Monsters.Random()!;
        foreach (var monster in Monsters) monster.Object.SetActive(monster == _monster);
        _monster.Animator.Play(Animator.Idle);
    }

    private void HeroMoveTarget()
    {
        Hero.Init();
        Hero.WalkTo(_monster.Object.LocalPosition.X + Reach, 2.5f).OnEnd(Hero.Strike);
    }

    private IEnumerator CorMonsterDeath()
    {
        _monster.Animator.Play(Animator.Die);
        Particle.SetActive(true);
        yield return Wait.Seconds(1);
        var walkOff = Hero.WalkTo(_monster.Object.LocalPosition.X - WayOff, 5);
        Particle.SetActive(false);
        yield return Wait.Seconds(1);
        yield return Tween.Fade(Fade, 1, FadeSeconds).With(Ease.Linear).Ended;
        // The walk takes 5 seconds but is covered after about 1.75, so it must be stopped or it
        // would drag the hero away from his reset position.
        walkOff.Stop();
        ResetAnim();
        yield return Tween.Fade(Fade, 0, FadeSeconds).With(Ease.Linear).Ended;
        HeroMoveTarget();
    }

    private void ResetAnim()
    {
        Hero.Object.LocalPosition = _initHeroPos;
        Hero.Stand();
        SetMonster();
    }
}
