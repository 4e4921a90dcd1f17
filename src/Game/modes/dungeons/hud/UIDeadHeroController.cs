/*
 * Keeps a row of pooled portraits for fallen heroes, in modes whose ShowsFallen is set. OnActive
 * clears the row and switches it on or off for a field; OnSpawnUI then appends a portrait for a
 * key. A cell leaves by its own OnExit, which goes back through RemoveCell.
 */
namespace Tovrin;

/// <summary>The portraits of those who are out of the fight, in the order in which they fell.</summary>
public sealed class UIDeadHeroController : Component
{
    private readonly List<UIDeadHeroCell> _cells = [];

    public IReadOnlyList<UIDeadHeroCell> cells => _cells;

    /// <summary>
    /// A field without a mode gives null, which does not match the pattern and counts as false.
    /// </summary>
    public static bool IsDisplayDeadHero(FIELD_TYPE field) => DungeonManager.ModeOf(field) is { ShowsFallen: true };

    /// <summary>Empty, in the modes that have it.</summary>
    public void OnActive(FIELD_TYPE field)
    {
        OnDespawn();
        Object.SetActive(IsDisplayDeadHero(field));
    }

    public void OnDeactive() => OnActive(FIELD_TYPE.NONE);

    public void OnDespawn() => PoolManager.UIPool.DespawnEach(_cells);

    public void OnSpawnUI(string key)
    {
        // Being switched off stands for a mode without this row. A hero already shown is not added
        // again, and a key without a unit row is ignored.
        if (!Object.IsSwitchedOn || _cells.Exists(cell => cell.Key == key) || TableAccess.GetTableUnitData(key) is null) return;
        _cells.Add(PoolManager.UIPool.Spawn<UIDeadHeroCell>(Object)!);
        _cells[^1].Initialize(key);
    }

    public void RemoveCell(UIDeadHeroCell cell)
    {
        // Only a cell that was still in the list is given back, so a repeated call cannot despawn
        // it twice.
        if (_cells.Remove(cell)) PoolManager.UIPool.Despawn(cell);
    }
}

public sealed class UIDeadHeroCell : UIBaseCell
{
    private Picture imgHero = null!;

    public override void Initialize(string key)
    {
        base.Initialize(key);
        imgHero.Sprite = ResourceManager.GetSprite(TableAccess.GetTableUnitData(key)?.icon);
        imgHero.SetGrey(true);
    }

    public void OnExit() => UIWorldMainView.Current?.UIDeadHeroController.RemoveCell(this);
}
