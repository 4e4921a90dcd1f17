namespace Tovrin;

/// <summary>The games behind the gallery's pictures of the bag and the Coat Stand.</summary>
public static class BagSamples
{
    public const string Parcel = "Item004020";
    public const string Hatbox = "Item004021";
    public const string OddSock = "Item004022";

    public static void Load(SampleContent content)
    {
        HeroSamples.Load(content);
        Logic_InventoryCheck.HasMonthlyTicket = false;
        if (content == SampleContent.Empty) return;

        (string Key, int Count)[] finds =
        [
            (Parcel, 3), (Hatbox, 1), (OddSock, content == SampleContent.Longest ? 7 : 1), ("Item009037", 2), ("Item001400", 2), ("Item001401", 1), ("Item001412", 1),
            ("Item001423", 1), ("Item001417", 1), ("Item001433", 1), ("Item001101", 1), ("Item001212", 1), ("Item001321", 1), ("Item001502", 1),
        ];
        foreach (var (key, count) in finds) UserDataManager.UserInventory.AddInventoryItem(key, 0, count, null, show: false);
        if (content == SampleContent.Longest) UserDataManager.User.Level = 44;
    }

    /// <summary>Loads the game, and gives its worn weapon; in the empty game that is a first find.</summary>
    public static EquipmentItemData Piece(SampleContent content)
    {
        Load(content);
        var bag = UserDataManager.UserInventory;
        if (content == SampleContent.Empty) bag.AddInventoryItem("Item001400", 0, 1, null, show: false);
        return bag.GetEquipItemData(EQUIP_TYPE.WEAPON, FIELD_TYPE.MAIN) ?? bag.EquipmentItemDatas[0];
    }
}
