/*
 * Fills, refreshes and empties the three lists of a tab together. Fill hands one filter to each
 * list along with that list's ManagementType, and OnExit empties them again. A subclass with a
 * filter of its own overrides OnEnter and calls Fill itself.
 */
namespace Tovrin;

/// <summary>A tab of the roster: three lists, one below the other.</summary>
public class UIManagementBase : Component
{
    protected UIManagementListBase BattleList = null!;
    protected UIManagementListBase WaitList = null!;
    protected UIManagementListBase NoneList = null!;

    /// <summary>Stands in for an empty second list.</summary>
    private SceneObject EmptyObj = null!;

    public string TitleKey { get; set; } = "";

    private UIManagementListBase[] Lists => [BattleList, WaitList, NoneList];

    public virtual void OnEnter() => Fill(default);

    public virtual void OnMoveHeroPosition(string key) { }

    public virtual void UpdateTarget(string key)
    {
        foreach (var list in Lists) list.UpdateHero(key);
    }

    public virtual void UpdateNote()
    {
        BattleList.UpdateAll();
        WaitList.UpdateAll();
    }

    public void OnExit()
    {
        foreach (var list in Lists) list.ClearCell();
    }

    protected void Fill(HeroFilter filter)
    {
        BattleList.OnEnter(ManagementType.BATTLE, filter);
        WaitList.OnEnter(ManagementType.WAIT, filter);
        NoneList.OnEnter(ManagementType.NONE, filter);
        // Comes after the lists are filled, because the count must be that of the new filter.
        EmptyObj.SetActive(WaitList.GetCellCount() == 0);
    }
}

/// <summary>One list of a tab, with its count.</summary>
public abstract class UIManagementListBase : Component
{
    protected SceneObject Root = null!;
    protected Label CountText = null!;

    /// <summary>
    /// Fill can call this again with another filter and no ClearCell in between, so an
    /// implementation must replace the cells it holds.
    /// </summary>
    public abstract void OnEnter(ManagementType type, HeroFilter filter);

    public abstract int GetCellCount();

    public abstract void UpdateHero(string key);

    public abstract void UpdateAll();

    public abstract void ClearCell();

    public virtual IReadOnlyList<UIHeroManagementCell> GetCells() => [];
}
