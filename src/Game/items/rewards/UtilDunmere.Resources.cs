/*
 * Maps each wallet resource to its item key, name, limit and HUD counter, and shows a gain on
 * screen. When a reward is a resource, GetReward finds its type with ParseResource, trying the
 * reward's key and then the item's detail key, adds the amount to the wallet, and only then calls
 * ShowResourceFlight, which changes no balance. GetMaxValue picks the limits of TREE, STONE and
 * MEAT by their distance from TREE, so the order of these enum values must match the list in table
 * Define.
 */
namespace Tovrin;

/// <summary>The resources of the wallet: their items, names and limits, and their flight to the HUD.</summary>
public static partial class UtilDunmere
{
    /// <summary>
    /// This is 1,073,741,823, or 2^30 - 1. Two such amounts add up to 2,147,483,646, which still
    /// fits an int, so a full store plus a gain of the same size does not overflow.
    /// </summary>
    private const int NoStorageLimit = 0x3FFFFFFF;

    /// <summary>Only for the nine basic resources.</summary>
    public static string GetItemKey(RESOURCE_TYPE type) => type is >= RESOURCE_TYPE.TREE and <= RESOURCE_TYPE.RED_DIMENSIONAL_STONE and not RESOURCE_TYPE.EXP
        ? Logic_InventoryCheck.GetItemKey(type)
        : throw new ArgumentOutOfRangeException(nameof(type), $" !! 아이템키가 등록 되지 않음 {type}");

    /// <summary>
    /// A type without a name key, such as NONE or EXP, gives empty text instead of a failed lookup.
    /// </summary>
    public static string GetString(RESOURCE_TYPE resourceType) => ResourceNameKey(resourceType) is { } key ? Localize(key) : "";

    /// <summary>How much a new store holds.</summary>
    public static int GetMaxValue(RESOURCE_TYPE resourceType) => resourceType switch
    {
        RESOURCE_TYPE.TREE or RESOURCE_TYPE.STONE or RESOURCE_TYPE.MEAT => DefineInt("Define_SAVE_RESOURCE_MAX", resourceType - RESOURCE_TYPE.TREE),
        RESOURCE_TYPE.RUINS => DefineInt("Define_RUINS_RESOURCE_VALUE", 1),
        _ => NoStorageLimit,
    };

    /// <summary>The resource of this name in any case, or <c>NONE</c>.</summary>
    public static RESOURCE_TYPE ParseResource(string? name) => Enum.TryParse<RESOURCE_TYPE>(name, true, out var type) && Enum.IsDefined(type) ? type : RESOURCE_TYPE.NONE;

    /// <summary>The counter on the HUD to which a granted resource flies; null while there is no HUD.</summary>
    public static SceneObject? GetRectTransform(RESOURCE_TYPE resourceType) => UIWorldMainView.Current is not { } hud ? null : resourceType switch
    {
        RESOURCE_TYPE.TREE => hud.UIResource.TreeText.Object,
        RESOURCE_TYPE.STONE => hud.UIResource.StoneText.Object,
        RESOURCE_TYPE.MEAT => hud.UIResource.MeatText.Object,
        RESOURCE_TYPE.GOLD => hud.UITopTab.GoldText.Object,
        RESOURCE_TYPE.DIA => hud.UITopTab.DiaText.Object,
        RESOURCE_TYPE.EXP => hud.UITopTab.LevelText.Object,
        _ => hud.UIRightTab.BagRect,
    };

    /// <summary>Icons spread from a place on the canvas and fly to the resource's counter.</summary>
    internal static void ShowResourceFlight(string key, RESOURCE_TYPE type, int amount, Vector2 from)
    {
        // Without a HUD there is no target, so the flight is left out. A resource with no counter
        // of its own, such as RAID, flies to the bag.
        if (GetRectTransform(type) is { } counter)
            UIStateManager.Send<SequenceData, SEQUENCE_TYPE, Action<int>>(
                EventMessageKeys.ShowSequence, new SequenceData(key, amount, amount, from, counter), SEQUENCE_TYPE.SPREAD, static _ => { });
        // Stands outside the condition, so the player is told of the gain even when nothing can
        // fly.
        PopoverManager.ShowInstantToastText(INSTANT_TOAST.RESOURCE, type.ToString(), amount);
    }

    /// <summary>
    /// The keys have to be listed, as they follow no formula: the first seven come from the
    /// resource names, the rest from the item names, and EV_UP_SPECIAL has 127 while EV_UP_NORMAL
    /// has 126. A resource that is missing here gets null, and GetString then shows it without a
    /// name, with no error to point it out.
    /// </summary>
    private static string? ResourceNameKey(RESOURCE_TYPE type) => type switch
    {
        RESOURCE_TYPE.TREE => "LocalizeResourceName000000",
        RESOURCE_TYPE.STONE => "LocalizeResourceName000001",
        RESOURCE_TYPE.MEAT => "LocalizeResourceName000002",
        RESOURCE_TYPE.GOLD => "LocalizeResourceName000003",
        RESOURCE_TYPE.MAP => "LocalizeResourceName000004",
        RESOURCE_TYPE.DIA => "LocalizeResourceName000005",
        RESOURCE_TYPE.RED_STONE => "LocalizeResourceName000006",
        RESOURCE_TYPE.DIMENSIONAL_STONE => "LocalizeItemName000052",
        RESOURCE_TYPE.RED_DIMENSIONAL_STONE => "LocalizeItemName000053",
        RESOURCE_TYPE.INF_NONE => "LocalizeItemName000082",
        RESOURCE_TYPE.INF_POISON => "LocalizeItemName000083",
        RESOURCE_TYPE.INF_FROZEN => "LocalizeItemName000084",
        RESOURCE_TYPE.INF_BURN => "LocalizeItemName000085",
        RESOURCE_TYPE.INF_BLEEDING => "LocalizeItemName000086",
        RESOURCE_TYPE.ARTIFACT_NONE => "LocalizeItemName000077",
        RESOURCE_TYPE.ARTIFACT_POISON => "LocalizeItemName000078",
        RESOURCE_TYPE.ARTIFACT_FROZEN => "LocalizeItemName000079",
        RESOURCE_TYPE.ARTIFACT_BURN => "LocalizeItemName000080",
        RESOURCE_TYPE.ARTIFACT_BLEEDING => "LocalizeItemName000081",
        RESOURCE_TYPE.PUB_MILEAGE => "LocalizeItemName000089",
        RESOURCE_TYPE.RUINS => "LocalizeItemName000100",
        RESOURCE_TYPE.CHARM => "LocalizeItemName000101",
        RESOURCE_TYPE.RUNE_RARE => "LocalizeItemName000104",
        RESOURCE_TYPE.RUNE_UNIQUE => "LocalizeItemName000105",
        RESOURCE_TYPE.RUNE_STR => "LocalizeItemName000106",
        RESOURCE_TYPE.RUNE_DEX => "LocalizeItemName000107",
        RESOURCE_TYPE.RUNE_INT => "LocalizeItemName000108",
        RESOURCE_TYPE.RAID => "LocalizeItemName000116",
        RESOURCE_TYPE.EV_UP_SPECIAL => "LocalizeItemName000127",
        RESOURCE_TYPE.EV_UP_NORMAL => "LocalizeItemName000126",
        RESOURCE_TYPE.PIECE_NORMAL => "LocalizeItemName000134",
        RESOURCE_TYPE.PIECE_RARE => "LocalizeItemName000135",
        RESOURCE_TYPE.PIECE_UNIQUE => "LocalizeItemName000136",
        RESOURCE_TYPE.PIECE_LEGEND => "LocalizeItemName000137",
        RESOURCE_TYPE.GOLD_BAR => "LocalizeItemName000143",
        _ => null,
    };
}
