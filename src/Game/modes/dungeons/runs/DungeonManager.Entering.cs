using static Tovrin.EventMessageKeys;

namespace Tovrin;

// From the world, or from the last run, into a run.
public partial class DungeonManager
{
    /// <summary>Until the cover hides the field.</summary>
    private const float CoverSeconds = 1.5f;

    /// <summary>Nothing happens while a run is going on.</summary>
    /// <param name="create">The party comes from the world, not from another run.</param>
    /// <param name="index">Of the building, for a dungeon in the field; otherwise -1.</param>
    public async Task ReadyDungeonSystem(FIELD_TYPE fieldType, ITableData? tableData, bool create, int index)
    {
        if (CurrentSystem is not null || GetDungeonSystem(fieldType) is not { } system) return;
        isCompleteLoading = false;
        UIStateManager.Send(RemoveAllPopup);
        Party.Control = false;
        UserDataManager.UserInventory.RemoveSkillItem();
        system.Begin();
        CurrentSystem = system;
        if (system is FieldSystem field) field.DungeonIndex = index;
        await Party.BreakCamp();
        using var show = Shows.Begin();
        if (create) ReturnPos = Party.Object.Position;
        var isBeamed = create && TeleportAnim();
        if (isBeamed)
        {
            await CameraManager.Instance.CameraMoveZoom(Party.GetHeroCenterPos(), CameraManager.FAR_CAMERA, 0.25f, 1);
            await Units.CorTeleport(true);
        }
        Logic_SleepMode.CancelSleepMode();
        await CloseCover();
        // Whoever has closed the window goes nowhere, and nothing may be used up for it.
        if (HostApplication.IsLeaving) return;
        try
        {
            await Build(system, tableData, create);
        }
        catch (Exception error)
        {
            // The party must not stay behind the cover for ever.
            Log.Error($"{fieldType} {tableData?.Key} cannot be entered: {error}");
            await ReturnToWorld(system, false);
            return;
        }
        await Guard(system, async () =>
        {
            await Arrive(isBeamed);
            show.Dispose();
            if (HostApplication.IsLeaving) return;
            await system.StartDungeon();
            await Delay.NextFrame();
            StartDungeonSystem();
        });
    }

    public void StartDungeonSystem()
    {
        if (CurrentSystem is not { } system) return;
        UserDataManager.UserQuest.AddInstantQuest(INSTANT_QUEST.DUNGEON, 1);
        Maps.ClearBonfire();
        foreach (var hero in Units.HeroUnits)
        {
            hero.Shadow?.Tint = ColorSet.ShadowHardColor;
            hero.SetState(UNIT_STATE.IDLE);
            hero.SetCoolTime(system.FieldType);
        }
        WakeSpawners();
        _timer = RankTimer = 0;
        Party.UpdateGlobalUnitStat();
        Units.ResetStat(true);
        StartTimer(system.LimitTime);
        StartMonsters();
        Party.CameraHold = false;
        Party.Control = true;
        system.CompleteStart();
        isCompleteLoading = true;
        RunFare.Keep();
    }

    private static Task CloseCover()
    {
        UIStateManager.Send(OpenFadeSoftPopup, UIFadeSoftMaskPopupParam.Create());
        return Delay.Seconds(CoverSeconds);
    }

    private static async Task Build(DungeonSystem system, ITableData? tableData, bool create)
    {
        Hud.UIDungeonTop.KillTimerTextCo(true);
        Hud.UIDungeonAuto.Object.SetActive(false);
        Party.ClearDrop();
        UserDataManager.UserHero.InstantInVincibilityOff();
        Hud.UIDungeonTop.ChangeDungeon();
        await system.ReadyDungeon(tableData, create);
        if (system.IsMeasured) DPS.OnStartDPSMeasurment();
        UIStateManager.Send(Update_Dungeon);
        LeaveCamp();
        Maps.DungeonMap.Object.SetActive(true);
        await Maps.DungeonMap.CreateDungeon(tableData, system.FieldType);
        await system.SpawnActors();
        await Maps.ChangeState(system.FieldType);
        UIStateManager.Send(EndSoftMask);
    }

    private static void LeaveCamp()
    {
        Party.StayedTown = false;
        Maps.ClearBonfire();
        UIStateManager.Send(ShowCamp, false);
        CameraManager.HideBlur();
    }

    /// <summary>Nothing fights before the cover has opened.</summary>
    private static async Task Arrive(bool isBeamed)
    {
        CameraManager.Instance.SetCameraZoom(GetCameraZoom());
        CurrentSystem?.OnArrived();
        if (isBeamed)
        {
            Units.SetBody(false);
            await Delay.Seconds(1);
            await Units.CorTeleport(false);
        }
        await Delay.Until(static () => !OpenPopups.Any(OpenFadeSoftPopup));
    }

    /// <summary>How much of the field the running mode shows.</summary>
    public static float GetCameraZoom() => CurrentSystem?.CameraZoom ?? CameraManager.DEFAULT_CAMERA;
}
