/*
 * Describes in words what is wrong at this moment, one string for each finding, and an empty
 * sequence means that nothing was found. InLog, OnScreen, InPopups and InGoods report states that
 * fail a trial at once. Hindrances differs: its findings may pass, so callers wait for it to
 * become empty and treat only a lasting one as a dead end.
 */
using System.Text.RegularExpressions;

namespace Tovrin.Tests.Impatience;

/// <summary>What must never be seen, whatever the player does.</summary>
internal static partial class Flaws
{
    /// <summary>
    /// The query is lazy, so a caller has to read it out before clearing the lines it was given.
    /// </summary>
    public static IEnumerable<string> InLog(IEnumerable<string> lines) =>
        lines.Where(static line => line.StartsWith("Error", StringComparison.Ordinal) || line.Contains("No popup opens") || line.Contains("Not Find"));

    /// <summary>
    /// Finds text that was never translated or filled in. "Item004020" matches as a capital, at
    /// least three more letters and six digits; "{0}" matches as a placeholder without its value;
    /// "NaN" matches only as a whole word.
    /// </summary>
    public static IEnumerable<string> OnScreen() => Canvases.All
        .SelectMany(static canvas => canvas.Object.GetAllBelow<Label>(alsoInactive: false))
        .Where(static label => RawText().IsMatch(label.Text))
        .Select(static label => $"{label.Object.Parent?.Name}/{label.Name} reads \"{label.Text}\"");

    /// <summary>A window that lies on its own twin. Rewards may queue up.</summary>
    public static IEnumerable<string> InPopups() => (Eyes.Screen?.PopupFSM.CurrentStates ?? []).OfType<BaseUISubState>()
        .Where(static popup => popup is not (UICompensationPopupState or UINewHeroPopupState) && popup.PreState?.GetType() == popup.GetType())
        .Select(static popup => $"{popup.GetType().Name} is open twice");

    public static IEnumerable<string> InGoods()
    {
        if (!UserDataManager.IsLoaded) return [];
        (string Name, long Amount)[] goods =
        [
            .. UserDataManager.User.ResourcesValue.Select(static good => ($"{good.Key}", good.Value.value)),
            .. UserDataManager.UserInventory.InventoryItemDatas.Select(static stack => (stack.key, stack.count)),
            .. UserDataManager.UserHero.HeroDatas.Values.Select(static hero => (hero.HeroKey, hero.Count)),
        ];
        // A level is allowed on skill stacks only. A stack at level 0, or one whose TableItemData
        // is null, doesn't match the pattern and passes.
        var strays = UserDataManager.UserInventory.InventoryItemDatas.Where(static stack => stack is { level: > 0, TableItemData.itemType: not ITEM_TYPE.SKILL });
        return goods.Where(static good => good.Amount < 0).Select(static good => $"He has {good.Amount} of {good.Name}")
            .Concat(strays.Select(static stack => $"A stack of {stack.key} has a level, and cannot be spent"));
    }

    /// <summary>All that keeps the player from playing on; each of them is right for a while.</summary>
    public static IEnumerable<string> Hindrances()
    {
        // Leaves before the managers are asked, and still returns one entry, so a standing title
        // screen doesn't count as being back in the field.
        if (!WorldScene.IsRunning) return ["the world doesn't stand"];
        var (ui, saves) = (UIManager.Instance, UserDataManager.Instance);
        (bool Holds, string What)[] all =
        [
            (Eyes.Popup is not null, "a popup"),
            (!HeroManager.Instance.Control, "no control"),
            (HeroManager.Instance is { IsCamp: false, Joystick.Object.IsSwitchedOn: false }, "no stick"),
            (ui.IsBlocked, "the blocker"),
            (ui.IsLoading, "the loading cover"),
            (Eyes.FreePlace() is null, "the field is covered"),
            (!UserDataManager.User.IsPrologue() && !Eyes.Buttons.Any(), "no button"),
            (UIStateManager.Instance.BackKeyIgnore, "the back key is off"),
            (Clock.Scale == 0, "time stands still"),
            (UserDataManager.UserTutorial.IsPlaying(), $"a lesson at {UserDataManager.UserTutorial.CurrentTutorialData?.CurrentStep?.Key}"),
            (saves.Hold != SaveHold.None, $"{saves.Hold} holds saves back"),
            (UserDataAPIManager.Instance.IsBusy, "an open save"),
        ];
        // The filter is lazy but the conditions were evaluated when the array was built, so the
        // result shows one moment; waiting needs a new call each time.
        return all.Where(static one => one.Holds).Select(static one => one.What);
    }

    /// <summary>A key begins with a capital, which the number of an account never has.</summary>
    [GeneratedRegex(@"Not Find|Localize[A-Z]|\b[A-Z][A-Za-z_]{3,}\d{6}\b|\{\d[:}]|\bNaN\b")]
    private static partial Regex RawText();
}
