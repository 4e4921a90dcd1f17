namespace Tovrin;

/// <summary>Marks on the ground where a skill will hit. A glowing floor is a promise.</summary>
public sealed class RangeCircle : Component
{
    [ByCode]
    public SpriteRenderer Picture { get; set; } = null!;

    protected override void OnCreated() => Picture ??= Object.GetBelow<SpriteRenderer>()!;

    public void SetRange(TableRangeDataData range, TEAM team, float angle, float time)
    {
        Tween.StopAll(this);
        Object.LocalRotation = range.rangeType == RANGE_TYPE.BOX ? angle : 0;
        var size = range.rangeType == RANGE_TYPE.BOX ? new Vector2(range.rangeAngle, range.rangeRadius) : new Vector2(range.rangeRadius * 2, range.rangeRadius);
        var picture = Picture.Sprite?.Size ?? Vector2.One;
        Picture.Tint = (team == TEAM.PLAYER ? ColorSet.FillColor : ColorSet.HELL).Faded(0.35f);
        Object.LocalScale = size / picture;
        if (time <= 0) return;
        Tween.Value(0.4f, 1, time, part => Object.LocalScale = size / picture * part, this).With(Ease.InSine).OnEnd(Despawn);
    }

    public void Despawn()
    {
        Tween.StopAll(this);
        if (Object.IsActive) PoolManager.ActorPool.Despawn(this);
    }
}
