/*
 * Puts the whole game through failures: refused writes, lost or old files, a missing network, and
 * exits at awkward moments. Tests cause them with server faults, a directory where a file should
 * go, or a restart with a step in between. Then they look at what was saved, paid or shown. A TwLv
 * of 4321 often serves as a mark, since ":4321" is easily found in the saved text.
 */
using System.Security.Cryptography;
using Tovrin.Server;

namespace Tovrin.Tests;

/// <summary>Lost files, full disks and closed lids, in the whole game.</summary>
public class NothingLostTests : PlayTest
{
    private static int Diamonds => User.GetResource(RESOURCE_TYPE.DIA);

    /// <summary>
    /// Null while no such window is open, which also shows that a notice has not come back.
    /// </summary>
    private static string? Question => Popup<UIOkCancelPopupState>()?.Model?.Param.DescStr;

    /// <summary>
    /// Goes through the server and demands its consent, so it fails too if the player isn't signed
    /// in.
    /// </summary>
    private static void Earn(int diamonds)
    {
        var save = ServerSave.Run("TEST", null, () => User.AddResource(RESOURCE_TYPE.DIA, diamonds, "TEST", true));
        Wait(save);
        Assert.True(save.Result);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_has_read_a_notice_is_rewarded_also_when_he_closes_the_window_or_shuts_the_computer_down(bool isShutDown)
    {
        StartInWorld(static () => UserDataManager.UserShop.watchAD = true);
        var isPaid = false;
        MaxApplovinAdsManager.Instance.ShowRewarded((isRead, _) => isPaid = isRead, "");
        // The button shows that the notice has been read, but he leaves without pressing it. The
        // reward has to come from the exit itself.
        Until(static () => Eyes.Named("DoneBtn") is not null, "the notice is read", 20);
        User.TwLv = 4321;
        if (isShutDown) HostApplication.QuitAtOnce();
        else Quit();
        Assert.True(isPaid && HostApplication.IsQuitting);
        Assert.Contains(":4321", UserDataManager.Instance.LastSaved);
    }

    [Fact]
    public void A_player_who_quits_in_the_fade_after_the_prologue_or_loses_his_preferences_is_signed_in()
    {
        // Accepted beforehand, so that the terms don't stand before the sign-in.
        Preferences.Set(UserDataManager.TERMS, true);
        Launch();
        PressInTurn("Guest");
        Until(() => WorldScene.IsRunning && Party.Control, "the prologue has begun");
        UIManager.Instance.MainView.OnClickPrologueSkip();
        Popup<UIOkCancelPopupState>()!.View!.OnClickConfirm();
        Until(() => !User.IsPrologue(), "the prologue is over");
        Play(0.5);
        // The empty token proves that he quit before the sign-in was stored.
        Restart(between: () => Assert.Empty(PlayerPrefsManager.RefreshToken));
        Until(static () => UserDataManager.UserTutorial.IsPlaying(), "the first lesson comes after all", 10);
        UserDataManager.UserTutorial.CompleteTutorial();
        UIStateManager.Send(EventMessageKeys.RemoveAllPopup);
        var before = Diamonds;
        Earn(5);

        // The accepted terms are lost with the file, so they are set again while the game loads.
        Restart(between: () => File.Delete(DataFolder.File("preferences.json")), whileLoading: () => Preferences.Set(UserDataManager.TERMS, true));
        Earn(5);
        // The first 5 are still there, so he is back in the same account.
        Assert.Equal(before + 10, Diamonds);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Leaving_at_the_title_lets_no_old_file_beat_the_servers_copy(bool quits)
    {
        StartInWorld();
        Earn(1);
        UserDataManager.Instance.SaveNow();
        // These files know of 1 diamond earned, while the server will know of 500 more.
        var old = Directory.GetFiles(DataFolder.Path, "UserDatas*").ToDictionary(file => file, File.ReadAllBytes);
        Play(5);
        Earn(500);
        var owned = Diamonds;
        // A write still under way could replace the old files after they are put back.
        UserDataManager.FinishWriting();
        foreach (var (file, bytes) in old) File.WriteAllBytes(file, bytes);

        // The failed sign-in keeps the game at the title, with the old file loaded and the
        // server's copy not yet compared.
        Server.Faults.Next(new Fault { Path = "/api/signin/refresh", Status = 503 });
        KillAndLaunch(TimeSpan.FromHours(1));
        Until(() => Question is not null, "the sign-in has failed");
        // Quitting and pausing are both moments to save. Neither may make the old file look newer
        // than the server's copy, or the 500 would be lost at the next start.
        if (quits) HostApplication.Quit();
        else Frame.TellPaused(true);
        Play(1);

        KillAndLaunch();
        Until(() => WorldScene.IsRunning, "the world stands");
        Assert.Equal(owned, Diamonds);
    }

    [Fact]
    public void Preferences_that_the_disk_refuses_stop_nothing_are_told_of_once_and_are_written_at_the_end()
    {
        StartInWorld();
        // A directory under the name of the temporary file makes every write of the preferences
        // fail.
        var obstacle = Directory.CreateDirectory(DataFolder.File("preferences.json.tmp"));
        User.dCnt = 3;
        GameStateManager.Send(EventMessageKeys.ChangeDay);
        PlayerPrefsManager.QuestTime = 5;
        Until(() => Question == UtilDunmere.Localize("LocalizeUISave000004"), "the notice shows", 2);
        Popup<UIOkCancelPopupState>()!.View!.OnClickConfirm();
        // Another change that can't be written. The notice was confirmed and must not return, and
        // the new day must still have reset dCnt from 3 to 0.
        Preferences.Set("Moths", 7);
        Play(2);
        Assert.Equal((0, null), (User.dCnt, Question));

        obstacle.Delete();
        // With the way free again, closing the game writes what was held back, and the next start
        // reads the 7.
        Restart();
        Assert.Equal(7, Preferences.Number("Moths"));
    }

    [Fact]
    public void With_preferences_that_the_disk_refuses_a_quest_that_is_pressed_four_times_pays_once()
    {
        StartInWorld();
        Directory.CreateDirectory(DataFolder.File("preferences.json.tmp"));
        var quest = UserDataManager.UserQuest.CurrentQuest!;
        // Fulfils the quest, so that the first press pays.
        quest.value = quest.TableQuestData!.questValue;
        var box = UIManager.Instance.MainView.UIMainQuest;

        box.OnClick();
        Play(3);
        var paid = Eyes.Gold;
        // Three more presses make four. A second payment would at least double the gold, and a
        // second step would go past the Second quest.
        for (var press = 1; press < 4; press++) box.OnClick();
        Play(3);

        // A beast may drop a coin meanwhile, but no second reward comes.
        Assert.Equal(QuestKeys.Second, UserDataManager.UserQuest.CurrentQuest!.key);
        Assert.InRange(Eyes.Gold, paid, (2 * paid) - 1);
    }

    [Fact]
    public void After_a_night_with_the_lid_closed_the_clock_is_right_again_though_the_network_wakes_late()
    {
        StartInWorld();
        Play(1);
        Time.Skip(TimeSpan.FromHours(8));
        // The first request for the time after waking fails, so the clock can be right within 21
        // seconds only by asking again.
        Server.Faults.Next(new Fault { Path = "/api/time", Status = 503 });
        Until(() => Time.GetUtcNow().ToUnixTimeSeconds() - APIManager.GetNowUnixTime() < 60, "the clock has caught up", 21);
    }

    [Fact]
    public void A_minimised_game_stands_still_but_saves_to_the_server_and_ends()
    {
        StartInWorld();
        User.TwLv = 4321;
        var time = Clock.Time;
        Frame.TellPaused(true);
        StepPausedUntil(() => UserDataAPIManager.Instance.LastPlayData?.GetRawText().Contains(":4321", StringComparison.Ordinal) == true);
        // Posted and not called, to show that a paused game still does the work queued for its
        // main thread.
        MainThread.Post(HostApplication.Quit);
        StepPausedUntil(() => HostApplication.IsQuitting);
        Assert.Equal(time, Clock.Time);

        static void StepPausedUntil(Func<bool> test)
        {
            // Gives up after 10 seconds of real time, because the game's own time stands still
            // here. The assertion then turns that into a failure.
            for (var end = Clock.RealTime + 10; !test() && Clock.RealTime < end; Thread.Sleep(Clock.IsHeld ? 100 : 0)) Frame.StepPaused();
            Assert.True(test());
        }
    }

    [Fact]
    public void One_heartbeat_without_a_network_holds_no_save_back_once_it_is_there_again()
    {
        StartInWorld();
        Device.SetReachability(() => false);
        // Just this one beat finds no network. The save right after it must go through without
        // waiting for another beat.
        NetworkManager.Instance.CheckBeat(false);
        Device.SetReachability(() => true);
        var save = UtilDunmere.WaitSaveServerAsync("TEST", 1);
        Until(() => save.IsCompleted, "the save is stored", 10);
    }

    [Fact]
    public void While_the_server_is_away_the_save_that_comes_by_itself_is_in_the_file()
    {
        StartInWorld();
        // So many failures outlast the test, which leaves the file as the only place for the save.
        Server.Faults.Next(new Fault { Path = "/api/player", Cut = true, Times = 9999 });
        Play(320);
        // Changed late, so that a save from the first 320 seconds can't hold the mark.
        User.TwLv = 4321;
        Play(15);
        Assert.Contains(":4321", UserDataManager.Instance.LastSaved);
    }

    [Fact]
    public void With_noise_for_a_server_file_the_player_is_told_and_a_new_account_takes_his_game()
    {
        StartInWorld(() => User.TwLv = 4321);
        // The server is stopped before its file is overwritten, as it would otherwise still have
        // it in use.
        Restart(between: () => File.WriteAllBytes(Path.Combine(StopServer(), "server.db"), RandomNumberGenerator.GetBytes(20_000)));
        Until(() => Question == UtilDunmere.Localize("LocalizeUISave000007"), "the notice shows", 2);
        Assert.Contains(":4321", UserDataAPIManager.Instance.LastPlayData?.GetRawText());
    }

    [Fact]
    public void A_log_that_cannot_be_written_drops_its_lines()
    {
        // A directory in the log's place makes the first write fail. Once it is gone the next line
        // is written, and the lost one isn't made up for.
        var path = Directory.CreateDirectory(DataFolder.File("game.log")).FullName;
        using (var log = new LogFile(path))
        {
            log.Write("lost");
            Directory.Delete(path);
            log.Write("kept");
        }
        Assert.Equal(["kept"], File.ReadAllLines(path));
    }

    [Fact]
    public void Without_a_browser_the_terms_show_their_address()
    {
        // Stands for a system that can't open an address. The toast has to show it instead.
        UtilDunmere.AddressOpener = static _ => throw new PlatformNotSupportedException();
        Launch();
        Until(() => Popup<UITermsPopupState>() is not null, "the terms show");
        Popup<UITermsPopupState>()!.View!.OnClickTerms();
        Assert.Contains(Logged, line => line.Contains("Toast: ", StringComparison.Ordinal) && line.Contains(UtilDunmere.TERMS_URL, StringComparison.Ordinal));
    }

    [Fact]
    public void A_second_copy_says_why_it_ends_and_writes_nothing()
    {
        StartRefusal.TellOfOtherCopy();
        Assert.Equal(UtilDunmere.Localize("LocalizeUISave000009"), Question);
        PressInTurn("OkBtn");
        Assert.True(HostApplication.IsQuitting);
        // The folder belongs to the copy that is already running, so not even a log may appear in
        // it.
        Assert.Empty(Directory.GetFileSystemEntries(DataFolder.Path));
    }
}
