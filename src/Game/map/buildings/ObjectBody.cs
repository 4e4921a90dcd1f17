namespace Tovrin;

/// <summary>The body of a map object. Its row names two pictures: <c>heroKey</c> before the visit, <c>town</c> after it.</summary>
public sealed class ObjectBody : BuildingBody
{
    private (Sprite Waiting, Sprite Visited)? _pictures;

    /// <summary>What draws the eye until it was visited.</summary>
    public List<SceneObject> BodyObjs { get; set; } = [];

    public override void SetBody(string key)
    {
        base.SetBody(key);
        var row = TableAccess.GetTableWorldBuildingData(key);
        _pictures = (Load(row?.heroKey), Load(row?.town)) is ({ } waiting, { } visited) ? (waiting, visited) : null;

        static Sprite? Load(string? name) => string.IsNullOrEmpty(name) ? null : ResourceManager.GetSprite(name);
    }

    public override void SetState(BUILDING_STATE buildingState)
    {
        foreach (var part in BodyObjs) part.SetActive(buildingState == BUILDING_STATE.IDLE);
        if (_pictures is not var (waiting, visited) || buildingState is not (BUILDING_STATE.IDLE or BUILDING_STATE.ACTION)) return;
        MainSprite.Sprite = buildingState == BUILDING_STATE.IDLE ? waiting : visited;
        Bounce();
    }
}
