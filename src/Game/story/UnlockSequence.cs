using System.Collections;

namespace Tovrin;

/// <summary>
/// One run through all that can be unlocked, in a fixed order. Flags are always set; a button is presented only if there is a screen behind it.
/// </summary>
internal sealed class UnlockSequence(User user, UIWorldMainView? hud)
{
    public const string Pub = BuildingKeys.Pub;
    public const string CupboardLamp = "WorldBuilding099210";

    private const string HeroBench = "WorldBuilding010004";
    private const string Stout = "WorldBuilding003002";

    /// <summary>Longer than the gap between a lesson and the popup that it leads to.</summary>
    private const float CalmSeconds = 0.5f;

    /// <summary>Longer than somebody who presses on takes to the next press.</summary>
    private const float QuietSeconds = 1.5f;

    private bool _builtCupboard;

    public IEnumerator Run()
    {
        if (user.IsPrologue()) yield break;
        if (IsScreenBusy()) yield return WaitForCalm();
        yield return PartyButtons();
        UIStateManager.Send(EventMessageKeys.WAIT_PORTRAIT_BTN);
        UIStateManager.Send(EventMessageKeys.WAIT_BONFIRE_BTN);
        BuildingButtons();
        yield return Cupboard();
        yield return NextMode();
        ShopButtons();
        yield return FieldButtons();
        yield return MenuButtons();
    }

    /// <summary>False when this map has no site for it.</summary>
    public static bool BuildForFree(string key)
    {
        if (!MapManager.IsValid() || !MapManager.Instance.GrantBuilding(key)) return false;
        // The quest box may be asking for it already.
        UserDataManager.UserQuest.CheckComplete();
        return true;
    }

    private IEnumerator PartyButtons()
    {
        var heroes = UserDataManager.UserHero;
        if (!user.mBtn)
        {
            if (!heroes.HeroDatas.Values.Any(hero => hero.CheckLevelup())) yield break;
            user.mBtn = true;
            if (!IsBuilt(HeroBench)) AddBuilding(HeroBench);
            UIStateManager.Send(EventMessageKeys.SetManageBtn, true);
            yield return Reveal(hud?.UIBottomTab.ManageRect, "LocalizeUIHeroManagement000000");
        }
        else if (!user.bBtn && heroes.HeroDatas.Count > heroes.GetHeroMaxCount())
        {
            user.bBtn = true;
            UserDataManager.UserTutorial.NoteOccasion(TUTORIAL_CONDITION.MANAGE);
            UIStateManager.Send(EventMessageKeys.SetBonfireBtn, true);
            yield return Reveal(hud?.UIBottomTab.BonfireRect, "LocalizeUIBonfire000000");
        }
    }

    private void BuildingButtons()
    {
        if (!user.trBtn && IsBuilt(BuildingKeys.Yard))
        {
            user.trBtn = true;
            hud?.UISpeedUp.OnEnter();
            hud?.UIRightTab.SetTrainingObj();
        }
        if (!user.pBtn && IsBuilt(Pub))
        {
            user.pBtn = true;
            hud?.UIResource.UIPackage.UpdateBtn();
        }
        else if (!user.pBtn && IsBuilt(Stout)) user.PubStart();
        if (!user.eBtn && IsBuilt(CupboardLamp))
        {
            user.eBtn = true;
            hud?.UIRightTab.SetEquipBtn();
        }
    }

    private IEnumerator Cupboard()
    {
        if ((user.ddBtn || !IsBuilt(CupboardLamp)) && UserDataManager.GetCurWorldType() == WORLD_TYPE.MAIN) yield break;
        user.ddBtn = true;
        _builtCupboard = BuildForFree(BuildingKeys.Cupboard);
        if (_builtCupboard) yield return RevealChallenge("LocalizeBuildingName000004", EventMessageKeys.FOCUS_DUNGEON);
    }

    /// <summary>One mode a run.</summary>
    private IEnumerator NextMode()
    {
        foreach (var mode in DungeonManager.Modes.Select(DungeonManager.ModeOf).OfType<DungeonSystem>())
        {
            if (mode.Unlocks.FirstOrDefault(static unlock => unlock.IsDue) is not { } unlock) continue;
            LogManager.Send(LogData.Create("Log_CHALLENGE_MODE").Add(ParameterKey.INFLOW_CAT, ParameterValue.CHALLENGE).Add(ParameterKey.TYPE, unlock.LogType));
            unlock.Open();
            if (mode is { Title: { } title, Outing.FocusKey: var focusKey }) yield return RevealChallenge(title, focusKey);
            yield break;
        }
    }

    private void ShopButtons()
    {
        if (user.sBtn || !Logic_Shop.IsOpen()) return;
        user.sBtn = true;
        hud?.UIResource.UIPackage.SetShopBtn();
    }

    private IEnumerator FieldButtons()
    {
        if (user.rBtn)
        {
            user.rBtn = false;
            ShowFieldActions();
            yield return Reveal(hud?.UIBottomTab.ReturnBtn.Object, "LocalizeUIUpgradeTitle000017");
        }
        if (user.IsCamp < 1 && HasLevel("Define_OPEN_CAMPING_LIMIT_LEVEL"))
        {
            user.IsCamp = 1;
            ShowFieldActions();
            if (!_builtCupboard) yield return Reveal(hud?.UIBottomTab.CampBtn.Object, "LocalizeUIUpgradeTitle000005");
        }

        // At a lit fire there is neither a way home nor a camp to make.
        static void ShowFieldActions() => UIStateManager.Send(EventMessageKeys.ShowCamp, !(MapManager.IsValid() && MapManager.Instance.IsActiveBonfire()));
    }

    private IEnumerator MenuButtons()
    {
        if (user.mapBtn)
        {
            user.mapBtn = false;
            hud?.UIRightTab.MapBtn.Show(true);
            yield return Reveal(hud?.UIRightTab.MapBtn.Object, "LocalizeUIWorldMap000000");
        }
        if (user.qBtn)
        {
            user.qBtn = false;
            hud?.UIRightTab.QuestBtn.Show(true);
            hud?.UIRightTab.QuestNoteObj.SetActive(false);
            yield return Reveal(hud?.UIRightTab.QuestBtn.Object, "LocalizeUICommon000024");
            UIStateManager.Send(EventMessageKeys.UpdateInstantQuest);
        }
        if (!user.spBtn && UserDataManager.UserShop.HasPassProgress)
        {
            user.spBtn = true;
            hud?.UIResource.UIPackage.CheckSeasonPass();
            yield return Reveal(hud?.UIResource.UIPackage.PassBtn.Object, "LocalizeUISeasonPass000000");
        }
    }

    /// <summary>Presents a button that can be seen, and waits until it is back in its place.</summary>
    public static IEnumerator Reveal(SceneObject? button, string text)
    {
        if (button is not { IsSwitchedOn: true }) yield break;
        yield return Wait.Frames(2);
        // A lesson that waits for the button has taken the mouse already.
        if (!UserDataManager.UserTutorial.IsPlaying() || !UIManager.Instance.Announcer.MakesWay()) yield return WaitForCalm();
        UIStateManager.Send(EventMessageKeys.OpenBtnAnimPopup, UIBtnAnimPopupParam.Create(button, UtilDunmere.Localize(text)));
        yield return null;
        yield return Wait.While(static () => UIBtnAnimPopupState.IsShown);
    }

    private IEnumerator RevealChallenge(string text, string focusKey)
    {
        if (hud?.UIRightTab.ChallengeBtn is not { } button || IsAway()) yield break;
        button.Show(true);
        yield return Reveal(button.Object, text);
        // Whoever presses the new button himself needs no list afterwards.
        for (var calm = WaitForCalm(); calm.MoveNext();)
        {
            if (OpenPopups.Any(EventMessageKeys.OpenChallengePopup)) yield break;
            yield return null;
        }
        if (HeroManager.Instance.IsCamp || DungeonManager.CurrentSystem != null || IsAway()) yield break;
        UIStateManager.Send(EventMessageKeys.OpenChallengePopup);
        yield return null;
        (UIStateManager.Instance.GetCurState()?.FindSubPopup(typeof(UIChallengePopupState)) as UIChallengePopupState)?.View?.ScrollTo(focusKey);
        UIFocusBoxPopupParam.Show(EventMessageKeys.FOCUS_CHALLENGE, focusKey);

        // The list of outings stays at home when the party visits an event's world.
        static bool IsAway() => UserDataManager.GetCurWorldType() == WORLD_TYPE.EVENT;
    }

    /// <summary>Until the screen is free and the player has pressed nothing for a moment: what opens then takes no press that was meant for something else.</summary>
    public static IEnumerator WaitForCalm()
    {
        var calm = 0f;
        while (calm < CalmSeconds || (Pointer.QuietSeconds < QuietSeconds && !UserDataManager.UserTutorial.IsPlaying()))
        {
            yield return null;
            calm = IsScreenBusy() ? 0 : calm + Clock.Delta;
        }
    }

    /// <summary>Nothing presents itself over a popup, a run, a show or a lesson, unless the lesson is waiting for just that.</summary>
    public static bool IsScreenBusy() => UserDataManager.UserTutorial.CurrentTutorialData is { IsWaiting: false } lesson
        ? lesson.CurrentStep?.EventKey is not (EventMessageKeys.WAIT_PORTRAIT_BTN or EventMessageKeys.WAIT_BONFIRE_BTN)
        : UIStateManager.Instance.GetCurState()?.CurPopup != null || DungeonManager.CurrentSystem != null || (HeroManager.IsValid() && !HeroManager.Instance.Control)
            || !UIManager.Instance.Announcer.MakesWay();

    private bool HasLevel(string define) => user.Level >= Value(define);

    private static int Value(string define) => UtilDunmere.DefineInt(define);

    private static bool IsBuilt(string key) => UserDataManager.UserBuilding.IsBuild(key);

    private static void AddBuilding(string key)
    {
        UserDataManager.UserBuilding.AddBuilding(key, 0);
        UIStateManager.Send(EventMessageKeys.SHOP_BUILD, key);
    }
}
