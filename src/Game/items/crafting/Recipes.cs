namespace Tovrin;

/// <summary>Which recipes are on offer, and the crafting itself.</summary>
public static class Recipes
{
    /// <summary>As a filter: gear of any slot.</summary>
    public const int AnyType = 9;

    private static UserCraft Counters => UserDataManager.User.Craft;

    private static IEnumerable<TableCraftData> All => TableAccess.RowsOf(TableAccess.GetTableCraftDictionary());

    /// <summary>One recipe of each group, and those at their limit last.</summary>
    /// <param name="equipType">Null on tabs without a filter.</param>
    public static List<TableCraftData> OnOffer(int category, int? equipType) =>
    [
        .. All.Where(row => row.category == category && IsOnOffer(row))
            .Where(row => equipType is null || row.equipType == equipType || (equipType == AnyType && row.craftGroup == 0))
            .DistinctBy(static row => row.craftGroup == 0 ? row.Key : $"{row.craftGroup}")
            .OrderBy(IsAtLimit),
    ];

    /// <summary>The ways to make the same thing, this one among them.</summary>
    public static IEnumerable<TableCraftData> GroupOf(TableCraftData recipe) =>
        All.Where(row => row.craftGroup != 0 && row.craftGroup == recipe.craftGroup && row.category == recipe.category && IsOnOffer(row));

    public static bool IsAtLimit(TableCraftData recipe) => !Counters.HasCraft(recipe.Key);

    public static IEnumerable<(string Key, int Count)> Materials(TableCraftData recipe) => recipe.itemKeys.Zip(recipe.itemCount);

    /// <summary>The key of the text that says why it can't be made now; null when it can.</summary>
    public static string? Refusal(TableCraftData recipe) =>
        Materials(recipe).GroupBy(static need => need.Key).Any(static needs => Logic_ItemNavigation.GetItemCount(needs.Key) < needs.Sum(static need => need.Count)) ? "LocalizeUIToast000001"
        : recipe.abyssEquip && UserDataManager.GetCurWorldType() != WORLD_TYPE.ABYSS ? "LocalizeUIBag000020"
        : IsAtLimit(recipe) || !IsOnOffer(recipe) ? "LocalizeUIBag000021"
        : null;

    /// <summary>What it makes: the levels of gear, or what else it is good for.</summary>
    public static string Description(TableCraftData recipe) => recipe.viewMinLv != 0 || recipe.viewMaxLv != 0
        ? $"{UtilDunmere.Localize("LocalizeUIEquipment000017")}: {recipe.viewMinLv} - {recipe.viewMaxLv}"
        : TableAccess.GetTableItemData(recipe.itemKey) is { uDesc.Length: > 0 } item ? UtilDunmere.Localize(item.uDesc) : "";

    /// <summary>When a recipe at its limit can be made again.</summary>
    public static string RenewalText(TableCraftData recipe)
    {
        var (now, again) = (APIManager.GetNowUnixTime(), UtilDunmere.Localize("LocalizeUIBag000019"));
        return recipe.craftResetType switch
        {
            PURCHASE_RESET_TYPE.DAILY => again + UtilDunmere.GetTimeHMSTextLocalize(APIManager.MidnightAfter(now) - now),
            PURCHASE_RESET_TYPE.WEEKLY => again + UtilDunmere.GetTimeDHMSTextLocalizeSplit(APIManager.MondayAfter(now) - now),
            PURCHASE_RESET_TYPE.MONTHLY => again + UtilDunmere.GetTimeDHMSTextLocalizeSplit(APIManager.MonthAfter(now) - now),
            PURCHASE_RESET_TYPE.ETERNAL => UtilDunmere.Localize("LocalizeUIBag000021"),
            _ => "",
        };
    }

    /// <returns>False when nothing has changed.</returns>
    public static async Task<bool> Craft(TableCraftData recipe)
    {
        var isMade = await ServerSave.Run("CRAFT", () => Refusal(recipe) is null, () => Make(recipe), () =>
        {
            Counters.AddCraftCount(recipe.Key, -1);
            Counters.RemoveCraftList(recipe.Key);
        });
        LogManager.Send(LogData.Create("Log_CRAFT").Add(ParameterKey.CRAFT_CAT, "GET").Add(ParameterKey.ACHIVE_ID, recipe.itemKey).Add(ParameterKey.RSN, $"{isMade}"));
        return isMade;
    }

    internal static int LevelOf(TableCraftData recipe) => Chance.Range(recipe.addMinLv, recipe.addMaxLv);

    private static void Make(TableCraftData recipe)
    {
        var bag = UserDataManager.UserInventory;
        foreach (var (key, count) in Materials(recipe))
        {
            if (TableAccess.GetTableItemData(key) is { itemType: ITEM_TYPE.RESOURCE } resource) UserDataManager.User.UseResource(resource.ResourceType, count, RSN_KEY.CRAFT);
            else bag.UseInventoryItem(key, 0, count, null);
        }
        bag.AddInventoryItem(recipe.itemKey, LevelOf(recipe), recipe.itemAmount, RSN_KEY.CRAFT, show: false);
        Counters.AddCraftCount(recipe.Key, 1);
    }

    private static bool IsOnOffer(TableCraftData recipe)
    {
        var now = APIManager.GetNowUnixTime();
        return now >= recipe.startTime && (recipe.endTime == 0 || now <= recipe.endTime);
    }
}
