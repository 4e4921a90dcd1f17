namespace Tovrin;

/// <summary>
/// The recipes: he makes the dearest piece of gear that he can pay for and may wear, unless he has one like it, the Ends for his first crest,
/// and whatever can be made of what piles up.
/// </summary>
public sealed class CraftChore : Chore
{
    private const int MaterialsTab = 0, GearTab = 3;
    private const int CrestLevel = 45;
    private const int Hoard = 3000, Plenty = 10;
    private const string Ends = "Item004011";

    public override bool IsDue => Sees("Bag") && User.Level >= UIInventoryPopupView.CraftLevel && (Gear ?? MoreEnds ?? Surplus) is not null;

    /// <summary>The first crest that can be engraved is made of what refining would use up.</summary>
    internal static bool SavesForCrest => User.Level >= CrestLevel
        && !GearChoice.OfCategory((int)EQUIP_TYPE.LEGEND_CHARM).Exists(static crest => crest.TableItemData.itemGrade == GRADE_TYPE.LEGEND);

    private static TableCraftData? Gear => Recipes.OnOffer(GearTab, Recipes.AnyType).LastOrDefault(static recipe => Recipes.Refusal(recipe) is null
        && TableAccess.GetTableEquipData(TableAccess.GetTableItemData(recipe.itemKey)?.itemDetailKey) is { } gear && gear.limitLv <= User.Level
        && !UserDataManager.UserInventory.EquipmentItemDatas.Exists(piece => piece.Key == recipe.itemKey));

    private static TableCraftData? MoreEnds =>
        SavesForCrest ? Recipes.OnOffer(MaterialsTab, null).Find(static recipe => recipe.itemKey == Ends && Recipes.Refusal(recipe) is null) : null;

    /// <summary>Made of what he has too much of, the greatest hoard first.</summary>
    private static TableCraftData? Surplus => Recipes.OnOffer(MaterialsTab, null).SelectMany(static recipe => Recipes.GroupOf(recipe).DefaultIfEmpty(recipe))
        .Where(static way => Recipes.Refusal(way) is null && (PortionsOf(way) >= Plenty || Logic_ItemNavigation.GetItemCount(way.itemKeys[0]) >= Hoard)).MaxBy(PortionsOf);

    protected override async Task Do()
    {
        await Press("Bag", "Craft");
        await Await<UICraftPopupView>();
        while (MoreEnds is not null)
        {
            var held = Logic_ItemNavigation.GetItemCount(Ends);
            await Make("MaterialsTab", Ends, () => Logic_ItemNavigation.GetItemCount(Ends) > held);
        }
        while (Surplus is { } way)
        {
            var held = Logic_ItemNavigation.GetItemCount(way.itemKey);
            await Make("MaterialsTab", way.itemKey, () => Logic_ItemNavigation.GetItemCount(way.itemKey) > held, way.craftGroup == 0 ? null : way.itemKeys[0]);
        }
        if (Gear?.itemKey is { } item) await Make("GearTab", item, () => UserDataManager.UserInventory.EquipmentItemDatas.Exists(piece => piece.Key == item));
    }

    private static int PortionsOf(TableCraftData way) => Logic_ItemNavigation.GetItemCount(way.itemKeys[0]) / way.itemCount[0];

    /// <param name="material">Where there is a choice.</param>
    private async Task Make(string tab, string item, Func<bool> isMade, string? material = null)
    {
        await Press(tab);
        await Press(button => button.Get<UICraftCell>()?.Key == item, $"the recipe of {item}");
        if (material is not null)
        {
            await Press("Change");
            await Await<UICraftItemSelectPopupView>();
            await Press(button => button.Object.GetAbove<UIItemCell>()?.Key == material || button.Get<UIItemCell>()?.Key == material, material);
            await Press("Confirm");
        }
        await Press("Make");
        await Until(isMade, $"{item} is made");
        await BackTo<UICraftPopupView>();
    }
}
