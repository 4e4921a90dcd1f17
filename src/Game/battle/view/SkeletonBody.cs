/*
 * Plays a unit's states, attacks and skin changes as named animations on a skeleton. An attack is
 * chosen first, through SetAnimation and ChangeAnimation, which leave its key in AnimKey; OnAttack
 * then plays it, and events inside the animation call OnAttackEvent and OnAttackEnd. SkinKey
 * decides which names NameOf finds for standing, walking and falling. These steps share the
 * skeleton's TimeScale, so they set it anew: attack speed for a swing, Slow after it, 1 for a
 * death or a change of skin.
 */
namespace Tovrin;

/// <summary>A body of parts on bones, whose skin can change in the middle of a fight: the bosses with phases.</summary>
public sealed class SkeletonBody : UnitBody
{
    private const string Hit = "Attack";
    private string[] _animationKey = [];

    public Skeleton Skeleton { get; set; } = null!;

    protected internal override WorldDrawable Drawing => Skeleton;

    protected override float DrawnHeight => Skeleton.Data?.Height ?? 2;

    protected override float FallSeconds => Skeleton.Current()?.Animation.Duration ?? 0;

    private float Slow => Unit?.GetSlow() ?? 1;

    private bool IsDying => IsPlayByName("_Dead") || DeadHandle is { IsRunning: true };

    protected override void ShowLook(SpriteLook? look) => Skeleton.Look = look;

    public override void SetBody(string key)
    {
        Skeleton.Reset();
        // With an empty SkinKey the next SetSkin puts its skin on at once, without a change
        // animation.
        SkinKey = "";
        base.SetBody(key);
    }

    /// <summary>A skin may stand, walk and fall in its own way; "{0}_Idle" and its kin serve all others.</summary>
    private string NameOf(string state) => UtilDunmere.IsExistAnimation(Skeleton, $"{SkinKey}_{state}") ? $"{SkinKey}_{state}" : "{0}_" + state;

    private void Loop(string state)
    {
        // Move asks for a loop on call after call; starting the same one again each time would
        // hold it at its beginning.
        if (Skeleton.Current()?.Animation.Name != NameOf(state)) UtilDunmere.SetAnimation(Skeleton, NameOf(state), true, 0);
    }

    /// <summary>
    /// Part of a name is enough, in exact case: "_Dead" finds the fall of a skin as well as the
    /// common one.
    /// </summary>
    public override bool IsPlayByName(string name) => Skeleton.Current()?.Animation.Name.Contains(name, StringComparison.Ordinal) == true;

    public override void SetTimeScale(float timeScale) => Skeleton.TimeScale = timeScale;

    public override void PlayAnimation(UNIT_STATE unitState)
    {
        if (unitState is UNIT_STATE.IDLE or UNIT_STATE.ACTION) Loop("Idle");
        else if (unitState == UNIT_STATE.MOVE) Loop("Move");
        else if (unitState == UNIT_STATE.DEAD) Loop("Dead");
    }

    /// <summary>The first once, the others after it.</summary>
    /// <returns>Seconds until each has played once.</returns>
    public float PlayAnimation(string[] anim) => anim
        .Select((name, i) => i == 0 ? UtilDunmere.SetAnimation(Skeleton, name, false, 0) : UtilDunmere.AddAnimation(Skeleton, name, true, 0))
        .Sum(entry => entry?.Animation.Duration ?? 0);

    public override void Move(Vector2 point, bool force)
    {
        // A missing Actor counts as dead. Force breaks into a swing, but not into death.
        if (Actor?.IsDead() != false || (!force && (IsAttack || IsPlayByName(Hit))) || !IsNavMeshMove()) return;
        // The swing ran at attack speed, which must not carry over to the walk.
        if (IsAttack) Skeleton.TimeScale = Slow;
        base.Move(point, force);
        if (!IsDying && !IsPlayByName("_change")) Loop(point != Vector2.Zero && MoveDist > 0.001f ? "Move" : "Idle");
    }

    // Attack

    public override void SetAnimation(TableSkillGroupData? skillGroupData, string[] animationKeys)
    {
        (_animationKey, currentIndex) = (animationKeys, -1);
        base.SetAnimation(skillGroupData, animationKeys);
    }

    public override void ChangeAnimation(string animKey)
    {
        if (!string.IsNullOrEmpty(animKey) && _animationKey.Contains(animKey)) (AnimKey, currentIndex) = (animKey, -1);
    }

    public override float ChangeAnimation(int index, RESOURCE_TYPE resourceType)
    {
        ChangeAnimationForce(index);
        // An empty slot leaves currentIndex as it was, so the comparison fails and the result is
        // 0. Without the test of the sign, -1 would match the state in which no slot is chosen.
        return index >= 0 && currentIndex == index ? GetAttackEventInterval(AnimKey) : 0;
    }

    public void ChangeAnimationForce(int index)
    {
        if (_animationKey.ElementAtOrDefault(index) is { Length: > 0 } key) (AnimKey, currentIndex) = (key, index);
    }

    public override bool OnAttack(Action<float>? onEvent, Action? onEndEvent)
    {
        if (!base.OnAttack(onEvent, onEndEvent)) return false;
        // This comes before IsAttack is set, because an unforced Move returns during an attack.
        Move(Vector2.Zero, false);
        (OnEvent, OnEndEvent, IsAttack) = (onEvent, onEndEvent, true);
        Skeleton.TimeScale = Unit?.GetStat(UNIT_STAT.ATTACK_SPEED) ?? 1;
        if (UtilDunmere.SetAnimation(Skeleton, AnimKey, false, 0) is not { } entry)
        {
            Log.Error($"The skeleton of {Actor?.Key} has no animation {AnimKey}");
            // An animation that isn't there sends no "End", so the attack is ended here, after the
            // callbacks are in place.
            OnAttackEnd();
            return true;
        }
        UtilDunmere.AddEvent(entry, Hit, OnAttackEvent);
        UtilDunmere.AddEvent(entry, "End", OnAttackEnd);
        UtilDunmere.AddAnimation(Skeleton, NameOf("Idle"), true, 0);
        return true;
    }

    public override void OnAttackEvent()
    {
        if (Actor?.IsDead() == false) OnEvent?.Invoke(GetAnimationDuration(AnimKey));
    }

    public override void OnAttackEnd()
    {
        // The fall is playing by now, and Stand would replace it with Idle.
        if (Actor?.IsDead() != false) return;
        Stand();
        base.OnAttackEnd();
    }

    public float GetAnimationDuration(string attackKey) => UtilDunmere.GetDuration(Skeleton.Data, attackKey);

    public float GetAttackEventInterval(string attackKey) => UtilDunmere.GetTimeEvent(Skeleton.Data, attackKey, Hit);

    public List<float>? GetAttackEventIntervals(string animationKey) => UtilDunmere.GetEventIntervals(Skeleton.Data, animationKey, Hit);

    // Life

    private void Stand()
    {
        Skeleton.TimeScale = Slow;
        Loop("Idle");
    }

    public override void OnDead(Action? onDead)
    {
        if (IsDying) return;
        Skeleton.TimeScale = 1;
        // FallSeconds measures whatever animation is current, so the fall is set before the base
        // call.
        UtilDunmere.SetAnimation(Skeleton, NameOf("Dead"), false, 0);
        base.OnDead(onDead);
    }

    public override void OnRebirth()
    {
        Stand();
        base.OnRebirth();
    }

    public override void SetIdle()
    {
        if (IsDying || Actor?.IsDead() != false) return;
        base.SetIdle();
        if (!IsPlayByName("_change")) Stand();
    }

    /// <returns>Seconds until the skin shows: from one to another it takes an animation.</returns>
    public override float SetSkin(string skin)
    {
        if (SkinKey == skin) return 0;
        Skeleton.TimeScale = 1;
        // From skin "A" to "B" this plays "A_B_change". The first skin after SetBody has nothing
        // to change from and is worn at once, as is one whose change animation is missing.
        var change = SkinKey.Length == 0 ? null : UtilDunmere.SetAnimation(Skeleton, $"{SkinKey}_{skin}_change", false, 0);
        // Set before NameOf is asked below, so that the Idle that follows is the new skin's.
        SkinKey = skin;
        if (change is null)
        {
            Skeleton.Wear(skin);
            return 0;
        }
        if (Actor is BossActor) UtilDunmere.AddEvent(change, "Action", DarkenScreen);
        UtilDunmere.AddAnimation(Skeleton, NameOf("Idle"), true, 0);
        // SkinKey is read when the time is up, not now: if the skin has changed again meanwhile,
        // the latest is worn.
        Tween.Wait(change.Animation.Duration, () => Skeleton.Wear(SkinKey), this);
        return change.Animation.Duration;
    }

    /// <summary>Behind the keyhole that opens over the whole screen the heroes of the last phase leave.</summary>
    private static void DarkenScreen()
    {
        UnitManager.Instance.SetRaidEmpty();
        PoolManager.EffectPool.Spawn<EffectActor>("Fx_RaidBoss_Screen_01", UIManager.Instance.PopupCanvas)?.StartTime(2);
    }
}
