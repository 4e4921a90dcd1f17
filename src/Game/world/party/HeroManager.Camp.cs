namespace Tovrin;

/// <summary>The party pitches its tent in the field and hunts around it by itself.</summary>
public partial class HeroManager
{
    /// <summary>A shorter camp isn't worth a result.</summary>
    private const float LeastForResult = 60;

    private const int WholeParty = -1;

    private int _followed = WholeParty;
    private bool _isCalledAway;

    public bool IsCamp { get; set; }

    /// <summary>The camp was asked to end.</summary>
    public bool IsCampExit { get; set; }

    /// <summary>For a press that has to wait until the tent is packed: true while it stands, and the player is told.</summary>
    public static bool IsHeldByCamp()
    {
        if (!UserDataManager.IsCamping) return false;
        Toast.Show("LocalizeHudCamping");
        return true;
    }

    /// <summary>One camp, from its start to its result.</summary>
    public async Task CorStartCamp()
    {
        var (tent, toast) = PitchCamp();
        var seconds = 0f;
        try
        {
            await CameraManager.Instance.CameraMoveZoom(GroupPoint, UtilDunmere.Define("Define_CAMPING_CAMERA"), 0, 1);
            WidenSenses();
            FlagEffect(Object.Position, UtilDunmere.Define("Define_CAMPING_RETURN_DIST"));
            UIStateManager.Send(EventMessageKeys.RemoveAllPopup);
            // One wait for the whole camp: a new one in each of its frames would keep the collector busy.
            await Delay.Until(() =>
            {
                if (!IsCamp || IsCampExit) return true;
                if (IsAtWork) seconds += Clock.Delta;
                CameraRig.Position = GetFollowTargetTr().Position;
                if (UserDataManager.User.rCTime < 1) UIStateManager.Send(EventMessageKeys.Click_Exit_Camp);
                return false;
            });
            toast?.EndCloud();
            PoolManager.UIPool.Despawn(toast);
            // With the bar come all its buttons; only the stick waits until the tent is down.
            ShowBarButtons();
            LogCamp(seconds);
            NarrowSenses();
            Hud.UIMainQuest.SetTouch();
            await CameraManager.Instance.CameraMoveZoom(GroupPoint, CameraManager.DEFAULT_CAMERA, 0.35f, 0.35f);
        }
        finally
        {
            StrikeCamp(tent);
        }

        // The result opens while this is still a camp: afterwards the tally answers nothing.
        await Delay.Seconds(0.4);
        if (seconds <= LeastForResult) return;
        if (_isCalledAway)
        {
            CountCampTime(seconds);
            return;
        }
        UIStateManager.Instance.GetCurState()?.RemoveAllPopup();
        var result = UIBaseResultPopupParam.Create(MapManager.Instance.CurrentField, seconds, true, false, "");
        UIStateManager.Send(EventMessageKeys.OpenResultPopup, result.SetCampingRSN());
    }

    /// <summary>The party is about to leave the field: a camp ends first. What it brought is the player's already, so no result gets in the way.</summary>
    public Task BreakCamp()
    {
        if (!IsCamp) return Task.CompletedTask;
        _isCalledAway = true;
        if (!IsCampExit) UIStateManager.Send(EventMessageKeys.Click_Exit_Camp);
        return Delay.Until(() => !IsCamp);
    }

    /// <summary>The boards count whole minutes.</summary>
    public static void CountCampTime(float seconds) => UserDataManager.UserQuest.AddInstantQuest(INSTANT_QUEST.CAMP_TIME, UtilDunmere.ToIntRound(seconds / 60));

    /// <summary>What the camp's camera looks at.</summary>
    public SceneObject GetFollowTargetTr()
    {
        if (_followed >= 0 && _followed < HeroUnits.Count) return HeroUnits[_followed].Object;
        _followed = WholeParty;
        return GroupPointObj;
    }

    /// <summary>The whole party, then the leader, then each of the others, then the whole party again.</summary>
    public void SetFollowTargetIdx()
    {
        var leader = HeroUnits.FindIndex(hero => hero.Key == UnitManager.Instance.LeaderHero?.Key);
        var next = _followed + 1 == HeroUnits.Count ? 0 : _followed + 1;
        _followed = leader >= 0 && _followed == WholeParty ? leader : next == leader ? WholeParty : next;
    }

    private (BuildingActor? Tent, UICampToastPopup? Toast) PitchCamp()
    {
        UserDataManager.UserQuest.AddInstantQuest(INSTANT_QUEST.CAMP);
        UserDataManager.User.campExp = 0;
        _followed = WholeParty;
        Joystick.OnPointerUp();
        ShowFieldControls(false);

        var tent = PoolManager.ActorPool.Spawn<BuildingActor>("Building_Camp", position: Object.Position);
        if (tent is not null)
        {
            foreach (var picture in tent.Object.GetAllBelow<SpriteRenderer>()) picture.Tint = Color.White;
            tent.Object.LocalScale = Vector2.Zero;
            tent.Initialize("", 0);
        }
        var toast = PoolManager.UIPool.Spawn<UICampToastPopup>(UIManager.Instance.PopupCanvas);
        toast?.OnEnter();

        (IsCamp, IsCampExit, _isCalledAway) = (true, false, false);
        ClearDrop();
        Hud.UIMainQuest.SetTouch();
        return (tent, toast);
    }

    private void StrikeCamp(BuildingActor? tent)
    {
        const float seconds = 0.5f;
        foreach (var picture in tent?.Object.GetAllBelow<SpriteRenderer>() ?? []) Tween.Fade(picture, 0, seconds);
        Tween.Wait(seconds, () =>
        {
            PoolManager.ActorPool.Despawn(tent);
            IsCamp = false;
            ShowFieldControls(true);
        });
    }

    private void ShowFieldControls(bool shown)
    {
        Joystick.Object.SetActive(shown);
        if (shown) ShowBarButtons();
        else
        {
            Hud.UIBottomTab.SetManageBtn(false);
            Hud.UIBottomTab.BonfireRect.SetActive(false);
        }
    }

    private static void ShowBarButtons()
    {
        Hud.UIBottomTab.SetManageBtn(true);
        Hud.UIBottomTab.SetBonfireBtn(true);
    }

    private static void WidenSenses()
    {
        var ranges = TableAccess.GetTableDefineData("Define_CAMPING_DETECT_RANGE")?.value;
        UnitManager.Instance.AddUnitStat(UNIT_STAT.DETECT_UNIT_RANGE, ranges.GetFirst());
        UnitManager.Instance.AddUnitStat(UNIT_STAT.DETECT_RESOURCE_RANGE, ranges.GetLast());
        SetMonsterSenses(UtilDunmere.Define("Define_CAMPING_DETECT_RANGE_MONSTER"));
    }

    private static void NarrowSenses()
    {
        UnitManager.Instance.SetUnitStat(UNIT_STAT.DETECT_UNIT_RANGE, 0);
        UnitManager.Instance.SetUnitStat(UNIT_STAT.DETECT_RESOURCE_RANGE, 0);
        SetMonsterSenses(0);
    }

    private static void SetMonsterSenses(float range)
    {
        foreach (var spawner in MapManager.Instance.ActiveMonsterSpawners.OfType<MonsterSpawner>()) spawner.SetUnitStat(UNIT_STAT.DETECT_UNIT_RANGE, range);
    }

    private static void LogCamp(float seconds)
    {
        var user = UserDataManager.User;
        LogManager.Send(LogData.Create("Log_CAMP_END")
            .Add(ParameterKey.PLAY_CAT, "CAMP")
            .Add(ParameterKey.TYPE, "FIELD")
            .Add(ParameterKey.LAST_SITE, CameraRig.Position)
            .Add(ParameterKey.PTM, UtilDunmere.ToIntRound(seconds))
            .Add(ParameterKey.GET_EXP, user.campExp)
            .Add(ParameterKey.RSN, user.CurrentWorld)
            .Add(ParameterKey.ACHIVE_LV, user.CurrentWorld == 1 ? 0 : user.CurInfWorld));
    }
}
