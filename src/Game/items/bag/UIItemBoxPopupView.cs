/*
 * Fills and drives the shared body of a box popup. A derived view calls Show once it knows the
 * box, its contents and the limit; Show spawns one cell per entry, in the order of the contents,
 * and hands OnClickArrow to the slider. A change of the amount runs through OnClickArrow into the
 * virtual OnRefresh. After granting, the view calls SaveAndClose.
 */
namespace Tovrin;

/// <summary>What the popups of boxes share: the box, all that may be in it, and how many to open.</summary>
public abstract class UIItemBoxPopupView<TModel> : UIBasePopupView<TModel> where TModel : UIBasePopupModel
{
    private const float CoverAfterSeconds = 0.35f;
    private const int MostRows = 3;

    private Label TitleText = null!;
    private Label InfoText = null!;
    private Label CountText = null!;
    private UIInventoryCell MainCell = null!;
    private UIQuantiySlider slider = null!;
    private SceneObject Root = null!;
    private Layout Shelf = null!;
    private GroupTint Body = null!;
    private Picture ConfirmImg = null!;
    private int _max;

    protected List<UIInventoryCell> Cells { get; } = [];

    protected List<DItemData> Contents { get; private set; } = [];

    protected int Count { get; private set; } = 1;

    protected static UserInventory Bag => UserDataManager.UserInventory;

    public void OnClickArrow(int value)
    {
        // Not Math.Clamp, which throws when the maximum is below the minimum: with _max 0, a value
        // of 5 becomes 0 and then 1, so Count is at least 1 even if no box can be opened.
        Count = Math.Max(Math.Min(value, _max), 1);
        OnRefresh();
    }

    public override void OnRefresh() => CountText.Text = $"×{Count}";

    public override void OnClear()
    {
        Cells.ForEach(static cell => cell.OnExit());
        Cells.Clear();
        slider.OnExit();
    }

    /// <param name="max">How many the player can open.</param>
    protected void Show(TableItemData box, List<DItemData> contents, int max)
    {
        (Contents, _max) = (contents, max);
        (TitleText.Text, InfoText.Text) = (UtilDunmere.Localize(box.name), UtilDunmere.Localize(box.uDesc));
        MainCell.Initialize(box.Key);
        ShowConfirm(true);
        foreach (var entry in contents)
        {
            var cell = PoolManager.UIPool.Spawn<UIInventoryCell>(Root)!;
            cell.Reset();
            cell.Initialize(entry.Key, entry.Count);
            Cells.Add(cell);
        }
        var grid = Root.Get<Grid>()!;
        // Rounds up: 7 entries in 5 columns give (7 + 4) / 5 = 2 rows. No entries still give one
        // row, and beyond MostRows the shelf stops growing.
        var rows = Math.Clamp((contents.Count + grid.Columns - 1) / grid.Columns, 1, MostRows);
        Shelf.Height = (rows * (grid.Cell.Y + grid.Gap.Y)) + grid.Gap.Y;
        slider.SetValue(max, OnClickArrow);
    }

    protected void ShowConfirm(bool hasChosen) => ConfirmImg.SetGrey(_max < 1 || !hasChosen);

    /// <summary>Nothing can be pressed or closed until the server has what was granted.</summary>
    /// <param name="shown">Runs when it is saved.</param>
    protected async Task SaveAndClose(string trigger, Action? shown = null)
    {
        (IsCloseLock, Body.TakesTouches) = (true, false);
        try
        {
            await UtilDunmere.WaitSaveServerAsync(trigger, CoverAfterSeconds);
        }
        finally
        {
            // Also runs when the save throws; the exception then skips the steps below, so neither
            // shown nor the refresh of the bag happens.
            IsCloseLock = false;
            CloseSelf();
        }
        WorldBehind.CloseIfOpen(EventMessageKeys.OpenItemNaviPopup);
        shown?.Invoke();
        UIStateManager.Send(EventMessageKeys.OnRefresh_Inventory);
    }
}
