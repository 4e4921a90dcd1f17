namespace Tovrin;

/// <summary>What a site will become, growing in its scaffold as it is paid.</summary>
public sealed class RisingWalls : Component
{
    private SpriteRenderer Picture = null!;
    private BaseBuildingActor? _site;
    private float _shown;

    /// <summary>Borrows the building from the pool for a moment, to see how it looks.</summary>
    public void Show(BaseBuildingActor site, string? template)
    {
        var model = PoolManager.ActorPool.Spawn<BuildingActor>(template);
        Object.SetActive(model?.Body is BuildingBody);
        if (model?.Body is BuildingBody body)
        {
            body.SetBody(site.Key);
            (Picture.Sprite, Picture.Object.LocalPosition) = (body.MainSprite.Sprite, body.MainSprite.Object.LocalPosition);
        }
        PoolManager.ActorPool.Despawn(model);
        _site = site;
        Grow(site.PaidShare);
    }

    protected override void OnStep()
    {
        var paid = _site?.PaidShare ?? 0;
        if (paid != _shown) Grow(MathF.Min(paid, _shown + (Clock.Delta * 1.1f)));
    }

    private void Grow(float share)
    {
        _shown = share;
        Picture.Object.LocalScale = new Vector2(share > 0 ? float.Lerp(0.2f, 0.8f, share) : 0);
    }
}
