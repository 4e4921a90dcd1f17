/*
 * Moves the party between the world's field and the map of a content mode. ChangeState picks the
 * path: a different field runs CorChangeState, which does the shared clean-up and then awaits
 * ReturnToWorld or EnterMode before the heroes are reset. CurrentField is set first, because
 * IsWorld and the later branches read it. ReturnToWorld puts the party at DungeonManager's
 * ReturnPos, so that must hold the right place before the switch back.
 */
namespace Tovrin;

// Between the world and the map of a content mode. The world keeps its state meanwhile.
public partial class MapManager
{
    /// <summary>Switches to another kind of field; asked for the world it is in, it only brings the party back to the camp.</summary>
    public async Task ChangeState(FIELD_TYPE fieldType)
    {
        // The whole flag value is compared: WORLD alone is not WORLD | MAIN, so it runs the full
        // switch.
        if (CurrentField != fieldType)
        {
            await CorChangeState(fieldType);
            return;
        }
        if (!IsWorld) return;
        await CloseFade();
        GameStateManager.Send(EventMessageKeys.Reset_Hero_Position, false);
        await Delay.Seconds(1);
        UIStateManager.Send(EventMessageKeys.EndSoftMask);
        UserDataManager.UserHero.InstantInVincibilityOff();
    }

    private async Task CorChangeState(FIELD_TYPE fieldType)
    {
        CurrentField = fieldType;
        UIStateManager.Send(EventMessageKeys.ShowCanvasType, fieldType);
        DungeonMap.Object.SetActive(!IsWorld);
        if (IsWorld)
        {
            CameraManager.Instance.SetCameraZoom(CameraManager.DEFAULT_CAMERA);
            await Delay.NextFrame();
        }
        else
        {
            foreach (var spawner in ActorSpawners) spawner.SetActive(false);
        }

        ClearAllItem();
        PoolManager.WorldUIPool.DespawnAll("WorldUIHPBar");
        PoolManager.WorldUIPool.DespawnAll("WorldUIBossHPBar");
        // Also true on the way back into an abyss world, whose field is WORLD | ABYSS.
        if (CurrentField.HasFlag(FIELD_TYPE.ABYSS))
        {
            PrivilegeManager.Instance.StopReenterByScene();
            UIManager.Instance.DeActiveAutoPopup();
        }
        UserDataManager.UserInventory.UpdateArtifactPart(FIELD_TYPE.NONE);
        UserDataManager.User.UpdateLevelStat();
        UserDataManager.UserInventory.UpdatePassive(false);
        await (IsWorld ? ReturnToWorld() : EnterMode());

        UserDataManager.UserHero.InstantInVincibilityOff();
        // Walks a copy, so that a change to HeroUnits during the resets cannot break the loop.
        foreach (var hero in UnitManager.Instance.HeroUnits.ToArray())
        {
            hero.Shadow?.Tint = ColorSet.ShadowColor;
            hero.ResetUnit(true, false);
            hero.SetIdle();
        }
    }

    private async Task ReturnToWorld()
    {
        await Delay.NextFrame();
        SoundManager.OnBGMFadeOut(1, BGM);
        if (TableWorldData is { } world) SetBackground(UtilDunmere.ToHexColor(world.mainCameraColor));
        if (WorldMap.GetMapData(DungeonManager.Instance.ReturnPos) is { } chunk) WorldMap.SetTargetMapActive(chunk.Row, chunk.Column);
        GameStateManager.Send(EventMessageKeys.Reset_Hero_Position, false);
        await Delay.Frames(2);
        UIStateManager.Send(EventMessageKeys.EndSoftMask);

        var party = HeroManager.Instance;
        // Set after the reset message, so that ReturnPos has the last word; the units are then
        // warped to the same spot.
        var place = party.Object.Position = DungeonManager.Instance.ReturnPos;
        UnitManager.Instance.WarpPos(place);
        // EnterMode took Control away, so this needs it given back by now, as well as a camp on
        // the party's cell.
        if (party.Control && CampAt(WorldMap.GetCell(place)) is not null) party.SetTown();
        UnitManager.Instance.ResetStat(true);
        UIStateManager.Send(EventMessageKeys.Update_Challenge_Note);
        UserDataManager.Instance.OnSaveData(UserDataType.ALL);
    }

    private Task EnterMode()
    {
        // Music comes from the system's look first, then from the mode; the backdrop comes from
        // the mode alone, or else is black.
        var (mode, look) = (DungeonManager.ModeOf(CurrentField), DungeonManager.CurrentSystem?.Look);
        DungeonMap.SetColours(look?.RoadColor, look?.WaterColor, null);
        SetBackground(mode?.Backdrop ?? Color.Black);
        SoundManager.OnBGMFadeOut(1, look?.Music ?? mode?.Music ?? "");
        HeroManager.Instance.Control = false;
        return Delay.Seconds(1);
    }
}
