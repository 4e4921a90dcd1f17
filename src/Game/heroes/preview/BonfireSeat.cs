/*
 * Holds at most one figure at a place by the fire and walks it in and out. SetCenter has to run
 * before CreatePreviewUnit, because the walk starts on the side away from the fire. The running
 * walk is the lock: CreatePreviewUnit and ClearPreviewUnit return false while it lasts, whereas
 * ClearUnit breaks it off.
 */
namespace Tovrin;

/// <summary>One place by the fire. While somebody walks to it or away from it, it takes no orders.</summary>
public sealed class BonfireSeat : Component
{
    private const float WayIn = 1.5f, WayOut = 0.5f;

    private Vector2 _toFire;
    private Tween? _walk;

    public SceneObject SpriteView { get; set; } = null!;

    public int index { get; set; } = -1;

    [ByCode]
    public PreviewUnit? PreviewUnit { get; private set; }

    /// <summary>
    /// True while a walk is running; it has nothing to do with the pointer.
    /// </summary>
    public bool IsClick() => _walk is { IsRunning: true };

    public bool IsEmpty() => PreviewUnit is null && !IsClick();

    public bool IsLeft() => PreviewUnit?.Object.LocalScale.X < 0;

    public void SetActive(bool value) => SpriteView.SetActive(value);

    public void SetCenter(SceneObject fire)
    {
        var way = fire.Position - Object.Position;
        // A seat exactly on the fire keeps a zero direction, since normalizing a zero vector gives
        // NaN.
        _toFire = way == Vector2.Zero ? way : Vector2.Normalize(way);
    }

    public bool CreatePreviewUnit(string key)
    {
        if (IsClick()) return false;
        PoolManager.ActorPool.Despawn(PreviewUnit);
        // With the fire straight to the right, _toFire is (1, 0), so the figure starts at (-1.5,
        // 0) and walks to zero.
        PreviewUnit = PoolManager.ActorPool.Spawn<PreviewUnit>(Object, -_toFire * WayIn);
        if (PreviewUnit is not { } figure) return false;

        figure.Initialize(key);
        figure.SetSkin(HeroLooks.WornSkin(key)?.skin ?? "");
        // Seats left of the ring's centre get a mirrored figure, and IsLeft later reads that from
        // the sign of the scale.
        figure.Object.LocalScale = (Object.LocalPosition.X < 0 ? ResourceManager.FlipXOne : Vector2.One) * PreviewStage.FigureScale;
        Walk(figure, Vector2.Zero, 0.5f, null);
        if (Object.GetAbove<BonfirePreview>() is { } ring && DungeonManager.ModeOf(ring.FieldType)?.Favours(key) == true) ShowBonus(true);
        return true;
    }

    public bool CreatePreviewMonster(string key) => CreatePreviewUnit(key);

    /// <summary>Whoever sits here gets up and goes.</summary>
    public bool ClearPreviewUnit()
    {
        if (IsClick()) return false;
        if (PreviewUnit is { } figure)
        {
            figure.Object.LocalScale *= ResourceManager.FlipXOne;
            // The figure stays in PreviewUnit until Dismiss runs at the end of the walk, so the
            // seat counts as taken until then.
            Walk(figure, -_toFire * WayOut, 0.4f, Dismiss);
        }
        SetActive(true);
        ShowBonus(false);
        return true;
    }

    /// <summary>Empties the seat at once, also in the middle of a walk.</summary>
    public void ClearUnit()
    {
        if (PreviewUnit is null) return;
        Dismiss();
        ShowBonus(false);
    }

    public void SetSelect(bool select) => PreviewUnit?.SetSelect(select);

    public void SetDamage(Color color) => PreviewUnit?.SetDamage(color);

    /// <summary>The figure strikes once.</summary>
    public void ChangePreveUnitAnim()
    {
        if (PreviewUnit is not { } figure) return;
        // The end event of the attack clip lowers the flag again, which keeps it to one strike.
        // The callback is set first so that it is ready when the clip starts.
        figure.Body.OnAttackEndCallback = () => figure.UnitAnimator.SetFlag(Animator.Attack, false);
        figure.UnitAnimator.SetFlag(Animator.Attack, true);
    }

    protected override void OnSwitchedOff() => _walk?.Stop(finish: true);

    private void Walk(PreviewUnit figure, Vector2 to, float seconds, Action? arrived)
    {
        figure.SetWalking(true);
        _walk = Tween.Move(figure.Object, to, seconds).OnEnd(() =>
        {
            figure.SetWalking(false);
            arrived?.Invoke();
        });
    }

    private void Dismiss()
    {
        // Stopped before the figure goes back to the pool, or the tween would go on moving a
        // figure that may already serve elsewhere.
        _walk?.Stop();
        PoolManager.ActorPool.Despawn(PreviewUnit);
        PreviewUnit = null;
    }

    private void ShowBonus(bool on) => UIStateManager.Send(EventMessageKeys.Bonus_Particle, index, on);
}
