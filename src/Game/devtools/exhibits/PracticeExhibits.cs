namespace Tovrin;

/// <summary>The Yard's second page, as it is found first and with every place in use.</summary>
internal static class PracticeExhibits
{
    /// <summary>The sample player at the level at which practice begins.</summary>
    public static void Player()
    {
        QuestSamples.Load();
        HeroSamples.SkipLessons();
        UserDataManager.User.Level = HeroTrainingDefine.GetOpenLevel();
    }

    [Exhibit]
    private static Task PracticeFirst() => Show(Player);

    [Exhibit]
    private static Task PracticeBusy() => Show(static () =>
    {
        Player();
        var (now, term) = (APIManager.GetNowUnixTime(), HeroTrainingDefine.GetHeroTrainingTerm());
        UserDataManager.UserHeroTraining.SlotPurchaseCount = 3;
        UserDataManager.UserHeroTraining._openSlots =
            [new(0, now - (term * 9), 1, "Unit000001"), new(1, now - (term * 3 / 2), 0, "Unit000002"), new(2, now - (term / 4), 3, "Unit000003"), new(3)];
    });

    private static async Task Show(Action save)
    {
        await RunningGame.Start(save);
        UIStateManager.Send(EventMessageKeys.OpenTrainingPopup);
        UIManager.Instance.PopupCanvas.GetBelow<UITrainingPopupView>()!.SelectTab(UITrainingPopupView.PageType.HeroTraining);
        await Delay.Seconds(1);
    }
}
