/*
 * Builds a save with keepsakes and opens the screens that show them. Load writes level,
 * currencies, keepsakes and equipment into the shared UserDataManager; Batch loads that save and
 * returns a drawn batch. The exhibits go through Open, which starts the running game on the usual
 * save, clears popups until none turn up, and only then sends the message for the screen. Draw
 * changes the save as well as reading it, so a save must be loaded first.
 */
namespace Tovrin;

/// <summary>Keepsakes: the games behind their popups' pictures, and the screens that only a click leads to.</summary>
internal static class CharmExhibits
{
    /// <summary>A player who may draw keepsakes: with none, with some, or with all at their highest level.</summary>
    internal static void Load(SampleContent content)
    {
        HeroSamples.Load(SampleContent.Usual);
        var (user, charms) = (UserDataManager.User, UserDataManager.UserCharm);
        (user.Level, charms.accCnt) = (UtilDunmere.DefineInt("Define_CHARM_UNLOCK_LEVEL"), 37);
        // An empty save still gets the level and accCnt set above, but no currencies, keepsakes or
        // equipping.
        if (content == SampleContent.Empty) return;
        (user.GetResourceData(RESOURCE_TYPE.CHARM).value, user.GetResourceData(RESOURCE_TYPE.CHARM_MILEAGE).value) = (14, 23);
        // The usual save owns only indexes divisible by 3, at levels 1 to 4: index 6 gets 1 + 6 %
        // 4 = 3, index 9 gets 2.
        foreach (var charm in Logic_Charm.GetSortingCharm(false).Where(charm => content == SampleContent.Longest || charm.index % 3 == 0))
            charms.CharmDatas[charm.Key] = new CharmData { Lv = content == SampleContent.Longest ? Logic_Charm.GetMaxLv(charm.Key) : 1 + (charm.index % 4) };
        charms.OnEquip(Logic_Charm.LessonCharm, UserHero.FirstHero);
        charms.OnEquip("Charm003", "Unit000002");
    }

    /// <summary>Just granted.</summary>
    internal static CharmRewardDatas Batch(SampleContent content)
    {
        // The save is the usual one whatever the content, because Draw needs an entry for
        // Charm006; content only decides what is drawn.
        Load(SampleContent.Usual);
        return Draw(content);
    }

    private static CharmRewardDatas Draw(SampleContent content)
    {
        UserDataManager.UserCharm.CharmDatas["Charm006"].Lv = Logic_Charm.GetMaxLv("Charm006");
        var batch = new CharmRewardDatas();
        // The empty batch holds Charm001 twice. The other has ten entries, with 0 and 1 repeated
        // so that duplicates show, and 6, which was just raised to its highest level.
        foreach (var index in content == SampleContent.Empty ? (int[])[1, 1] : [13, 0, 1, 6, 9, 1, 4, 0, 12, 8]) batch.AddData($"Charm{index:000}");
        batch.AddUserData(RSN_KEY.PUB);
        return batch;
    }

    [Exhibit]
    private static Task KeepsakesPub() => Open(static () => UIStateManager.Send(EventMessageKeys.OpenPubPopup, UIPubPopupParam.Create(PubState.CHARM, "BTN")));

    [Exhibit]
    private static Task KeepsakesShop() => Open(static () => UIStateManager.Send(EventMessageKeys.OpenPubMilePopup, UIPubMileShopPopupParam.Create(MILE_SHOP_TYPE.CHARM)));

    [Exhibit]
    private static Task KeepsakesDrawn() => Open(static () => UIStateManager.Send(EventMessageKeys.OpenCompensationPopup, UICompensationPopupParam.Create(Draw(SampleContent.Usual))));

    [Exhibit]
    private static Task KeepsakesRoster() => Open(static () =>
    {
        UIStateManager.Send(EventMessageKeys.OpenHeroManagementPopup);
        UIManager.Instance.PopupCanvas.GetBelow<UIHeroManagementPopupView>()!.OnBtnClick((int)ManagementState.ANCIENT);
    });

    private static async Task Open(Action open)
    {
        await RunningGame.Start(static () => Load(SampleContent.Usual));
        // At this level the outings announce themselves, one after the other.
        for (var quiet = 0; quiet < 6; await Delay.Seconds(1))
        {
            // Counts passes in a row without a popup, one second apart. A popup sets the count
            // back to 0, so the loop ends only after six quiet passes; the check comes before the
            // removal, or the popup would go unnoticed.
            quiet = Eyes.Popup is null ? quiet + 1 : 0;
            UIStateManager.Send(EventMessageKeys.RemoveAllPopup);
        }
        open();
        await Delay.Seconds(1);
    }
}
