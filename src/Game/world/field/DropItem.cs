using System.Collections;

namespace Tovrin;

/// <summary>
/// Loot in the world: it pops out of its source in an arc, sparkles by its grade, and tells when the player has got it. It credits
/// nothing itself, and one that goes back to its pool early never tells.
/// </summary>
public sealed class DropItem : Component
{
    private const float FlightSeconds = 0.7f, FadingSeconds = 0.8f;

    /// <summary>Icons are drawn for widgets: in the world each is made this wide.</summary>
    private const float Width = 0.85f;

    private static readonly Held<List<DropItem>> Out = new(() => []);
    private Action<Vector2>? _onComplete;
    private EffectActor? _sparkle;
    private bool _instant;
    private bool _isCollected;
    private bool _isSpinningCoin;
    private float _scale = 1;

    /// <summary>Those that fly or lie about.</summary>
    public static IReadOnlyList<DropItem> All => Out.Value;

    public SpriteRenderer SpriteRenderer { get; set; } = null!;

    public SpriteRenderer Trail { get; set; } = null!;

    public GroundShadow Shadow { get; set; } = null!;

    private SceneObject Picture => SpriteRenderer.Object;

    /// <summary>Takes one from the pool; <see cref="SetImage"/> throws it.</summary>
    public static DropItem Spawn(Vector2 position) =>
        PoolManager.ActorPool.Spawn<DropItem>(null, position) ?? throw new InvalidDataException("The actor pool has no prefab DropItem");

    /// <param name="onComplete">Told where the drop was when the player got it.</param>
    /// <param name="instant">It is picked up by itself; otherwise it lies until <see cref="GetDungeonItem"/>.</param>
    /// <param name="actor">It lands before this one's feet.</param>
    /// <param name="rate">The grade of an "×3" label; -1 for none.</param>
    public void SetImage(Sprite? sprite, int amount, Action<Vector2>? onComplete, bool instant,
        GRADE_TYPE gradeType = GRADE_TYPE.NONE, Actor? actor = null, bool isRandomPosX = true, int rate = -1)
    {
        var isGold = sprite is not null && (sprite == TableAccess.GetResourceItemSprite(RESOURCE_TYPE.GOLD) || sprite == ResourceManager.GetResourceSprite(RESOURCE_TYPE.GOLD));
        SoundManager.OnPlay(isGold ? "SOUND_ETC_0009" : "SOUND_ETC_0003", place: Object.Position);
        (_onComplete, _instant, _isCollected, _isSpinningCoin) = (onComplete, instant, false, false);
        _scale = (MapManager.Instance.IsWorld ? 1 : 0.7f) * (sprite is null ? 1 : Width / MathF.Max(sprite.Size.X, sprite.Size.Y));
        SpriteRenderer.Sprite = sprite;
        SpriteRenderer.Tint = Color.White;
        SpriteRenderer.DrawLayer = DrawLayer.Effects;
        (Picture.LocalPosition, Picture.LocalScale) = (Vector2.Zero, Vector2.Zero);
        Trail.Object.SetActive(true);
        Shadow.Object.SetActive(false);
        StopRoutines();
        Tween.StopAll(Picture);
        Tween.StopAll(SpriteRenderer);
        StartRoutine(CorDrop(amount, isGold, gradeType, actor, isRandomPosX, rate));
    }

    /// <summary>
    /// All that is still to be picked up by itself is the player's at once: the game is about to be saved for a while. In a run, so is what
    /// lies in a room where nobody is left to fight.
    /// </summary>
    public static void TakeAll()
    {
        Spill.Finish();
        if (DungeonManager.CurrentSystem is { CurrentMapData.MapClear: true }) LiveField.Map?.GetAllItem();
        foreach (var drop in All.ToArray())
            if (drop._instant) drop.Tell();
    }

    public void DefaultScale() => Picture.LocalScale = new Vector2(_scale);

    public void FlipScale() => Picture.LocalScale = new Vector2(-_scale, _scale);

    /// <summary>Collects one that waits on the ground: the player has it at once, its picture follows.</summary>
    public void GetDungeonItem()
    {
        if (_instant || _isCollected) return;
        _isCollected = true;
        StopRoutines();
        Tell();
        if (IsActive) StartRoutine(CorCollect());
    }

    protected override void OnSwitchedOn() => Out.Value.Add(this);

    protected override void OnSwitchedOff()
    {
        Out.Value.Remove(this);
        _onComplete = null;
        _isSpinningCoin = false;
        _sparkle?.OnExit();
        _sparkle = null;
    }

    protected override void OnStep()
    {
        if (_isSpinningCoin) Picture.LocalScale = new Vector2(_scale * MathF.Cos((float)Clock.Time * 7), _scale);
        if (_sparkle is not null) _sparkle.Object.Position = Picture.Position;
    }

    private static Vector2 LandingOffset(bool nearActor, bool wide) => (nearActor, wide) switch
    {
        (true, true) => new(Chance.Range(Chance.Range(-4f, -2f), Chance.Range(2f, 4f)), Chance.Range(-1.5f, -0.25f)),
        (true, false) => new(Chance.Range(-1f, Chance.Unit), Chance.Range(-1.5f, -0.25f)),
        (false, true) => new(Chance.Range(-1.66f, 1.66f), Chance.Range(-1f, 1f)),
        (false, false) => new(Chance.Range(-1.66f, 1.66f), Chance.Range(-0.5f, 0.5f)),
    };

    private IEnumerator CorDrop(int amount, bool isGold, GRADE_TYPE grade, Actor? actor, bool wide, int rate)
    {
        yield return CorFlight(actor, wide);
        yield return Wait.Seconds(0.1);
        Land(isGold, grade);
        if (rate >= 0)
        {
            yield return Wait.Seconds(0.2);
            if (rate > 0)
                WorldUINumText.Show<WorldUISlotText>(Object.Position, $"×{amount}", ResourceManager.GetColorText((ELITE_TYPE)rate),
                    (amount / 10f) + 2, 0.4f, false);
            Tell();
            Release();
        }
        else if (_instant)
        {
            yield return Wait.Seconds(0.9);
            Shadow.Object.SetActive(false);
            WorldUINumText.Show<WorldUINumText>(Object.Position, $"{amount}", Color.Green, 1, 0.4f, false);
            Tell();
            Tween.Value(0, 0.75f, FadingSeconds, height => Picture.LocalPosition = new Vector2(0, height), Picture);
            yield return Tween.Fade(SpriteRenderer, 0, FadingSeconds).Ended;
            Release();
        }
    }

    private IEnumerator CorFlight(Actor? actor, bool wide)
    {
        var origin = Object.Position;
        var destination = (actor?.Object.Position ?? origin) + LandingOffset(actor is not null, wide);
        var middle = ((origin + destination) / 2) + new Vector2(0, 4 + (actor is null ? 0 : MathF.Abs(destination.Y - origin.Y)));
        for (var time = 0f; time < FlightSeconds - 1e-4f; time += Clock.Delta)
        {
            Object.Position = UtilDunmere.GetBezier(origin, middle, destination, time / FlightSeconds);
            Picture.LocalScale = new Vector2(_scale * MathF.Min(time / 0.07f, 1));
            Picture.LocalRotation = -720 * Ease.OutQuad.At(MathF.Min(time / 0.5f, 1));
            yield return null;
        }
        Object.Position = destination;
        Picture.LocalRotation = 0;
        DefaultScale();
        Trail.Object.SetActive(false);
        Shadow.Object.SetActive(true);
    }

    private void Land(bool isGold, GRADE_TYPE grade)
    {
        SpriteRenderer.DrawLayer = DrawLayer.Objects;
        _isSpinningCoin = isGold;
        var sparkle = grade switch { GRADE_TYPE.RARE => "RareDrop", GRADE_TYPE.UNIQUE => "UniqueDrop", GRADE_TYPE.LEGEND => "LegendDrop", _ => null };
        _sparkle = PoolManager.EffectPool.Spawn<EffectActor>(sparkle, null, Object.Position);
    }

    private IEnumerator CorCollect()
    {
        const float Seconds = 0.5f;
        SpriteRenderer.DrawLayer = DrawLayer.Effects;
        DefaultScale();
        yield return Wait.Seconds(Chance.Range(0, 1.2f));
        Shadow.Object.SetActive(false);
        var (from, to) = (Picture.Position, HeroManager.Instance.GetHeroCenterPos());
        for (var time = 0f; time < Seconds; time += Clock.Delta)
        {
            Picture.Position = Vector2.Lerp(from, to, Ease.InCubic.At(time / Seconds));
            yield return null;
        }
        Release();
    }

    private void Tell()
    {
        var onComplete = _onComplete;
        _onComplete = null;
        onComplete?.Invoke(Object.Position);
    }

    private void Release() => PoolManager.ActorPool.Despawn(this);
}
