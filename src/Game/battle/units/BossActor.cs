namespace Tovrin;

/// <summary>The raid boss. He cannot fall: each time he is beaten he pays, and stands up a level stronger. The raid changes his phases by the clock.</summary>
public sealed class BossActor : UnitActor
{
    private const int BaseStatCategory = 1;
    private const int JackpotLevels = 5;
    private TableBossData? _tableBossData;
    private bool _groggy;

    /// <param name="level">Not used: he always begins at 0.</param>
    public override void Initialize(string key, int level)
    {
        _groggy = false;
        base.Initialize(key, 0);
        _tableBossData = TableAccess.GetTableBossDictionary()?.Values.FirstOrDefault(row => row.category == TableUnitData.category);
        ChangeBoss(0);
        if (UnitBody is not null) UnitBody.ConstDir = true;
    }

    public override void SetLvStat(bool init)
    {
        TakeStatRow();
        UnitData.SetElite(ELITE_TYPE.BOSS);
        var rows = TableAccess.GetTableBaseStatDictionary()?.Values;
        if ((rows?.FirstOrDefault(row => row.category == BaseStatCategory && row.level == Level) ?? rows?.LastOrDefault()) is not { } basis) return;
        UnitData.AddStat(UNIT_STAT.HP, basis.hp);
        UnitData.AddStat(UNIT_STAT.DAMAGE, basis.damage);
    }

    public void SetSkill(TableSkillGroupData tableSkillGroupData)
    {
        _tableSkillGroupData = tableSkillGroupData;
        BuildSkills();
        CurrentSkill = null;
    }

    public void ChangeBoss(int phase)
    {
        TakePhase(phase);
        StandReady();
    }

    /// <summary>The fight stands still while he changes; then the heroes of the new phase come in.</summary>
    public async Task AsyncChangePhase(int phase)
    {
        using var show = Shows.Begin();
        var party = HeroManager.Instance;
        party.Control = false;
        try
        {
            BuffDatas.Clear();
            ResetBuff(true, null);
            CCClear();
            await Delay.Seconds(TakePhase(phase));
            SoundManager.OnBGMFadeOut(1, "BGM_0014");
            await Delay.Seconds(1);
            await Delay.NextFrame();
            StandReady();
            await Delay.NextFrame();
            UnitManager.Instance.SetRaid(phase + 1 == _tableBossData?.phaseSkills.Count ? -1 : phase);
            await Delay.NextFrame();
        }
        finally
        {
            party.Control = true;
        }
        party.TalkHero(UNIT_STATE.RETURN_BASE, 0.25f, party.GetHeroCount() / 3, true);
    }

    /// <returns>Seconds until the phase's skin shows.</returns>
    private float TakePhase(int phase)
    {
        if (TableAccess.GetTableSkillGroupData(_tableBossData?.phaseSkills.ElementAtOrDefault(phase)) is { } group) SetSkill(group);
        return _tableBossData?.phaseSkins.ElementAtOrDefault(phase) is { } skin && UnitBody is not null ? UnitBody.SetSkin(skin) : 0;
    }

    private void StandReady()
    {
        SetState(UNIT_STATE.IDLE);
        Body?.PlayAnimation(UNIT_STATE.IDLE);
        CurrentSkill = null;
        SetCurrentSkill();
        (UnitBody as SkeletonBody)?.ChangeAnimationForce(SkillSlot.Default);
    }

    public override void SetState(UNIT_STATE state)
    {
        if (state == UNIT_STATE.DEAD) UpgradeBoss();
        else base.SetState(state);
    }

    /// <summary>Who sits doesn't walk: with a crowd in his way he would leave it step by step, until nobody reaches him.</summary>
    protected override void BeforeDeciding()
    {
        base.BeforeDeciding();
        if (_groggy) UnitData.InstantStop = true;
    }

    public override void OnAttack(Action? onEvent, bool force)
    {
        if (!_groggy) base.OnAttack(onEvent, force);
    }

    public override float Damage(float damage, bool critical, CC_TYPE attribute, bool show, bool trueDamage, bool addDps)
    {
        var done = base.Damage(damage, critical, attribute, show, trueDamage, addDps: true);
        DungeonManager.CurrentSystem?.OnBossChanged(this);
        return done;
    }

    /// <summary>In place of his fall.</summary>
    public void UpgradeBoss()
    {
        _addLv++;
        if ((Level % JackpotLevels == 0 ? _tableBossData?.lRwd : _tableBossData?.sRwd) is [var least, var most, ..])
            GameStateManager.Send(EventMessageKeys.ADD_RAID_RES, Chance.Range(least, most + 1));
        SetLvStat(true);
        UnitData.RestoreHp();
        DungeonManager.CurrentSystem?.OnBossChanged(this);
    }

    /// <summary>Knocked out, without armour. The raid gives control back.</summary>
    public async Task SetGroggy(float waitTime)
    {
        HeroManager.Instance.Control = false;
        _groggy = true;
        await Delay.Seconds(waitTime);
        PoolManager.EffectPool.Spawn<EffectActor>("Fx_RaidBoss_01_Groggy_01", Object)?.StartTime(30);
        Buff(UNIT_STAT.ARMOR, -100, 30, TEAM.ENEMY);
        Body?.PlayAnimation(UNIT_STATE.DEAD);
    }
}
