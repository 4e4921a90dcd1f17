/*
 * Plays out the party's defeat, from the moment control is taken from the player until he walks
 * again or is back in the world. DefeatStart guards against a second start and runs the sequence
 * unawaited; CorDefeat picks the branch by whether the user is still in the prologue. In the field
 * a revival may be offered first, and a refusal leads through the defeat popup to a change of map.
 * In the prologue the same event closes the tutorial, saves, signs in and loads the world. Both
 * branches advance by waiting for popups to close, so their steps depend on order.
 */
namespace Tovrin;

/// <summary>The last hero has fallen: a second chance, or the way home. In the prologue this is how the story begins.</summary>
public partial class HeroManager
{
    /// <summary>The calling card that comforts a player after his first defeat.</summary>
    private const string Comfort = "Item003017";

    /// <summary>
    /// Three days in seconds, 259200: a mail sent at 1000000 expires at 1259200.
    /// </summary>
    private const long StartMailSeconds = 3 * 86400;
    private const int LastPrologueStep = 17;

    public bool IsDefeating { get; private set; }

    /// <summary>
    /// Looked up anew at each use, so a wait that spans a change of UI state asks the state that is
    /// current then.
    /// </summary>
    private static BaseUIState Screen => UIStateManager.Instance.GetCurState()!;

    public void DefeatStart()
    {
        // A defeat already running, or a revival question still open, swallows the call; otherwise
        // two sequences would wait on the same popups.
        if (IsDefeating || Screen.IsOpen(EventMessageKeys.OpenResurrectionPopup)) return;
        Joystick.OnPointerUp();
        Control = false;
        IsDefeating = true;
        // The flag is set before this, because Run gives control back to the caller at its first
        // unfinished await.
        Run().Forget();

        async Task Run()
        {
            try
            {
                await CorDefeat();
            }
            catch
            {
                // Nobody else would give the game back to the player.
                UIStateManager.Send(EventMessageKeys.EndSoftMask);
                UIManager.SetBlock(false);
                Control = true;
                // Rethrown after the clean-up, so the failure isn't hidden; the finally block
                // still lowers the flag.
                throw;
            }
            finally
            {
                IsDefeating = false;
            }
        }
    }

    public Task CorDefeat() => UserDataManager.User.IsPrologue() ? EndPrologue() : FallInField();

    private async Task FallInField()
    {
        Routine.StopAll(tag: UnitManager.CorField);
        UnitManager.Instance.ClearHeroUI();
        await Closed(EventMessageKeys.OpenResultPopup);
        await Closed(EventMessageKeys.OpenPubPopup);
        Screen.RemoveAllPopup();
        if (await OfferRevival())
        {
            // Counted only for an accepted revival; OfferRevival compares this count with the
            // limit next time.
            UserDataManager.UserHero.RsrtCnt++;
            Control = true;
            return;
        }

        LogManager.Send(LogData.Create("Log_FIELD_DIE").Add(ParameterKey.PLAY_CAT, "FIELD").Add(ParameterKey.PWIN, "DIE").Add(ParameterKey.LAST_SITE, Object.Position));
        UIStateManager.Send(EventMessageKeys.OpenDefeatPopup, UIDefeatPopupParam.Create());
        await Delay.NextFrame();
        await Closed(EventMessageKeys.OpenDefeatPopup);
        await UIWorldRunState.FadeOut();
        await MapManager.Instance.ChangeState(MapManager.GetCurWorldFieldType());
        await Delay.NextFrame();

        var records = UserDataManager.User.recodingData;
        if (!records.CheckLTV_Get_IVY()) return;
        UserDataManager.UserInventory.AddInventoryItem(Comfort, 0, 1, "DEATH_REWARD");
        records.Recoding("GET_IVY");
    }

    private async Task<bool> OfferRevival()
    {
        // With a limit of 1, a count of 0 still gets the offer and a count of 1 goes straight to
        // defeat.
        if (UserDataManager.GetCurWorldType() == WORLD_TYPE.EVENT || UserDataManager.UserHero.RsrtCnt >= UtilDunmere.DefineInt("Define_WORLD_RSRT_CNT")) return false;
        // Stays false unless the popup's callback says yes, so closing it without an answer counts
        // as a refusal.
        var isRevived = false;
        Control = false;
        UIStateManager.Send(EventMessageKeys.OpenResurrectionPopup, UIResurrectionPopupParam.Create(FIELD_TYPE.WORLD, answer =>
        {
            isRevived = answer;
            if (answer) UnitManager.Instance.ResurrectionHero(Object.Position);
        }));
        // The popup gets a frame to appear; a wait begun too early could find it not yet open and
        // end at once.
        await Delay.NextFrame();
        await Closed(EventMessageKeys.OpenResurrectionPopup);
        await Delay.NextFrame();
        return isRevived;
    }

    private async Task EndPrologue()
    {
        Control = false;
        if (!Hud.isSkipProlouge)
        {
            UserDataManager.UserTutorial.CheckTutorial(TUTORIAL_CONDITION.PROLOGUE_END);
            PrologueManager.Instance.PrologueLog(LastPrologueStep);
            await Delay.NextFrame();
        }
        // Also reached when the prologue was skipped, so a tutorial still playing finishes before
        // its data is cleared.
        await Delay.Until(() => !UserDataManager.UserTutorial.IsPlaying());

        UserDataManager.Instance.ClearPrologue();
        UserDataManager.UserTutorial.NoteOccasion(TUTORIAL_CONDITION.GAME_START);
        UserDataManager.UserInventory.MailDatas.Add(StartMail());
        // Saves after the prologue is cleared and the mail added, so both are in what is stored
        // before the sign-in.
        UserDataManager.Instance.OnSaveData(UserDataType.ALL);
        LogManager.Send(LogData.Create("Log_PROLOGUE_END").Add(ParameterKey.PLAY_CAT, "END"));
        UIStateManager.Send(EventMessageKeys.Update_Hero_Slot);
        UIStateManager.Send(EventMessageKeys.Update_Quest);
        UIStateManager.Send(EventMessageKeys.Update_User_Level, 0);
        UIStateManager.Send(EventMessageKeys.Update_Resource);
        await Delay.Seconds(0.1);
        await UIWorldRunState.FadeOut();

        await APIManager.Instance.LoginAsync();
        // The repeating jobs start their terms from the server's time, hence after the sign-in.
        RegisterLoginAfterRepeatProcessors();
        await Delay.NextFrame();
        await ServerSave.Upload("END_PROLOGUE");
        await Delay.NextFrame();
        await MapManager.Instance.Initialize();

        UIStateManager.Send(EventMessageKeys.EndSoftMask);
        UIStateManager.Send(EventMessageKeys.Reset_Quest);
        UserDataManager.UserEvent.AddEvent();
        UserDataManager.UserTutorial.CheckTutorial(TUTORIAL_CONDITION.GAME_START);
        await Delay.NextFrame();
        await Closed(EventMessageKeys.OpenFadeSoftPopup);
        if (PrologueManager.IsValid()) PrologueManager.Instance.Object.DestroyNow();
        UIStateManager.Send(EventMessageKeys.WAIT_FADE);
        // Comes last, so the player can't move during the load; if a step above throws, Run's
        // catch restores control instead.
        Control = true;
    }

    private static MailData StartMail()
    {
        var now = APIManager.GetNowUnixTime();
        // Without a row in the table the mail goes out with no gifts; gifts whose item is unknown
        // are dropped below.
        var gifts = TableAccess.GetTableDefineData("Define_START_MAIL_REWARDS") is { } row ? RewardData.FromLists(row.strVal, row.value) : [];
        return new MailData
        {
            Title = "LocalizeMailTitle000009",
            Desc = "LocalizeMailDesc000051",
            SendTime = now,
            ExpireTime = now + StartMailSeconds,
            RewardDatas = [.. gifts.Where(gift => TableAccess.GetTableItemData(gift.RewardID) is not null)],
        };
    }

    /// <summary>Waits while the popup of this message is open.</summary>
    private static Task Closed(string openedBy) => Delay.Until(() => !Screen.IsOpen(openedBy));
}
