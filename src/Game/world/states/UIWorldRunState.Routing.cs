/*
 * Sorts the messages that reach the world screen and turns them into popups, HUD updates or
 * nothing. OnEvent offers each one to Steer, then to Refresh, and the first that knows it ends the
 * matter. What is left must pass MayOpen, which judges the moment, before Open looks up its route
 * and adds the popup. Focus and Refresh also send messages of their own through UIStateManager.
 * The handlers keep no state here; they read and change the shared managers.
 */
using static Tovrin.EventMessageKeys;

namespace Tovrin;

/// <summary>
/// Every message for the screen passes here. A popup names the message that opens it itself (<see cref="OpenedByAttribute"/>);
/// here stands only what depends on the moment.
/// </summary>
public sealed partial class UIWorldRunState
{
    private static UIWorldMainView Hud => UIManager.Instance.MainView;

    public override void OnEvent(EventMessage msg)
    {
        var (message, values) = (msg.Msg, msg.InParams);
        base.OnEvent(msg);
        // The order matters: a message that Steer or Refresh takes doesn't come to MayOpen, so a
        // condition for it has to stand in its own case there.
        if (!Steer(message, values) && !Refresh(message, values) && MayOpen(message, values)) Open(message, values);
    }

    /// <summary>
    /// The first arm that fits decides, so a message named above isn't checked for being too far
    /// from home. Some arms also act: Postpone and Refuse do their work and return false, which
    /// keeps the popup shut. Anything unnamed passes, even if no popup belongs to it.
    /// </summary>
    private bool MayOpen(string message, IEventParam? values) => message switch
    {
        OpenShopPopup or OpenPubPopup or OpenPubSalePopup or OpenADTicketStepUpPopup or OpenPackagePopup or OpenStepUpPopup or OpenDelayPackagePopup
            => APIManager.IsInternetConnected(true),
        OpenPopStoryDialog => MapManager.Instance.CurrentField == FIELD_TYPE.STORY,
        OpenResultPopup or OpenAttendancePopup => !IsOpen(message),
        OpenEnterFishingPopup => IsEmptyPopup(),
        OpenPopLostTreasureBox => MapManager.Instance.IsActiveBonfire() && IsEmptyPopup(),
        OpenNewHeroPopup => MapManager.Instance.IsWorld || Postpone(values),
        _ when Challenge.IsTooFar(message) => Refuse("LocalizeOutingAtHome"),
        _ => true,
    };

    /// <summary>A hero who joins inside a mode is introduced afterwards.</summary>
    private static bool Postpone(IEventParam? values)
    {
        // Only the hero's key is kept, not the popup's other values. If the values are of another
        // type nothing is stored, and the popup stays shut all the same.
        if (values.TryCast<UINewHeroPopupParam>(out var param)) HeroManager.Instance.InstantNewHeroPop.Add(param.Key);
        return false;
    }

    private static bool Refuse(string reason)
    {
        Toast.Show(reason);
        return false;
    }

    private void Open(string message, IEventParam? values)
    {
        // The route says whether the background blurs, except that the shop doesn't blur it in an
        // event world. A message without a route does nothing; a warning is logged only if its
        // text begins with "Open" or it is the one for the abyss shop.
        if (PopupRoutes.Find(message) is { } route)
            AddPopup(route.State, values, route.Blur && !(message == OpenShopPopup && UserDataManager.GetCurWorldType() == WORLD_TYPE.EVENT));
        else if (message.StartsWith("Open", StringComparison.Ordinal) || message == OpenAbyssShopPopup) Log.Warning($"No popup opens by \"{message}\"");
    }

    /// <summary>
    /// Takes the message that opens the popup, not the one that closes it, because routes are found
    /// by the former. Without a route nothing happens.
    /// </summary>
    private void Close(string openedBy)
    {
        if (PopupRoutes.Find(openedBy) is { } route) RemovePopup(route.State, true);
    }

    /// <summary>Messages that close popups, or open one in the place of another.</summary>
    /// <returns>Whether the message was one of them.</returns>
    private bool Steer(string message, IEventParam? values)
    {
        switch (message)
        {
            case OpenBonfirePopup or OpenOkCancelPopup or OpenFamePopup or OpenBuyContributionPopup:
                // The popup that is already open goes first, so the new values replace it and
                // don't stack a second one on top.
                Close(message);
                Open(message, values);
                break;
            case OpenPopSeasonEventWorld or CloseOpenBuildBtnPopup:
                // The build button's closing message has no place in the lookup by opening
                // message, so it is exchanged for the one that opens the popup.
                if (PopupRoutes.Find(message == CloseOpenBuildBtnPopup ? OpenBuildBtnPopup : message) is { } route) CloseAddPopup(route.State, values);
                break;
            case OpenAbyssSelectDungeonPopup:
                // With an attack on record the mimic's popup opens in place of the selection, with
                // the same values.
                Open(UserDataManager.UserAbyss.mimicData.HasAtkRecord() ? OpenAbyssMimicPopup : message, values);
                break;
            case OpenPopup:
                // The sender names state, parameter and blur itself, so neither a route nor
                // MayOpen is asked.
                var (state, param, blur) = values.Cast<Type, IEventParam?, bool>();
                AddPopup(state, param, blur);
                break;
            case DIALOG_POPUP or STORY_DIALOG_POPUP:
                var (talk, speaker) = values.Cast<string, string>();
                Talk(talk, speaker, isStory: message == STORY_DIALOG_POPUP);
                break;
            case FOCUS_UI:
                var (key, detail) = values.Cast<string, string>();
                Focus(key, detail);
                break;
            // The class name is needed here and below: alone, RemovePopup and RemoveAllPopup would
            // mean the methods.
            case EventMessageKeys.RemovePopup:
                RemovePopup(true);
                break;
            case EventMessageKeys.RemoveAllPopup:
                RemoveAllPopup();
                break;
            case CloseRemoveAdsPopup:
                Close(OpenRemoveAdsPopup);
                break;
            case CloseLumberjackGameView:
                Close(OpenLumberjackGameView);
                break;
            case CloseInfinityStairsGameView:
                Close(OpenInfinityStairsGameView);
                break;
            default:
                return false;
        }
        return true;
    }

    /// <summary>In the prologue and in stories the party talks as it walks; elsewhere a talk stops it.</summary>
    private void Talk(string talk, string speaker, bool isStory)
    {
        // A story's talk with a hero count of 0 falls through both branches and shows nothing; an
        // ordinary talk then uses the dialog, even in the prologue.
        if (HeroManager.Instance.GetHeroCount() > 0 && (isStory || UserDataManager.User.IsPrologue()))
        {
            // The line before is removed first, so quick talk replaces itself and doesn't pile up.
            RemovePopup(typeof(UIProloguePopupState), true);
            AddPopup(typeof(UIProloguePopupState), EventParam.Create(UIProloguePopupParam.Create(talk, speaker)));
        }
        else if (!isStory)
        {
            // Lets go of the stick, whose direction would otherwise stay set while the dialog is
            // open.
            HeroManager.Instance.Joystick.OnPointerUp();
            AddPopup(typeof(UIDialogPopupState), EventParam.Create(UIDialogPopupParam.Create(talk, speaker)));
        }
    }

    /// <summary>The tutorial points at a button. One that isn't there must not stall it.</summary>
    private static void Focus(string key, string detail)
    {
        // A key that finds nothing and one whose find has no button are treated alike: the step is
        // skipped and no popup opens.
        if (UIFocusKey.Find(key, detail) is not { UIButtonBase: { } button })
        {
            UserDataManager.UserTutorial.SkipFocus();
            return;
        }
        if (key.Contains("FOCUS_HERO", StringComparison.Ordinal)) UIStateManager.Send(OnMoveHeroPosition, detail);
        UIStateManager.Send(OpenFocusPopup, UIFocusPopupParam.Create(button));
    }

    /// <summary>Messages for the HUD and for the leader's pose.</summary>
    /// <returns>Whether the message was one of them.</returns>
    private static bool Refresh(string message, IEventParam? values)
    {
        switch (message)
        {
            case Warn_Heartbeat:
                // Missing values, or values that aren't a bool, hide the warning just as false
                // does.
                Hud.WarnObj.SetActive(values.TryCast<bool>(out var isOffline) && isOffline);
                break;
            case HERO_IDLE_ANIM or HERO_DIE_ANIM:
                PoseLeader(lying: message == HERO_DIE_ANIM);
                break;
            case TUTORIAL_INIT_0:
                // The level is set before the message goes out, so whoever hears it reads 0.
                UserDataManager.User.TrainingLevel = 0;
                UIStateManager.Send(Update_Training_Level);
                break;
            case ChangeUserLevel:
                Hud.UIRightTab.SetCraftBtn();
                if (HeroTrainingSystem.IsValid()) HeroTrainingSystem.Instance.UpdateChangeLevel();
                break;
            case UpdateTrainingUI:
                Hud.UIRightTab.SetTrainingObj();
                break;
            case ChangeDay:
                Hud.UIRightTab.ResetNote();
                break;
            case Update_GuideQst:
                Hud.UIRightTab.ResetGuideNote();
                Hud.UpdateQuest();
                break;
            case SetIdleRewardBtn:
                Hud.UIResource.UIPackage.UpdateBtn();
                break;
            default:
                return false;
        }
        return true;
    }

    private static void PoseLeader(bool lying)
    {
        // Without a leader, or with one whose body isn't there, the pose is left as it is.
        if (UnitManager.Instance.LeaderHero is not { UnitBody: { } body } leader) return;
        // Only lying down breaks off what the leader is doing; the idle pose just clears the flag
        // and plays its animation.
        if (lying) leader.BreakOff();
        leader.IsLying = lying;
        body.Object.GetBelow<Animator>()?.Play(lying ? ResourceManager.DIE_HASH : ResourceManager.IDLE_HASH);
    }
}
