namespace Tovrin;

/// <summary>The button over a building. It springs up when the party comes near, and ducks away when it leaves.</summary>
public class WorldUIBuilding : Component
{
    private const double SecondsBetweenTaps = 1;
    private const float HeroHeight = 2.3f;

    /// <summary>A head within so many units beside and above the button's tip is covered.</summary>
    private static readonly Vector2 Overlap = new(1.3f, 3.5f);

    private static readonly SpriteLook Grey = new() { Grey = 1 };

    private Action? _onClick;
    private double _nextTap;
    private Tween? _closing;

    [ByCode]
    public BuildingActor? Building { get; private set; }

    /// <summary>All that is seen of it.</summary>
    public GroupTint InteractImg { get; set; } = null!;

    /// <summary>Tells the kinds apart.</summary>
    public Picture? Icon { get; set; }

    /// <summary>Lessons point at the way home.</summary>
    private UIFocusKey? UIFocusKey => InteractImg.Get<UIFocusKey>();

    private SceneObject Plate => InteractImg.Object;

    private WorldMark Mark => Get<WorldMark>()!;

    public virtual void Initialize(BuildingActor buildingActor)
    {
        Building = buildingActor;
        (Mark.Target, Mark.Above) = (buildingActor.UI?.Object, Vector2.Zero);
        UIFocusKey?.IsUsable = buildingActor.BuildingType == BUILDING_TYPE.INSTANT_PORTAL;
        if (buildingActor.TableWorldBuildingData.TableBuildingData?.icon is { Length: > 0 } icon) Icon?.Sprite = ResourceManager.GetSprite(icon);
    }

    public void SetAction(Action? onClick) => _onClick = onClick;

    public void OnClick()
    {
        if (Clock.Time < _nextTap || HeroManager.IsHeldByCamp()) return;
        _nextTap = Clock.Time + SecondsBetweenTaps;
        OnTapped();
    }

    public void SetInteract(bool value) => InteractImg.Look = value ? null : Grey;

    /// <summary>Shown while it ducks away, it comes back.</summary>
    public void SetActive(bool value)
    {
        if (value && Object.IsSwitchedOn && _closing is null) return;
        Tween.StopAll(Plate);
        _closing = null;
        Object.SetActive(value);
        if (!value) return;
        Plate.LocalScale = Vector2.Zero;
        Tween.Scale(Plate, 1, 0.25f).With(Ease.OutBack).InRealTime();
    }

    /// <summary>Ducks away, and is hidden then.</summary>
    public void Close()
    {
        if (IsDestroyed || !Object.IsSwitchedOn || _closing is not null) return;
        Tween.StopAll(Plate);
        _closing = Tween.Scale(Plate, 0, 0.15f).With(Ease.InSine).InRealTime().OnEnd(() => SetActive(false));
    }

    /// <summary>Where what is paid for a need flies to.</summary>
    public virtual SceneObject TargetOf(int index) => Plate;

    public virtual void SetText(string str) { }

    public virtual void ResetData(int index, int value) { }

    public virtual void ResetDatas() { }

    public virtual void ClearUI()
    {
        SetActive(false);
        Building = null;
    }

    /// <summary>The sheet stops a newcomer right behind his first lamp, just where its button hangs: that rises over his head.</summary>
    protected override void OnLateStep()
    {
        if (Building?.TableWorldBuildingData is not { NeedDatas: [] } row || row.Kind() != BuildingCategory.Lamp || Mark.Target is not { } rest) return;
        var lift = 0f;
        foreach (var hero in HeroManager.Instance.HeroUnits)
        {
            var head = hero.Object.Position + new Vector2(0, HeroHeight) - rest.Position;
            if (MathF.Abs(head.X) < Overlap.X && head.Y < Overlap.Y) lift = MathF.Max(lift, head.Y);
        }
        Mark.Above = new Vector2(0, float.Lerp(Mark.Above.Y, lift, 0.2f));
    }

    protected virtual void OnTapped() => _onClick?.Invoke();
}
