/*
 * Adds a filter and the heroes' total level to the three lists of the base. OnEnter fills the
 * lists, then shows the total only if there is data for the office building. ShowTotalLevel runs
 * again after UpdateTarget and UpdateNote, since a changed hero can change the sum.
 */
namespace Tovrin;

/// <summary>The heroes' tab of the roster.</summary>
public sealed class UIManagementHero : UIManagementBase
{
    private const string FameOffice = BuildingKeys.Office;

    /// <summary>So many are in sight without scrolling.</summary>
    private const int InSight = 10;

    private DropdownFilter Filters = null!;
    private ScrollView Scroll = null!;
    private SceneObject objTotalHeroLv = null!;
    private Bar totalHeroLvSlider = null!;
    private Label txtTotalHeroLv = null!;
    private SceneObject redDot = null!;

    public override void OnEnter()
    {
        // Set before OnChangeFilter, which reads the filter at once. The base's OnEnter isn't
        // called, for it would fill the lists with the default filter.
        Filters.OffersRunes = Logic_Rune.IsUnLock();
        OnChangeFilter();
        objTotalHeroLv.SetActive(UserDataManager.UserBuilding.GetBuildingData(FameOffice) is not null);
        ShowTotalLevel();
    }

    public override void UpdateTarget(string key)
    {
        base.UpdateTarget(key);
        ShowTotalLevel();
    }

    public override void UpdateNote()
    {
        base.UpdateNote();
        ShowTotalLevel();
    }

    public void OnChangeFilter() => Fill(Filters.Filter);

    public void OnBtnTotalHeroLvBtn() => UIStateManager.Send(EventMessageKeys.OpenFamePopup);

    /// <summary>Brings a hero into sight, for a lesson to point at.</summary>
    public override void OnMoveHeroPosition(string key)
    {
        List<UIHeroManagementCell> cells = [.. BattleList.GetCells(), .. WaitList.GetCells()];
        if (cells.Count <= InSight || cells.Find(cell => cell.Key.Contains(key, StringComparison.Ordinal)) is not { } wanted) return;
        // The boxes read next must come from a current layout. With the content at 200 and the
        // cell at 950, the offset becomes 750.
        Layouts.Refresh();
        Scroll.Offset = new Vector2(0, wanted.Object.Layout!.CanvasBox.Y - Scroll.Content.CanvasBox.Y);
    }

    private void ShowTotalLevel()
    {
        // Off first, so that both early returns below leave it off.
        redDot.SetActive(false);
        if (!objTotalHeroLv.IsSwitchedOn) return;
        var heroes = UserDataManager.UserHero;
        var next = heroes.GetNextUpgradeKey();
        if (TableAccess.GetTableFameData(next ?? "") is not { } fame)
        {
            (totalHeroLvSlider.Value, txtTotalHeroLv.Text) = (1, UtilDunmere.Localize("LocalizeUICommon000011"));
            return;
        }
        // Math.Max keeps a requirement of 0 from being a divisor; 30 of 40 sets the bar to 0.75.
        var total = heroes.GetTotalHeroLv();
        (totalHeroLvSlider.Value, txtTotalHeroLv.Text) = ((float)total / Math.Max(1, fame.reqLv), $"{total} / {fame.reqLv}");
        redDot.SetActive(heroes.IsManualUpgrade() && heroes.IsUpgradeable(fame.Key));
    }
}
