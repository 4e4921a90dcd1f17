namespace Tovrin;

/// <summary>A construction site: what it will become, and what is still to be paid.</summary>
public sealed partial class BaseBuildingActor : BuildingActor
{
    private SceneObject PreviewObj = null!;
    private SceneObject BoatObj = null!;
    private SceneObject BoatNPCObj = null!;
    private SceneObject HeroObj = null!;
    private SceneObject StatueObj = null!;
    private LampCircle Magicarea = null!;
    private RisingWalls Walls = null!;
    private PreviewUnit? _hero;
    private EffectActor? _buildEffect;

    /// <summary>Its needs in the row's order, each with what is left of it.</summary>
    public List<BuildingNeedData> CurrentDatas { get; set; } = [];

    /// <summary>The building before it stands, so it can be paid.</summary>
    public bool baseActive { get; set; }

    /// <summary>From 0 to 1.</summary>
    public float PaidShare
    {
        get
        {
            var (left, whole) = (0f, 0f);
            foreach (var need in CurrentDatas) left += need.Amount;
            foreach (var need in TableWorldBuildingData.NeedDatas) whole += need.Amount;
            return whole > left ? 1 - (left / whole) : 0;
        }
    }

    /// <summary>Of its building, in the actor pool; the abyss has some of its own.</summary>
    private string? Template => TableWorldBuildingData.TableBuildingData is not { } kind ? null
        : UserDataManager.GetCurWorldType() == WORLD_TYPE.ABYSS && !string.IsNullOrEmpty(kind.prefabAbyss) ? kind.prefabAbyss : kind.prefab;

    private int Kind => TableWorldBuildingData.Kind();

    public void SetBaseBuildActive(bool value) => baseActive = value;

    public bool IsBaseActive() => baseActive;

    public bool IsFull(int index) => CurrentDatas[index].Amount < 1;

    public bool IsFull() => CurrentDatas.TrueForAll(need => need.Amount < 1);

    /// <summary>The map that it stands on is complete.</summary>
    public new void OnStart()
    {
        SetState(BUILDING_STATE.IDLE);
        ResetUI();
    }

    public void ResetUI() => BuildingUI?.ResetDatas();

    /// <summary>Goes on from saved needs, unless the row has come to ask for other things since.</summary>
    public void SetData(List<BuildingNeedData>? needDatas)
    {
        var asked = TableWorldBuildingData.needResources;
        var fits = needDatas is { Count: > 0 } && needDatas.Zip(asked).All(pair => pair.First.NeedId == pair.Second);
        SetNeeds(fits ? needDatas! : FreshNeeds());
    }

    /// <summary>The same amount of everything that the row asks for.</summary>
    public void SetData(int amount) => SetNeeds([.. TableWorldBuildingData.needResources.Select(need => new BuildingNeedData(need, amount))]);

    /// <summary>It was bought in the shop.</summary>
    public void AddShopPackageItem()
    {
        BuildingUI?.OnEnableWorldUI(false);
        ResetUI();
        Built.ResetBaseData();
    }

    public override void SetState(BUILDING_STATE buildingState)
    {
        if (buildingState == BuildingState) return;
        BuildingState = buildingState;
        if (buildingState == BUILDING_STATE.IDLE) EndBuildEffect();
        else if (buildingState == BUILDING_STATE.ACTION && PreviewObj.IsSwitchedOn)
            _buildEffect = PoolManager.EffectPool.Spawn<EffectActor>("BuildingEffect", null, PreviewObj.Position);
    }

    public override void SetActive(bool value)
    {
        base.SetActive(value && baseActive && !_create);
        if (baseActive) BoatNPCObj.SetActive(TableWorldBuildingData.category != BuildingCategory.Boat || IsShipAwaited);
    }

    protected override void OnRowKnown()
    {
        CurrentDatas = FreshNeeds();
        _create = false;
    }

    protected override void SetUp()
    {
        var row = TableWorldBuildingData;
        var hasFigure = !string.IsNullOrEmpty(row.heroKey);
        var statue = row.category is BuildingCategory.Statue or BuildingCategory.RoomStatue;
        var hero = !statue && hasFigure && Kind is BuildingCategory.Helper or BuildingCategory.Package;
        var scaffold = !statue && (hasFigure ? row is { category: BuildingCategory.MapObject, isBuild: true } : Kind is not (BuildingCategory.Lamp or BuildingCategory.Boat));
        StatueObj.SetActive(statue);
        PreviewObj.SetActive(scaffold);
        HeroObj.SetActive(hero);
        BoatObj.SetActive(Kind == BuildingCategory.Boat);
        Magicarea.Show(Kind == BuildingCategory.Lamp);
        Walls.Show(this, scaffold || statue ? Template : null);
        if (hero) ShowHero(row);
        else if (hasFigure && !statue && !row.isBuild && Kind is not (BuildingCategory.Lamp or BuildingCategory.Boat)) SpawnFigure()?.SetIdle();
        BuildingUI?.Object.LocalPosition = new Vector2(0, hero ? 2.3f : 2.9f);
        base.SetUp();
        // Only somebody who waits for help has his things around him.
        if (!hero) BuildingBody?.MainSprite.Sprite = null;
    }

    protected override void OnReleased()
    {
        _reward?.Dispose();
        (_reward, _raised) = (null, null);
        baseActive = false;
        EndBuildEffect();
        PoolManager.ActorPool.Despawn(_hero);
        _hero = null;
    }

    /// <summary>A row's index tells how he is found: lying, fighting or standing.</summary>
    private void ShowHero(TableWorldBuildingData row)
    {
        _hero ??= PoolManager.ActorPool.Spawn<PreviewUnit>(HeroObj);
        _hero?.Initialize(row.heroKey);
        if (row.index switch { < 700 => Animator.Die, < 800 => Animator.Attack, < 900 => Animator.Idle, _ => null } is { } pose) _hero?.SetAnim(pose);
    }

    private List<BuildingNeedData> FreshNeeds() => [.. TableWorldBuildingData.NeedDatas.Select(need => new BuildingNeedData(need.NeedId, need.Amount))];

    private void SetNeeds(List<BuildingNeedData> needs)
    {
        CurrentDatas = needs;
        BuildingUI?.WorldUI?.Initialize(this);
    }

    private void EndBuildEffect()
    {
        PoolManager.EffectPool.Despawn(_buildEffect);
        _buildEffect = null;
    }
}
