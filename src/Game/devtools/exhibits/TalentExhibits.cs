/*
 * Shows hero pages and pub rooms over a game filled by TalentSamples. OpenPage and OpenPub start
 * that game, send the message that opens a popup, and let Settled hand back its view. They return
 * the inner page, so an exhibit can press one more thing on it. DressedParty opens no popup and
 * changes the loaded data instead.
 */
namespace Tovrin;

/// <summary>The later tabs of a hero's page and the pub's back rooms, over the running game.</summary>
internal static class TalentExhibits
{
    [Exhibit]
    private static Task Potential() => OpenPage(UIHeroInfoState.POTENTIAL);

    [Exhibit]
    private static async Task StarEarned() => (await OpenPage(UIHeroInfoState.POTENTIAL)).OnClickUpgrade();

    [Exhibit]
    private static Task Runes() => OpenPage(UIHeroInfoState.RUNE);

    [Exhibit]
    private static async Task RuneRoulette() => (await OpenPage(UIHeroInfoState.RUNE)).OnClickUpgrade();

    [Exhibit]
    private static async Task Wardrobe() => (await OpenPage(UIHeroInfoState.SKIN)).Select("UnitSkin001001");

    /// <summary>
    /// The skins are put on inside the load callback, after the samples are in, because the heroes
    /// and skins it reads come from them.
    /// </summary>
    [Exhibit]
    private static Task DressedParty() => RunningGame.Start(static () =>
    {
        TalentSamples.Load();
        foreach (var hero in UserDataManager.UserHero.HeroDatas.Values)
        {
            // Takes the first skin listed for the hero; a hero with an empty list is passed over.
            if (UserDataManager.UserSkin.GetSkinDatas(hero.HeroKey) is not [var skin, ..]) continue;
            UserDataManager.UserSkin.AddSkin(skin.Key, null);
            UserDataManager.UserSkin.EquipSkin(hero, skin.Key);
        }
    });

    [Exhibit]
    private static Task RegularsPub() => OpenPub();

    [Exhibit]
    private static async Task TheTab() => (await OpenPub()).OnClickMileShop();

    [Exhibit]
    private static async Task Wish() => (await OpenPub()).OnClickBonusIcon();

    private static async Task<UIPubHero> OpenPub()
    {
        await Start();
        UIStateManager.Send(EventMessageKeys.OpenPubPopup);
        return (UIPubHero)(await Settled<UIPubPopupView>()).Current;
    }

    private static async Task<UIInfomationBase> OpenPage(UIHeroInfoState tab)
    {
        await Start();
        UIStateManager.Send(EventMessageKeys.OpenHeroInfoPopup, UIHeroInformationPopupParam.Create(UserHero.FirstHero, ManagementParent.Management, tab));
        return (await Settled<UIHeroInformationPopupView>()).GetCurInfoBase();
    }

    private static async Task Start()
    {
        await RunningGame.Start(TalentSamples.Load);

        // Until the toasts of the arrival have gone.
        await Delay.Seconds(6);
    }

    /// <summary>
    /// The wait is fixed, not a poll: by its end a popup must be current and its view must be a T,
    /// or the null access or the cast throws.
    /// </summary>
    private static async Task<T> Settled<T>() where T : UIBasePopupView
    {
        await Delay.Seconds(1.3);
        return (T)UIStateManager.Instance.GetCurState()!.CurPopup!.OwnerView!;
    }
}
