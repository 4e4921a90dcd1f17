/*
 * Drives a unit's frame animation through an Animator, whose flags, numbers and speed stand for
 * attacking, walking and haste. SetAnimation loads one clip for each skill slot, ChangeAnimation
 * puts one of them into the Animator's attack, and OnAttack plays it until OnAttackEnd. Walking is
 * switched on by Walk and off by Walk or OnLateStep, with Footing telling whether the unit really
 * gets anywhere. SkinKey takes part in the choice of clips, so it has to be set before they are
 * loaded.
 */
namespace Tovrin;

/// <summary>A body drawn as frames: heroes, and nearly all beasts.</summary>
public sealed class SpriteBody : UnitBody
{
    private readonly SpriteClip?[] _animationClips = new SpriteClip?[SkillSlot.Count];
    private readonly SwingPace _pace = new();

    public SpriteRenderer Picture { get; set; } = null!;

    [ByCode]
    public Animator Animator { get; set; } = null!;

    private string Model => Unit?.TableUnitData.prefab ?? "";

    private float Slow => Unit?.GetSlow() ?? 1;

    private bool IsDying => Animator.State == Animator.Die || DeadHandle is { IsRunning: true };

    protected internal override WorldDrawable Drawing => Picture;

    /// <summary>
    /// Measured on the first frame of Idle, so the height stays the same whatever plays: an OffsetY
    /// of -96 at 48 pixels per unit gives 2.
    /// </summary>
    protected override float DrawnHeight => Animator.ClipOf(Animator.Idle)?.Frames[0] is { } sprite ? -sprite.OffsetY / sprite.PixelsPerUnit : 2;

    protected override float FallSeconds => Animator.Length;

    protected override void OnCreated()
    {
        // Taken before the base call, because overrides such as DrawnHeight and IsDying read it.
        Animator = Picture.Get<Animator>()!;
        base.OnCreated();
    }

    protected override void ShowLook(SpriteLook? look) => Picture.Look = look;

    public override void SetBody(string key)
    {
        Animator.UseModel(Model);
        SkinKey = "";
        // No slot is chosen now, so the next ChangeAnimation by index sets its clip even if the
        // index is the same as before.
        currentIndex = -1;
        base.SetBody(key);
    }

    // Attack clips

    public override void SetAnimation(TableSkillGroupData? skillGroupData, string[] animationKeys)
    {
        // The array needs an entry for every slot; an empty one leaves the slot without a clip.
        // Only the player's keys are matched to the skin here, since SetMonsterSkin has already
        // done it for its own.
        for (var i = 0; i < _animationClips.Length; i++)
            _animationClips[i] = animationKeys[i] is { Length: > 0 } key ? Assets.Load<SpriteClip>(Team == TEAM.PLAYER ? WithSkin(key) : key) : null;
        currentIndex = -1;
        base.SetAnimation(skillGroupData, animationKeys);
    }

    /// <summary>"Hero_Wick_Attack" becomes "Hero_Wick_skin_Attack" where the skin has such a clip.</summary>
    private string WithSkin(string key)
    {
        // Only the first two underscores split: "Hero_Wick_Attack_2" gives "Hero", "Wick" and
        // "Attack_2". A key with fewer than three parts stays as it is.
        if (SkinKey.Length == 0 || key.Split('_', 3) is not [var a, var b, var c]) return key;
        var own = UtilDunmere.GetSkinName($"{a}_{b}", SkinKey, c);
        return Assets.Has<SpriteClip>(own) ? own : key;
    }

    public override void ChangeAnimation(string animKey)
    {
        if (string.IsNullOrEmpty(animKey) || !Assets.Has<SpriteClip>(animKey)) return;
        SetGathering(false);
        // This clip belongs to no slot, so a later choice by index must not take its own clip for
        // the current one.
        currentIndex = -1;
        Animator.SetClip(Animator.Attack, Assets.Load<SpriteClip>(animKey));
    }

    public override float ChangeAnimation(int index, RESOURCE_TYPE resourceType)
    {
        ChooseTool(index, resourceType);
        // A slot without a clip answers 0 and leaves the Animator's attack clip alone, though the
        // tool has been chosen already.
        if (_animationClips.ElementAtOrDefault(index) is not { } clip) return 0;
        if (index != currentIndex)
        {
            currentIndex = index;
            Animator.SetClip(Animator.Attack, clip);
        }
        return clip.FirstEventTime;
    }

    public override bool OnAttack(Action<float>? onEvent, Action? onEndEvent)
    {
        if (!base.OnAttack(onEvent, onEndEvent)) return false;
        // An unforced Move returns once IsAttack is set, so the unit is stopped first.
        Move(Vector2.Zero, false);
        OnEvent = onEvent;
        OnEndEvent = onEndEvent;
        SetGathering(currentIndex == SkillSlot.Gathering);
        var speed = Unit?.GetStat(UNIT_STAT.ATTACK_SPEED) ?? 1;
        // Without hits of its own it is a channel, which lasts its time however quick the hands are.
        if (onEvent is null) speed = MathF.Min(speed, 1);
        else if (Team == TEAM.PLAYER && Animator.ClipOf(Animator.Attack) is { } clip) speed = _pace.Next(clip.AttackSeconds, speed);
        // For a player's swing with hits the speed comes from _pace, which carries owed time over
        // to the next swing; Next may therefore be called only once for each.
        Animator.Speed = speed;
        IsAttack = true;
        Animator.SetFlag(Animator.Attack, true);
        return true;
    }

    public override void OnAttackEvent()
    {
        if (Actor?.IsDead() == false) OnEvent?.Invoke(Animator.Length);
    }

    public override void OnAttackEnd()
    {
        // A death has already cleared the attack flag and set the speed for the fall, which Slow
        // would change.
        if (Actor?.IsDead() != false) return;
        Animator.Speed = Slow;
        Animator.SetFlag(Animator.Attack, false);
        base.OnAttackEnd();
    }

    public override bool IsPlayByName(string name) => Animator.HasFlag(name);

    public override void PlayAnimation(UNIT_STATE unitState)
    {
        // States beyond DEAD change nothing; those up to it that aren't named below stand idle.
        if (unitState <= UNIT_STATE.DEAD)
            Animator.Play(unitState switch
            {
                UNIT_STATE.MOVE => Animator.Move,
                UNIT_STATE.ACTION => Animator.Attack,
                UNIT_STATE.DEAD => Animator.Die,
                _ => Animator.Idle
            });
    }

    public override void SetTimeScale(float timeScale) => Animator.Speed = timeScale;

    // Movement

    public override void Move(Vector2 point, bool force) => Walk(point, force, anew: false);

    public override void MoveDirection(Vector2 point, bool force) => Walk(point, force, anew: true);

    private void Walk(Vector2 point, bool force, bool anew)
    {
        if (Actor?.IsDead() != false) return;
        // The Animator can still be in its attack state when IsAttack is false, so both are asked.
        if (!force && (IsAttack || Animator.State == Animator.Attack)) return;
        if (!IsNavMeshMove()) return;
        if (IsAttack)
        {
            // Only a forced walk gets this far during an attack, and it must shed the swing's
            // speed and flag.
            Animator.Speed = Slow;
            Animator.SetFlag(Animator.Attack, false);
        }
        Walk(point, anew);
        Animator.SetNumber(Animator.Move, point != Vector2.Zero && MoveDist > 0.001f && !Footing.IsHeldUp ? 1 : 0);
    }

    /// <summary>Whoever has arrived, or is held up, stands.</summary>
    protected override void OnLateStep()
    {
        // The base call lets Footing follow the feet, so the test below sees this step's values.
        // It is needed because a unit can arrive or get stuck without another call of Walk.
        base.OnLateStep();
        if ((Footing.HasStopped || Footing.IsHeldUp) && Animator.NumberOf(Animator.Move) > 0) Animator.SetNumber(Animator.Move, 0);
    }

    // Life

    public override void OnDead(Action? onDead)
    {
        if (IsDying) return;
        // The fall plays at its own speed, whatever swing or slowness came before.
        Animator.Speed = 1;
        Animator.SetFlag(Animator.Attack, false);
        Animator.Play(Animator.Die);
        base.OnDead(onDead);
    }

    public override void OnRebirth()
    {
        Animator.Speed = Slow;
        Animator.SetNumber(Animator.Move, 0);
        Animator.SetFlag(Animator.Attack, false);
        Animator.Play(Animator.Idle);
        base.OnRebirth();
    }

    public override void SetIdle()
    {
        if (IsDying || Actor?.IsDead() != false) return;
        base.SetIdle();
        Animator.Speed = Slow;
        Animator.SetNumber(Animator.Move, 0);
        Animator.SetFlag(Animator.Attack, false);
        Animator.Play(Animator.Idle);
    }

    public override float SetSkin(string skin)
    {
        // Only a repeated return to the bare look is skipped; the same named skin goes through all
        // steps again.
        if (SkinKey == skin && skin.Length == 0) return 0;
        SkinKey = skin;
        if (Unit is not { } unit) return 0;
        if (skin.Length > 0 && !Assets.Has<SpriteClip>(UtilDunmere.GetSkinName(Model, skin, Animator.Idle)))
        {
            Log.Error($"{unit.Key} not exist Skin : {skin}");
            return 0;
        }
        Animator.UseModel(Model, skin);
        unit.ResetSkill(true);
        // Does nothing if the skin has no attack clip under that name.
        ChangeAnimation(UtilDunmere.GetSkinName(Model, skin, Animator.Attack));
        return 0;
    }

    /// <summary>A monster in a skin has attacks of its own.</summary>
    public void SetMonsterSkin(TableSkillGroupData? group)
    {
        string KeyOf(string? skill) => TableAccess.GetTableSkillData(skill ?? "")?.animationKey is { Length: > 0 } key ? WithSkin(key) : "";
        // The order is that of the slots, the second being empty. Without a group all keys are
        // empty, which clears the clips.
        SetAnimation(group, [KeyOf(group?.defaultSkill), "", KeyOf(group?.skillA), KeyOf(group?.skillB)]);
    }
}
