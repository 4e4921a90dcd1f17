namespace Tovrin.Tests.Ui;

/// <summary>Every popup is sampled, opened, stepped and closed. A new one joins by itself.</summary>
public class EveryPopupTests : PlayTest
{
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
        Screen.RemoveAllPopup();
        Steps(30);

        Assert.Null(Screen.FindSubPopup(popup.State));
        Assert.Empty(Logged.Where(line => line.StartsWith("Error", StringComparison.Ordinal)).Distinct());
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

    private sealed class BareScreen : BaseUIState;
}
