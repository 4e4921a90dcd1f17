namespace Tovrin;

/// <summary>How large the figure is, and all that follows from it: its room on the ground, its shadow, the place of its bar.</summary>
public abstract partial class UnitBody
{
    /// <summary>Up to this height in world units a figure needs no more room than any other.</summary>
    private const float OrdinaryHeight = 2.6f;
    private const float HitRadius = 0.45f;
    private float _figureScale = 1;
    private float _radius;
    private float _girth;

    /// <summary>What is seen of it: a child of the body's object, which hits may shake.</summary>
    protected internal abstract WorldDrawable Drawing { get; }

    /// <summary>Of the drawing as it stands, from its feet.</summary>
    protected abstract float DrawnHeight { get; }

    private SceneObject Figure => Drawing.Object;

    /// <summary>In world units.</summary>
    public float Height => DrawnHeight * _figureScale * Scale;

    public override Vector2 Heart => Object.Position + new Vector2(0, Height * 0.42f);

    public override float Girth => _girth;

    public void Grow(float factor) => SetScale(Scale * factor);

    /// <summary>After a beam has squeezed it.</summary>
    public void RestoreScale() => SetDirection(Object.LocalScale.X >= 0);

    private void SetScale(float scale)
    {
        Scale = scale;
        RestoreScale();
        _girth = Math.Clamp((Height - OrdinaryHeight) * 0.45f, 0, 1.3f);
        if (Center is not null) Center.LocalPosition = new Vector2(0, CenterHeight / scale);
        if (NavAgent is not null) NavAgent.Radius = _radius + (Girth / Walker.ElbowRoom);
        if (Collider is CircleCollider circle) (circle.Offset, circle.Radius) = (new Vector2(0, CenterHeight), HitRadius + Girth);
        if (Unit?.Shadow is { } shadow) shadow.Width = 1.15f + (Girth * 2.6f);
        PlaceOverFeet();
        Drawing.Feet = Feet;
        if (Drawing is SpriteRenderer picture) picture.GivesWay = Team == TEAM.ENEMY && Girth > 0.3f;
    }

    /// <summary>Its shadow and its bar stay with the figure.</summary>
    private void PlaceOverFeet()
    {
        Unit?.Shadow?.Object.LocalPosition = Footing.Shift;
        Unit?.UI?.Object.LocalPosition = Footing.Shift + new Vector2(0, Height + 0.15f);
    }
}
