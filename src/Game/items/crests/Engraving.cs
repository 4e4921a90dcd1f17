/*
 * Adds random options to legend crests for wax and removes them for an unpicker. IsPossible and
 * Cost are also read by the crest popup, but Add checks and pays again by itself. Add keeps its
 * result whatever the save does, while Remove runs through ServerSave with a check, a change and a
 * way to take it back.
 */
namespace Tovrin;

/// <summary>Writing a further option on a legend crest, and unpicking one.</summary>
public static class Engraving
{
    public const string Wax = "Item009063";
    public const string Unpicker = "Item009404";

    private const string Trigger = "SYMBOL_ENGRAVE";
    private const int Places = 2;

    private static UserInventory Bag => UserDataManager.UserInventory;

    /// <summary>
    /// The cost depends on the place to be filled: index 0 for a crest without engravings, 1 for
    /// one that has a single engraving.
    /// </summary>
    public static int Cost(EquipmentItemData crest) => UtilDunmere.DefineInt("Define_SYMBOL_ENGRAVE_COST", Logic_SymbolOptions.GetAddOptionIndex(crest));

    public static bool IsPossible(EquipmentItemData crest) =>
        crest is { IsHide: false, TableItemData.itemGrade: GRADE_TYPE.LEGEND } && crest.GetMainOptionsCount() < Places && Logic_SymbolOptions.HasCandidate(crest);

    /// <summary>What is drawn stands, however long the server takes.</summary>
    /// <returns>Null when nothing was spent.</returns>
    public static async Task<TableUpgradeStatData?> Add(EquipmentItemData crest)
    {
        if (!IsPossible(crest)) return null;
        // Payment comes before the draw, so a lack of wax leaves the crest untouched.
        if (!Bag.UseInventoryItem(Wax, 0, Cost(crest), RSN_KEY.SYMBOL_ENGRAVE))
        {
            Toast.Show("LocalizeUIToast000001");
            return null;
        }
        var option = crest.AddRandomMainOption(Logic_SymbolOptions.GetAddOptionIndex(crest));
        await UtilDunmere.WaitSaveServerAsync(Trigger, 0.05f);
        return option;
    }

    /// <summary>
    /// The option's key is read first. The check compares it again, so that a different option that
    /// has moved to this index is not removed, and the last action inserts it at its old place. An
    /// empty place returns false without a save.
    /// </summary>
    public static async Task<bool> Remove(EquipmentItemData crest, int index) => Standing(crest, index) is { } key && await ServerSave.Run(
        Trigger,
        () => Bag.GetInventoryItemCount(Unpicker) >= 1 && Bag.HasEquipItemData(crest) && Standing(crest, index) == key,
        () =>
        {
            Bag.UseInventoryItem(Unpicker, 0, 1, RSN_KEY.SYMBOL_ENGRAVE);
            crest.RemoveMainOption(index);
        },
        () => crest.MainOptions!.Insert(index, key));

    /// <summary>
    /// Null for a missing list as well as for an index outside it.
    /// </summary>
    private static string? Standing(EquipmentItemData crest, int index) => crest.MainOptions?.ElementAtOrDefault(index);
}
