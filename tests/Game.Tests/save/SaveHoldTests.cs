/*
 * Proves for each reason to hold saves back that the player can't earn something behind it and
 * then lose it. Some holds are harmless because nothing can be earned while they last, others
 * because they end soon or don't delay saving. The camp tests let a party earn by itself behind
 * open windows or a failing server. AssertOutlasts then saves or quits, kills the game, launches
 * it again and compares Earned before and after.
 */
using Tovrin.Protocol;
using Tovrin.Server;

namespace Tovrin.Tests;

/// <summary>Whatever keeps the game out of its file, nobody loses behind it what he earns.</summary>
public class SaveHoldTests : PlayTest
{
    private static UserTutorial Lessons => UserDataManager.UserTutorial;

    private static SaveHold Hold => UserDataManager.Instance.Hold;

    /// <summary>
    /// Compared as a whole before and after a wait or a restart, so a change in one of the four is
    /// enough to tell.
    /// </summary>
    private static (int Level, int Exp, int Gold, int Wood) Earned => (User.Level, User.Exp, User.GetResource(RESOURCE_TYPE.GOLD), User.GetResource(RESOURCE_TYPE.TREE));

    /// <summary>Every state that holds saves back stands here, with what proves that it costs the player nothing.</summary>
    public static TheoryData<SaveHold> All => [.. Enum.GetValues<SaveHold>()];

    /// <summary>
    /// The cases come from the enum itself, so a new SaveHold value runs into the default branch
    /// and fails until its proof is written.
    /// </summary>
    [Theory]
    [MemberData(nameof(All))]
    public void Behind_no_hold_can_anything_be_earned_and_lost(SaveHold hold)
    {
        if (hold == SaveHold.Start)
        {
            Preferences.Set(UserDataManager.TERMS, true);
            Launch();
            // The map isn't set up yet, so there is nothing that could be earned and lost.
            Assert.Equal((SaveHold.Start, false), (Hold, MapManager.Instance.Init));
            return;
        }
        if (hold is SaveHold.Prologue or SaveHold.Map)
        {
            Preferences.Set(UserDataManager.TERMS, true);
            Launch();
            Until(() => UserDataManager.IsLoaded, "the save is loaded");
            if (hold == SaveHold.Map)
            {
                UserDataManager.Instance.ClearPrologue();
                // Without heroes nobody can earn while the world loads, and the hold ends once it
                // stands.
                Assert.Equal((hold, 0), (Hold, Party.GetHeroCount()));
                Until(() => WorldScene.IsRunning, "the world stands");
                Assert.Equal(SaveHold.None, Hold);
                return;
            }
            User.AddResource(RESOURCE_TYPE.GOLD, 50, "");
            Assert.Equal(hold, Hold);
            // Gold from the prologue is meant to vanish with it, so holding saves back there costs
            // nothing that would have been kept.
            UserDataManager.Instance.ClearPrologue();
            Assert.Equal(0, Earned.Gold);
            return;
        }

        StartCamping();
        var saves = UserDataManager.Instance;
        switch (hold)
        {
            case SaveHold.None:
                break;
            case SaveHold.Over or SaveHold.Lesson:
                if (hold == SaveHold.Lesson) Lessons.ForceStartTutorial(nameof(TUTORIAL_CONDITION.ABYSS));
                else
                {
                    // The upload meets a rejected token, which puts the game into the Over state.
                    Server.Faults.Next(new Fault { Path = "/api/player", Method = "PATCH", Code = ErrorCode.INVALID_TOKEN });
                    ServerSave.Upload("TEST").Forget();
                }
                Until(() => Hold == hold, "saves are held back", 5);
                // Lets things already under way settle before the values are taken down.
                Play(0.2);
                var (before, camp) = (Earned, User.rCTime);
                // These holds may last, so the game has to stand still behind them: neither
                // earnings nor rCTime may move.
                Play(60);
                Assert.Equal((before, camp), (Earned, User.rCTime));
                break;
            case SaveHold.Change:
                saves.AsOneStep(() =>
                {
                    Assert.Equal(hold, Hold);
                    // Asked for in the middle of the step, this save has to wait and be made up
                    // for afterwards.
                    saves.OnSaveData(UserDataType.ALL);
                });
                Play(1);
                break;
            case SaveHold.Show:
                // A show that never ends holds nothing back for long.
                var isWhole = false;
                // The returned hold is never disposed, so isWhole can become true only because the
                // waiting save completes the show itself.
                saves.SaveTogetherWith(() => isWhole = true);
                saves.OnSaveData(UserDataType.ALL);
                Assert.Equal(hold, Hold);
                Until(() => isWhole && Hold == SaveHold.None, "the save has completed it", 15);
                break;
            default:
                Assert.Fail($"Show here why nothing that is earned behind {hold} is lost.");
                break;
        }
        AssertOutlasts(closes: false);
    }

    [Fact]
    public void A_save_that_is_asked_for_in_the_middle_of_a_change_takes_all_of_it_to_the_server()
    {
        StartCamping();
        var gleams = User.GetResource(RESOURCE_TYPE.DIA);
        UserDataManager.Instance.AsOneStep(() =>
        {
            User.AddResource(RESOURCE_TYPE.DIA, 3, null);
            ServerSave.Upload("TEST").Forget();
            // Comes after the upload was requested, so the server gets 7 more only if the save
            // waits for the end of the step. A save taken at once would contain 3.
            User.AddResource(RESOURCE_TYPE.DIA, 4, null);
        });
        // Nobody awaits the upload, so LastPlayData may be read only after the save has ended.
        Until(static () => !UserDataAPIManager.Instance.IsBusy, "the save has ended", 10);
        Assert.Equal(gleams + 7, UserDataManager.ReadOther(UserDataAPIManager.Instance.LastPlayData).user.GetResource(RESOURCE_TYPE.DIA));
    }

    /// <summary>
    /// Where closes is true the game ends through Quit and has to save on its own; otherwise a save
    /// is asked for and the game is killed.
    /// </summary>
    [Theory]
    [InlineData("gear", true)]
    [InlineData("till", true)]
    [InlineData("till", false)]
    [InlineData("order", true)]
    [InlineData("order", false)]
    [InlineData("guest book", true)]
    [InlineData("guest book", false)]
    [InlineData("rare drop", false)]
    public void A_camp_behind_it_is_all_there_after_the_next_start(string what, bool closes)
    {
        StartCamping();
        switch (what)
        {
            case "gear":
                // The boss has fallen, and his notice has closed by itself.
                Lessons.TutorialDatas.Single(static lesson => lesson.StartsAt(TUTORIAL_CONDITION.EQUIP_BTN_FOCUS)).complete = false;
                Lessons.CheckTutorial(TUTORIAL_CONDITION.EQUIP_BTN_FOCUS);
                break;
            case "till" or "order":
                UserDataManager.UserShop.GetProductData("Shop010001")!.Purchase(null);
                Until(() => Eyes.Named("Pay") is not null, "the till asks");
                if (what == "till") break;
                // The connection is cut on each attempt, so the order stays pending for the rest
                // of the camp.
                Server.Faults.Next(new Fault { Path = "/api/player", Cut = true, Times = 9999 });
                PressInTurn("Pay");
                break;
            case "guest book":
                UIStateManager.Send(EventMessageKeys.OpenOptionPopup);
                ((UIOptionPopupView)Screen.CurPopup!.OwnerView!).OnClickGoogleConnect();
                Until(() => Popup<UILocalAccountPopupState>() is not null, "the guest book is open");
                break;
            default:
                // The server keeps failing, which must not stop the game from writing its own
                // file.
                Server.Faults.Next(new Fault { Path = "/api/player", Status = 500, Times = 9999 });
                UtilDunmere.WaitSaveServerAsync("DROP", 1).Forget();
                break;
        }

        var before = Earned;
        Play(Trials.Rounds(60, 3600));
        // If nothing had been earned, the comparison after the restart would prove nothing.
        Assert.NotEqual(before, Earned);
        AssertOutlasts(closes);
    }

    [Fact]
    public void The_lesson_about_gear_waits_for_the_player_and_comes_again_until_he_has_had_it()
    {
        StartCamping();
        Party.IsCampExit = true;
        Until(() => !Party.IsCamp, "the camp is struck");
        Play(2);
        UIStateManager.Send(EventMessageKeys.RemoveAllPopup);
        var gear = Lessons.TutorialDatas.Single(static lesson => lesson.StartsAt(TUTORIAL_CONDITION.EQUIP_BTN_FOCUS));
        // StartCamping marks all lessons as complete, so this one has to be reopened.
        gear.complete = false;
        User.eBtn = true;
        Lessons.CheckTutorial(TUTORIAL_CONDITION.EQUIP_BTN_FOCUS);
        // The second round shows that a restart in the middle of the lesson doesn't count as
        // having had it.
        for (var start = 0; start < 2; start++)
        {
            Play(5);
            Assert.Equal((false, false, false), (Lessons.IsPlaying(), UIManager.Instance.IsBlocked, Popup<UIDialogPopupState>() is not null));
            // The lesson waits for the player to act, so time alone must not start it, but this
            // key press does.
            Hand.Tap(Key.W);
            Until(() => Popup<UIDialogPopupState>() is not null, "the lesson begins", 5);
            Restart();
            Until(() => Party.Control && Lessons.CurrentTutorialData is not null, "it is next again", 10);
        }
    }

    /// <summary>With all lessons behind it and time for the whole night.</summary>
    private void StartCamping()
    {
        HasNeighbours = false;
        StartInWorld(() =>
        {
            (User.Level, User.IsCamp, User.IsReturn) = (3, 1, 1);
            // An unfinished lesson could start during the camp and hold saves back, which would
            // blur what a test shows.
            foreach (var lesson in Lessons.TutorialDatas) lesson.complete = true;
        });
        Play(12);
        UIStateManager.Send(EventMessageKeys.RemoveAllPopup);
        Until(() => Party.Control && Screen.IsEmptyPopup(), "the player steers");
        // The party is left alone for long stretches, and a defeat would end the camp.
        UserDataManager.UserHero.InstantInVincibilityOn();
        var hunt = UserDataManager.UserQuest.CurrentQuest!.TableQuestData!;
        // The current quest's hint marks a spot where the camp is set up, so this has to come
        // before Enter_Camp.
        RunningGame.MoveTo(new Vector2(hunt.hintPosX, hunt.hintPosY));
        User.rCTime = int.MaxValue;
        GameStateManager.Send(EventMessageKeys.Enter_Camp);
        Play(1);
    }

    /// <summary>A kill may cost what came since the last save, which no hold may have delayed.</summary>
    private void AssertOutlasts(bool closes)
    {
        // On quitting no save is requested here, so what is found later was written by the game's
        // own closing.
        if (closes) HostApplication.Quit();
        else UserDataManager.Instance.OnSaveData(UserDataType.ALL);
        Until(() => !closes || HostApplication.IsQuitting, "the game has ended");
        UserDataManager.FinishWriting();
        // Taken after the writing has finished and before the kill, as the value the next start
        // has to show.
        var earned = Earned;
        // Faults queued thousands of times would otherwise still be active at the next launch.
        Server.Faults.Clear();
        KillAndLaunch();
        Until(() => UserDataManager.IsLoaded, "the save is loaded");
        Assert.Equal(earned, Earned);
    }
}
