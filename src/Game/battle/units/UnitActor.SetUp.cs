namespace Tovrin;

public partial class UnitActor
{
    /// <summary>Takes the unit of a row from the pool, puts it on free ground and sets it up.</summary>
    /// <param name="template">For those with a class of their own, such as "BossActor".</param>
    public static UnitActor? Spawn(TableUnitData row, SceneObject? parent, Vector2 place, TEAM team, int level,
        ActorSpawner? spawner = null, string? template = null)
    {
        if (PoolManager.ActorPool.Spawn<UnitActor>(template ?? row.prefab, parent) is not { } unit) return null;
        (unit.Team, unit.Spawner) = (team, spawner);
        unit.WarpPosition(place);
        unit.Initialize(row.Key, level);
        return unit;
    }

    /// <summary>Off the field, out of its spawner's count, and back to the pool.</summary>
    public void Release()
    {
        Clear();
        Spawner?.Forget(this);
        Spawner = null;
        PoolManager.ActorPool.Despawn(this);
    }

    /// <summary>Everything as on the first day. Place the unit under its parent before.</summary>
    public override void Initialize(string key, int level)
    {
        EndGlows();
        ForgetCharmAndRunes();
        _artifactSkill = null;
        IdleTimer = WaitRunTimer = 0;
        IsFirstWait = IsRun = Evasion = false;
        ActorType = ACTOR_TYPE.UNIT;
        TableUnitData = TableAccess.GetTableUnitData(key) ?? throw new InvalidDataException($"Table Unit has no row {key}");
        base.Initialize(key, level);
        UnitBody = Body as UnitBody;
        UnitData = AddUnitData = new UnitData(null);
        ClearFight();
        if (UnitBody is not null)
        {
            UnitBody.Team = Team;
            UnitBody.SetBody(key);
            UnitBody.SetSkin(OwnSkin());
        }
        UI?.Initialize(this);
        ResetSkill(false);
        SetLvStat(true);
        ResetBuff(true, null);
        _currentState = UNIT_STATE.DEAD; // so that idling begins anew, whatever the last life ended in
        UnitData.RestoreHp();
        SetState(UNIT_STATE.IDLE);
        UnitData.InstantStop = false;
        AddUnitData.RestoreHp();
        Body?.OnRebirth();
        ShowWhole();
        ReturnTree();
        StopRoutines();
        _basePosition = Object.Position;
        if (Team != TEAM.PREVIEW) BT = Logic_BTFactory.GetBT(this);
    }

    private string OwnSkin() => TableAccess.GetTableUnitSkinData(Record?.Skin)?.skin ?? "";

    private void ClearFight()
    {
        BuffDatas.Clear();
        CCClear();
        RemoveShield();
        _drop = false;
        Target = null;
        CurrentSkill = null;
    }

    private void ShowWhole()
    {
        ShowBody(true);
        UnitBody?.RestoreScale();
    }

    private void EndGlows()
    {
        EndArtifactGlow();
        EndAuras();
    }

    private void ReturnTree()
    {
        if (BT is not null) Logic_BTFactory.EnqueueBT(BT);
        BT = null;
    }

    /// <summary>Back on its feet: after a revival, a warp, a content mode.</summary>
    public void ResetUnit(bool add, bool rsrt)
    {
        RemoveRevivalMark();
        Routine.StopAll(this, UnitManager.CorField);
        Evasion = _drop = IsFirstWait = IsRun = false;
        WaitRunTimer = 0;
        Target = null;
        CurrentSkill = null;
        if (!rsrt)
        {
            ClearPassive();
            CheckPassive();
        }
        UnitData.RestoreHp();
        AddUnitData.ClearHP();
        AddUnitData.RestoreHp();
        UnitData.InstantStop = false;
        ShowHP();
        SetState(UNIT_STATE.IDLE);
        Body?.OnRebirth();
        BuffDatas.Clear();
        ResetBuff(true, null);
        UI?.Initialize(this);
        Shadow?.Object.SetActive(Body?.Object.IsSwitchedOn != false);
        if (add) HeroManager.Instance.AddHero(this);
    }

    /// <summary>Off the field, before it goes back to its pool.</summary>
    public override void Clear()
    {
        ClearFight();
        SetIdle();
        DisableEffect();
        EndGlows();
        ClearUI();
        ReturnTree();
        StopRoutines();
    }

    public string GetSkin() => UnitBody?.GetSkin() ?? "";

    public virtual void SetElite(ELITE_TYPE type)
    {
        UnitData.SetElite(type);
        UnitBody?.SetElite(type, true);
    }

    protected override void BeforeDeciding() => CheckPassive();

    public void SetEnemy() => UnitBody?.SetEnemy();

    public void SetMonsterSkin(string skin)
    {
        UnitBody?.SetSkin(skin);
        (UnitBody as SpriteBody)?.SetMonsterSkin(_tableSkillGroupData);
    }

    public void ClearRange()
    {
        foreach (var skill in _skills) skill.DespawnRange();
    }
}
