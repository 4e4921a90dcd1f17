namespace Tovrin;

public partial class UnitActor
{
    /// <summary>
    /// Taken from the pool: everything as on the first day. Place the unit under its parent before.
    /// </summary>
    public override void Initialize(string key, int level)
    {
        EndArtifact();
        IdleTimer = WaitRunTimer = 0;
        IsFirstWait = IsRun = Evasion = false;
        ActorType = ACTOR_TYPE.UNIT;
        TableUnitData = TableAccess.GetTableUnitData(key) ?? throw new InvalidDataException($"Table Unit has no row {key}");
        base.Initialize(key, level);
        UnitBody = Body as UnitBody;
        ClearFight();
        if (UnitBody is not null)
        {
            UnitBody.Team = Team;
            UnitBody.SetBody(key);
            UnitBody.Object.SetActive(true);
            UnitBody.SetSkin(OwnSkin());
        }
        UI?.Initialize(this);
        ResetSkill(false);
        SetLvStat(true);
        AddUnitData = new UnitData(null);
        ResetBuff(true, null);
        _currentState = UNIT_STATE.DEAD; // so that idling begins anew, whatever the last life ended in
        UnitData.RestoreHp();
        SetState(UNIT_STATE.IDLE);
        UnitData.InstantStop = false;
        AddUnitData.RestoreHp();
        Body?.OnRebirth();
        ShowShadow();
        if (BT is not null) Logic_BTFactory.EnqueueBT(this, BT);
        BT = null;
        StopRoutines();
        _basePosition = Object.Position;
        if (Team != TEAM.PREVIEW) BT = Logic_BTFactory.GetBT(this);
    }

    private string OwnSkin() => Team == TEAM.PLAYER && UserDataManager.UserHero?.FindHero(Key)?.Skin is { Length: > 0 } skin
        ? TableAccess.GetTableUnitSkinData(skin)?.skin ?? ""
        : "";

    private void ClearFight()
    {
        BuffDatas.Clear();
        CCClear();
        RemoveShield();
        _drop = false;
        Target = null;
        CurrentSkill = null;
    }

    private void ShowShadow()
    {
        Shadow?.Object.SetActive(true);
        if (Shadow is not null) Shadow.Tint = Color.White;
    }

    /// <summary>Back on its feet: after a revival, a warp, a content mode.</summary>
    public void ResetUnit(bool add, bool rsrt)
    {
        RemoveRevivalMark();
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
        ShowShadow();
        if (add) HeroManager.Instance.AddHero(this);
    }

    /// <summary>Off the field, before it goes back to its pool.</summary>
    public override void Clear()
    {
        base.Clear();
        BuffDatas.Clear();
        Evasion = false;
        CCClear();
        RemoveShield();
        if (BT is not null) Logic_BTFactory.EnqueueBT(this, BT);
        BT = null;
    }

    public string GetSkin() => UnitBody?.GetSkin() ?? "";

    public virtual void SetElite(ELITE_TYPE type)
    {
        UnitData.SetElite(type);
        UnitBody?.SetElite(type, true);
    }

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
