/*
 * Draws one row of a tower's stairs from its table row and the player's cleared level. Initialize
 * picks the card, the button, the rewards and the faces, while CheckLock can be run again alone
 * when only the lock may have changed. The faces come from the UI pool and must be given back
 * through ClearCell before the cell is reused or despawned.
 */
namespace Tovrin;

/// <summary>One floor: what it pays, who waits there, and whether it is cleared, next or still dark.</summary>
public sealed class UITowerFloorCell : UIBaseCell
{
    /// <summary>They stand closer together when there are many.</summary>
    private const float FaceWidth = 50, FaceHeight = 54, RowWidth = 410;

    private readonly List<UIHeroImage> _faces = [];

    private Picture CardImg = null!;
    private Picture BgImg = null!;
    private Label FloorText = null!;
    private SceneObject BtnObj = null!;
    private SceneObject ClearObj = null!;
    private SceneObject LockObj = null!;
    private Label LockText = null!;
    private Picture LockImg = null!;
    private SceneObject HeroGrid = null!;
    private RewardRow Rewards = null!;

    public TableTowerData? tableTowerData { get; private set; }

    /// <summary>
    /// Needs a row: callers check tableTowerData for null first.
    /// </summary>
    private int Cleared => UserDataManager.User.GetTowerLv(tableTowerData!.Attribute);

    public override void Initialize(string key)
    {
        base.Initialize(key);
        // A cell can be filled more than once, so the old faces and rewards go first, even when
        // the new key has no row and the cell is then hidden.
        ClearCell();
        tableTowerData = TableAccess.GetTableTowerData(key);
        Object.SetActive(tableTowerData is not null);
        if (tableTowerData is not { } row) return;
        // With 4 floors cleared, floor 4 is cleared, 5 is next and alone gets the button, and 6 is
        // dark.
        var (isCleared, isNext) = (row.floor <= Cleared, row.floor == Cleared + 1);
        FloorText.Text = UtilDunmere.LocalizeFormat("LocalizeUITower000000", row.floor);
        CardImg.Sprite = ResourceManager.GetSprite(isCleared ? "card-done" : isNext ? "card-hot" : "card");
        BgImg.Sprite = ResourceManager.GetSprite(row.category switch { 3 => "ui_349", 2 => "ui_348", 1 => "ui_347", _ => "ui_345" });
        ClearObj.SetActive(isCleared);
        BtnObj.SetActive(isNext);
        Rewards.Show(row.Rewards);
        if (!isCleared) ShowFaces(row);
        CheckLock();
    }

    public void ClearCell()
    {
        Rewards.Clear();
        PoolManager.UIPool.DespawnEach(_faces);
    }

    /// <summary>A level that is too low is a warning only, without a padlock.</summary>
    public void CheckLock()
    {
        if (tableTowerData is not { } row) return;
        var isDark = row.floor > Cleared + 1;
        // A cleared floor has no lock. With 4 cleared, floor 6 is locked whatever the player's
        // level, but floor 5 only while that level is below limitLv.
        LockObj.SetActive(row.floor > Cleared && (isDark || UserDataManager.User.Level < row.limitLv));
        LockImg.Object.SetActive(isDark);
        LockText.Key = isDark ? "LocalizeUITower000003" : "LocalizeUITower000001";
    }

    private void ShowFaces(TableTowerData row)
    {
        var units = row.TableMonsterGroupDatas.SelectMany(static group => group?.Members ?? []).Select(static member => member.FindUnit())
            .Where(static unit => unit is not null && unit.worldBit != 0).ToList();
        // Up to 8 faces keep the full width of 50; 10 get 410 / 10 = 41 each. Counting at least 1
        // avoids a division by zero when nobody is to be shown.
        var grid = HeroGrid.Get<Grid>()!;
        (grid.Columns, grid.Cell) = (Math.Max(units.Count, 1), new Vector2(MathF.Min(FaceWidth, RowWidth / Math.Max(units.Count, 1)), FaceHeight));
        foreach (var unit in units)
        {
            _faces.Add(PoolManager.UIPool.Spawn<UIHeroImage>(HeroGrid)!);
            _faces[^1].Initialize(unit!.Key);
        }
    }
}
