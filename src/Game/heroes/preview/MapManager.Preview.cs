namespace Tovrin;

/// <summary>The stage on which popups show heroes and buildings.</summary>
public partial class MapManager
{
    public SinglePreview SinglePreview => PreviewStage.Instance.SinglePreview;

    public BonfirePreview BonfirePreview => PreviewStage.Instance.BonfirePreview;

    public void SetPreview(PREVIEW_TYPE previewType) => PreviewStage.Instance.SetPreview(previewType);
}
