namespace Tovrin;

/// <summary>Sends up parts of a service for shards.</summary>
public static class Dumbwaiter
{
    public static int MostDraws => UtilDunmere.DefineInt("Define_MAX_DRAW_ARTIFACTS");

    /// <summary>The services of the rooms that the player has been in.</summary>
    public static List<TableArtifactsData> Menu() =>
        [.. TableAccess.RowsOf(TableAccess.GetTableArtifactsDictionary()).Where(static row => row.Available).OrderBy(static row => row.index)];

    /// <summary>Pays, and puts what is drawn into the bag, also beyond its limit. A blank is paid like any other draw.</summary>
    /// <returns>Null when nothing was spent; the player has been told why.</returns>
    public static List<EquipmentItemData>? Draw(TableArtifactsData row, int count)
    {
        if (Logic_InventoryCheck.IsFull(FIELD_TYPE.MAIN))
        {
            Toast.Show("LocalizeUICommon000060");
            return null;
        }
        if (!UserDataManager.User.UseResource(row.drawResource, row.drawCost * count, RSN_KEY.ARTIFACT_DRAW)) return null;
        var drops = TableAccess.GetTableDropItemData(row.drawItems);
        var parts = Enumerable.Range(0, count).Select(_ => drops?.RandomItem()?.ItemData).OfType<TableItemData>()
            .Select(static item => new EquipmentItemData(item.Key).Init()).ToList();
        parts.ForEach(UserDataManager.UserInventory.AddGear);
        return parts;
    }
}
