namespace Tovrin;

/// <summary>The artifacts of a world, and where what is drawn drops.</summary>
public class UIArtifactDrawPopupParam : UIBasePopupParam<UIArtifactDrawPopupParam>
{
    public TableArtifactsData? Artifacts { get; set; }

    public Vector2 DropPos { get; set; }

    public static UIArtifactDrawPopupParam Create(TableArtifactsData? artifacts, Vector2 dropPos)
    {
        var param = Create();
        (param.Artifacts, param.DropPos) = (artifacts, dropPos);
        return param;
    }
}
