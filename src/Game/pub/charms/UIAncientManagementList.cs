/*
 * Fills one of the roster's three lists from the sorted keepsakes. ListOf gives each key exactly
 * one list: NONE if not owned, BATTLE if worn, WAIT if owned and free. Only OnEnter sorts them
 * anew; UpdateHero and UpdateAll redraw the cells that are there.
 */
namespace Tovrin;

/// <summary>One of the roster's lists of keepsakes: those that are worn, those that lie free, or those still to be found.</summary>
public sealed class UIAncientManagementList : UIManagementListBase
{
    private readonly List<UIAncientCell> Cells = [];

    public override void OnEnter(ManagementType type, HeroFilter filter)
    {
        ClearCell();
        var (charms, all) = (UserDataManager.UserCharm, Logic_Charm.GetSortingCharm(false));
        foreach (var charm in all.Where(charm => ListOf(charm.Key) == type)) UIAncientCell.Spawn(Cells, Root, charm.Key, OnBtnClick).SetGreyScale(type == ManagementType.NONE);
        // Missing ones are counted against all that can be listed, the others against those owned:
        // 3 worn out of 12 owned reads "3 / 12".
        CountText.Text = $"{Cells.Count} / {(type == ManagementType.NONE ? all.Count : charms.CharmDatas.Count)} ";

        ManagementType ListOf(string key) => !charms.HasCharmItem(key) ? ManagementType.NONE : charms.IsEquip(key) ? ManagementType.BATTLE : ManagementType.WAIT;
    }

    public override int GetCellCount() => Cells.Count;

    public override void UpdateHero(string key) => Cells.Find(cell => cell.Key == key)?.OnRefresh();

    public override void UpdateAll() => Cells.ForEach(static cell => cell.OnRefresh());

    public override void ClearCell() => UIAncientCell.Release(Cells);

    private static void OnBtnClick(string key) => UIStateManager.Send(EventMessageKeys.OpenPopAncient, UIPopAncientParam.Create(key));
}
