namespace Tovrin;

/// <summary>Something that fell into the pond and settled. It swims, bumps the falling hook, or swings from the rising one.</summary>
public sealed class Fish : Component, ITouchListener
{
    /// <summary>How far to each side it swings, when it neither crosses the pond nor stays.</summary>
    private const float Swing = 3;

    private const float Pull = 30, Damping = 3, FlashSeconds = 0.25f;

    private static readonly SpriteLook Rare = new() { Outline = Color.Rgb(0x9AE2E5) }, Legend = new() { Outline = Color.Rgb(0xF3DB2D) }, Flash = new() { Flash = 0.9f };

    private SpriteRenderer fishView = null!;
    private float _homeX, _rest, _angle, _turning;
    private Vector2 _pin;
    private double _caughtAt;

    public TableFishData tblFish { get; private set; } = null!;

    public bool hooking { get; private set; }

    private static FishingManager Pond => FishingManager.Instance;

    /// <summary>It is drawn looking left.</summary>
    private int Direction => Object.LocalScale.X < 0 ? 1 : -1;

    private SpriteLook? Outline => tblFish.fishGrade >= FishStock.LegendGrade ? Legend : tblFish.fishGrade >= FishStock.RareGrade ? Rare : null;

    /// <summary>Becomes another fish, at a place in the world.</summary>
    public void Init(Vector2 place)
    {
        Tween.StopAll(Object);
        (tblFish, hooking, Object.Position) = (Pond.Stock.Draw(place.Y), false, place);
        (_homeX, Object.LocalRotation, Object.LocalScale) = (Object.LocalPosition.X, 0, new Vector2(Chance.Range(0, 2) * 2 - 1, 1) * tblFish.size);
        (fishView.Sprite, fishView.Look) = (tblFish.GetSprite(), Outline);
        var body = Get<CircleCollider>()!;
        (body.Offset, body.Radius, body.Watches) = (new Vector2(tblFish.collideOffsetX, tblFish.collideOffsetY), tblFish.collRadius, PhysicsLayer.Mask(nameof(FishingHook)));
        // A rare one stays where it is for the whole run, so another takes its turn.
        if (tblFish.fishGrade >= FishStock.RareGrade) Pond.SupplementFish();
    }

    public void OnUpdate()
    {
        var wave = MathF.Sin(((float)Clock.Time * (hooking ? 16 : 5)) + _homeX) * (tblFish.hasWave || hooking ? 1 : 0.25f);
        (fishView.Object.LocalRotation, fishView.Object.LocalScale) = (wave * 6, new Vector2(1 + (wave * 0.05f), 1 - (wave * 0.05f)));
        if (hooking) Dangle();
        else if (tblFish.fishGrade >= FishStock.RareGrade || !Pond.HasLeftView(Object)) Swim();
        else if (Pond.GetRespawnFishPos() is { } place) Init(place);
    }

    /// <summary>Out of the water, and gone.</summary>
    public void Burst(Vector2 to)
    {
        Tween.Jump(Object, to, Chance.Range(6.5f, 9.5f), 1).With(Ease.Linear);
        Tween.Scale(Object, 0, 0.4f).After(0.6f).With(Ease.InBack);
    }

    void ITouchListener.OnTouchEntered(Collider own, Collider other)
    {
        if (hooking) return;
        if (Pond.state == FISHING_STATE.FALLING) Pond.OnCollisionFish();
        if (!Pond.IsIn(FISHING_STATE.CAN_TRY_HOOK)) return;
        (hooking, _caughtAt, _pin, _rest, _angle, _turning) = (true, Clock.Time, Pond.hook.Pin, Chance.Range(-45f, 45f), 90 * -Direction, 0);
        Object.SetParent(Pond.trHolder, keepWorldPlace: true);
        Pond.OnHookFish(tblFish.Key);
    }

    private void Swim()
    {
        var x = tblFish.moveType switch
        {
            FISH_MOVE_TYPE.STOP => _homeX,
            FISH_MOVE_TYPE.LINEAR => Object.LocalPosition.X + (tblFish.speed * Direction * Clock.Delta),
            _ => _homeX + (Swing * MathF.Sin((float)Clock.Time * tblFish.speed)),
        };
        var turns = tblFish.moveType == FISH_MOVE_TYPE.LINEAR ? x * Direction >= Pond.HalfWidth : (x - Object.LocalPosition.X) * Direction < 0;
        if (turns) Object.LocalScale *= new Vector2(-1, 1);
        Object.LocalPosition = Object.LocalPosition with { X = tblFish.moveType == FISH_MOVE_TYPE.LINEAR ? Math.Clamp(x, -Pond.HalfWidth, Pond.HalfWidth) : x };
    }

    /// <summary>A damped pendulum, head up. Each hangs at an angle of its own, so that all are seen.</summary>
    private void Dangle()
    {
        var pin = Pond.hook.Pin;
        _turning += ((_pin.X - pin.X) * 90) - (((Pull * (_angle - _rest)) + (Damping * _turning)) * Clock.Delta);
        _angle = Math.Clamp(_angle + (_turning * Clock.Delta), -100, 100);
        _pin = pin;
        Object.LocalRotation = _angle + (90 * Direction);
        Object.Position = pin + new Vector2(0, -0.85f * tblFish.size).Turned(_angle);
        fishView.Look = Clock.Time - _caughtAt < FlashSeconds ? Flash : Outline;
    }
}
