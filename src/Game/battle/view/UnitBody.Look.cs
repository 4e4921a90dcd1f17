namespace Tovrin;

/// <summary>What shows on the figure beside its drawing: hits, grades, frost, other colours.</summary>
public abstract partial class UnitBody
{
    private const float EnemyHeroScale = 1.5f;

    /// <summary>In a crowd a hero is hit all the time; he flashes white no more often than this, so that the player still knows him.</summary>
    private const double SecondsBetweenFlashes = 0.5;

    /// <summary>So much of a flash is only a tint.</summary>
    private const float FaintFlash = 0.5f;

    /// <summary>Fades are drawn in so many steps, so that all units share a few looks.</summary>
    private const int Steps = 8;

    private static readonly HashSet<int> GhostCategories = [139, 140, 439, 440, 517, 519, 524, 683, 684, 200139, 200140, 200239, 200240, 500106, 500107];
    private static readonly Held<Dictionary<LookKey, SpriteLook>> Looks = new(() => []);

    private TableUnitData? _recoloured;
    private Color _tint = Color.White;
    private Color? _outline;
    private Color? _pallor;
    private bool _pulses;
    private bool _isFrosted;
    private Color _flashColor = Color.White;
    private float _flash;
    private double _flashedAt = double.NegativeInfinity;
    private Vector2 _knock;
    private float _flinch;

    private readonly record struct LookKey(float Flash, Color FlashColor, Color? Outline, TableUnitData? Recoloured);

    /// <summary>The cloakroom number that an elite wears.</summary>
    public SpriteRenderer? Badge { get; set; }

    protected abstract void ShowLook(SpriteLook? look);

    private void ResetLook(TableUnitData row)
    {
        (_outline, _pulses, _isFrosted, _flash, _flinch) = (null, false, false, 0, 0);
        Badge?.Object.SetActive(false);
        _recoloured = row.isColor ? row : null;
        _tint = Team == TEAM.ENEMY && GhostCategories.Contains(row.category) ? Color.White.Faded(0.6f) : Color.White;
        Drawing.Tint = _tint;
        Pose();
        UpdateLook();
    }

    /// <summary>A hit: the body lights up in a colour that fades within a quarter of a second.</summary>
    public override void SetDamage(Color color)
    {
        var isWhite = Team != TEAM.PLAYER || Clock.Time - _flashedAt >= SecondsBetweenFlashes;
        if (isWhite) _flashedAt = Clock.Time;
        (_flashColor, _flash) = (color, isWhite ? 1 : MathF.Max(_flash, FaintFlash));
        UpdateLook();
    }

    public override void AimFlinch(Vector2 from) => _knock = (Feet.Position - from).Direction();

    public override void Flinch(bool critical)
    {
        // Giants hardly notice.
        _flinch = (critical ? 1.6f : 1) / (1 + (3 * Girth));
        if (critical && Team != TEAM.PLAYER) EffectActor.PlayAt("Fx_Hit_Critical", Heart);
    }

    /// <summary>A beast that is beaten packs its bags.</summary>
    private void ShowFall()
    {
        (_outline, _pulses, _isFrosted) = (null, false, false);
        Badge?.Object.SetActive(false);
        if (Team == TEAM.PLAYER) return;
        EffectActor.PlayAt("Fx_Puff", Heart, 1 + (2 * Girth));
        if (Girth > 0.3f) WorldCamera.Main?.Shake(0.25f, 0.5f);
    }

    /// <param name="cor">The first time: grades are also larger.</param>
    public void SetElite(ELITE_TYPE eliteType, bool cor)
    {
        if (eliteType == ELITE_TYPE.NORMAL || Team == TEAM.PLAYER) return;
        var (factor, color) = eliteType switch
        {
            ELITE_TYPE.ELITE_1 => (1.1f, ColorSet.Elite1),
            ELITE_TYPE.ELITE_2 => (1.2f, ColorSet.Elite2),
            ELITE_TYPE.ELITE_3 => (1.3f, ColorSet.Elite3),
            _ => (this is SkeletonBody ? 1 : 1.65f, (Color?)null),
        };
        if (cor) Grow(factor);
        (_outline, _pulses) = (color, color is not null);
        UpdateLook();
        if (Badge is null || color is null) return;
        (Badge.Sprite, Badge.Feet) = (ResourceManager.GetSprite($"cloakroom-{(int)eliteType}"), Feet);
        Badge.Object.LocalPosition = new Vector2(0.38f, Height / Scale * 0.28f);
        Badge.Object.SetActive(true);
    }

    /// <summary>A hero's figure that fights on the other side.</summary>
    public void SetEnemy()
    {
        SetScale(EnemyHeroScale);
        _outline ??= ColorSet.UnitDamage;
        UpdateLook();
    }

    /// <summary>A shadow of itself, in the story.</summary>
    public void SetDark()
    {
        Drawing.Tint = _tint = Color.Rgb(0x4A4068);
        (_outline, _pulses) = (ColorSet.Elite2, true);
    }

    public void SetFrostbite(ELITE_TYPE eliteType, bool frostbite)
    {
        _isFrosted = frostbite;
        UpdateLook();
    }

    /// <summary>The worst of what it suffers colours it.</summary>
    public void SetPallor(CC_TYPE suffered)
    {
        _pallor = suffered.HasFlag(CC_TYPE.BURN) ? Color.Rgb(0xFF8A1E)
            : suffered.HasFlag(CC_TYPE.POISON) ? Color.Rgb(0x4FD82E)
            : suffered.HasFlag(CC_TYPE.CURSE) ? Color.Rgb(0x6A2AC8)
            : suffered.HasFlag(CC_TYPE.BLEEDING) ? Color.Rgb(0xE0305A)
            : null;
        UpdateLook();
    }

    protected override void OnLateStep()
    {
        if (_flash > 0 || _pulses)
        {
            _flash = MathF.Max(_flash - (4 * Clock.Delta), 0);
            UpdateLook();
        }
        var before = Footing.Shift;
        if (NavAgent is not null) Footing.Follow(Feet.Position, NavAgent.IsWalking, NavAgent.Speed);
        if (Footing.Shift != before) PlaceOverFeet();
        else if (_flinch <= 0) return;
        _flinch = MathF.Max(_flinch - ((2 + (8 * _flinch)) * Clock.Delta), 0);
        Pose();
    }

    protected override void OnSwitchedOff()
    {
        _flash = _flinch = 0;
        Pose();
        UpdateLook();
    }

    /// <summary>Thrown back and squashed by as much of a hit as is left.</summary>
    private void Pose()
    {
        var side = MathF.Sign(Object.LocalScale.X);
        var away = _knock * new Vector2(side, 0.6f);
        Figure.LocalPosition = ((away * (0.3f * _flinch)) + (Footing.Shift * new Vector2(side, 1))) / Scale;
        Figure.LocalRotation = -away.X * 10 * _flinch;
        Figure.LocalScale = new Vector2(1 + (0.12f * _flinch), 1 - (0.14f * _flinch)) * _figureScale;
    }

    private void UpdateLook()
    {
        var flash = MathF.Ceiling(_flash * Steps) / Steps;
        var pulse = MathF.Round((0.75f + (0.25f * MathF.Sin((float)Clock.Time * 4))) * Steps) / Steps;
        var key = new LookKey(0, Color.White, _isFrosted ? ColorSet.Frostbite : _pulses ? _outline?.AtFullLight().Faded(pulse) : _outline, _recoloured);
        // White for a blink, then its colour, never so strong that the drawing is lost.
        // A giant is hit all the time, and only flickers.
        var strength = Girth > 0.3f ? 0.3f : 1;
        if (flash > 0.75f) key = key with { Flash = 0.8f * strength };
        else if (flash > 0) key = key with { Flash = flash * 0.45f * strength, FlashColor = _flashColor };
        else if ((_isFrosted ? ColorSet.Frostbite : _pallor) is { } pallor) key = key with { Flash = 0.35f * strength, FlashColor = pallor };
        if (key is { Flash: 0, Outline: null, Recoloured: null }) ShowLook(null);
        else ShowLook(Looks.Value.TryGetValue(key, out var look) ? look : Looks.Value[key] = LookOf(key));
    }

    private static SpriteLook LookOf(LookKey key) => new()
    {
        Flash = key.Flash,
        FlashColor = key.FlashColor,
        Outline = key.Outline,
        Swaps = key.Recoloured?.ColorSwaps() ?? [],
    };
}
