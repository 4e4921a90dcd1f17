/*
 * Brings boards, guide and office to states that need a click or a special save. Open does the
 * common part: it starts the game with the given save, sends the message, waits half a second and
 * returns the popup's state, whose view the exhibits then click. ShowGuide and OpenOffice wrap it
 * for one popup each. OfficePubCards needs no running game and spawns its cards straight onto the
 * canvas.
 */
namespace Tovrin;

/// <summary>What the popups of boards, guide and office don't show by themselves.</summary>
internal static class QuestExhibits
{
    [Exhibit]
    private static async Task BoardWeeklyChest()
    {
        var board = await Open<UIInstantQuestPopupState>(static () => QuestSamples.Boards(SampleContent.Usual), EventMessageKeys.OpenInstantQuestPopup);
        board.View!.OnClickTab(1);
        // The tab is changed first, so the reward index applies to the second tab's chests.
        board.View.OnClickReward(4);
        await Delay.Seconds(0.5);
    }

    [Exhibit]
    private static async Task BoardButtons()
    {
        await RunningGame.Start(static () =>
        {
            QuestSamples.Boards(SampleContent.Usual);
            UserDataManager.UserQuest.OpenGuide();
        });
        await Delay.Seconds(1);
    }

    [Exhibit]
    private static Task GuideLarder() => ShowGuide(9);

    [Exhibit]
    private static Task GuideSewingRoom() => ShowGuide(10);

    [Exhibit]
    private static Task GuideWindow() => ShowGuide(11);

    [Exhibit]
    private static Task GuideKitchen() => ShowGuide(12);

    [Exhibit]
    private static async Task BossChestOpen()
    {
        await RunningGame.Start(QuestSamples.Load);
        // The kill is reported directly, without a fight, and the short wait catches the chest
        // while it is open.
        UserDataManager.UserQuest.CheckBossKill(TableAccess.GetTableBKData("BK000001"), Vector2.Zero);
        await Delay.Seconds(1.6);
    }

    [Exhibit]
    private static async Task OfficeCounterUnsigned() => (await OpenOffice()).OnBtnTabTransition(1);

    [Exhibit]
    private static async Task OfficeCounterSigned()
    {
        var office = await OpenOffice();
        // Signed after the office has opened but before its tab is shown, so the tab is built from
        // the signed state.
        UserDataManager.User.contributionData.Stemp();
        office.OnBtnTabTransition(1);
        office.Object.GetBelow<UIPopFameOfficeTab>()!.OnBtnArrow(1);
    }

    [Exhibit]
    private static void OfficePubCards()
    {
        QuestSamples.Office();
        foreach (var level in (int[])[2, 7])
        {
            var card = PoolManager.UIPool.Spawn<UIFamePubCardCell>(UIManager.Instance.PopupCanvas)!;
            // The two cards stand side by side: level 2 goes to -110 and level 7 to 110.
            card.Object.LocalPosition = new Vector2(level < 5 ? -110 : 110, 0);
            card.OnRefresh(level, "UpgradeStat410001");
        }
    }

    private static Task ShowGuide(int page) => Open<UIGuideQuestPopupState>(() =>
    {
        QuestSamples.Guide(SampleContent.Empty);
        // Set after Guide has prepared the save, so that the sample's own level doesn't replace
        // it.
        UserDataManager.UserQuest.GuideQstLevel = page;
    }, EventMessageKeys.OpenGuideQstPopup);

    private static async Task<UIPopFameUpgradeView> OpenOffice() =>
        (await Open<UIPopFameUpgradeState>(static () => QuestSamples.Office(), EventMessageKeys.OpenFamePopup)).View!;

    /// <summary>
    /// The type asked for must be the state that the message opens. Otherwise the search finds
    /// nothing, and the caller gets null.
    /// </summary>
    private static async Task<T> Open<T>(Action save, string message) where T : BaseUISubState
    {
        await RunningGame.Start(save);
        UIStateManager.Send(message);
        await Delay.Seconds(0.5);
        return (T)UIStateManager.Instance.GetCurState()!.FindSubPopup(typeof(T))!;
    }
}
