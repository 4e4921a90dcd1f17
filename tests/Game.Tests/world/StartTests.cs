/*
 * Follows a player from launch through terms, title and prologue to the first fire, along with the
 * ways in which the start can stall or end. Launch starts the game, and the tests then wait for a
 * popup or a named button before they act on it. Question and Answer deal with the OK and cancel
 * popup, and PlayAsGuest goes from the title into the prologue.
 */
namespace Tovrin.Tests.World;

/// <summary>From the title into the world.</summary>
public class StartTests : PlayTest
{
    /// <summary>
    /// Null while no such popup is open, so it tells both whether something is asked and what.
    /// </summary>
    private static string? Question => Popup<UIOkCancelPopupState>()?.Model?.Param.DescStr;

    /// <summary>
    /// Calls the view's handlers directly and needs an open question, so callers wait for one or
    /// check it first.
    /// </summary>
    private static void Answer(bool yes)
    {
        var view = Popup<UIOkCancelPopupState>()!.View!;
        if (yes) view.OnClickConfirm();
        else view.OnClickCancel();
    }

    private void PlayAsGuest()
    {
        Until(() => Eyes.Named("Guest") is not null, "the title asks how to play");
        Click(Eyes.Named("Guest")!.Object);
        Until(() => WorldScene.IsRunning && Party.Control, "the prologue has begun");
    }

    [Fact]
    public void Without_a_connection_the_notice_comes_again_three_seconds_after_each_closing_and_the_bar_never_runs_back()
    {
        // The device reads this variable through the function at each call, so setting it later
        // brings the connection back in the middle of the start.
        var isOnline = false;
        Device.SetReachability(() => isOnline);
        Preferences.Set(UserDataManager.TERMS, true);
        Launch();
        Until(() => Question == UtilDunmere.Localize("LocalizeUICommon000019"), "the notice shows", 1);
        Answer(true);
        // Nothing at 2.8 s and a notice within 0.4 s more put the pause between 2.8 and 3.2 s.
        Play(2.8);
        Assert.Null(Question);
        Until(() => Question is not null, "it shows again", 0.4);

        isOnline = true;
        Answer(true);
        var (bar, most) = (UIManager.Instance.Title!.Object.GetBelow<Bar>()!, 0f);
        Until(() =>
        {
            // The highest value so far is the bar's lower limit at each look, until the title has
            // its guest button.
            Assert.True(bar.Value >= most, $"The bar went back from {most} to {bar.Value}");
            most = bar.Value;
            return Eyes.Named("Guest") is not null;
        }, "the title asks how to play");
    }

    [Fact]
    public void Declining_the_terms_ends_the_game_without_an_account()
    {
        Launch();
        Until(() => Eyes.Named("Refuse") is not null, "the terms show");
        Play(1);
        Click(Eyes.Named("Refuse")!.Object);
        Until(() => HostApplication.IsQuitting, "the game ends");
        // Refusing leaves no trace: the terms stay unaccepted and no token has been stored.
        Assert.False(Preferences.Switch(UserDataManager.TERMS));
        Assert.Empty(PlayerPrefsManager.RefreshToken);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_step_that_fails_asks_whether_to_try_again(bool again)
    {
        Launch();
        Until(() => Popup<UITermsPopupState>() is not null, "the terms show");
        // The step below throws on purpose, so strictness about faults is turned off for it.
        Faults.Strict = false;
        var tries = 0;
        // The first try throws and a second one would succeed. Yes gives two tries and a step that
        // succeeds; No gives one try, a step that ends without success, and a game that quits.
        var step = WorldScene.Insist(() => ++tries == 1 ? throw new IOException("The disk coughs") : Task.CompletedTask);
        Assert.Equal(UtilDunmere.Localize("LocalizeUIStart000001"), Question);
        Answer(again);
        Until(() => step.IsCompleted, "the step has ended");
        Assert.Equal((again ? 2 : 1, again, !again), (tries, step.IsCompletedSuccessfully, HostApplication.IsQuitting));
    }

    [Fact]
    public void The_prologue_ends_at_the_first_fire_with_one_hero_a_letter_and_an_account_that_holds_the_game()
    {
        Preferences.Set(UserDataManager.TERMS, true);
        Launch();
        PlayAsGuest();
        Assert.True(User.IsPrologue());
        // There is no account during the prologue. The token is expected only once the first world
        // stands.
        Assert.Empty(PlayerPrefsManager.RefreshToken);

        UIManager.Instance.MainView.OnClickPrologueSkip();
        Answer(true);
        Until(() => !User.IsPrologue() && !Party.IsDefeating, "the first world stands");
        Assert.Equal("Unit000001", Assert.Single(Party.HeroUnits).Key);
        Assert.Contains(UserDataManager.UserInventory.MailDatas, mail => mail is { Title: "LocalizeMailTitle000009", RewardDatas.Count: > 0 });
        Assert.NotEmpty(PlayerPrefsManager.RefreshToken);
        // The letter is looked for in the play data last sent, which shows that the account holds
        // the game as it is after the prologue.
        Assert.Contains("LocalizeMailTitle000009", UserDataAPIManager.Instance.LastPlayData?.GetRawText());
        Until(() => Eyes.Nearest<UnitActor>(MapManager.Instance.ActiveMonsterSpawners, _ => true) is not null, "beasts are about", 10);

        var (wick, bed) = (Party.HeroUnits[0], Party.HeroUnits[0].Object.Position);
        Play(4);
        // With beasts about, the hero must still lie in the same place after 4 s, as the lesson
        // holds him there.
        Assert.Equal((Animator.Die, bed), (wick.UnitBody!.Object.GetBelow<Animator>()!.State, wick.Object.Position));
        Until(() =>
        {
            // Taps whatever popup the lesson shows, but not before the hand has finished its last
            // click.
            if (Eyes.Popup is not null && Hand.IsIdle) Hand.Click(new Vector2(8, 1000));
            return !UserDataManager.UserTutorial.IsPlaying();
        }, "the lesson is over");
        // It has led to the quest's hint, which stays until a tap.
        Play(2);
        UIManager.Instance.MainView.UIMainQuest.SetTouch();
        Until(() => wick.Object.Position != bed, "he has got up and found work", 10);
    }
}
