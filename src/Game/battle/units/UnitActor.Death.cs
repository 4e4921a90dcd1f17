using System.Collections;

namespace Tovrin;

public partial class UnitActor
{
    /// <returns>False when the death does not count any more, and the state stays as it was.</returns>
    private bool Die()
    {
        IdleTimer = 0;
        Evasion = false;
        SetIdle();
        UI?.ClearUI();
        if (Team == TEAM.ENEMY)
        {
            if (!_drop) Routine.Start(CorDropItem());
            _drop = true;
            CountKill();
            GetExp();
        }
        else if (Team == TEAM.PLAYER)
        {
            DeadTalk();
            HeroManager.Instance.AddDeadHero(this);
            HeroManager.Instance.RemoveHero(this);
            GameStateManager.Send("DEAD_HERO", Key);
        }
        CCClear();
        if (Body is not null) Body.OnDead(AfterDeath);
        else AfterDeath();
        return true;
    }

    private void CountKill()
    {
        if (!MapManager.Instance.IsWorld) return;
        var isGate = UserDataManager.GetCurWorldType() == WORLD_TYPE.MAIN && Key == "Unit000616";
        if (isGate || this == MapManager.Instance.BossMonster)
            GameStateManager.Send("Create_RedPortal", new SerializeVector3(new Vector3(MapManager.Instance.GetInitPosition(), 0)), new SerializeVector3(new Vector3(BasePosition, 0)));
    }

    private void AfterDeath()
    {
        CCClear();
        ClearRange();
        if (Team == TEAM.ENEMY) StartRoutine(CorCorpse(LifeCount));
        else if (Team == TEAM.PLAYER) HeroAfterDeath();
    }

    /// <summary>The corpse fades after a while, unless the pooled object has begun another life by then.</summary>
    private IEnumerator CorCorpse(int life)
    {
        yield return Wait.Seconds(UtilDunmere.Define("Define_REMAIN_BONE_TIME"));
        if (LifeCount != life) yield break;
        Shadow?.Object.SetActive(false);
        UnitBody?.Fade(0, 0.5f, null);
        yield return Wait.Seconds(0.5);
        if (LifeCount != life) yield break;
        DisableEffect();
        Spawner?.ActorList.Remove(this);
        PoolManager.ActorPool.Despawn(this);
    }

    private void HeroAfterDeath()
    {
        if (MapManager.Instance.IsDungeon)
        {
            Body?.OnRebirth();
            Body?.Warp(MapManager.Instance.GetStartPosition(true));
            UnitBody?.SetIdle();
            SetState(UNIT_STATE.TOWN);
        }
        else if (UserDataManager.User?.IsPrologue() != true)
        {
            var time = HeroManager.Instance.IsCamp ? UtilDunmere.Define("Define_CAMPING_RESURRECTION") : UnitManager.Instance.ResurrectionTime;
            StartRoutine(CorField(time), UnitManager.CorField);
        }
        UIStateManager.Send("Update_Hero_Warring");
    }

    private void GetExp()
    {
        if (_tableUnitStatData is not { } row) return;
        var exp = row.exp * (UnitData.EliteType == ELITE_TYPE.NORMAL ? 1 : 5) * ((Level + 1) / 60f);
        if (UserDataManager.GetCurWorldType() == WORLD_TYPE.MAIN || MapManager.Instance.CurrentField == FIELD_TYPE.DEFENCE)
        {
            var apart = Math.Abs((UserDataManager.User?.Level ?? 0) - Level) - 5;
            if (apart > 9) exp = 0;
            else if (apart >= 1) exp *= 1 - (UtilDunmere.Define("Define_EXP_LEVEL_PENALTY") * apart);
        }
        exp *= MathF.Max(UserDataManager.User?.ExpBonus ?? 1, 1) + TotalGlobalStat.GetStat(UPGRADE_STAT.EXP_BONUS);
        if (UtilDunmere.ToIntRound(exp) is >= 1 and var amount) UserDataManager.AddExp(amount, Object.Position + new Vector2(0, 0.3f));
    }
}
