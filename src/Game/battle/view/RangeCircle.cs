namespace Tovrin;

/// <summary>Marks on the ground where a skill will hit, in its true shape, and fills up until it does. A glowing floor is a promise.</summary>
public sealed class RangeCircle : WorldDrawable
{
    private const float Rim = 0.09f;
    private static readonly Color Friendly = Color.Rgb(0x3BE2FF);
    private static readonly Color Hostile = Color.Rgb(0xF70227);
    private TableRangeDataData? _range;
    private Sprite? _disc;
    private Sprite? _ring;
    private float _time;
    private float _passed;
    private int _use;

    public RangeCircle() => DrawLayer = DrawLayer.GroundMarks;

    /// <summary>A hold on a mark that may end by itself: after that it no longer reaches the pooled object.</summary>
    public readonly struct Loan(RangeCircle? mark)
    {
        private readonly int _use = mark?._use ?? 0;

        public void End()
        {
            if (mark.Exists() && mark._use == _use) mark.Despawn();
        }
    }

    public override float Reach => _range is null ? 0 : _range.rangeRadius + (_range.rangeType == RANGE_TYPE.BOX ? _range.rangeAngle : 0);

    private float Filled => _time <= 0 ? 1 : Ease.InSine.At(MathF.Min(_passed / _time, 1));

    protected override void OnCreated() => (_disc, _ring) = (Assets.Load<Sprite>("mark-disc"), Assets.Load<Sprite>("mark-ring"));

    /// <param name="time">Seconds until the blow; with 0 it stays until its owner takes it away.</param>
    public void SetRange(TableRangeDataData range, TEAM team, float angle, float time)
    {
        (_range, _time, _passed) = (range, time, 0);
        Object.LocalRotation = angle;
        Tint = team == TEAM.PLAYER ? Friendly : Hostile;
    }

    public void Despawn()
    {
        _use++;
        PoolManager.ActorPool.Despawn(this);
    }

    protected override void OnStep()
    {
        _passed += Clock.Delta;
        if (_time > 0 && _passed >= _time) Despawn();
    }

    public override void Draw(Painter painter)
    {
        if (_range is null) return;
        var strength = MathF.Min(_passed / 0.12f, 1);
        if (_range.rangeType == RANGE_TYPE.BOX) DrawLane(painter, _range.rangeAngle, _range.rangeRadius, strength);
        else DrawSector(painter, _range.rangeRadius, MathF.Min(_range.rangeAngle, 360), strength);
    }

    private void DrawLane(Painter painter, float length, float width, float strength)
    {
        var (place, lane) = (Object.WorldMatrix, new Box(-length / 2, -width / 2, length, width));
        painter.DrawRectangle(place, lane, Tint.Faded(0.3f * strength));
        painter.DrawRectangle(place, lane with { Width = length * Filled }, Tint.Faded(0.55f * strength));
        var edge = Tint.Faded(0.9f * strength);
        painter.DrawRectangle(place, lane with { Height = Rim }, edge);
        painter.DrawRectangle(place, lane with { Y = lane.Bottom - Rim, Height = Rim }, edge);
        painter.DrawRectangle(place, lane with { Width = Rim }, edge);
        painter.DrawRectangle(place, lane with { X = lane.Right - Rim, Width = Rim }, edge);
    }

    private void DrawSector(Painter painter, float radius, float opening, float strength)
    {
        // A fill begins at the top of its box, which is turned to the sector's first edge.
        var place = Matrix3x2.CreateRotation(float.DegreesToRadians(90 - (opening / 2))) * Object.WorldMatrix;
        Sweep(_disc, radius, 0.3f);
        Sweep(_disc, radius * Filled, 0.55f);
        Sweep(_ring, radius, 0.95f);

        void Sweep(Sprite? sprite, float reach, float opacity)
        {
            if (sprite is not null)
                painter.Fill(sprite, place, new Box(-reach, -reach, 2 * reach, 2 * reach), Tint.Faded(opacity * strength), FillKind.Clockwise, opening / 360);
        }
    }
}
