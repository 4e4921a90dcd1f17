/*
 * Shows a building site's needs as a row of pooled items, along with its locked or unlocked sign.
 * Initialize builds the row, and ResetDatas refreshes it from the building whenever the object is
 * switched on. During payment ResetData counts single items down instead, matched to needs by
 * index. ClearUI returns the items to the pool.
 */
namespace Tovrin;

/// <summary>Over a site: what it still needs, or the level from which it can be built.</summary>
public sealed class WorldUIBuildInfo : WorldUIBuilding
{
    private const float NoticeScale = 0.72f;

    private SceneObject Sized = null!;
    private SceneObject LockObj = null!;
    private SceneObject UnlockObj = null!;
    private Label LvText = null!;
    private SceneObject ItemRoot = null!;

    /// <summary>One for each need, in their order.</summary>
    [ByCode]
    public List<WorldUIBuildInfoItem> Items { get; } = [];

    private List<BuildingNeedData> Needs => (Building as BaseBuildingActor)?.CurrentDatas ?? [];

    private int LevelNeeded => Building?.TableWorldBuildingData.rLv ?? 0;

    /// <summary>
    /// A needed level of 0 means no restriction. Both sides count from 0, hence the + 1 in the
    /// label below.
    /// </summary>
    private bool IsUnlocked => LevelNeeded == 0 || UserDataManager.User.Level >= LevelNeeded;

    public override void Initialize(BuildingActor buildingActor)
    {
        base.Initialize(buildingActor);
        // The object can be initialized again, so items of the previous site must go back before
        // new ones are added.
        ClearItems();
        Sized.LocalScale = new Vector2(buildingActor.TableWorldBuildingData.category == BuildingCategory.Notice ? NoticeScale : 1);
        foreach (var need in Needs)
        {
            if (PoolManager.WorldUIPool.Spawn<WorldUIBuildInfoItem>(ItemRoot) is not { } item) continue;
            item.Init(need);
            Items.Add(item);
        }
        ItemRoot.SetActive(Items.Count > 0);
        CheckUnlock();
    }

    public void CheckUnlock()
    {
        UnlockObj.SetActive(IsUnlocked);
        LockObj.SetActive(!IsUnlocked);
        LvText.Text = UtilDunmere.LocalizeFormat("LocalizeUIInteraction000015", LevelNeeded + 1);
    }

    /// <summary>While the site is paid its needs are ahead of the pieces in the air; the label keeps to those.</summary>
    public override void ResetDatas()
    {
        // In the ACTION state a refresh would overwrite the amounts that MinusData is counting
        // down as pieces arrive.
        if (Building?.GetState() == BUILDING_STATE.ACTION) return;
        foreach (var (item, need) in Items.Zip(Needs)) item.SetData(need);
        CheckUnlock();
    }

    /// <summary>
    /// The value is added to the shown amount, so a payment comes in negative: 10 with -3 leaves 7.
    /// An index without an item does nothing.
    /// </summary>
    public override void ResetData(int index, int value) => Items.ElementAtOrDefault(index)?.MinusData(value);

    public override SceneObject TargetOf(int index) => Items.ElementAtOrDefault(index)?.IconImage.Object ?? base.TargetOf(index);

    public override void ClearUI()
    {
        ClearItems();
        base.ClearUI();
    }

    protected override void OnSwitchedOn() => ResetDatas();

    protected override void OnTapped()
    {
        // The base class has already applied its pause between taps, so the toast can't be
        // repeated faster than the action.
        if (IsUnlocked) base.OnTapped();
        else UIManager.ShowToast(UtilDunmere.Localize("LocalizeUIToast000008"));
    }

    private void ClearItems()
    {
        foreach (var item in Items) PoolManager.WorldUIPool.Despawn(item);
        Items.Clear();
    }
}
