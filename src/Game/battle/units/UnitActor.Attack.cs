/*
 * Carries a unit's attack from the choice of a skill to its end. SetCurrentSkill or
 * SetGatheringSkill fills CurrentSkill, OnAttack checks it and makes a Swing, and the Swing's
 * callbacks run when the cast is over and when the body's animation reports a hit or its end.
 * CurrentSkill is the state they share: once it is null or another skill, the attack was broken
 * off, so callbacks look at it before they act. Casts run as a routine, one at a time for each
 * unit.
 */
using System.Collections;

namespace Tovrin;

public partial class UnitActor
{
    private EffectActor.Loan _currentEffect;
    private Routine? _castHandle;
    /// <summary>
    /// What the last ChangeAnimation returned, 0 without a body. AtOnce uses it as the time for the
    /// range display when there is no cast.
    /// </summary>
    private float _firstAttack;

    /// <summary>
    /// Any one of the three signs is enough, as the state and the body's animation need not end
    /// together.
    /// </summary>
    public bool IsAttacking => _currentState == UNIT_STATE.ACTION || UnitBody is { IsAttack: true } || UnitBody?.IsPlayByName("Attack") == true;

    /// <summary>Chooses what to do next: the first skill that is ready, the special ones first.</summary>
    public bool SetCurrentSkill()
    {
        // A chosen skill is kept until it is used or dropped. Only the gathering skill gives way,
        // so that a unit coming from a tree can choose a fighting skill.
        if (CurrentSkill is { } current && current.TableSkillData?.Key != _tableSkillGroupData?.gatheringSkill) return true;
        if (IsAttacking) return false;
        // Conditions are brought up to date before the loop asks which skill is ready.
        _artifactSkill?.UpdateSkillCondition();
        _tableCharmData?.UpdateCondition();
        _tableRuneGroup?.UpdateCondition();
        // A hero's last one is for trees and rocks.
        var count = _skills.Count - (Team == TEAM.PLAYER ? 1 : 0);
        // The order of the list is the order of preference. A player's unit with four skills tries
        // 0 to 2; with just the gathering skill it finds none.
        for (var i = 0; i < count; i++)
        {
            if (!_skills[i].IsReadyNow()) continue;
            CurrentSkill = _skills[i];
            if (_tableSkillGroupData?.SlotOf(_skills[i].TableSkillData?.Key) is { } slot and (SkillSlot.Default or SkillSlot.A or SkillSlot.B))
                _firstAttack = UnitBody?.ChangeAnimation(slot, RESOURCE_TYPE.NONE) ?? 0;
            return true;
        }
        return false;
    }

    public void SetGatheringSkill()
    {
        // Also when it is the current skill already: on his way to a tree he may have chosen a stone.
        if (_skills.Count == 0) return;
        // The last entry, the same one SetCurrentSkill leaves out for the player's team.
        CurrentSkill = _skills[^1];
        _firstAttack =
            UnitBody?.ChangeAnimation(SkillSlot.Gathering, Target is ResourceActor resource ? resource.ResourceData.ResourceType : RESOURCE_TYPE.NONE) ?? 0;
    }

    /// <summary>Uses the current skill on the target.</summary>
    /// <param name="force">The next link of a chain: neither the running attack nor the cooldown is asked.</param>
    public virtual void OnAttack(Action? onEvent, bool force)
    {
        if (!force && IsAttacking) return;
        // IsDelay holds back a forced link too.
        if (CurrentSkill is not { TableSkillData: { } row } skill || skill.IsDelay()) return;
        // The failed skill is dropped, or SetCurrentSkill would go on returning it and never try
        // another.
        if (!force && !skill.CheckSkill())
        {
            CurrentSkill = null;
            return;
        }
        // Has to come before the cast: StartCasting goes by this state to tell whether the unit is
        // still at it.
        SetState(UNIT_STATE.ACTION);
        FaceTarget();
        if (!string.IsNullOrEmpty(row.startSound)) SoundManager.OnPlay(row.startSound, place: Object.Position);
        skill.SetOrigin();
        var swing = new Swing(this, row);
        // The first matching case wins, so CASTING and CHANNELING must stand before the ranges.
        // With a cast time of 1.5 the other types up to AOE_TARGET_EXPAND wait for the routine;
        // with 0 they strike straight away.
        switch (row.skillCastType)
        {
            case CAST_TYPE.CASTING:
                Cast(swing.AfterCast);
                break;
            case CAST_TYPE.CHANNELING when row.skillCastTime > 0:
                Cast(swing.Channel);
                UnitBody?.OnAttack(null, EndSwing);
                break;
            case CAST_TYPE.CHANNELING:
                // The animation starts first because Channel may break off at once, and would
                // otherwise be followed by a swing.
                UnitBody?.OnAttack(null, EndSwing);
                swing.Channel();
                break;
            case <= CAST_TYPE.AOE_TARGET_EXPAND when row.skillCastTime > 0:
                Cast(swing.AtOnce);
                break;
            case <= CAST_TYPE.AOE_TARGET_EXPAND:
                EnableEffect(row.castingEffect, true, 0);
                swing.AtOnce();
                break;
        }
    }

    private void FaceTarget()
    {
        if (UnitBody is null) return;
        var target = Target.OrNull();
        // True when the target is on the left: body at 5, target at 3 gives 2; target at 8 gives
        // -3, so false.
        UnitBody.SetDirection(UnitBody.Object.Position.X - (target?.Object.Position.X ?? 0) > 0);
        UnitBody.CenterLookAt(target?.GetCenterPosition() ?? (GetCenterPosition() + GetCenterForward()));
    }

    private void EndSwing()
    {
        // Target is kept here, unlike in Rest.
        CurrentSkill = null;
        SetState(UNIT_STATE.IDLE);
    }

    /// <summary>One attack: which hit of its animation comes next, and what follows it.</summary>
    private sealed class Swing(UnitActor unit, TableSkillData row)
    {
        /// <summary>
        /// Each OnAttack makes a new Swing, so this begins at 0 and CheckAttack is told of a first
        /// hit once per swing.
        /// </summary>
        private int _hit;

        public void AfterCast()
        {
            if (unit.CurrentSkill is null) return;
            unit.UnitBody?.OnAttack(Hit, unit.EndSwing);

            void Hit(float time)
            {
                if (unit.CurrentSkill is not { } skill) return;
                if (skill.StartSkill(time, unit.ClearTarget, _hit)) unit.CheckAttack(_hit == 0);
                else unit.Target = null;
                _hit++;
            }
        }

        public void Channel()
        {
            if (unit.CurrentSkill is not { } skill) return;
            if (skill.StartSkill(0, End, _hit)) unit.EnableEffect(row.castingEffect, false, row.skillCastTime);
            else End();

            void End()
            {
                // The skill is compared with the one this channel began with, so a late end can't
                // break off a newer one.
                if (unit.CurrentSkill == skill) unit.BreakOff();
            }
        }

        public void AtOnce()
        {
            if (unit.CurrentSkill is not { } first) return;
            // With a cast time StartCasting has already shown the range.
            if (row.skillCastTime == 0) first.SpawnRange(unit._firstAttack);
            var link = LinkOf(first);
            unit.UnitBody?.OnAttack(Hit, () =>
            {
                // With a link the end of the animation does nothing; FollowLink carries on, or a
                // hit that fails to start calls Rest.
                if (link is null) Rest();
            });

            void Hit(float time)
            {
                if (unit.CurrentSkill is not { } skill)
                {
                    unit.ClearTarget();
                    return;
                }
                if (skill.StartSkill(time, () => FollowLink(link), _hit)) unit.CheckAttack(_hit == 0);
                else if (link is not null) Rest();
                _hit++;
            }
        }

        private void Rest()
        {
            unit.CurrentSkill = null;
            unit.Target = null;
            unit.SetState(UNIT_STATE.IDLE);
        }

        private void FollowLink(TableSkillData? next)
        {
            if (next is null || unit.IsDead())
            {
                unit.ClearTarget();
                return;
            }
            // This skill isn't in _skills, so SetCoolTime doesn't reach it.
            unit.CurrentSkill = new ActorSkill(unit, next);
            var skin = unit.GetSkin();
            // Skin "s" turns "a_b_c" into "a_b_s_c". A key with fewer than two parts has no such
            // place and is used as it is.
            unit.UnitBody?.ChangeAnimation(skin.Length > 0 && InsertKeyword(next.animationKey, skin, 2) is { Length: > 0 } own ? own : next.animationKey);
            unit.UnitBody?.SetIdle();
            // Forced, since the unit may still be in ACTION from the last link and would be turned
            // away.
            unit.OnAttack(null, true);
        }
    }

    /// <summary>A cast that was broken off must not come to its end in the middle of the next one.</summary>
    private void Cast(Action onComplete)
    {
        _castHandle?.Stop();
        _castHandle = StartRoutine(StartCasting(onComplete));
    }

    private IEnumerator StartCasting(Action onComplete)
    {
        if (CurrentSkill is not { TableSkillData: { } row } skill) yield break;
        // Remembered before the casting animation replaces it, and put back after the wait.
        var slot = UnitBody?.currentIndex ?? -1;
        Body?.Move(Vector2.Zero, false);
        EnableEffect(row.castingEffect, false, row.skillCastTime);
        skill.SpawnRange(row.skillCastTime);
        UnitBody?.ChangeAnimation(row.castingAnimationKey);
        UnitBody?.PlayAnimation(UNIT_STATE.ACTION);
        yield return Wait.Seconds(row.skillCastTime);
        if (CurrentSkill != skill)
        {
            // Broken off. Unless the unit has begun something else since, it must not stay in its pose.
            if (_currentState == UNIT_STATE.ACTION && CurrentSkill is null) BreakOff();
            yield break;
        }
        if (_currentState == UNIT_STATE.ACTION)
        {
            DisableEffect();
            _firstAttack = UnitBody?.ChangeAnimation(slot, RESOURCE_TYPE.NONE) ?? 0;
            UnitBody?.PlayAnimation(UNIT_STATE.IDLE);
            UnitBody?.PlayAnimation(UNIT_STATE.ACTION);
        }
        else SetIdle();
        // Reached from both branches; the callbacks check CurrentSkill for themselves.
        onComplete();
    }

    /// <summary>The first hit of an attack counts, and sets off what equipment adds to it.</summary>
    public void CheckAttack(bool reset)
    {
        // An attack with three hits passes here once.
        if (!reset || CurrentSkill is not { } skill) return;
        if (skill.AtkCnt)
        {
            AddCondition(CONDITION_TYPE.ATTACK_COUNT);
            AddSkillAction(ADD_SKILL_TYPE.ALL);
        }
        var added = ItemSkillsOf(skill);
        for (var i = 0; i < added.Count; i++) added[i].StartIfReady();
    }

    public void EnableEffect(TableEffectData? effectData, bool instance, float time)
    {
        var effect = effectData is null
            ? null : UtilDunmere.StartEffect(effectData, this, effectData.effectTarget, GetSkin(), 0, null, effectData.isSkillTime ? time : 0);
        // An instant effect isn't kept, so DisableEffect neither ends it nor is called for it.
        if (instance) return;
        DisableEffect();
        _currentEffect = new EffectActor.Loan(effect);
    }

    public override void DisableEffect()
    {
        _currentEffect.End();
        // Emptied so that a second call doesn't end the same loan again.
        _currentEffect = default;
    }

    /// <summary>Puts a part into a name whose parts are joined by "_"; null where it has no such place.</summary>
    public static string? InsertKeyword(string original, string keyword, int position)
    {
        var parts = original.Split('_').ToList();
        // A position equal to the count is allowed and appends: "a_b" takes a part at 2, but not
        // at 3.
        if (position < 0 || position > parts.Count) return null;
        parts.Insert(position, keyword);
        return string.Join('_', parts);
    }

    /// <summary>What its skills still have to wait when a fight begins.</summary>
    public void SetCoolTime(FIELD_TYPE fieldType)
    {
        var mode = DungeonManager.ModeOf(fieldType);
        foreach (var skill in _skills)
        {
            var full = skill.TableSkillData?.skillCoolTime ?? 0;
            // Without a field, half the cooldown: 10 becomes 5. Otherwise the mode decides, and
            // where there is no mode the wait is 1.
            skill.SetCoolTime(fieldType == FIELD_TYPE.NONE ? full * 0.5f : mode?.FirstWait(full) ?? 1);
        }
    }

    public void SetCoolTime(float cooltime)
    {
        foreach (var skill in _skills) skill.SetCoolTime(cooltime);
    }
}
