/*
 * Loads a bag sample, adds the crest, service or drawn gear that a picture needs, and returns the
 * piece or row to show. Each public method begins with BagSamples.Load, so changes to the game
 * belong after the call. New gear goes through Add, which puts the piece into the bag before it is
 * equipped or altered.
 */
namespace Tovrin;

/// <summary>The games behind the gallery's pictures of crests and services.</summary>
public static class TreasureSamples
{
    private static UserInventory Bag => UserDataManager.UserInventory;

    /// <summary>Loads a game with some crests, and gives the first; in the empty game that is a plain one.</summary>
    public static EquipmentItemData Crest(SampleContent content)
    {
        BagSamples.Load(content);
        // Takes out the crests that the bag sample brought, so that the picture has just those
        // added below.
        Bag.EquipmentItemDatas.RemoveAll(static piece => piece.TableEquipData.category == (int)EQUIP_TYPE.LEGEND_CHARM);
        if (content == SampleContent.Empty) return Add("Item750200");

        UserDataManager.User.Level = content == SampleContent.Longest ? 60 : 36;
        Bag.AddInventoryItem(Engraving.Wax, 0, 240, null, show: false);
        var crest = Add("Item001992");
        // One option at index 0, or two at 0 and 1 for Longest.
        for (var i = 0; i < (content == SampleContent.Longest ? 2 : 1); i++) crest.AddRandomMainOption(i);
        Bag.EquipSpecialItem(crest, 0, FIELD_TYPE.MAIN);
        // D2 pads the number to two digits, which gives Item750200 to Item750211.
        for (var i = 0; i < 12; i++) Add($"Item7502{i:D2}");
        Add("Item001990").IsHide = true;
        return crest;
    }

    /// <summary>Loads a game that knows the Long Hall: with its service half laid, or carried by Crock.</summary>
    public static TableArtifactsData Service(SampleContent content)
    {
        BagSamples.Load(content);
        var (user, row) = (UserDataManager.User, TableAccess.GetTableArtifactsData("Artifacts000")!);
        (user.atfBtn, user.InfinityLv[CC_TYPE.NONE]) = (true, 0);
        Bag.AddArtifact(CC_TYPE.NONE, row.Key, FIELD_TYPE.MAIN);
        string[] parts = ["Item090000", "Item094001", "Item092002", "Item091003"];
        // Select is lazy, so each part is added to the bag and equipped before the next one is
        // made. Empty takes the first two parts, the other contents take four.
        foreach (var part in parts.Take(content == SampleContent.Empty ? 2 : 4).Select(Add)) Bag.EquipItem(part, part.TableEquipData.category, FIELD_TYPE.MAIN);
        // Empty ends here, with the artifact added but no resources, level or hero given to it.
        if (content == SampleContent.Empty) return row;

        user.AddResource(row.needResource, 640, null, false);
        user.AddResource(row.drawResource, 43, null, false);
        var artifact = Bag.GetArtifact(row.Key)!;
        (artifact.Active, artifact.Level) = (true, content == SampleContent.Longest ? 24 : 3);
        Bag.CurPresetData.EquipArtifactHero(row.Key, "Unit000002");
        return row;
    }

    public static List<EquipmentItemData> Drawn(SampleContent content)
    {
        BagSamples.Load(content);
        return content == SampleContent.Empty ? [Add("Item091003")] : [Add(content == SampleContent.Longest ? "Item094041" : "Item090000"), Add("Item092002")];
    }

    private static EquipmentItemData Add(string key)
    {
        var piece = new EquipmentItemData(key).Init();
        Bag.AddGear(piece);
        return piece;
    }
}
