/*
 * Turns a goal into the action behind its hint button. For picks the action by quest type, and its
 * cases are tried from the top, so the special tower case must stay ahead of the general one.
 * Cells also call For merely to see whether it gives null, so building an action must not do
 * anything by itself. From compares the player's level when the action is built, not when it is
 * clicked. Levels count from 0 and are shown plus one: a limit of 9 is told to the player as 10.
 */
using System.Globalization;
using static Tovrin.EventMessageKeys;

namespace Tovrin;

/// <summary>The ways from a goal of the guide to where it is reached.</summary>
internal static class GuideHints
{
    /// <summary>Null where there is no way to show: the goal then has no button.</summary>
    public static Action? For(TableGuideQstData goal) => goal.questType switch
    {
        GUIDE_QUEST.POWER or GUIDE_QUEST.REMOVE_FOG or GUIDE_QUEST.FAME or GUIDE_QUEST.BOSS or GUIDE_QUEST.DUNGEON_MAP => null,
        GUIDE_QUEST.USER_LV => () => Toast.Show(goal.hintStr),
        GUIDE_QUEST.HERO_LV => Leaving(static () => UIStateManager.Send(OpenHeroManagementPopup)),
        GUIDE_QUEST.CHARM => Logic_Charm.IsUnLock() ? ShowCharms : From("Define_CHARM_UNLOCK_LEVEL", static () => Toast.Show("LocalizeAbyss_AskStout")),
        GUIDE_QUEST.RUNE_LV => From("Define_RUNE_LIMIIT_LEVEL", Leaving(ShowRunes)),
        GUIDE_QUEST.POTENTIAL => From("Define_POTENTION_OPEN_LIMIT_LEVEL", Leaving(ShowPotential)),
        GUIDE_QUEST.TOWER when goal.questKey == "SPECIAL" && !UserDataManager.User.atBtn => static () => Toast.Show("LocalizeGuideQuestUI000006"),
        GUIDE_QUEST.TOWER or GUIDE_QUEST.DEFENCE or GUIDE_QUEST.DIMENSION or GUIDE_QUEST.RAID_LV or GUIDE_QUEST.INFINITY_LV or GUIDE_QUEST.RAID =>
            Leaving(() =>
            {
                // Show tells by its result whether the box could be shown; if not, the player gets
                // a toast, as the guide is closed by then.
                if (!UIFocusBoxPopupParam.Show(goal.hintStr)) Toast.Show("LocalizeOutingAtHome");
            }),
        _ when UserDataManager.GetCurWorldType() == WORLD_TYPE.MAIN && PlaceIn(goal.hintStr) is { } place =>
            Leaving(() => UIWorldMainView.Current?.UIMainQuest.HintMove(place, false)),
        _ => null,
    };

    /// <summary>
    /// Highest grade first, then highest level; a hero without a table row has a null grade and
    /// comes last. It is typed as an ordered sequence so that ShowRunes can add one more criterion
    /// with ThenBy.
    /// </summary>
    private static IOrderedEnumerable<UserHeroData> BestHeroes =>
        UserDataManager.UserHero.HeroDatas.Values.OrderByDescending(static hero => hero.TableUnitData?.gradeType).ThenByDescending(static hero => hero.HeroLv);

    /// <summary>
    /// Only wraps: nothing happens until the returned action is invoked. It then removes the guide
    /// popup first, so that what go opens does not share the screen with it.
    /// </summary>
    private static Action Leaving(Action go) => () =>
    {
        UIStateManager.Send(RemoveTypePopup, typeof(UIGuideQuestPopupState));
        go();
    };

    /// <summary>Below the level that the row of table Define names, the player is told that level instead.</summary>
    private static Action From(string define, Action go) =>
        UtilDunmere.DefineInt(define) is var level && UserDataManager.User.Level >= level ? go : () => Toast.Show("LocalizeGuideQuestUI000007", level + 1);

    private static void ShowCharms()
    {
        // Leaving stands inside the check, so that the guide stays open when there is no
        // connection. The last pair of brackets invokes the action that Leaving has built.
        if (APIManager.IsInternetConnected(true)) Leaving(static () => UIStateManager.Send(OpenPubPopup, UIPubPopupParam.Create(PubState.CHARM, "GUIDE_QST")))();
    }

    private static void ShowRunes()
    {
        // The rune group only decides between heroes of equal grade and level. A stronger hero
        // without one is still chosen, and then opens on the HERO tab instead of RUNE. With no
        // heroes, nothing opens.
        if (BestHeroes.ThenByDescending(static hero => Logic_Rune.HasGroupRune(hero.HeroKey)).FirstOrDefault() is { } hero)
            ShowHero(hero, Logic_Rune.HasGroupRune(hero.HeroKey) ? UIHeroInfoState.RUNE : UIHeroInfoState.HERO);
    }

    private static void ShowPotential()
    {
        if (BestHeroes.FirstOrDefault() is { } hero) ShowHero(hero, UIHeroInfoState.POTENTIAL);
    }

    private static void ShowHero(UserHeroData hero, UIHeroInfoState tab) =>
        UIStateManager.Send(OpenHeroInfoPopup, UIHeroInformationPopupParam.Create(hero.HeroKey, ManagementParent.Management, tab));

    /// <summary>"x,y"; null for any other text.</summary>
    private static Vector2? PlaceIn(string text) =>
        text.Split(',') is [var left, var right] && float.TryParse(left, CultureInfo.InvariantCulture, out var x) && float.TryParse(right, CultureInfo.InvariantCulture, out var y)
            ? new Vector2(x, y)
            : null;
}
