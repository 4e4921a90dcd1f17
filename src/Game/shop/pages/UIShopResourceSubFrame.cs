namespace Tovrin;

/// <summary>Currencies, keys and tickets, in one block for each.</summary>
public sealed class UIShopResourceSubFrame : UIShopSubFrameBase
{
    /// <summary>By then the page that was just chosen is laid out.</summary>
    private const int FramesToSettle = 5;
    private const float ScrollSeconds = 0.2f;

    private List<UIShopResourceTab> blocks = [];
    private ScrollView Scroll = null!;

    public override void OnRefresh() => blocks.ForEach(static block => block.OnRefresh());

    public override bool CheckNote() => blocks.Exists(static block => block.CheckNote());

    public void MoveScroll(RESOURCE_TYPE resourceType) => UtilDunmere.WaitFrame(() =>
    {
        if (IsDestroyed) return;
        var block = blocks.Find(block => block.ResourceType == resourceType && block.IsActive);
        var depth = block is null ? 0 : block.Object.Layout!.CanvasBox.Y - Scroll.Content.CanvasBox.Y;
        Scroll.ScrollTo(new Vector2(0, Math.Min(depth / InnerScale, Scroll.Most.Y)), ScrollSeconds);
    }, FramesToSettle);

    /// <summary>The window may still be growing.</summary>
    private float InnerScale => Math.Max(Scroll.Content.CanvasBox.Width / Scroll.Content.Size.X, 0.01f);

    protected override void OnEnter()
    {
        foreach (var _ in blocks.Where(static block => block.IsAvailable())) MaxApplovinAdsManager.Instance.LogImpress(RSN_KEY.SHOP);
    }
}
