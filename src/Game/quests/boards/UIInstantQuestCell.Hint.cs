/*
 * Answers a click on a quest's hint according to the quest's type. Some types only get a toast
 * with advice and one shows an ad, both with the board left open. For the others OnClickHint
 * closes the popups and LeadTo takes over: it focuses a button, opens a popup, or points the way
 * to a place that PlaceOf finds on the map.
 */
using static Tovrin.EventMessageKeys;

namespace Tovrin;

/// <summary>Leads the player to where the quest is done.</summary>
public partial class UIInstantQuestCell
{
    private static bool IsAtHome => UserDataManager.GetCurWorldType() == WORLD_TYPE.MAIN;

    public void OnClickHint()
    {
        // Quests of an event give no hint, which matches hasHint in OnRefresh.
        if (IsOfEvent || questData.TableInstantQuest is not { } row) return;
        if (HeroManager.IsHeldByCamp()) return;
        if (AdviceFor(row.questType) is { } advice) Toast.Show(advice);
        else if (row.questType == INSTANT_QUEST.AD) MaxApplovinAdsManager.Instance.ShowRewarded(static (_, _) => { }, RSN_KEY.DAILY_QUEST);
        else
        {
            // Before LeadTo, because Leave asks for all popups to be removed, and one that LeadTo
            // had just opened would go with them.
            Object.GetAbove<UIInstantQuestPopupView>()?.Leave();
            LeadTo(row.questType);
        }
    }

    private static string? AdviceFor(INSTANT_QUEST type) => type switch
    {
        INSTANT_QUEST.MONSTER => "LocalizeInstantQuestToast000000",
        INSTANT_QUEST.BOSS => "LocalizeInstantQuestToast000001",
        INSTANT_QUEST.TREASURE => "LocalizeInstantQuestToast000002",
        INSTANT_QUEST.ELITE_KILL => "LocalizeInstantQuestToast000003",
        INSTANT_QUEST.LOGIN => "LocalizeInstantQuestToast000004",
        _ => null,
    };

    private static void LeadTo(INSTANT_QUEST type)
    {
        // A case whose condition fails falls to the default. CAMP without its focus key, for
        // example, has no place in PlaceOf either, so at home it ends in the toast
        // LocalizeBoardNotHere.
        switch (type)
        {
            case INSTANT_QUEST.CAMP when UIFocusKey.Find(FOCUS_CAMP) is not null:
                UIWorldMainView.Current?.UIBottomTab.StartCampFoucs();
                break;
            // The conditions do the work themselves: Show is called while the case is chosen, and
            // when it returns true nothing is left to do.
            case INSTANT_QUEST.CAMP_TIME when UIFocusBoxPopupParam.Show(FOCUS_CAMP):
            case INSTANT_QUEST.TOWER or INSTANT_QUEST.DIMENSION when UIFocusBoxPopupParam.Show(FOCUS_CHALLENGE):
                break;
            // Underfloor has a pub, too, and the Garden Party a Yard, but they don't count.
            case INSTANT_QUEST.PUB or INSTANT_QUEST.PUB_RESET when !IsAtHome:
                // At home these two types reach the default instead, which points to the pub on
                // the map.
                UIPackage.OpenPub();
                break;
            case INSTANT_QUEST.HERO_LV:
                UIStateManager.Send(OpenHeroManagementPopup);
                break;
            default:
                // PlaceOf is asked only at home; elsewhere the toast speaks of home instead.
                if (IsAtHome && PlaceOf(type, MapManager.Instance) is var place && place != Vector2.Zero) UIWorldMainView.Current?.UIMainQuest.HintMove(place, false);
                else Toast.Show(IsAtHome ? "LocalizeBoardNotHere" : "LocalizeOutingAtHome");
                break;
        }
    }

    /// <summary>Zero when this map has no such place.</summary>
    private static Vector2 PlaceOf(INSTANT_QUEST type, MapManager map) => type switch
    {
        INSTANT_QUEST.RESOURCE => new[] { map.FindNearResource(RESOURCE_TYPE.TREE), map.FindNearResource(RESOURCE_TYPE.STONE) }.MaxBy(static at => at.LengthSquared()),
        INSTANT_QUEST.TRAINING_LV => map.FindBuilding(BUILDING_TYPE.TRAINING),
        INSTANT_QUEST.PUB or INSTANT_QUEST.PUB_RESET => map.FindBuilding(BUILDING_TYPE.PUB),
        INSTANT_QUEST.DUNGEON => map.FindBuilding(BUILDING_TYPE.SPECIAL_PORTAL),
        INSTANT_QUEST.FAME_DAILY => map.FindBuilding(BUILDING_TYPE.FAME),
        _ => Vector2.Zero,
    };
}
