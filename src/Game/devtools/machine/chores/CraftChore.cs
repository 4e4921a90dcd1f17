namespace Tovrin;

/// <summary>The recipes for gear: he makes the dearest piece that he can pay for and may wear, unless he has one like it.</summary>
public sealed class CraftChore : Chore
{
    private const int GearTab = 3;

    public override bool IsDue => Sees("Bag") && User.Level >= UIInventoryPopupView.CraftLevel && Wanted is not null;

    private static TableCraftData? Wanted => Recipes.OnOffer(GearTab, Recipes.AnyType).LastOrDefault(static recipe => Recipes.Refusal(recipe) is null
        && TableAccess.GetTableEquipData(TableAccess.GetTableItemData(recipe.itemKey)?.itemDetailKey) is { } gear && gear.limitLv <= User.Level
        && !UserDataManager.UserInventory.EquipmentItemDatas.Exists(piece => piece.Key == recipe.itemKey));

    protected override async Task Do()
    {
        var item = Wanted!.itemKey;
        await Press("Bag", "Craft");
        await Await<UICraftPopupView>();
        await Press("GearTab");
        await Press(button => button.Get<UICraftCell>()?.Key == item, $"the recipe of {item}");
        await Press("Make");
        await Until(() => UserDataManager.UserInventory.EquipmentItemDatas.Exists(piece => piece.Key == item), $"{item} is made");
    }
}
