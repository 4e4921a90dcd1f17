/*
 * Drives the popups that PopupSample lists through two theories: one checks opening, keys, closing
 * and the log, the other clicks grey buttons and wants an answer. Begin picks the surroundings,
 * either a sample game or a BareScreen with little more than texts. The helpers at the end each
 * judge one rule by looking at the buttons a player would see. Faults of the main button are
 * weighed against LeftToTheMouse, where a missing entry fails as surely as one no longer needed.
 */
extern alias tool;
using tool::Tovrin.TableTool;

namespace Tovrin.Tests.Ui;

/// <summary>Every popup is sampled, opened, stepped and closed. A new one joins by itself.</summary>
public class EveryPopupTests : PlayTest
{
    /// <summary>Popups whose main button Enter leaves to the mouse. One that shows its price isn't asked.</summary>
    private static readonly Dictionary<string, string[]> LeftToTheMouse = new()
    {
        ["costs money"] =
        [
            "UIDelayPackagePopup", "UIEventPassPopup", "UIPackageAbyssPrivilege", "UIPackagePopup", "UIPopADTicket3Package", "UIPubSalePopup", "UIRemoveAdsPopup",
            "UISeasonPassBuyPopup", "UISeasonPassPopup", "UITillPopup",
        ],
        ["uses up what can't be had back"] = ["UICraftInfoPopup", "UIDecompositionPopup", "UIDismentlePopup", "UIEngraveOkCancel", "UIItemResetPopup"],
        ["undoes the choice just made"] = ["UIBonfirePopup"],
        ["belongs to a field, which takes Enter itself"] = ["UILocalAccountPopup", "UIUserInvitePopup"],
        ["asks for an honest answer"] = ["UIReviewPopup"],
        ["has no work"] = ["UIBuildBtnPopup"],
    };

    /// <summary>Whoever opens them hears the press and says what is missing.</summary>
    private static readonly string[] AnsweredElsewhere = ["UIQuantitySelectPopup"];

    /// <summary>Their buttons ask where the party is.</summary>
    private static readonly string[] PressedInPlay = ["UIRuinsPopup"];

    /// <summary>
    /// Just the name travels as test data, and the tests look the sample up again with Single, so
    /// two popups of one name would fail.
    /// </summary>
    public static TheoryData<string> Names => [.. PopupSample.All.Select(popup => popup.Name)];

    [Theory]
    [MemberData(nameof(Names))]
    public void It_opens_and_closes_without_an_error(string name) => OpenAndClose(PopupSample.All.Single(popup => popup.Name == name));

    /// <summary>What "./tables popup UIWrittenPopup ui/popups" leaves; the classes below stand for those that it writes beside the layout.</summary>
    [Fact]
    public void So_does_one_that_the_tool_has_just_written()
    {
        var repository = Directory.CreateTempSubdirectory("popup");
        try
        {
            // The tool runs on a bare copy of the repository, so these folders and the empty
            // messages.txt are laid out first. The templates come from the real repository, so a
            // change to them is tested here too.
            foreach (var folder in new[] { "src/Game/ui", "src/Game/framework/messages", "content/tables/Localize", QuenrikAdminSetting.PrefabTemplateFolder }) repository.CreateSubdirectory(folder);
            File.WriteAllText(Path.Combine(repository.FullName, "src/Game/framework/messages/messages.txt"), "");
            foreach (var template in Directory.GetFiles(Repository.PathOf(QuenrikAdminSetting.PrefabTemplateFolder)))
                File.Copy(template, Path.Combine(repository.FullName, QuenrikAdminSetting.PrefabTemplateFolder, Path.GetFileName(template)));
            new GamePopup(repository.FullName, "UIWrittenPopup", "ui/popups").Write();
            // The new root lets the game find the layout just written. Its C# isn't compiled here,
            // so the name given to GamePopup has to fit the UIWrittenPopup classes at the end.
            ContentRoots.Add(Path.Combine(repository.FullName, "content"));
            OpenAndClose(new PopupSample(typeof(UIWrittenPopupState), typeof(UIWrittenPopupParam)));
        }
        finally
        {
            repository.Delete(recursive: true);
        }
    }

    /// <summary>
    /// Steps count frames, 120 of them for two seconds. A popup without a view to look at skips the
    /// checks inside, but must still close and log no error.
    /// </summary>
    private void OpenAndClose(PopupSample popup)
    {
        Begin(popup);

        popup.Open(SampleContent.Usual);
        Steps(90);
        AssertNothingToSitThrough(popup.State);
        if (Screen.FindSubPopup(popup.State) is BaseUISubState { OwnerView: { } view })
        {
            AssertExcepted(LeftToTheMouse, popup.Name, HasMainButtonWithoutKey(view), "Enter and Space should press the green button (ConfirmKeys)");
            AssertGainsCoverNoButton();
            Assert.False(HelpTakesItAlong(view), "Escape should close the help alone (TakesBack)");
            // This stays last: it presses Escape at the popup itself, which is meant to close it
            // and would leave the other checks nothing to look at.
            Assert.False(OutlivesEscape(view), "Escape should do what the cross does");
        }
        Screen.RemoveAllPopup();
        Steps(30);

        Assert.Null(Screen.FindSubPopup(popup.State));
        // Distinct shows an error that came back in many frames once.
        Assert.Empty(Logged.Where(line => line.StartsWith("Error", StringComparison.Ordinal)).Distinct());
    }

    [Theory]
    [MemberData(nameof(Names))]
    public void A_grey_button_says_why(string name)
    {
        if (AnsweredElsewhere.Contains(name)) return;
        var popup = PopupSample.All.Single(popup => popup.Name == name);
        Begin(popup);
        List<string> silent = [];
        // A button may be grey with one content and not with another, so each is opened in turn.
        foreach (var content in Enum.GetValues<SampleContent>())
        {
            popup.Open(content);
            Steps(150);
            // Buttons of one name count once, so a long list of equal rows is pressed at a single
            // row. Without a view the list is empty.
            var greys = (Screen.FindSubPopup(popup.State) as BaseUISubState)?.OwnerView?.Object.GetAllBelow<Button>().Where(IsGrey).DistinctBy(static button => button.Name).ToList() ?? [];
            // The second look at IsGrey runs just before each press, because an earlier press may
            // have changed, covered or destroyed the button.
            foreach (var button in greys.Where(IsGrey))
            {
                // Both are noted before the click, so that older toasts and the popup under test
                // don't pass for an answer.
                var (said, top) = (Logged.Count, Screen.CurPopup);
                (Screen as BareScreen)?.HasOpened = false;
                Hand.Click(button.Object);
                Steps(30);
                // An answer is a toast in the log, a popup asked for or opened, a popover, or a
                // button that is no longer grey. BareScreen opens no popup on request, hence its
                // flag.
                var answers = Logged.Skip(said).Any(static line => line.Contains("Toast: ")) || Screen is BareScreen { HasOpened: true }
                    || Screen.CurPopup != top || PopoverManager.Instance.CurrentPopover is not null || !IsGrey(button);
                if (!answers) silent.Add($"{button.Name} ({content})");
                // What the press opened is taken away again; lying on top, it would keep the next
                // button from being reached.
                if (Screen.CurPopup is { } above && above != top) UIStateManager.Send(EventMessageKeys.RemoveTypePopup, above.GetType());
                PopoverManager.Instance.Close();
                Steps(80);
            }
            Screen.RemoveAllPopup();
            Steps(30);
        }
        // Silent buttons are gathered over the contents, so one run names them together.
        Assert.True(silent.Count == 0, $"A press says nothing (Toast, or missing=\"…\" for a button that is off): {string.Join(", ", silent)}");
    }

    private static void Begin(PopupSample popup)
    {
        if (popup.IsExhibitedInPlay || PressedInPlay.Contains(popup.Name)) StartSample();
        else
        {
            // Without a sample game nothing else here prepares the texts, so it is done before the
            // state is set.
            LocalizeManager.Instance.Initialize();
            UIStateManager.Instance.SetNextStateImmediately<BareScreen>();
        }
    }

    /// <summary>Drawn grey, for whatever reason, where a press would reach it.</summary>
    private static bool IsGrey(Button button) => !button.IsDestroyed && button.IsActive
        && button.Object.Layout?.CanvasBox.Middle is { X: > 0 and < GameView.Width, Y: > 0 and < GameView.Height } middle && Touches.Find(middle)?.GetAbove<Button>() == button
        && (button.Get<Picture>()?.Sprite?.Name == "button-grey" || ((IShader)button).Shade(WidgetShade.None, System.Numerics.Matrix3x2.Identity).HasGreyPlates);

    private static void AssertGainsCoverNoButton()
    {
        PopoverManager.ShowInstantToastText(INSTANT_TOAST.ITEM, ItemKeys.Gleams, 3);
        Steps(40);
        var lines = UIManager.Instance.InstantToastFrame.Object.Layout!.CanvasBox;
        // Buttons 640 high or more don't count, since one that large may well reach under the
        // lines.
        Assert.DoesNotContain(Eyes.Buttons, button => button.Object.Layout!.CanvasBox is { Height: < 640 } box && box.Meets(lines));
    }

    private static void AssertExcepted(Dictionary<string, string[]> exceptions, string name, bool isFault, string rule)
    {
        // For a name in no list the default entry has a null key, so a null reason means "not
        // excepted".
        var reason = exceptions.FirstOrDefault(entry => entry.Value.Contains(name)).Key;
        // Passes when fault and exception go together: both there or both absent. The comparison
        // reads as isFault == (reason is not null).
        Assert.True(isFault == reason is not null, isFault ? $"{rule}, or it stands among the exceptions with its reason" : $"It needs no exception: \"{reason}\"");
    }

    /// <summary>Green says: the main thing here, one in a window.</summary>
    private static bool HasMainButtonWithoutKey(UIBasePopupView view)
    {
        var buttons = Eyes.ButtonsIn(view.Object).ToList();
        // Two green buttons, or none, aren't judged here. Enter may belong to a button of another
        // colour; one that takes it is enough.
        return buttons.Count(static button => button.Get<Picture>()?.Sprite?.Name == "button-green" && !ShowsPrice(button)) == 1 && !buttons.Exists(TakesEnter);

        // Either part below a button can hold the key, so both are searched.
        static bool TakesEnter(Button button) =>
            button.Object.GetAllBelow<ConfirmKeys>().Exists(static keys => keys.Keys.Contains(Key.Enter)) || button.Object.GetAllBelow<KeyCap>().Exists(static cap => cap.Keys.Contains(Key.Enter));

        // A price shows as a picture of that name or as a sprite inside a label. Hidden parts are
        // left out, so a price that isn't displayed excuses nothing.
        static bool ShowsPrice(Button button) => button.Object.GetAllBelow<Picture>(alsoInactive: false).Exists(static picture => picture.Sprite?.Name == "price")
            || button.Object.GetAllBelow<Label>(alsoInactive: false).Exists(static label => label.Text.Contains("<sprite"));
    }

    private bool HelpTakesItAlong(UIBasePopupView view)
    {
        if (Eyes.ButtonsIn(view.Object).FirstOrDefault(static button => button.Object.GetBelow<Label>()?.Text == "?") is not { } help) return false;
        // The reachable set of buttons tells whether the help opened and, after Escape, whether
        // the popup is back as it was. A view destroyed by then went along with its help.
        var all = Eyes.ButtonsIn(view.Object).ToHashSet();
        Click(help.Object);
        // Some explain in a line that goes by itself.
        if (all.SetEquals(Eyes.ButtonsIn(view.Object))) return false;
        PressBack();
        return view.IsDestroyed || !all.SetEquals(Eyes.ButtonsIn(view.Object));
    }

    private bool OutlivesEscape(UIBasePopupView view)
    {
        var cross = Eyes.ButtonsIn(view.Object).FirstOrDefault(static button => button.Object.GetAllBelow<Picture>().Exists(static picture => picture.Sprite?.Name == "close"));
        // Without a cross there is nothing that Escape would have to match.
        if (cross is null) return false;
        // Some are dealt out first; one that stays locked is left to the mouse.
        if (!Frame.Run(4, () => !view.IsCloseLock)) return false;
        PressBack();
        // The cross may still exist while the popup fades, so it must also be within reach to
        // count as outliving.
        return !cross.IsDestroyed && Eyes.CanReach(cross);
    }

    /// <summary>What still plays now is over within two seconds of a click, or waits for an answer.</summary>
    private void AssertNothingToSitThrough(Type state)
    {
        // The popup is looked up anew at each call, since it may have closed meanwhile; then it
        // counts as unlocked.
        bool IsLocked() => Screen.FindSubPopup(state) is BaseUISubState { OwnerView.IsCloseLock: true };
        if (!IsLocked()) return;
        Hand.Click(new Vector2(8, 1000));
        Steps(120);
        if (!IsLocked()) return;
        // A lock that lasts through these five further seconds is taken to wait for an answer and
        // passes. One that opens during them fails.
        Steps(300);
        Assert.True(IsLocked(), "It goes by itself, but more than two seconds after a click");
    }

    /// <summary>It opens no popup by itself, but hears that one is asked for.</summary>
    private sealed class BareScreen : UIWorldState
    {
        public bool HasOpened { get; set; }

        public override void OnEvent(EventMessage msg)
        {
            base.OnEvent(msg);
            // Added up with |=, so a later message doesn't wipe out an earlier request. The test
            // sets it back before each press.
            HasOpened |= PopupRoutes.Find(msg.Msg) is not null;
        }
    }
}

/// <summary>
/// The four classes are empty because their bases do the work; the type arguments tie parameter,
/// model, state and view together.
/// </summary>
internal sealed class UIWrittenPopupParam : UIBasePopupParam<UIWrittenPopupParam>;

internal sealed class UIWrittenPopupModel : UIBasePopupModel<UIWrittenPopupParam>;

internal sealed class UIWrittenPopupState : UIBasePopupState<UIWrittenPopupModel, UIWrittenPopupView>;

internal sealed class UIWrittenPopupView : UIBasePopupView<UIWrittenPopupModel>;
