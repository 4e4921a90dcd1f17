namespace Tovrin;

public partial class UIStateManager
{
    /// <summary>What the back key asks when nothing is open: whether to leave the game, the event or the dungeon.</summary>
    public static void PauseGame()
    {
        if (Clock.Scale == 0 || !MapManager.IsValid()) return;
        if (MapManager.Instance.IsWorld)
        {
            if (UserDataManager.GetCurWorldType() == WORLD_TYPE.EVENT && Logic_Event.curEWorldData is { info: { } row } world) AskToLeaveEvent(world, row);
            else Ask(UtilDunmere.Localize("LocalizeQuit_Title"), "LocalizeQuit_Text", HostApplication.Quit, static () => { });
        }
        // Between two rooms and after the last blow the run is in nobody's hands.
        else if (MapManager.Instance.IsDungeon && HeroManager.Instance.Control) AskToLeaveDungeon();
    }

    private static void AskToLeaveEvent(WorldEventData world, TableEventInfoData row)
    {
        var textKey = row.HasFlag(EVENT_ELEMENT_FLAG.TOWER) ? "LocalizeUIDungeon000001" : "LocalizeSeasonEventToast000004";
        Ask(UtilDunmere.Localize("LocalizeUIData000005"), textKey, Leave, static () => { }, anim: true);

        void Leave()
        {
            UserDataManager.User.RemoveResource(RESOURCE_TYPE.EVT_DROP);
            world.EndEventWorld(false, true, row.HasFlag(EVENT_ELEMENT_FLAG.ENTER_WORLD) ? ParameterValue.EXIT : "");
        }
    }

    /// <summary>The game stands still behind the question.</summary>
    private static void AskToLeaveDungeon()
    {
        var field = MapManager.Instance.CurrentField;
        Clock.Scale = 0;
        Ask(TitleOf(field), field == FIELD_TYPE.ABYSS ? "LocalizeAbyssUI000039" : "LocalizeUIDungeon000001", Leave, static () => Clock.Scale = 1);

        void Leave()
        {
            Clock.Scale = 1;
            HeroManager.Instance.Control = false;
            if (field == FIELD_TYPE.STORY) GameStateManager.Send(EventMessageKeys.STORY_EXIT);
            else DungeonManager.Instance.EndDungeonSystem(false, ParameterValue.EXIT).Forget();
        }
    }

    private static string TitleOf(FIELD_TYPE field)
    {
        var key = field switch
        {
            FIELD_TYPE.DIMENSION => "LocalizeUIDimension000000",
            FIELD_TYPE.TOWER => "LocalizeUITower000004",
            FIELD_TYPE.GOLD => "LocalizeUIGoldPig000000",
            FIELD_TYPE.DEFENCE => "LocalizeUIDefence000000",
            FIELD_TYPE.STORY => "LocalizeStoryPopup000005",
            FIELD_TYPE.RUINS => "LocalizeUIRuins000000",
            FIELD_TYPE.RAID => "LocalizeUIPub000005",
            FIELD_TYPE.EVENT_TOWER => "LocalizeSeasonEventName000003",
            FIELD_TYPE.BOSSHUNT => "LocalizeUIBossHunt000000",
            FIELD_TYPE.ABYSS => "LocalizeAbyssSeason000000",
            FIELD_TYPE.DPS => "LocalizeUIDPS000005",
            _ => DungeonManager.CurrentSystem?.TableDungeonData?.name,
        };
        return string.IsNullOrEmpty(key) ? "" : UtilDunmere.Localize(key);
    }

    private static void Ask(string title, string textKey, Action onConfirm, Action onCancel, bool anim = false) =>
        Send(EventMessageKeys.OpenOkCancelPopup, UIOkCancelPopupParam.Create(title, UtilDunmere.Localize(textKey), onConfirm, onCancel, anim).ByKey());
}
