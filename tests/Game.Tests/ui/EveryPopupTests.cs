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
        Screen.RemoveAllPopup();
        Steps(30);

        Assert.Null(Screen.FindSubPopup(popup.State));
        Assert.Empty(Logged.Where(line => line.StartsWith("Error", StringComparison.Ordinal)).Distinct());
    }

    private sealed class BareScreen : BaseUIState;
}
