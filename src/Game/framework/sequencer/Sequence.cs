namespace Tovrin;

/// <summary>One step of a flight.</summary>
public abstract class Sequence : Component
{
    private float _elapsed;

    public EasingType Ease { get; set; }

    /// <summary>Steps of one order run together.</summary>
    public int Order { get; set; }

    public float Duration { get; set; } = 1;

    public bool IsPlaying { get; private set; }

    [ByCode]
    protected SequenceObject Flyer { get; private set; } = null!;

    /// <summary>Later steps begin where the object is by then.</summary>
    protected Vector2 Start { get; private set; }

    protected float Part => _elapsed / Duration;

    public virtual void Play(SequenceObject flyer)
    {
        Flyer = flyer;
        Start = Order == 0 ? flyer.StartPos : flyer.Object.Position;
        _elapsed = 0;
        IsPlaying = true;
    }

    /// <summary>A step that ends leaves the object where the frame before had put it.</summary>
    public void Process()
    {
        if (!IsPlaying) return;
        _elapsed += Clock.Delta;
        if (_elapsed >= Duration) End();
        else DoProcess();
    }

    protected virtual void End() => IsPlaying = false;

    protected abstract void DoProcess();

    protected void MoveStraight(Vector2 dest) => Flyer.Object.Position = Easing.Ease(Ease, Start, dest, Part);

    protected void MoveCurve(Vector2 curvePoint, Vector2 dest) => Flyer.Object.Position = Easing.Bezier(Ease, Start, curvePoint, dest, Part);
}

/// <summary>Waits.</summary>
public class SequenceDelay : Sequence
{
    protected override void DoProcess() { }
}

/// <summary>Hops to a random side.</summary>
public class SequenceJump : Sequence
{
    private Vector2 _top;
    private Vector2 _landing;

    public float JumpPowerX { get; set; } = 2;

    public float JumpPowerY { get; set; } = 4;

    public float FloorHeight { get; set; } = -1;

    public override void Play(SequenceObject flyer)
    {
        base.Play(flyer);
        var height = Chance.Range(JumpPowerY / 2, JumpPowerY);
        var side = Chance.Range(-JumpPowerX, JumpPowerX);
        _top = Start + new Vector2(side / 2, height);
        _landing = Start + new Vector2(side, FloorHeight);
    }

    protected override void DoProcess() => MoveCurve(_top, _landing);
}

/// <summary>Flies to the target in a bow: up or down when it lies more to the side, else to a side.</summary>
public class SequenceMoveCurve : Sequence
{
    private Vector2 _bend;

    public bool IsRandomCurveDirection { get; set; } = true;

    public float Curvrature { get; set; } = 2;

    public override void Play(SequenceObject flyer)
    {
        base.Play(flyer);
        var end = flyer.DestPos;
        var way = Vector2.Abs(end - Start);
        var curve = IsRandomCurveDirection && Chance.Range(0, 2) == 0 ? -Curvrature : Curvrature;
        _bend = way.X >= way.Y ? new((Start.X + end.X) / 2, Start.Y + curve) : new(Start.X + curve, (Start.Y + end.Y) / 2);
    }

    protected override void DoProcess() => MoveCurve(_bend, Flyer.DestPos);
}

public class SequenceMoveStraight : Sequence
{
    protected override void DoProcess() => MoveStraight(Flyer.DestPos);
}

/// <summary>Grows or shrinks, and has its normal size again at the end.</summary>
public class SequenceScale : Sequence
{
    public float StartScale { get; set; } = 0.5f;

    public float EndScale { get; set; } = 1;

    protected override void DoProcess() => Flyer.Object.LocalScale = new(Easing.Ease(Ease, StartScale, EndScale, Part));

    protected override void End()
    {
        base.End();
        Flyer.Object.LocalScale = Vector2.One;
    }
}

/// <summary>Moves to a random place nearby.</summary>
public class SequenceSpread : Sequence
{
    private Vector2 _place;

    public float SpreadRange { get; set; } = 1.5f;

    public override void Play(SequenceObject flyer)
    {
        base.Play(flyer);
        var (sin, cos) = MathF.SinCos(Chance.Range(0, 2 * MathF.PI));
        _place = Start + (new Vector2(cos, sin) * SpreadRange * MathF.Sqrt(Chance.Unit));
    }

    protected override void DoProcess() => MoveStraight(_place);
}
