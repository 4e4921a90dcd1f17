using static Tovrin.EventMessageKeys;

namespace Tovrin;

public enum CHALLENGE_TYPE
{
    NONE,
    TOWER,
    DIMENSION,
    GOLD,
    DEFENCE,
    RUINS,
    RAID,
    BOSSHUNT,
    DUNGEON,
}

/// <summary>One outing, as the list of them sees it.</summary>
/// <param name="Opens">The message of its popup.</param>
/// <param name="Level">From which it is open, as the player counts; 0 when that doesn't hang on a level.</param>
/// <param name="IsWaiting">Something can be done there now.</param>
/// <param name="Goods">The picture of what it costs, if <paramref name="Info"/> counts that.</param>
public sealed record Challenge(CHALLENGE_TYPE Type, string Opens, string FocusKey, bool IsUnlocked, int Level, bool IsWaiting, string Info, string Goods = "")
{
    private const int CupboardLevel = 10;

    /// <summary>All of them, as they stand now.</summary>
    public static IEnumerable<Challenge> All =>
    [
        new(CHALLENGE_TYPE.TOWER, OpenTowerPopup, FOCUS_TOWER, User.tBtn, 0, Preferences.Number(UserDataManager.TOWER) == 0, GetTowerText()),
        new(CHALLENGE_TYPE.DUNGEON, OpenDungeonPopup, FOCUS_DUNGEON, User.ddBtn, CupboardLevel, !UserDataManager.UserInventory.EmptyInventoryItemByType(ITEM_TYPE.MAP),
            UtilDunmere.Localize("LocalizeDungeonExplanation000001")),
        Ticketed(CHALLENGE_TYPE.DIMENSION, OpenDimensionPopup, FOCUS_DIMENSION, User.dBtn, "Define_DIMENSION_OPEN_LEVEL",
            Count(ItemKeys.DimensionStone), Value("Define_DIMENSION_BONUS_STONE_MAX")),
        Ticketed(CHALLENGE_TYPE.GOLD, OpenGoldPigPopup, FOCUS_GOLD, User.gBtn, "Define_GOLD_PIG_OPEN_LEVEL", Count(GoldSystem.Ticket), Value("Define_GOLD_PIG_TICKET")),
        Ticketed(CHALLENGE_TYPE.DEFENCE, OpenDefencePopup, FOCUS_DEFENCE, User.dfBtn, "Define_DEFENCE_OPEN_LEVEL", Count(ItemKeys.DefenceTicket), Value("Define_DEFENCE_TICKET")),
        new(CHALLENGE_TYPE.RUINS, OpenRuinsPopup, FOCUS_RUINS, User.rnBtn, Value("Define_RUINS_OPEN_LEVEL") + 1,
            User.GetResource(RESOURCE_TYPE.RUINS) >= Value("Define_RUINS_RESOURCE_VALUE"), $"{User.GetResource(RESOURCE_TYPE.RUINS)}", "dust"),
        Ticketed(CHALLENGE_TYPE.RAID, OpenRaidPopup, FOCUS_RAID, User.rdBtn, "Define_RAID_OPEN_LEVEL", Count(ItemKeys.RaidTicket), UserRaid.TicketsShown),
        Ticketed(CHALLENGE_TYPE.BOSSHUNT, OpenBossHuntListPopup, FOCUS_BOSSHUNT, User.bhBtn, "Define_BOSSHUNT_OPEN_LEVEL",
            User.GetResource(RESOURCE_TYPE.BOSSHUNT_TICKET), Value("Define_BOSSHUNT_TICKET_MAX")),
    ];

    public bool HasDot => IsUnlocked && IsWaiting;

    /// <summary>Those with something to do come first, the tower always among them and the Cupboard never; then by level.</summary>
    public (bool, int) Order => (!(IsUnlocked && (Type == CHALLENGE_TYPE.TOWER || (IsWaiting && Type != CHALLENGE_TYPE.DUNGEON))), Level);

    public bool CanOpen => IsUnlocked && Type switch
    {
        CHALLENGE_TYPE.DUNGEON => UserDataManager.UserBuilding.IsBuild(BuildingKeys.Cupboard),
        _ => true,
    };

    private static User User => UserDataManager.User;

    public static Challenge Of(CHALLENGE_TYPE type) => All.First(mode => mode.Type == type);

    public void Open()
    {
        if (Type == CHALLENGE_TYPE.TOWER) Towers.OpenDoor(isTriggerOpen: true);
        else UIStateManager.Send(Opens);
    }

    private static Challenge Ticketed(CHALLENGE_TYPE type, string opens, string focusKey, bool isUnlocked, string level, int held, int most) =>
        new(type, opens, focusKey, isUnlocked, Value(level) + 1, held > 0, Deadline.Share(held, most), "i-ticket");

    /// <summary>Which of the small towers is open today.</summary>
    private static string GetTowerText()
    {
        var key = (Towers.IsOpenToday(UNIT_ATTRIBUTE.STR), Towers.IsOpenToday(UNIT_ATTRIBUTE.DEX), Towers.IsOpenToday(UNIT_ATTRIBUTE.INT)) switch
        {
            (true, true, true) => "LocalizeUITower000016",
            (true, _, _) => "LocalizeUITower000013",
            (_, true, _) => "LocalizeUITower000014",
            (_, _, true) => "LocalizeUITower000015",
            _ => null,
        };
        return User.atBtn && key is not null ? UtilDunmere.LocalizeFormat("LocalizeDungeonUI000002", UtilDunmere.Localize(key)) : "";
    }

    private static int Count(string item) => UserDataManager.UserInventory.GetInventoryItemCount(item);

    private static int Value(string define) => UtilDunmere.DefineInt(define);
}
