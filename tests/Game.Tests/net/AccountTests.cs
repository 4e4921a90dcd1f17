/*
 * Follows an account from linking to deletion, with "home" and "away" standing for two machines
 * that share one server. A test usually saves a distinct lastDay on each side, so that the number
 * alone tells whose game is loaded. SignInAs replaces the sign-in service with one that asks the
 * local server, and Ask turns a call with a callback into a plain result. Fail plants a server
 * error, after which the tests check that identity, tokens and progress are unchanged and that
 * saving or a further try still works.
 */
using Tovrin.Protocol;
using Tovrin.Server;

namespace Tovrin.Tests;

public class AccountTests : OnlineTest
{
    /// <summary>
    /// Calls the delegate at each sign-in, not once, so every attempt gets a fresh answer.
    /// </summary>
    private sealed class Says(Func<SignInAnswer> answer) : ISignInService
    {
        public Task<SignInAnswer> SignInAsync() => Task.FromResult(answer());
    }

    private static bool Ask(Action<Action<bool>, string> call)
    {
        // Null means that no answer has come yet, which keeps a refusal apart from a callback
        // still pending.
        bool? answer = null;
        call(success => answer = success, "SETTING_CONNECT");
        Until(() => answer is not null);
        return answer!.Value;
    }

    /// <summary>
    /// The request is made when the game asks to sign in, not here. Task.Run keeps it off the
    /// caller's synchronisation context, so that waiting for its result can't block the
    /// continuation it depends on.
    /// </summary>
    private static void SignInAs(string name, string call = "login") =>
        Services.SignIn = new Says(() => new SignInAnswer(Task.Run(() => LocalAccountDialog.AskServerAsync(call, name, "still warm")).Result.Code));

    /// <summary>The road of the player who changes machines, through the dialog itself.</summary>
    [Fact]
    public void A_linked_game_goes_on_another_machine_and_the_first_gives_way()
    {
        Login();
        Wait(SaveAsync(() => User.lastDay = 5));
        bool? linked = null;
        Api.GoogleConnect(success => linked = success, "SETTING_CONNECT");
        var screen = UIStateManager.Instance.GetCurState()!;
        var view = ((UILocalAccountPopupState)screen.FindSubPopup(typeof(UILocalAccountPopupState))!).View!;
        // Pressed with empty fields: the dialog must stay open and give no answer, so linked is
        // still null afterwards.
        view.OnClickSignIn();
        Steps(2);
        Until(() => !Clock.IsHeld);
        Assert.Null(linked);
        var fields = view.Object.GetAllBelow<TextField>();
        (fields[0].Value, fields[1].Value) = ("Crock", "still warm");
        view.OnClickCreate();
        Until(() => linked is not null);
        Assert.True(linked!.Value && User.ggLogin);
        var account = Api.UserID;
        var token = PlayerPrefsManager.RefreshToken;

        StartGame("away");
        Login();
        // A different day on the second machine: after the sign-in 5 must have replaced this 1.
        Wait(SaveAsync(() => User.lastDay = 1));
        SignInAs("Crock");
        Assert.True(Ask(Api.GoogleSignIn));
        Assert.Equal((account, 5, true), (Api.UserID, User.lastDay, User.ggLogin));
        // The second machine gets a refresh token of its own, and the save after it shows that the
        // token is accepted.
        Assert.NotEqual(token, PlayerPrefsManager.RefreshToken);
        Assert.Equal(SavePatchResultType.Success, Wait(SaveAsync(() => User.lastDay = 6)));

        StartGame("home");
        Login();
        // The first machine loads the 6 saved on the other one, not the 5 it last had itself.
        Assert.Equal(6, User.lastDay);
    }

    /// <summary>A game that can't be fetched must not cost the player the one that is here.</summary>
    [Theory]
    [InlineData("/api/player/gzip", 500, null)]
    [InlineData("/api/player/gzip", 200, "{\"UserId\":")]
    [InlineData("/api/player/gzip", 200, "{\"UserId\":\"x\",\"DataVersion\":65,\"PlayData\":{\"user\":7}}")]
    [InlineData("/api/signin/google", 400, "{\"ErrorCode\":109}")]
    public void A_failed_change_of_accounts_leaves_everything_as_it_was(string path, int status, string? body)
    {
        Login();
        SignInAs("Crock", "create");
        Assert.True(Ask(Api.GoogleConnect));

        StartGame("away");
        Login();
        Wait(SaveAsync(() => User.lastDay = 1));
        var before = (Api.UserID, PlayerPrefsManager.RefreshToken, User.ggLogin);
        SignInAs("Crock");
        // The cases fail at different depths: a server error, a body cut off in the middle, valid
        // JSON whose user is a number, and a sign-in that is itself refused.
        Fail(new Fault { Path = path, Status = status, Body = body });
        Assert.False(Ask(Api.GoogleSignIn));
        Assert.Equal(before, (Api.UserID, PlayerPrefsManager.RefreshToken, User.ggLogin));
        // Equal fields alone would not show that the old session still works, so one more save and
        // a restart have to bring the same account back with day 2.
        Assert.Equal(SavePatchResultType.Success, Wait(SaveAsync(() => User.lastDay = 2)));
        StartGame("away");
        Login();
        Assert.Equal((before.UserID, 2), (Api.UserID, User.lastDay));
    }

    /// <summary>The identity has another game already: the player sees both, and this account's tokens stay untouched.</summary>
    [Fact]
    public void A_taken_identity_shows_both_games()
    {
        Login();
        Wait(SaveAsync(() => User.lastDay = 5));
        SignInAs("Crock", "create");
        Assert.True(Ask(Api.GoogleConnect));

        StartGame("away");
        Login();
        SignInAs("Crock");
        // Signing in with the taken identity must not replace this token, whatever the player
        // decides.
        var token = Api.ApiClient.AccessToken;
        bool? answer = null;
        Api.GoogleConnect(success => answer = success, "SETTING_CONNECT");
        var screen = UIStateManager.Instance.GetCurState()!;
        UIDataComparisonPopupState? Popup() => screen.FindSubPopup(typeof(UIDataComparisonPopupState)) as UIDataComparisonPopupState;
        Until(() => Popup() is not null);
        Steps(5);
        // The caller hears nothing while the comparison is open; closing it without a choice then
        // counts as no.
        Assert.Null(answer);
        // The popup shows the other game, the one with day 5 and no nickname, and not the one
        // being played.
        Assert.Equal((APIManager.NO_NICKNAME, 5), (Popup()!.Model!.Param.NickName, Popup()!.Model!.Param.UserDatas.user.lastDay));
        screen.RemovePopup(true);
        Until(() => answer is not null);
        Assert.Equal((false, token), (answer, Api.ApiClient.AccessToken));
    }

    /// <summary>
    /// Overwriting keeps this machine's game, day 7, and the other choice fetches the linked one,
    /// day 5. The failing path is picked so that each choice breaks on a request of its own.
    /// </summary>
    [Theory]
    [InlineData(true, "/api/", 7)]
    [InlineData(false, "/api/player/gzip", 5)]
    public void The_choice_between_two_games_can_be_tried_again_after_a_failure(bool overwrite, string failingPath, int keptDay)
    {
        Login();
        Wait(SaveAsync(() => User.lastDay = 5));
        SignInAs("Crock", "create");
        Assert.True(Ask(Api.GoogleConnect));

        StartGame("away");
        Login();
        Wait(SaveAsync(() => User.lastDay = 7));
        SignInAs("Crock");
        var screen = UIStateManager.Instance.GetCurState()!;
        UIStateManager.Send(EventMessageKeys.OpenOptionPopup);
        ((UIOptionPopupView)screen.CurPopup!.OwnerView!).OnClickGoogleConnect();
        Until(() => screen.CurPopup is UIDataComparisonPopupState && !UIManager.Instance.IsLoading);
        ((UIDataComparisonPopupView)screen.CurPopup.OwnerView!).OnClickConnect(overwrite);
        var choice = (UIDataSelectPopupView)screen.CurPopup.OwnerView!;

        // Were the second press a second connection, that one would get through.
        Faults.Strict = false;
        Fail(new Fault { Path = failingPath, Status = 500 });
        choice.OnClickOk();
        choice.OnClickOk();
        Until(() => !UIManager.Instance.IsLoading);
        // After the failure nothing is linked, in the save or in the preferences, and the local
        // day 7 is still there even where the other game was chosen.
        Assert.Equal((false, false, 7), (User.ggLogin, Preferences.Switch(UserDataManager.ACCOUNT), User.lastDay));

        // The same open popup takes the next press. Its success closes it, and the wait also
        // covers the save and the server call that follow.
        choice.OnClickOk();
        Until(() => screen.CurPopup is null && !Saves.IsBusy && !Api.AsynServer);
        Assert.Equal((true, true, keptDay), (User.ggLogin, Preferences.Switch(UserDataManager.ACCOUNT), User.lastDay));
    }

    [Fact]
    public void A_deleted_account_leaves_a_new_game_that_no_save_changes()
    {
        Login();
        Wait(SaveAsync(() => User.lastDay = 5));
        // The first deletion fails on the server, so saving must not stay blocked and the game
        // must remain as it was.
        Fail(new Fault { Path = "/api/account", Status = 500 });
        Api.DeleteAccount();
        Until(() => !Api.AsynServer);
        Steps(2);
        Assert.Equal((false, 5), (SaveBlock.Get(), User.lastDay));
        Assert.False(UIManager.Instance.IsLoading);

        Api.DeleteAccount();
        Until(() => Question is not null);
        // After the real deletion saves are blocked, so the old progress can't be written back.
        // The game in memory is already a new one, with today's time as its last day and no update
        // time.
        Assert.Equal((true, Time.Now.ToUnixTimeSeconds(), 0), (SaveBlock.Get(), User.lastDay, User.updateTime));
        StartGame("home");
        Login();
        Assert.NotEqual(5, User.lastDay);
    }
}
