/*
 * Checks the options popup: its switches, the pause between two saves by hand, and the way back
 * out of the account panel. The constructor opens the popup before each test, and the tests press
 * its parts by name or call its save handler, then read the user's options, the sound manager and
 * the toasts.
 */
namespace Tovrin.Tests.Ui;

public sealed class OptionTests : ShellTest
{
    private readonly UIOptionPopupView _view;

    public OptionTests() => _view = Open<UIOptionPopupView>(EventMessageKeys.OpenOptionPopup, EventParam.Create(UIOptionPopupParam.Create()));

    [Fact]
    public void Switches_change_the_options_and_the_sound()
    {
        foreach (var name in (string[])["BgmToggle", "FxToggle", "FontToggle"]) Click(Part(_view, name));
        var option = UserDataManager.UserOption;
        // FxToggle turns off IsFx and leaves IsSFX on, so the effect sounds are not muted. IsFont
        // is a number: the first press leaves 0 and the second 2.
        Assert.Equal((false, true, false, 0), (option.IsBGM, option.IsSFX, option.IsFx, option.IsFont));
        Assert.Equal((true, false), (SoundManager.IsBGMMute(), SoundManager.IsSoundEffectMute()));
        Click(Part(_view, "FontToggle"));
        Assert.Equal(2, option.IsFont);
    }

    [Theory]
    [InlineData(SavePatchResultType.Success, 59)]
    [InlineData(SavePatchResultType.ApiFail, 9)]
    public void Saving_by_hand_needs_a_pause_which_is_short_after_a_failure(SavePatchResultType result, int secondsTooEarly)
    {
        UserDataAPIManager.Instance.Rehearse(result);
        var start = APIManager.GetNowUnixTime();
        Assert.True(SavesAt(start));
        // After a success, 59 seconds are too early and 60 are enough; after a failure the same
        // holds for 9 and 10. The refusal one second before the end says that 1 second is left.
        Assert.False(SavesAt(start + secondsTooEarly));
        Assert.Equal("Left: 1\u00A0s", Toasts.Last());
        Assert.True(SavesAt(start + secondsTooEarly + 1));
    }

    [Fact]
    public void The_back_key_closes_the_account_panel_first()
    {
        Click(Part(_view, "Account"));
        Hand.Tap(Key.Escape);
        Steps(2);
        Assert.False(Part(_view, "LoginObj").IsActive);
        Assert.Same(_view, Screen.CurPopup?.OwnerView);
    }

    /// <summary>
    /// Tells a save from a refusal by whether the time of the last save has changed. A save that
    /// fails at the server changes it too, so the result means "was tried" and not "succeeded".
    /// </summary>
    private bool SavesAt(long now)
    {
        var before = UserDataManager.Instance.OPTION_SERVER_DATA_SAVE_TIME;
        APIManager.ServerClock!.Adjust(now);
        var saving = _view.OnClickSave();
        Frame.Run(0.5, () => saving.IsCompleted);
        return UserDataManager.Instance.OPTION_SERVER_DATA_SAVE_TIME != before;
    }
}
