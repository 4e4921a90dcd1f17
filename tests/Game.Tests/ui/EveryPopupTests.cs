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

    /// <summary>Popups that have a cross, and that Escape leaves open.</summary>
    private static readonly Dictionary<string, string[]> KeptFromEscape = new()
    {
        ["costs one of the day's boxes"] = ["UITreasureRoulettePopup"],
    };

    public static TheoryData<string> Names => [.. PopupSample.All.Select(popup => popup.Name)];

    [Theory]
    [MemberData(nameof(Names))]
    public void It_opens_and_closes_without_an_error(string name)
    {
        var popup = PopupSample.All.Single(popup => popup.Name == name);
        if (popup.IsExhibitedInPlay) StartSample();
        else
        {
            LocalizeManager.Instance.Initialize();
            UIStateManager.Instance.SetNextStateImmediately<BareScreen>();
        }

        popup.Open(SampleContent.Usual);
        Steps(90);
        AssertNothingToSitThrough(popup.State);
        if (Screen.FindSubPopup(popup.State) is BaseUISubState { OwnerView: { } view })
        {
            AssertExcepted(LeftToTheMouse, name, HasMainButtonWithoutKey(view), "Enter and Space should press the green button (ConfirmKeys)");
            Assert.False(HelpTakesItAlong(view), "Escape should close the help alone (TakesBack)");
            AssertExcepted(KeptFromEscape, name, OutlivesEscape(view), "Escape should do what the cross does");
        }
        Screen.RemoveAllPopup();
        Steps(30);

        Assert.Null(Screen.FindSubPopup(popup.State));
        Assert.Empty(Logged.Where(line => line.StartsWith("Error", StringComparison.Ordinal)).Distinct());
    }

    private static void AssertExcepted(Dictionary<string, string[]> exceptions, string name, bool isFault, string rule)
    {
        var reason = exceptions.FirstOrDefault(entry => entry.Value.Contains(name)).Key;
        Assert.True(isFault == reason is not null, isFault ? $"{rule}, or it stands among the exceptions with its reason" : $"It needs no exception: \"{reason}\"");
    }

    /// <summary>Green says: the main thing here, one in a window.</summary>
    private static bool HasMainButtonWithoutKey(UIBasePopupView view)
    {
        var buttons = Eyes.ButtonsIn(view.Object).ToList();
        return buttons.Count(static button => button.Get<Picture>()?.Sprite?.Name == "button-green" && !ShowsPrice(button)) == 1 && !buttons.Exists(TakesEnter);

        static bool TakesEnter(Button button) =>
            button.Object.GetAllBelow<ConfirmKeys>().Exists(static keys => keys.Keys.Contains(Key.Enter)) || button.Object.GetAllBelow<KeyCap>().Exists(static cap => cap.Keys.Contains(Key.Enter));

        static bool ShowsPrice(Button button) => button.Object.GetAllBelow<Picture>(alsoInactive: false).Exists(static picture => picture.Sprite?.Name == "price")
            || button.Object.GetAllBelow<Label>(alsoInactive: false).Exists(static label => label.Text.Contains("<sprite"));
    }

    private bool HelpTakesItAlong(UIBasePopupView view)
    {
        if (Eyes.ButtonsIn(view.Object).FirstOrDefault(static button => button.Object.GetBelow<Label>()?.Text == "?") is not { } help) return false;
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
        if (cross is null) return false;
        // Some are dealt out first.
        Frame.Run(4, () => !view.IsCloseLock);
        PressBack();
        return !cross.IsDestroyed && Eyes.CanReach(cross);
    }

    /// <summary>What still plays now is ended by a click, or waits for an answer.</summary>
    private void AssertNothingToSitThrough(Type state)
    {
        bool IsLocked() => Screen.FindSubPopup(state) is BaseUISubState { OwnerView.IsCloseLock: true };
        if (!IsLocked()) return;
        Hand.Click(new Vector2(8, 1000));
        Steps(40);
        if (!IsLocked()) return;
        Steps(300);
        Assert.True(IsLocked(), "It goes by itself after more than two seconds, and a click doesn't hurry it");
    }

    private sealed class BareScreen : UIWorldState;
}
