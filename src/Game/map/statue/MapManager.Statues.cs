namespace Tovrin;

// The figures that wear the party's gear: those in town, and the one on the preview stage.
public partial class MapManager
{
    /// <param name="equipped">The piece that was just put on; without one all parts are looked up anew.</param>
    public void ResetStatue(EquipmentItemData? equipped = null)
    {
        foreach (var statue in BuildingActors.OfType<StatueActor>())
        {
            if (equipped is null) statue.OnResetAll();
            else statue.OnReset(equipped);
        }
    }

    public void OnEnterStatuePreview(FIELD_TYPE fieldType)
    {
        SetPreview(PREVIEW_TYPE.STATUE);
        PreviewStage.Instance.Statue.Initialize();
        PreviewStage.Instance.Statue.OnEnter(fieldType, true);
    }

    public void OnRefreshStatuePreview(EquipmentItemData equipped) => PreviewStage.Instance.Statue.OnEquipPart(equipped, true);

    public void RemoveEventStatuePreivew()
    {
        PreviewStage.Instance.EventStatue.OrNull()?.Object.Destroy();
        PreviewStage.Instance.EventStatue = null;
    }

    public void InstantiateEventStatuePreview(string prefab)
    {
        var stage = PreviewStage.Instance;
        RemoveEventStatuePreivew();
        stage.EventStatue = Util.LoadInstantiate<StatuePreview_Event>(prefab, stage.Object);
        stage.EventStatue?.Object.SetActive(false);
    }
}
