/*
 * Puts heroes, a row of units or a building on the stage. The Create methods share one order:
 * Clear removes what stood there and switches the stage to this part, then the camera is sized,
 * then the new figures are spawned. previewActors keeps the figures for the animation calls and
 * for the next Clear.
 */
namespace Tovrin;

/// <summary>The part of the stage for one hero, a row of units or one building.</summary>
public sealed class SinglePreview : Component
{
    private const float Spacing = 2;

    [ByCode]
    public List<PreviewUnit> previewActors { get; } = [];

    [ByCode]
    public BuildingActor? BuildingActor { get; private set; }

    public void CreateSingleHero(string key, string skin)
    {
        Clear();
        SetCameraSize(1);
        Place(key, 0)?.SetSkin(skin);
    }

    public void CreateMultipleUnit(IReadOnlyList<string> keys)
    {
        Clear();
        // The view grows by one for each unit. An empty list still gets 1, because PreviewView
        // divides by this height.
        SetCameraSize(Math.Max(1, keys.Count));
        // Centres the row on zero: three units stand at -2, 0 and 2, two at -1 and 1.
        for (var i = 0; i < keys.Count; i++) Place(keys[i], (i - ((keys.Count - 1) / 2f)) * Spacing);
    }

    public void CreateBuilding(TableWorldBuildingData tableWorldBuildingData)
    {
        Clear();
        var row = tableWorldBuildingData.TableBuildingData;
        // Without a building row this is false, and the smaller view is used.
        var isTower = row?.prefab.Contains("tower", StringComparison.OrdinalIgnoreCase) == true;
        SetCameraSize(isTower ? 3 : 2.5f);
        BuildingActor = PoolManager.ActorPool.Spawn<BuildingActor>(row?.prefab, Object, new Vector2(0, isTower ? -1 : -1.3f));
        BuildingActor?.Initialize(tableWorldBuildingData.Key, 0);
    }

    public void Clear()
    {
        for (var i = previewActors.Count - 1; i >= 0; i--) PoolManager.ActorPool.Despawn(previewActors[i]);
        previewActors.Clear();
        BuildingActor.OrNull()?.Release();
        BuildingActor = null;
        // Also switches off the bonfire and the statues, so calling Clear alone changes what the
        // stage shows.
        PreviewStage.Instance.SetPreview(PREVIEW_TYPE.SINGLE);
    }

    public void PlaySkinRoomAnim() => previewActors.ForEach(static figure => figure.PlaySkinRoomAnim());

    public void PlayAnim() => previewActors.ForEach(static figure => figure.UnitAnimator.Play(ResourceManager.ACTIVE_HASH));

    private static void SetCameraSize(float size) => PreviewStage.Instance.Camera.HalfHeight = size;

    private PreviewUnit? Place(string key, float x)
    {
        // If the pool gives no figure, nothing is recorded and the caller skips the skin.
        if (PoolManager.ActorPool.Spawn<PreviewUnit>(Object, new Vector2(x, 0)) is not { } figure) return null;
        figure.Initialize(key);
        figure.Object.LocalScale = new Vector2(PreviewStage.FigureScale);
        previewActors.Add(figure);
        return figure;
    }
}
