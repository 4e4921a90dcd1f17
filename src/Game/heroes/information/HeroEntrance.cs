/*
 * Plays a hero's entrance as a pure function of elapsed time. Play loads the picture, timing and
 * colour, OnStep advances the clock, and Pose derives the whole look from _time alone. The stored
 * callback doubles as the running flag: while it is null, OnStep does nothing.
 */
namespace Tovrin;

/// <summary>A shadow steps forward, the light comes on, and the name unrolls. A legend keeps everybody waiting a little longer.</summary>
public sealed class HeroEntrance : Component
{
    private const float ShadowSeconds = 0.55f, LegendShadowSeconds = 1.1f, LightSeconds = 0.6f;

    private static readonly Color Shadow = Color.Rgb(0x24142E);

    private Picture Figure = null!;
    private GroupTint Halo = null!;
    private GroupTint Words = null!;
    private Picture Flash = null!;
    private SceneObject Ribbon = null!;
    private Action? _ended;
    private Color _light;
    private float _time;
    private float _lightAt;

    public float Speed { get; set; } = 1;

    public void Play(TableUnitData unit, Action ended)
    {
        var grade = unit.gradeType;
        Figure.Sprite = ResourceManager.GetSprite(unit.illust);
        (_time, _ended, Speed) = (0, ended, 1);
        // Must be set before Pose, which divides by it. An ordinary entrance lasts 0.55 + 0.6 =
        // 1.15 seconds, a legend's 1.7.
        _lightAt = grade == GRADE_TYPE.LEGEND ? LegendShadowSeconds : ShadowSeconds;
        _light = grade <= GRADE_TYPE.NORMAL ? Color.Rgb(0xFFD9A0) : ResourceManager.GetColor(grade);
        Pose();
    }

    protected override void OnStep()
    {
        if (_ended is not { } ended) return;
        _time += Clock.RealDelta * Speed;
        Pose();
        if (_time < _lightAt + LightSeconds) return;
        // Cleared before the call, so that a callback which starts Play again keeps its new
        // entrance.
        _ended = null;
        ended();
    }

    private void Pose()
    {
        var coming = Math.Clamp(_time / _lightAt, 0, 1);
        var lit = Math.Clamp((_time - _lightAt) / LightSeconds, 0, 1);
        var isLit = _time >= _lightAt;

        // Grows to 0.8 in shadow, then springs to full size in the first half of the light, 0.3
        // seconds.
        Figure.Object.LocalScale = new Vector2(isLit ? float.Lerp(0.8f, 1, Ease.OutBack.At(MathF.Min(1, lit * 2))) : 0.8f * Ease.OutCubic.At(coming));
        Figure.Look = lit >= 1 ? null : new SpriteLook { Flash = isLit ? 1 - Ease.OutCubic.At(lit) : 1, FlashColor = isLit ? Color.White : Shadow };
        // Opacity climbs from 0.45 to 0.75 in shadow and to 1 in light.
        Halo.Tint = _light.Faded(0.45f + (0.3f * coming) + (0.25f * lit));
        Flash.Tint = Color.White.Faded(isLit ? 0.7f * (1 - Ease.OutCubic.At(lit)) : 0);
        Ribbon.LocalScale = new Vector2(Ease.OutBack.At(lit), MathF.Min(1, lit * 4));
        Words.Tint = Color.White.Faded(lit);
    }
}
