/*
 * Walks a fixed table of button paths, each ending in a popup that should be seen once. Every path
 * starts on the HUD, so whatever is open gets closed before the next. A look drops out when its
 * popup has been seen, by whatever route, or when this instance has tried it.
 */
namespace Tovrin;

/// <summary>Once each he looks behind the buttons that no other chore needs, and closes what opens.</summary>
public sealed class CuriosityChore : Chore
{
    private const int SettledLevel = 35;

    /// <summary>It can be made of either of two materials.</summary>
    private const string TwoWayRecipe = ItemKeys.PubReset;

    /// <param name="Way">The buttons, from the HUD on.</param>
    private sealed record Look(Type Popup, string[] Way, Func<bool>? IsThere = null);

    /// <summary>
    /// Spread into the paths that begin on a hero's page, so a renamed button is changed in one
    /// place.
    /// </summary>
    private static readonly string[] HeroPage = ["FOCUS_MANAGE", "FOCUS_HERO_CELL"];

    private static readonly Look[] Looks =
    [
        new(typeof(UILanguagePopupState), ["Option", "Language"]),
        new(typeof(UICreditsPopupState), ["Option", "Credits"]),
        new(typeof(UIDeletelPopupState), ["Option", "Account", "Delete", "OkBtn"]),
        new(typeof(UIPubChancesPopupState), ["Pub", "Chances"]),
        new(typeof(UIPopPubContributionState), ["Pub", "Standing"], QuestEx.IsClearFameCondiQuest),
        new(typeof(UIDismentlePopupState), ["Bag", "GearTab", "TidyUp"]),
        new(typeof(UIDiaCheckPopupState), ["IdleReward", "BuyTime"]),
        new(typeof(UIRemoveAdsPopupState), ["Challenge", "Cupboard", "Again"], static () => Challenge.Of(CHALLENGE_TYPE.DUNGEON).CanOpen),
        new(typeof(UICraftItemSelectPopupState), ["Bag", "Craft", "UsefulTab", TwoWayRecipe, "Change"]),
        new(typeof(UISkillDetailPopupState), [.. HeroPage, "SkillBlockCells"]),
        new(typeof(UIPopEquipmentAncientState), [.. HeroPage, "KeepsakeSlot"], static () => UserDataManager.UserCharm.HasItem()),
        new(typeof(UIPopRuneGroupInfomationState), [.. HeroPage, "RuneTab", "RuneList"], Logic_Rune.IsUnLock),
        new(typeof(UIPopRuneInfomationState), [.. HeroPage, "RuneTab", "IconImg"], Logic_Rune.IsUnLock),
    ];

    /// <summary>
    /// Keeps a look that was begun from being begun again, even if its popup never came.
    /// </summary>
    private readonly HashSet<Look> _tried = [];

    public override bool IsDue => User.Level >= SettledLevel && Looks.Any(IsNew);

    protected override async Task Do()
    {
        // Where is lazy, so IsNew is asked as each look comes up, and a popup met on an earlier
        // path is skipped.
        foreach (var look in Looks.Where(IsNew))
        {
            _tried.Add(look);
            foreach (var name in look.Way)
            {
                // Without a popup the comparison is null != true, which holds, so the first press
                // on the HUD isn't held up.
                await Until(static () => Eyes.Popup?.OwnerView?.IsCloseLock != true, "the popup stands still");
                // A step is either a button's name or, as with TwoWayRecipe, the key of a craft
                // cell.
                await Press(button => Eyes.IsCalled(button, name) || button.Get<UICraftCell>()?.Key == name, name);
            }
            await Until(() => HasSeen(look.Popup), $"{look.Popup.Name} has opened");
            await CloseAll();
        }
    }

    /// <summary>
    /// A look without IsThere counts as there. Just the first button of the path is checked for
    /// being on screen; the later ones appear on the way.
    /// </summary>
    private bool IsNew(Look look) => !HasSeen(look.Popup) && !_tried.Contains(look) && look.IsThere?.Invoke() != false && Sees(look.Way[0]);
}
