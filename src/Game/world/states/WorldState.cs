/*
 * Receives the messages of the running world and carries out what they ask. OnEvent first gives
 * each message to Handle, which calls the managers or the portal and run methods of this class. If
 * Handle returns true, the message goes on to the prologue, the dungeon and the tutorial, as far
 * as each is active. Much of the work is started without waiting for it, so those listeners may
 * hear a message before its effect is complete.
 */
namespace Tovrin;

/// <summary>The game's one main state. It owns nothing: it turns the messages of the running world into calls.</summary>
public sealed partial class WorldState : BaseGameState
{
    /// <summary>
    /// This and the next three properties look up the instance at each use, so no reference is kept
    /// here.
    /// </summary>
    private static UnitManager Units => UnitManager.Instance;

    private static MapManager Maps => MapManager.Instance;

    private static HeroManager Party => HeroManager.Instance;

    private static UIWorldMainView Hud => UIManager.Instance.MainView;

    public override void OnEnter()
    {
        base.OnEnter();
        UIStateManager.Instance.SetNextStateImmediately<UIWorldState>();
    }

    public override void OnEvent(EventMessage msg)
    {
        // The world acts first. False ends the message here, so a tutorial can't take a refused or
        // special case for the step it waits for.
        if (!Handle(msg.Msg, msg.InParams)) return;
        // The three checks are independent, and one message can reach all three. They are made
        // after Handle, so they see a state that it has just changed.
        if (UserDataManager.User.IsPrologue()) PrologueManager.Instance.OnEvent(msg);
        if (Maps.IsDungeon) DungeonManager.Instance.OnEvent(msg);
        if (UserDataManager.UserTutorial.IsPlaying()) UserDataManager.UserTutorial.OnEvent(msg);
    }

    /// <returns>Whether prologue, mode and tutorial are to hear the message, too.</returns>
    private static bool Handle(string message, IEventParam? values)
    {
        // A message without a case does nothing here but still returns true, so the listeners get
        // it.
        switch (message)
        {
            case EventMessageKeys.Init_Map_Complete:
                Units.InitHero();
                // The value isn't used; what counts is that Instance is read, after the heroes are
                // set up.
                _ = HeroTrainingSystem.Instance;
                break;
            case EventMessageKeys.Enter_Camp:
                // Started and not awaited, like the other calls with Forget: the message moves on
                // while the camp is still starting.
                Party.CorStartCamp().Forget();
                break;
            case EventMessageKeys.Exit_Camp:
                Party.IsCampExit = true;
                break;
            case EventMessageKeys.Move_Target_Building:
                Party.Move(values.Cast<BuildingActor>().item1);
                break;
            case EventMessageKeys.Teleport_Hero:
                var (from, to) = values.Cast<string, string>();
                Units.CorTeleportAll(from, to).Forget();
                break;
            case EventMessageKeys.Reset_Hero_Position:
                ResetHero(values.Cast<bool>().item1);
                break;
            case EventMessageKeys.Reset_Hero_Stat:
                Units.ResetStat(false);
                break;
            case EventMessageKeys.Refresh_SpecialItem_Effect:
                Units.OnRefreshSpecialItemEffect();
                break;
            // Values of another shape fail the guard, and the message passes on without effect.
            // Most other cases use Cast and rely on the sender to give the right types.
            case EventMessageKeys.ChangeSkin when values.TryCast<string, string>(out var heroKey, out var skinKey):
                // Applies to each unit with this hero key. An unknown skin gives an empty name,
                // and a unit without a body is skipped.
                foreach (var hero in Units.HeroUnits.Where(hero => hero.Key == heroKey)) hero.UnitBody?.SetSkin(TableAccess.GetTableUnitSkinData(skinKey)?.skin ?? "");
                break;
            case EventMessageKeys.ChangeDay:
                UserDataManager.Instance.ChangeDay();
                break;
            case EventMessageKeys.ChangeWeek:
                UserDataManager.Instance.ChangeWeek();
                break;
            case EventMessageKeys.ChangeMonth:
                UserDataManager.Instance.ChangeMonth();
                break;
            case EventMessageKeys.END_DUNGEON:
                var (success, reason) = values.Cast<bool, string>();
                DungeonManager.Instance.EndDungeonSystem(success, reason).Forget();
                break;
            case EventMessageKeys.PLAY_TOWER:
                var (tower, floor, _) = values.Cast<FIELD_TYPE, TableTowerData, bool>();
                // The running dungeon system is cleared before the next floor is made ready.
                DungeonManager.Instance.ClearSystem();
                DungeonManager.Instance.ReadyDungeonSystem(tower, floor, false, -1).Forget();
                break;
            case EventMessageKeys.PLAY_ABYSS:
                // Only the stage and the kind are used; the other two values are dropped.
                var (_, stage, _, kind) = values.Cast<FIELD_TYPE, TableAbyssDungeonInfoData, bool, ABYSS_TYPE>();
                DungeonManager.Instance.ContinueAbyss(stage, kind).Forget();
                break;
            case EventMessageKeys.Complete_Dungeon:
                Maps.ResetDungeonAnim(values.Cast<int>().item1);
                break;
            case EventMessageKeys.COMPLTE_SPAWNER:
                Maps.UpdateBossMonsterStat();
                break;
            case EventMessageKeys.Spawn_Boss:
                // SpawnBoss decides whether the listeners hear this message.
                return SpawnBoss(values.Cast<string>().item1);
            case EventMessageKeys.Create_InstantPortal:
                OpenWayHome();
                break;
            case EventMessageKeys.Enter_InstantPortal:
                EnterWayHome(values.Cast<int>().item1);
                break;
            case EventMessageKeys.Create_RedPortal:
                // The order counts: the first place becomes slot 0, the second slot 1.
                var (one, other) = values.Cast<SerializeVector3, SerializeVector3>();
                OpenRedPortals(one, other);
                break;
            case EventMessageKeys.Enter_RedPortal:
                // False for the infinity and event worlds, whose portals no listener is told
                // about.
                return EnterRedPortal(values.Cast<int>().item1);
        }
        return true;
    }

    /// <summary>
    /// Control is only ever switched on here; with false it stays as it was.
    /// </summary>
    public static void ResetHero(bool start)
    {
        Units.ResetHero();
        if (start) Party.Control = true;
    }

    /// <summary>A quest calls its boss. One that was beaten before it asked counts at once.</summary>
    private static bool SpawnBoss(string bossKey)
    {
        // ToArray fixes the list first, so spawning can't disturb the loop if it changes the map's
        // spawners. Each spawner that holds the boss among its data is visited.
        foreach (var spawner in Maps.ActorSpawners.OfType<MonsterSpawner>().Where(spawner => spawner.SpawnerDatas.Exists(data => data.key == bossKey)).ToArray())
        {
            // A spawner that can fill again does so now. One that fills once is never spawned from
            // here; it matters only if it is already complete.
            if (!spawner.FillsOnce) spawner.SpawnAllUnit();
            else if (UserDataManager.UserBuilding.CheckSpawnerComplete(spawner.index))
            {
                // With no current quest, or one without a row, there is nothing to credit: the
                // method stops, later spawners included, and the message isn't passed on.
                if (UserDataManager.UserQuest.CurrentQuest is not { TableQuestData: { } row } quest) return false;
                // The value is set to the full target, as the kill can't happen again, and the
                // update message then lets the quest be looked at anew.
                quest.value = row.questValue;
                UIStateManager.Send(EventMessageKeys.Update_Quest);
            }
        }
        return true;
    }
}
