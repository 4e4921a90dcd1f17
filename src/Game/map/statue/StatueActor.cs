namespace Tovrin;

/// <summary>A figure in town that wears the party's gear, with a mark for each artifact that is complete.</summary>
public sealed class StatueActor : BuildingActor
{
    public StatuePreview StatuePreview { get; set; } = null!;

    /// <summary>In the order of the artifacts' index.</summary>
    public List<SceneObject> ArtifactObj { get; set; } = [];

    public void OnResetAll()
    {
        StatuePreview.Initialize();
        StatuePreview.OnEnter(UtilDunmere.GetFieldType(), false);
        ResetArtifact();
    }

    public void OnReset(EquipmentItemData? equipmentItemData)
    {
        ResetArtifact();
        if (equipmentItemData is not null) StatuePreview.OnEquipPart(equipmentItemData, false);
    }

    public void ResetArtifact()
    {
        var rows = TableAccess.RowsOf(TableAccess.GetTableArtifactsDictionary()).OrderBy(row => row.index).ToList();
        var isShown = UserDataManager.GetCurWorldType() != WORLD_TYPE.EVENT;
        for (var i = 0; i < ArtifactObj.Count; i++)
            ArtifactObj[i].SetActive(isShown && i < rows.Count && UserDataManager.UserInventory.GetArtifact(rows[i].Key) is { IsLock: false });
    }

    protected override void SetUp()
    {
        base.SetUp();
        OnResetAll();
    }
}
