/*
 * Fills one list of the roster with a pooled cell for each hero who passes the filter, and writes
 * the count above it. OnEnter clears the old cells first, so it can be called again when the
 * filter changes. Later updates go through _cells and reach just the heroes shown.
 */
namespace Tovrin;

public sealed class UIHeroManagementList : UIManagementListBase
{
    private readonly List<UIHeroManagementCell> _cells = [];

    public override void OnEnter(ManagementType type, HeroFilter filter)
    {
        ClearCell();
        foreach (var unit in HeroRoster.Listed(type).Where(filter.Passes))
        {
            var cell = PoolManager.UIPool.Spawn<UIHeroManagementCell>(Root)!.SetType(ManagementParent.Management);
            cell.Initialize(unit.Key);
            cell.SetGreyScale(type == ManagementType.NONE || HeroRoster.ActorOf(unit.Key)?.IsDead() == true, type);
            _cells.Add(cell);
        }
        // The second number ignores the filter: the party's limit, the heroes owned, or all
        // heroes. Two cells left of ten owned read "2 / 10".
        var most = type switch
        {
            ManagementType.BATTLE => UserDataManager.UserHero.GetHeroMaxCount(),
            ManagementType.WAIT => UserDataManager.UserHero.HeroDatas.Count,
            _ => HeroRoster.All().Count(),
        };
        CountText.Text = $"{_cells.Count} / {most} ";
    }

    public override int GetCellCount() => _cells.Count;

    public override IReadOnlyList<UIHeroManagementCell> GetCells() => _cells;

    /// <summary>
    /// A key without a cell here is passed over.
    /// </summary>
    public override void UpdateHero(string key) => _cells.Find(cell => cell.GetKey() == key)?.ResetData();

    public override void UpdateAll() => _cells.ForEach(static cell => cell.ResetData());

    public override void ClearCell() => PoolManager.UIPool.DespawnEach(_cells);
}
