/*
 * Turns an event key into the ordered screens that lead to a place, and sends the messages that
 * open them. StepsTo alone decides: it checks what the player has unlocked and gives null for a
 * closed place or an unknown key, and IsOpen, IsTooFar and Follow all read its answer. No route is
 * kept between calls, so each one is judged by the player's state at that moment. Building a route
 * opens nothing; a screen opens only when Follow runs its step's Send.
 */
using static Tovrin.EventMessageKeys;

namespace Tovrin;

/// <summary>The ways to the places that give items, by the event keys of table ItemNaviContents.</summary>
public static class ItemRoutes
{
    /// <summary>
    /// Its arm in StepsTo has no condition, so IsOpen(Shop) is true for every player.
    /// </summary>
    public const string Shop = "SHOP";

    private static User User => UserDataManager.User;

    /// <summary>
    /// Tests one flag, so a field type that combines ABYSS with others counts too.
    /// </summary>
    private static bool IsInAbyss => MapManager.GetCurWorldFieldType().HasFlag(FIELD_TYPE.ABYSS);

    private static bool HasPass => User.spBtn && UserDataManager.UserShop.CurrentPassData is not null;

    private static Step Pub => Step.To(OpenPubPopup, static () => UIPubPopupParam.Create(PubState.HERO, RSN_KEY.RECHARGE));

    private static Step Keyholes => Step.To(OpenDimensionPopup, static () => UIDimensionPopupParam.Create(false));

    private static Step Raid => Step.To(OpenRaidPopup, static () => UIRaidPopupParam.Create(false));

    /// <summary>
    /// Also true for a place that is too far, where Follow still refuses; ask IsTooFar as well to
    /// tell the two apart.
    /// </summary>
    public static bool IsOpen(string eventKey) => StepsTo(eventKey) is not null;

    /// <summary>The place is open, but the party has to go home first.</summary>
    public static bool IsTooFar(string eventKey) => StepsTo(eventKey)?.Any(static step => Challenge.IsTooFar(step.Message)) == true;

    /// <summary>Opens the place's screens. One that is open already comes to light instead.</summary>
    /// <returns>False when the place is closed to the player, or the key names none.</returns>
    public static bool Follow(string eventKey)
    {
        // Both checks come before the first Send, so a refused route never leaves its first screen
        // open without the second.
        if (StepsTo(eventKey) is not { } steps || IsTooFar(eventKey)) return false;
        // Where is lazy: each step is tested just before its own turn, after the earlier screens
        // were sent. With RAID_SHOP and the raid popup already open, Uncover handles the first
        // step and only the shop counter is sent.
        foreach (var step in steps.Where(static step => !OpenPopups.Uncover(step.Message))) step.Send();
        return true;
    }

    /// <summary>
    /// An arm whose condition fails falls through to the next, and at last to null. That makes the
    /// order of the two ABYSS_SHOP arms matter: the narrower one, for when the shop is open
    /// already, would be hidden if the wider one stood first. In TOWER the message serves only the
    /// checks by name, since its Send calls Towers.OpenDoor instead.
    /// </summary>
    private static Step[]? StepsTo(string eventKey) => eventKey switch
    {
        "CRAFT" when User.Level >= UIInventoryPopupView.CraftLevel => [Step.To(OpenCraftPopup, static () => UICraftPopupParam.Create(false))],
        "QUEST" when User.Level >= UtilDunmere.DefineInt("Define_UNLOCK_QUEST_LV") => [Step.To(OpenInstantQuestPopup, static () => UIInstantQuestPopupParam.Create(false))],
        "BOSSHUNT" when User.bhBtn => [Step.To(OpenBossHuntListPopup, static () => UIBossHuntListPopupParam.Create(false))],
        "TOWER" when User.tBtn || User.ddBtn => [new(User.atBtn ? OpenTowerSelectPopup : OpenTowerPopup, static () => Towers.OpenDoor(isTriggerOpen: false))],
        "DEFENCE" when User.dfBtn => [Step.To(OpenDefencePopup, static () => UIDefencePopupParam.Create(false))],
        "DIMENSION" when User.dBtn => [Keyholes],
        "RIFT_SHOP" when User.rdBtn => [Keyholes, Counter(CURRENCY_TYPE.RED_DMS)],
        "RAID" when User.rdBtn => [Raid],
        "RAID_SHOP" when User.rdBtn => [Raid, Counter(CURRENCY_TYPE.RAID)],
        "GOLDPIG" when User.gBtn => [Step.To(OpenGoldPigPopup, static () => UIGoldPigPopupParam.Create(false))],
        "CHARM" when User.rnBtn => [Step.To(OpenRuinsPopup, static () => UIRuinsPopupParam.Create(false))],
        "IDLEREWARD" when User.tBtn && Doorstep.Record.IsActive() => [Step.To(OpenIdleRewardPopup)],
        "TOVRINPASS" when HasPass => [PassPage(PASS_TYPE.TOVNRIN)],
        "LEVELPASS" when HasPass => [PassPage(PASS_TYPE.GROWTH)],
        "ABYSSPASS" when UserDataManager.UserAbyss.HasOpenAbyssSeason() && Logic_Abyss.IsEnterAbyssFull() => [PassPage(PASS_TYPE.ABYSS)],
        Shop => [Step.To(OpenShopPopup, UIShopPopupParam.Create)],
        "PUB" => [Pub],
        "MILEAGE_SHOP" => [Pub, Step.To(OpenPubMilePopup, static () => UIPubMileShopPopupParam.Create(MILE_SHOP_TYPE.PUB))],
        "DUNGEON" or "DUNGEON_ORDEALS" when UserDataManager.UserMainWorldBuilding.IsBuild(BuildingKeys.Cupboard) => [Step.To(OpenDungeonPopup)],
        "DISMANT_EQUIP" or "DISMANT_ABYSSEQUIP" or "DISMANT_RING" or "DISMANT_SYMBOL" or "DISMANT_ARTIFACT" => [Step.To(OpenInventoryPopup)],
        "INFINITY_QUEST_NONE" or "INFINITY_QUEST_BURN" or "INFINITY_QUEST_POSION" or "INFINITY_QUEST_FROST" or "INFINITY_QUEST_BLEED"
            or "INFINITY_BOSS_NONE" or "INFINITY_BOSS_BURN" or "INFINITY_BOSS_POSION" or "INFINITY_BOSS_FROST" or "INFINITY_BOSS_BLEED"
            when UserDataManager.UserMainWorldBuilding.IsBuild(BuildingKeys.Ship) => [WorldMap(IsInAbyss ? 0 : 1)],
        // What its shop takes is found on the ways further down.
        "ABYSS_SHOP" when IsInAbyss && UserDataManager.UserAbyss.Season is not null && OpenPopups.Any(OpenAbyssShopPopup) => [Step.To(OpenAbyssSelectDungeonPopup)],
        "ABYSS_SHOP" when Logic_Abyss.IsEnterAbyssFull() => [IsInAbyss ? Step.To(OpenAbyssShopPopup) : WorldMap(0)],
        _ => null,
    };

    private static Step PassPage(PASS_TYPE type) => Step.To(OpenSeasonPassPopup, () => UISeasonPassPopupParam.Create(type));

    private static Step Counter(CURRENCY_TYPE currency) => Step.To(OpenDimensionShopPopup, () => UIDimensionShopPopupParam.Create(currency));

    private static Step WorldMap(int tab) => Step.To(OpenWorldMapPopup, () => UIWorldMapPopupParam.Create(tutorial: false, tab, storyBtn: false, forceCloseLock: false));

    /// <summary>One screen on the way. Its parameters come from a pool, so they are made only when it really opens.</summary>
    private sealed record Step(string Message, Action Send)
    {
        public static Step To(string message) => new(message, () => UIStateManager.Send(message));

        /// <summary>
        /// param runs inside Send, so IsOpen and IsTooFar can build whole routes without making any
        /// parameters.
        /// </summary>
        public static Step To<T>(string message, Func<T> param) => new(message, () => UIStateManager.Send(message, param()));
    }
}
