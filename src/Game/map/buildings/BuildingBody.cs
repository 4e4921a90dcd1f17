namespace Tovrin;

/// <summary>The picture of a building. A row's <c>animKey</c> names another one than the template's.</summary>
public class BuildingBody : ActorBody
{
    private const int LevelsPerStage = 10;

    private Sprite? _own;

    public SpriteRenderer MainSprite { get; set; } = null!;

    /// <summary>The pictures that it grows through.</summary>
    public List<Sprite> Stages { get; set; } = [];

    /// <summary>Its picture once it is done with: a cupboard that was cleared.</summary>
    public Sprite? Opened { get; set; }

    /// <summary>Shown while a producer works.</summary>
    public SceneObject? Working { get; set; }

    protected override void OnCreated()
    {
        base.OnCreated();
        _own = MainSprite.Sprite;
    }

    public override void SetBody(string key)
    {
        MainSprite.Tint = Color.White;
        MainSprite.Sprite = TableAccess.GetTableWorldBuildingData(key)?.animKey is { Length: > 0 } picture ? ResourceManager.GetSprite(picture) : _own;
        SetLevel(0);
    }

    public virtual void SetState(BUILDING_STATE buildingState)
    {
        if (Opened is not null) MainSprite.Sprite = buildingState == BUILDING_STATE.ACTIVE ? Opened : _own;
    }

    public void SetLevel(int level)
    {
        if (Stages.Count > 0) MainSprite.Sprite = Stages[Math.Min(level / LevelsPerStage, Stages.Count - 1)];
    }

    public void SetWorking(bool working) => Working?.SetActive(working);

    /// <summary>Gives under a knock, and springs back.</summary>
    public void Bounce()
    {
        Tween.StopAll(Object, finish: true);
        Tween.Punch(Object, 0.06f, 0.3f);
    }
}
