using System.Collections;

namespace Tovrin;

public abstract partial class UnitBody
{
    private const float EnemyHeroScale = 1.5f;
    private Routine? _damageHandle;
    private Routine? _eliteHandle;
    private Color? _outline;
    private float _flash;
    private Color _flashColor = Color.White;

    /// <summary>What the shader shows on the body beside its picture.</summary>
    protected SpriteLook? Look { get; private set; }

    private IReadOnlyList<(Color From, Color To)> _swaps = [];

    /// <summary>Colour changes of the row: one drawing serves several monsters.</summary>
    private void ResetLook(TableUnitData row)
    {
        _outline = null;
        _flash = 0;
        _swaps = row.isColor ? [.. row.prevColor.Zip(row.newColor, (from, to) => (UtilDunmere.ToHexColor(from), UtilDunmere.ToHexColor(to)))] : [];
        ShowLook();
    }

    private void ShowLook()
    {
        Look = _flash <= 0 && _outline is null && _swaps.Count == 0 ? null : new SpriteLook { Flash = _flash, FlashColor = _flashColor, Outline = _outline, Swaps = _swaps };
        OnLookChanged();
    }

    protected virtual void OnLookChanged() { }

    /// <summary>A hit: the body lights up in a colour that fades within a quarter of a second.</summary>
    public override void SetDamage(Color color)
    {
        _damageHandle?.Stop();
        _flashColor = color;
        _damageHandle = StartRoutine(CorDamage());
    }

    private IEnumerator CorDamage()
    {
        for (_flash = 1; _flash > 0; _flash -= 4 * Clock.Delta)
        {
            ShowLook();
            yield return null;
        }
        _flash = 0;
        ShowLook();
    }

    /// <param name="cor">The first time: grades are also larger.</param>
    public virtual void SetElite(ELITE_TYPE eliteType, bool cor)
    {
        _eliteHandle?.Stop();
        _outline = null;
        if (eliteType != ELITE_TYPE.NORMAL && Team != TEAM.PLAYER)
        {
            if (cor)
            {
                Scale *= eliteType switch { ELITE_TYPE.ELITE_1 => 1.1f, ELITE_TYPE.ELITE_2 => 1.2f, ELITE_TYPE.ELITE_3 => 1.3f, _ => 1.65f };
                Object.LocalScale = new Vector2(Scale);
            }
            if (eliteType != ELITE_TYPE.BOSS) _eliteHandle = StartRoutine(CorElite(eliteType switch { ELITE_TYPE.ELITE_1 => ColorSet.Elite1, ELITE_TYPE.ELITE_2 => ColorSet.Elite2, _ => ColorSet.Elite3 }));
        }
        ShowLook();
    }

    private IEnumerator CorElite(Color color)
    {
        for (var time = 0f; ; time += Clock.Delta)
        {
            // Slow enough to redraw only now and then.
            _outline = color.Faded(0.75f + (0.25f * MathF.Sin(time * 4)));
            ShowLook();
            yield return Wait.Seconds(0.1);
        }
    }

    /// <summary>A hero's figure that fights on the other side.</summary>
    public virtual void SetEnemy()
    {
        Scale = EnemyHeroScale;
        Object.LocalScale = new Vector2(Scale);
        _outline = ColorSet.UnitDamage;
        ShowLook();
    }

    public virtual void SetFrostbite(ELITE_TYPE eliteType, bool frostbite)
    {
        if (!frostbite) SetElite(eliteType, false);
        else
        {
            _eliteHandle?.Stop();
            _outline = ColorSet.Frostbite;
            ShowLook();
        }
    }

    protected override void OnSwitchedOff()
    {
        StopRoutines();
        _flash = 0;
        base.OnSwitchedOff();
    }
}
