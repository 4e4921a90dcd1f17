namespace Tovrin.Tests.World;

public class LevelMedalTests : PlayTest
{
    [Fact]
    public void A_second_level_takes_the_place_of_the_first_ones_medal()
    {
        StartSample();
        static List<UILevelupPopupState> Medals() => [.. Screen.PopupFSM.CurrentStates.OfType<UILevelupPopupState>()];
        static void Rise() => UIManager.Instance.MainView.UITopTab.ResetLevel(levelUp: true);
        Rise();
        Until(() => Medals().Count == 1, "the first level is announced");
        var first = Medals()[0].OwnerView;

        Rise();
        Until(() => Medals().Exists(medal => medal.OwnerView != first) || Medals().Count == 0, "the second one is");

        Assert.Single(Medals());
        Until(() => Medals().Count == 0, "it has gone", 5);
    }
}
