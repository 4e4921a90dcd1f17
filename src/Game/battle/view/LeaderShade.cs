/*
 * Draws the leader's body a second time, faint and on the effects layer, while he stands behind a
 * building; for other heroes Draw returns early.
 */
namespace Tovrin;

/// <summary>Lies on each hero. Where a building hides the leader, he shines through it.</summary>
public sealed class LeaderShade : WorldDrawable
{
    private const float Opacity = 0.45f;

    private UnitActor Hero => field ??= Get<UnitActor>()!;

    protected override void OnCreated()
    {
        base.OnCreated();
        DrawLayer = DrawLayer.Effects;
    }

    public override void Draw(Painter painter)
    {
        if (!UnitManager.IsValid() || UnitManager.Instance.LeaderHero != Hero || Hero.UnitBody?.Drawing is not { } body || !IsHidden(Object.Position)) return;
        var tint = body.Tint;
        body.Tint = tint.Faded(tint.A * Opacity);
        body.Draw(painter);
        // The body's own drawing uses the same tint, so it has to go back.
        body.Tint = tint;
    }

    private static bool IsHidden(Vector2 place)
    {
        if (!MapManager.IsValid()) return false;
        foreach (var building in MapManager.Instance.BuildingActors)
        {
            if (building.BuildingBody?.MainSprite is not { Sprite: { } picture } drawing) continue;
            var (way, size) = (place - building.Object.Position, picture.Size * drawing.Object.LocalScale);
            // Larger Y lies farther back. Behind a building 4 wide and 5 high he is hidden when
            // less than 4 above its position and less than 2 to either side.
            if (way.Y > 0 && way.Y < size.Y * 0.8f && MathF.Abs(way.X) < size.X / 2) return true;
        }
        return false;
    }
}
