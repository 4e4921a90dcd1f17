using static Tovrin.EventMessageKeys;

namespace Tovrin;

// From a run to its result, and back into the world.
public partial class DungeonManager
{
    /// <summary>A run ends once.</summary>
    /// <param name="rsn">"WIN", "LOSE", "TIMEOVER", "OVER" or "EXIT".</param>
    public async Task EndDungeonSystem(bool success, string rsn)
    {
        if (CurrentSystem is not { IsEnd: false } system) return;
        if (success) system.Win();
        // Until its result opens, the player only sees the loot fly in.
        using var show = Shows.Begin(static () => !OpenPopups.Any());
        Party.Control = false;
        StopRunning();
        Hud.UIDungeonTop.KillTimerTextCo(false);
        UIStateManager.Send(RemoveAllPopup);
        Party.EndAutoPlay();
        Hud.UIDungeonAuto.OnExit();
        var goesOn = false;
        if (!await Guard(system, async () => goesOn = await system.EndDungeon(success, rsn))) return;
        WorldBehind.CloseIfOpen(OpenOkCancelPopup);
        if (goesOn) return;
        Logic_InventoryCheck.SetAgreed(false);
        await CloseCover();
        await ReturnToWorld(system, success);
    }

    /// <summary>Runs a step during which the player cannot steer. If it fails, the party is brought home: it must not stay there for ever.</summary>
    /// <returns>Whether the step went well.</returns>
    public async Task<bool> Guard(DungeonSystem system, Func<Task> step)
    {
        try
        {
            await step();
            return true;
        }
        catch (Exception error)
        {
            Log.Error($"{system.FieldType} {system.Key} cannot go on: {error}");
        }
        (system.IsEnd, Party.Control, Clock.Scale) = (true, false, 1);
        StopRunning();
        Party.EndAutoPlay();
        DPS.OnEndDPSMeasurment();
        UIStateManager.Send(RemoveAllPopup);
        await CloseCover();
        PoolManager.UIPool.DespawnAll(nameof(UIFadePopup));
        await ReturnToWorld(system, false);
        return false;
    }

    /// <summary>Drops the run at once.</summary>
    public void ClearSystem()
    {
        CurrentSystem?.OnCleared();
        UserDataManager.UserInventory.RemoveSkillItem();
        isCompleteLoading = false;
        StopRunning();
        CurrentSystem?.ClearActors();
        CurrentSystem = null;
    }

    /// <summary>Behind the closed cover, which the world opens again.</summary>
    private async Task ReturnToWorld(DungeonSystem system, bool success)
    {
        // Something may have failed on the way there.
        RunFare.GiveBack();
        Maps.DungeonMap.RemoveMapEffect();
        system.ClearActors();
        UserDataManager.UserInventory.RemoveSkillItem();
        Units.SpawnHero(FIELD_TYPE.WORLD);
        UIStateManager.Send(ShowCamp, true);
        foreach (var hero in Units.HeroUnits.ToArray())
        {
            hero.Shadow?.Tint = ColorSet.ShadowColor;
            hero.ResetUnit(true, false);
            hero.SetIdle();
        }
        // What the server refuses now stays in the file, and goes with the next save.
        await ServerSave.Upload($"END_DUNGEON_{system.FieldType}_{(system as FieldSystem)?.DungeonIndex ?? -1}");
        await Maps.ChangeState(MapManager.GetCurWorldFieldType());
        await Delay.NextFrame();
        if (success && TableAccess.GetTableDefineData("Define_AD_SKIP_POPUP_DUNGEON")?.strVal.FirstOrDefault() == system.Key) UserDataManager.UserShop.OnDisplayADSkipPopup(false);
        ClearSystem();
        UIStateManager.Send(Update_Challenge_Note);
        Units.PrevPower = UtilDunmere.ToIntRound(Units.GetPower());
        UIStateManager.Send(Update_Hero_Power, false);
        UIStateManager.Send(ShowCamp, true);
        UserDataManager.Instance.OnSaveData(UserDataType.ALL);
        UserDataManager.UserHero.InstantInVincibilityOff();
        Logic_SleepMode.OnStartSleepMode();
    }
}
