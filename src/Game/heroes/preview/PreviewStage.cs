namespace Tovrin;

/// <summary>A place far from the world where figures stand for popups, with the camera that looks at it. All popups share it.</summary>
public sealed class PreviewStage : Component
{
    /// <summary>Figures on the stage are less than half as large as in the world.</summary>
    public const float FigureScale = 0.45f;

    private static readonly Held<PreviewStage?> Built = new(() => null);

    public static PreviewStage Instance => Built.Value.OrNull() ?? (Built.Value = Util.LoadInstantiate<PreviewStage>("Prefab/World/PreviewStage", null)!);

    public WorldCamera Camera { get; set; } = null!;

    public SinglePreview SinglePreview { get; set; } = null!;

    public BonfirePreview BonfirePreview { get; set; } = null!;

    public StatuePreview StatuePreview { get; set; } = null!;

    /// <summary>Brought by an event's statue.</summary>
    [ByCode]
    public StatuePreview? EventStatue { get; set; }

    public StatuePreview Statue => UserDataManager.GetCurWorldType() == WORLD_TYPE.EVENT ? EventStatue.OrNull() ?? StatuePreview : StatuePreview;

    public void SetPreview(PREVIEW_TYPE type)
    {
        SinglePreview.Object.SetActive(type == PREVIEW_TYPE.SINGLE);
        BonfirePreview.Object.SetActive(type == PREVIEW_TYPE.BONFIRE);
        StatuePreview.Object.SetActive(false);
        EventStatue.OrNull()?.Object.SetActive(false);
        if (type == PREVIEW_TYPE.STATUE) Statue.Object.SetActive(true);
    }
}
