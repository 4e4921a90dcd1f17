/*
 * Turns the place keys of a dungeon into rows, which Initialize looks up through TableAccess.
 */
namespace Tovrin;

/// <summary>The places that a dungeon runs through.</summary>
public partial class TablePlaceGroupData
{
    public List<TablePlaceData?> TablePlaceDatas { get; } = [];

    public TablePlaceData? TableBossPlace { get; private set; }

    public override void Initialize()
    {
        // Emptied first, so that initialising again doesn't double the list.
        TablePlaceDatas.Clear();
        // Nulls are kept, so each index matches the one in placeList.
        TablePlaceDatas.AddRange(placeList.Select(TableAccess.GetTablePlaceData));
        TableBossPlace = placeList.Count > 0 ? TableAccess.GetTablePlaceData(bossPlace) : null;
    }
}
