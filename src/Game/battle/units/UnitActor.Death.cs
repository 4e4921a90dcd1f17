/*
 * Carries a unit from its last breath to its corpse or its return. Die stills the unit, then
 * FallAsHero or FallAsEnemy tells the managers and, for an enemy, hands out loot, quest progress
 * and experience. Conditions and shield are cleared next, and AfterDeath follows, through the
 * body's OnDead if there is a body and directly if not. From there a hero is set back or waits for
 * revival, while an enemy is laid down in its room or fades and is released.
 */
using System.Collections;

namespace Tovrin;

/// <summary>A unit falls: who is told, what it counts for, and what becomes of its body.</summary>
public partial class UnitActor
{
    /// <summary>The last of the first world: beaten, he opens the way home.</summary>
    private const string Threshold = "Unit000616";

    /// <summary>The prologue measures the player's way by him.</summary>
    private const string Usher = "Unit000710";

    /// <summary>
    /// Serves both as the length of the fade and as the wait after it, so the corpse is not
    /// released while it is still visible.
    /// </summary>
    private const float FadeSeconds = 0.5f;

    /// <returns>False when the death does not count any more, and the state stays as it was.</returns>
    private bool Die()
    {
        if (Team == TEAM.ENEMY && DungeonManager.IsConsecutiveKill()) UIStateManager.Send(EventMessageKeys.Update_Consecutive, GetCenterPosition());
        IdleTimer = 0;
        Evasion = false;
        SetIdle();
        UI?.ClearUI();
        if (Team != TEAM.ENEMY) FallAsHero();
        else if (!FallAsEnemy()) return false;
        CCClear();
        // A call of its own, because CCClear does not reach the look of the shield.
        RemoveShield();
        if (Team == TEAM.ENEMY && UserDataManager.User.IsPrologue())
        {
            PrologueManager.Instance.MonsterKill++;
            if (Key == Usher && Spawner is not null) PrologueManager.Instance.PrologueLog(Spawner.index);
        }
        if (Body is not null) Body.OnDead(AfterDeath);
        else AfterDeath();
        return true;
    }

    private void FallAsHero()
    {
        DeadTalk();
        UIWorldMainView.Current?.UIDeadHeroController.OnSpawnUI(Key);
        HeroManager.Instance.AddDeadHero(this);
        HeroManager.Instance.RemoveHero(this);
        GameStateManager.Send(EventMessageKeys.DEAD_HERO, Key);
    }

    private bool FallAsEnemy()
    {
        var map = MapManager.Instance;
        if (map.IsWorld) CountWorldKill();
        if (CameraManager.IsValid()) CameraManager.Instance.MonsterCheckActor?.OnDeadMonster(Body?.Collider);
        // Once a defence is over, a late kill brings no loot, quests or experience, and Die
        // reports that it does not count.
        if (map.CurrentField == FIELD_TYPE.DEFENCE && DungeonManager.IsEnd) return false;
        // A field without a mode of its own, or a mode that is not found, yields everything.
        var yield = DungeonManager.ModeOf(map.CurrentField)?.KillYield ?? KillYield.All;
        if (yield.HasFlag(KillYield.Loot)) DropOnce();
        if (yield.HasFlag(KillYield.Quests)) CountForQuests();
        if (map.CurrentField == FIELD_TYPE.DEFENCE && UnitData.EliteType == ELITE_TYPE.BOSS) GameStateManager.Send(EventMessageKeys.DEAD_BOSS);
        if (yield.HasFlag(KillYield.Exp)) GetExp();
        foreach (var season in UserDataManager.UserEvent.eData.Values) season.OnMonsterDropAsset(Object.Position);
        if (map.IsDungeon) DungeonManager.AddCheckDeadCount();
        if (map.CurrentField == FIELD_TYPE.ABYSS) DungeonManager.AddCondiValue(CONDITION_TYPE.DEAD_COUNT, UnitData.EliteType);
        return true;
    }

    private void CountWorldKill()
    {
        var map = MapManager.Instance;
        // Two ways lead to the portal: the one unit named by Threshold, in the main world only, or
        // whichever unit is the map's boss.
        if ((UserDataManager.GetCurWorldType() == WORLD_TYPE.MAIN && Key == Threshold) || this == map.BossMonster)
            GameStateManager.Send(EventMessageKeys.Create_RedPortal, new SerializeVector3(new Vector3(map.GetInitPosition(), 0)),
                new SerializeVector3(new Vector3(BasePosition, 0)));
        if (UnitData.EliteType != ELITE_TYPE.BOSS) return;
        var quests = UserDataManager.UserQuest;
        quests.AddGuideQst(GUIDE_QUEST.BOSS, 1, "");
        // The quests are saved only if the table has a row for this boss and CheckBossKill accepts
        // the kill.
        if (TableAccess.GetTableBKDictionary()?.Values.FirstOrDefault(row => row.target == Key) is { } wanted && quests.CheckBossKill(wanted, Object.Position))
            UserDataManager.Instance.OnSaveData(UserDataType.QUEST, true, true, false);
    }

    private void CountForQuests()
    {
        var quests = UserDataManager.UserQuest;
        quests.AddQuest(QUEST_TYPE.MONSTER, Key, 1);
        quests.AddInstantQuest(INSTANT_QUEST.MONSTER, 1);
        quests.AddGuideQst(GUIDE_QUEST.MONSTER, 1, Key);
        // The two tests are not exclusive: a boss counts once as an elite and once more as a boss.
        if (UnitData.EliteType != ELITE_TYPE.NORMAL) quests.AddInstantQuest(INSTANT_QUEST.ELITE_KILL, 1);
        if (UnitData.EliteType == ELITE_TYPE.BOSS) quests.AddInstantQuest(INSTANT_QUEST.BOSS, 1);
    }

    private void GetExp()
    {
        // Experience that rounds to 0 is not handed on at all.
        if (ExpForKill() is >= 1 and var exp) UserDataManager.AddExp(exp, Object.Position + new Vector2(0, 0.3f));
    }

    /// <summary>What beating it is worth to the player now: less, the further their levels lie apart.</summary>
    public int ExpForKill()
    {
        var (user, field) = (UserDataManager.User, MapManager.Instance.CurrentField);
        // Anything above a normal unit is worth five times as much, and the worth grows with
        // level: 100 in the table for an elite of level 29 gives 100 * 5 * 30 / 60 = 250.
        var exp = (_tableUnitStatData?.exp ?? 0) * (UnitData.EliteType == ELITE_TYPE.NORMAL ? 1 : 5) * ((Level + 1) / 60f);
        if (UserDataManager.GetCurWorldType() == WORLD_TYPE.MAIN || field == FIELD_TYPE.DEFENCE)
        {
            // Five levels up or down are free. At 8 apart, 3 are counted and three times the
            // penalty is taken off; from 15 apart the count is 10 and the kill is worth nothing.
            // Other worlds and fields, except the defence, skip this.
            var apart = Math.Abs(user.Level - Level) - 5;
            if (apart > 9) return 0;
            if (apart >= 1) exp *= 1 - (UtilDunmere.Define("Define_EXP_LEVEL_PENALTY") * apart);
        }
        // The player's own bonus is a factor of at least 1, and the others are added to it, not
        // multiplied. With 1 and the privilege's 0.5, 250 become 375.
        var bonus = MathF.Max(user.ExpBonus, 1) + TotalGlobalStat.GetStat(UPGRADE_STAT.EXP_BONUS);
        if ((field & FIELD_TYPE.PRIVILIEGE_TARGET_DUNGEON) != 0 && UserDataManager.UserShop.IsActivePrivilege(PRIVILEGE_TYPE.BATTLE)) bonus += 0.5f;
        return UtilDunmere.ToIntRound(exp * bonus);
    }

    private void AfterDeath()
    {
        CCClear();
        ClearRange();
        var map = MapManager.Instance;
        // An enemy is laid down only if the player wants bodies, the field is a dungeon, its mode
        // does not keep corpses itself and a room is there to take it. In every other case it
        // fades after the set time.
        if (Team != TEAM.ENEMY) HeroAfterDeath();
        else if (UserDataManager.UserOption.IsDeadBody && map.IsDungeon && DungeonManager.ModeOf(map.CurrentField) is { KeepsCorpses: false, CurrentMapData: { } room })
        {
            DisableEffect();
            room.LayDown(this);
        }
        else FadeAway(UtilDunmere.Define("Define_REMAIN_BONE_TIME"));
    }

    /// <summary>The corpse goes back to its pool.</summary>
    public void FadeAway(double delay) => StartRoutine(CorCorpse(delay), runsWhileOff: true);

    /// <summary>Ends with the unit's other routines when somebody takes the corpse back earlier.</summary>
    private IEnumerator CorCorpse(double delay)
    {
        yield return Wait.Seconds(delay);
        Shadow?.Object.SetActive(false);
        UnitBody?.Fade(0, FadeSeconds, null);
        yield return Wait.Seconds(FadeSeconds);
        Release();
    }

    private void HeroAfterDeath()
    {
        // In a dungeon there is no timed revival: the hero is put back at the start, idle, in the
        // state TOWN. Outside he returns through CorField after RevivalSeconds, but not during the
        // prologue.
        if (MapManager.Instance.IsDungeon)
        {
            Body?.OnRebirth();
            Body?.Warp(MapManager.Instance.GetStartPosition(true));
            UnitBody?.SetIdle();
            SetState(UNIT_STATE.TOWN);
        }
        else if (!UserDataManager.User.IsPrologue()) StartRoutine(CorField(RevivalSeconds), UnitManager.CorField);
        UIStateManager.Send(EventMessageKeys.Update_Hero_Warring);
    }

    /// <summary>
    /// Camping swaps the usual time for one of two defined camp times, chosen by whether the camp
    /// is a premium one.
    /// </summary>
    private static float RevivalSeconds => !HeroManager.Instance.IsCamp ? UnitManager.Instance.ResurrectionTime
        : UtilDunmere.Define(UserDataManager.User.IsPremiumCamp ? "Define_PREMIUM_CAMP_RESURRECTION" : "Define_CAMPING_RESURRECTION");
}
