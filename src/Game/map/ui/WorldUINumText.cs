namespace Tovrin;

/// <summary>A number that jumps out of whoever was hit, and fades.</summary>
public sealed class WorldUINumText : Component
{
    public Label Text { get; set; } = null!;

    public static void Show(Actor actor, string text, Color color, float size, float speed)
    {
        if (WorldCamera.Main is null) return; // nobody looks
        var place = (actor.UI?.Object.Position ?? actor.GetCenterPosition()) + new Vector2(0, 0.3f);
        PoolManager.WorldUIPool.Spawn<WorldUINumText>()?.SetFloatingText(place, text, color, size, speed);
    }

    public void SetFloatingText(Vector2 place, string str, Color color, float size, float speed)
    {
        var camera = WorldCamera.Main!;
        Text.Text = str;
        Text.Tint = color;
        place += new Vector2(Chance.Range(-0.24f, 0.24f), Chance.Range(-0.08f, 0.08f));
        Object.Position = camera.ToCanvas(place);
        var zoom = 12.5f / camera.HalfHeight;
        Object.LocalScale = new Vector2(size * zoom * 0.4f);
        Tween.Scale(Object, size * zoom, 0.14f / speed).With(Ease.OutBack);
        // The world may move meanwhile: the number stays where the hit was.
        Tween.Value(0, 1, 0.8f / speed, part => Object.Position = camera.ToCanvas(place + new Vector2(0, 1.3f * part)), this).With(Ease.OutCubic);
        Tween.Fade(Text, 0, 0.25f / speed).After(0.55f / speed).OnEnd(EndFloating);
    }

    public void EndFloating() => PoolManager.WorldUIPool.Despawn(this);
}
