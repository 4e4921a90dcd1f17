/*
 * Opens the paired portals and carries the party through them. OpenWayHome and OpenRedPortals
 * place a pair through Maps, store positions in UserBuilding and save them. When the party later
 * enters a portal, EnterWayHome or EnterRedPortal gets its index and takes the other slot of the
 * pair as the exit. Trips go through Teleport, and what must wait for the arrival stands in its
 * callback. The map's slots and the stored positions describe the same portals, so a change to one
 * needs the other.
 */
namespace Tovrin;

/// <summary>Portals come in pairs: the way home and back, and the red ones that a world's boss leaves.</summary>
public sealed partial class WorldState
{
    /// <summary>
    /// Both values are slots of Maps.InstantPortal as well as the index that the enter message
    /// carries.
    /// </summary>
    private const int InTown = 0;
    private const int InField = 1;

    private static void OpenWayHome()
    {
        // An earlier pair goes first, as both slots are filled again below.
        Maps.RemoveInstantPortal();
        SoundManager.OnPlay("SFX_0006");
        Party.CheckCenter();
        // The town end stands beside the return bonfire, or beside the map's start position if
        // there is none: a bonfire at (10, 5) puts it at (11, 4).
        Maps.PlaceInstantPortal(InTown, (Maps.ReturnBonfireActor?.Object.Position ?? Maps.GetInitPosition()) + new Vector2(1, -1));
        Maps.PlaceInstantPortal(InField, Party.Object.Position);
        TellTutorialSoon(EventMessageKeys.COMPLETE_PORTAL);
        RememberWayBack(Party.Object.Position);
    }

    /// <summary>The trip home leaves the way back open; the trip back closes it.</summary>
    private static void EnterWayHome(int index)
    {
        // Slot 0 leads to 1 and slot 1 to 0. If the other end is missing, the visit ends here,
        // before the log and before the quest panel is hidden.
        if (Maps.InstantPortal[index == InTown ? InField : InTown] is not { } exit) return;
        var log = LogData.Create(index == InTown ? "Log_PORTAL_FIELD" : "Log_PORTAL_TOWN").Add(ParameterKey.PLAY_CAT, "PORTAL");
        LogManager.Send(index == InTown ? log.Add(ParameterKey.TYPE, "FIELD").Add(ParameterKey.LAST_SITE, exit.Object.Position) : log.Add(ParameterKey.TYPE, "TOWN"));
        ShowQuestPanel(false);
        // The party came from town, so the pair has served its purpose. It is removed in the
        // callback, once the trip is over, and the stored place is cleared with it.
        Teleport(exit, () =>
        {
            if (index == InTown)
            {
                Maps.RemoveInstantPortal();
                RememberWayBack(Vector2.Zero);
            }
            ShowQuestPanel(true);
            UIStateManager.Send(EventMessageKeys.COMPLETE_RETURN);
        });
    }

    /// <summary>
    /// Vector2.Zero stands for no way back. The place is saved at once, together with the other
    /// building data.
    /// </summary>
    private static void RememberWayBack(Vector2 place)
    {
        UserDataManager.UserBuilding.PortalPos = new Vector3(place, 0);
        UserDataManager.Instance.OnSaveData(UserDataType.BUILD);
    }

    private static void OpenRedPortals(params SerializeVector3[] places)
    {
        var world = UserDataManager.GetCurWorldType();
        // In the infinity world the portal shows the colour of a world that waits behind it.
        var color = world == WORLD_TYPE.INFINITY && UnplayedNextWorld is { } next ? UtilDunmere.ToHexColor(next.waterColor) : Color.Red;
        // The old pair is removed before the new places are stored and filled. The position in the
        // argument list becomes the slot number that EnterRedPortal later receives.
        Maps.RemoveRedPortal();
        UserDataManager.UserBuilding.RedPos = [.. places];
        SoundManager.OnPlay("SFX_0006");
        // A slot whose portal or picture is missing is left untinted and the loop goes on. In an
        // event world slot 0 is red and slot 1 white.
        for (var slot = 0; slot < places.Length; slot++)
            if (Maps.PlaceRedPortal(slot, new Vector2(places[slot].x, places[slot].y))?.Body?.Object.GetBelow<SpriteRenderer>() is { } picture)
                picture.Tint = world == WORLD_TYPE.EVENT && slot == 1 ? Color.White : color;
        TellTutorialSoon(EventMessageKeys.COMPLETE_RED_PORTAL);
        UserDataManager.Instance.OnSaveData(UserDataType.ALL);
    }

    /// <returns>Whether it was a plain trip, which a tutorial may wait for.</returns>
    private static bool EnterRedPortal(int index)
    {
        var exit = Maps.RedPortal[index == 0 ? 1 : 0];
        switch (UserDataManager.GetCurWorldType())
        {
            // No trip here: the portal asks whether to end the run, so the exit isn't used.
            case WORLD_TYPE.INFINITY:
                AskToEndInfinity();
                return false;
            // In an event world the slots differ: 0 leaves the event, 1 is a trip to portal 0.
            case WORLD_TYPE.EVENT when index == 0:
                if (Logic_Event.curEWorldData is { } running) LeaveEventWorld(running);
                return false;
            case WORLD_TYPE.EVENT:
                if (exit is not null) Teleport(exit, () => Hud.UIMainQuest.Object.SetActive(true));
                return false;
            // Without an exit no case applies, and the method still returns true.
            case var _ when exit is not null:
                ShowQuestPanel(false);
                Teleport(exit, () =>
                {
                    ShowQuestPanel(true);
                    UIStateManager.Send(EventMessageKeys.COMPLETE_RED_RETURN);
                });
                break;
        }
        return true;
    }

    /// <summary>
    /// Not awaited: the caller goes on while the party is still under way, so work for after the
    /// trip belongs in the callback.
    /// </summary>
    private static void Teleport(BuildingActor exit, Action arrived) => Units.CorTeleporTargetPos(exit.Object.Position, null, true, arrived, 0.25f, 1).Forget();

    private static void ShowQuestPanel(bool shown)
    {
        if (!shown) Hud.UIMainQuest.SetTouch();
        Hud.UIMainQuest.Object.SetActive(shown);
        if (shown) Hud.UISpeedUp.OnEnter();
        else Hud.UISpeedUp.Object.SetActive(false);
    }

    /// <summary>When the portal has grown.</summary>
    private static void TellTutorialSoon(string message)
    {
        // Whether a tutorial plays is asked now, not when the second has passed.
        if (UserDataManager.UserTutorial.IsPlaying()) UtilDunmere.WaitSecond(() => UIStateManager.Send(message), 1);
    }
}
