/*
 * Walks through the shell of the running game: first start, change of language, the question
 * whether to leave, and new heroes. Each test starts the game in the state it needs, acts by
 * mouse, back key or message, and then waits for a condition with Until or lets a fixed time pass.
 * The tests look at the popup on top, the texts of the main view, the clock and the control of the
 * party.
 */
namespace Tovrin.Tests.Ui;

/// <summary>The shell in the running game, played with the mouse.</summary>
public sealed class ShellWalkTests : PlayTest
{
    /// <summary>
    /// Looks in the popup on top and nowhere else, so the popup has to be open by then.
    /// </summary>
    private static SceneObject OnTop(string name) => Util.FindChild(Screen.CurPopup!.OwnerView!.Object, name)!;

    /// <summary>
    /// Takes active labels alone and is read anew at each use, so the same name gives the texts
    /// before and after a change.
    /// </summary>
    private static string HudTexts => string.Join(' ', UIWorldMainView.Current!.Object.GetAllBelow<Label>(alsoInactive: false).Select(label => label.Text));

    /// <summary>
    /// One Hangul syllable is enough, so numbers and Latin letters may stand beside it.
    /// </summary>
    private static bool IsKorean(string text) => text.AsSpan().ContainsAnyInRange('가', '힣');

    [Fact]
    public void A_new_player_comes_through_terms_and_title_into_the_game()
    {
        Launch();
        Until(() => UIStateManager.Instance.GetCurState()?.CurPopup is UITermsPopupState, "the terms are asked");
        // The back key must not get past the terms: the next line still needs them on top.
        PressBack();
        Click(OnTop("Accept"));
        Until(() => UIManager.Instance.Title is { } title && Util.FindChild(title.Object, "Guest")!.IsActive, "the title offers to play as a guest");
        Click(Util.FindChild(UIManager.Instance.Title!.Object, "Guest")!);
        // Both have to be gone, for the game can be seen only when the title has left and the iris
        // has finished. A title that no longer exists counts as gone.
        Until(() => UIManager.Instance.Title?.IsActive != true && Popup<UIFadeSoftMaskPopupState>() == null, "the iris has opened on the game");
    }

    [Fact]
    public void The_language_changes_behind_the_flash_and_stays_after_a_restart()
    {
        StartInWorld();
        Play(6);
        Screen.ClearPopup();
        // Without this the check for Korean further down could pass although nothing had changed.
        Assert.False(IsKorean(HudTexts));
        Click(Util.FindChild(UIWorldMainView.Current!.Object, "Option")!);
        Play(0.3);
        Click(OnTop("Language"));
        Play(0.3);
        Click(OnTop("Korean"));
        Until(() => Popup<UILanguagePopupState>() == null, "the flash uncovers the screen");
        // The options lie below the language popup and are open again on top, where their button
        // already names the new language in its own script.
        Assert.Equal("한국어", OnTop("Language").GetBelow<Label>()!.Text);
        Screen.ClearPopup();
        Play(1);
        Assert.True(IsKorean(HudTexts), HudTexts);

        Restart();
        Play(6);
        Assert.True(IsKorean(HudTexts), HudTexts);
    }

    [Fact]
    public void With_nothing_open_only_escape_offers_to_leave()
    {
        StartSample();
        Hand.RightClick(new Vector2(360, 500));
        Play(0.3);
        Assert.Null(Screen.CurPopup);
        PressBack();
        Assert.IsType<UIOkCancelPopupState>(Screen.CurPopup);
        // The second press answers the question it has just raised with a no, so the game goes on.
        PressBack();
        Assert.Null(Screen.CurPopup);
        Assert.False(HostApplication.IsQuitting);
    }

    [Theory]
    [InlineData("CancelBtn", true)]
    [InlineData("OkBtn", false)]
    public void A_dungeon_stands_still_behind_the_question_whether_to_leave(string answer, bool keepsControl)
    {
        StartSample();
        // The field is set directly, without a walk into the tower, since the back key chooses its
        // question by it.
        MapManager.Instance.CurrentField = FIELD_TYPE.TOWER;
        PressBack();
        Assert.Equal((0, UtilDunmere.Localize("LocalizeUITower000004")), (Clock.Scale, Popup<UIOkCancelPopupState>()!.Model!.Param.TitleStr));
        Hand.Click(OnTop(answer));
        Until(() => Screen.CurPopup == null, "the question is answered", seconds: 1);
        // Time runs again after either answer. Staying leaves the player in control, while leaving
        // takes control away for the way out.
        Assert.Equal((1, keepsControl), (Clock.Scale, Party.Control));
    }

    [Fact]
    public void Heroes_who_joined_while_the_party_was_away_are_presented_when_the_iris_has_opened()
    {
        StartSample();
        Party.Control = false;
        // The hero waits in this list, and the end of the iris must present and remove him as well
        // as give control back.
        Party.InstantNewHeroPop.Add("Unit000002");
        UIStateManager.Send(EventMessageKeys.OpenFadeSoftPopup);
        UIStateManager.Send(EventMessageKeys.EndSoftMask);
        Until(() => Screen.CurPopup is UINewHeroPopupState, "the hero is presented", seconds: 6);
        Assert.True(Party.Control);
        Assert.Empty(Party.InstantNewHeroPop);
    }

    [Fact]
    public void A_new_question_cancels_the_open_one_and_outlives_an_answer_that_asked_it()
    {
        StartSample();
        var ran = new List<string>();
        Ask("first", () => ran.Add("yes"));
        // Opening the second question cancels the first. Confirming the second asks the third from
        // within its own answer, and closing the second must then neither take the third along nor
        // run the second's cancellation.
        Ask("second", () => Ask("third", null));
        Popup<UIOkCancelPopupState>()!.View!.OnClickConfirm();
        Assert.Equal(["first cancelled"], ran);
        Assert.Equal("third", Popup<UIOkCancelPopupState>()?.Model?.Param.TitleStr);

        void Ask(string title, Action? onConfirm) =>
            UIStateManager.Send(EventMessageKeys.OpenOkCancelPopup, UIOkCancelPopupParam.Create(title, "", onConfirm, () => ran.Add($"{title} cancelled")));
    }
}
