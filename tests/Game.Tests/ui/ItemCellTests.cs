/*
 * Checks the inventory cell: the count it writes, what it forgets when it is filled anew, and the
 * popover that a click on it opens. The constructor spawns one cell from the UI pool on the popup
 * canvas, and xUnit builds a new instance for each test. The tests fill that cell through
 * Initialize, click it or call it directly, and then read the labels, the popover manager and the
 * open popup.
 */
namespace Tovrin.Tests.Ui;

public sealed class ItemCellTests : ShellTest
{
    private const string Stacked = "Item009014";

    private readonly UIInventoryCell _cell;

    public ItemCellTests() => _cell = PoolManager.UIPool.Spawn<UIInventoryCell>(PopupCanvas)!;

    /// <summary>
    /// Null stands for a hidden label, so a test can tell "no count shown" from an empty text.
    /// </summary>
    private string? Count => Part(_cell, "CountText") is { IsActive: true } count ? count.Get<Label>()!.Text : null;

    [Fact]
    public void A_given_count_is_written_in_full_and_an_owned_one_short()
    {
        // The new player does not own the item yet, so no count is shown; once 12345 are in the
        // inventory, the same call shows them.
        _cell.Initialize(Stacked);
        Assert.Null(Count);
        UserDataManager.UserInventory.InventoryItemDatas.Add(new InventoryItemData(Stacked, 0, 12345));
        _cell.Initialize(Stacked);
        Assert.Equal("12.3K", Count);
        _cell.Initialize(Stacked, 12345);
        Assert.Equal("12345", Count);

        // 1999 becomes 1.9K and not 2.0K: the short form cuts off and does not round up, so it
        // does not promise more than is owned.
        Own(RESOURCE_TYPE.GOLD, 1999);
        _cell.Initialize("Item002003");
        Assert.Equal("1.9K", Count);
        _cell.Initialize("Item002003", 50);
        Assert.Equal("50", Count);
    }

    [Fact]
    public void A_cell_keeps_nothing_of_what_it_showed_before()
    {
        _cell.Initialize(Stacked, 1);
        _cell.onClick = () => Assert.Fail("The former click ran");
        _cell.SetCheck(true);
        _cell.SpawnPubAbyssParticle("Fx_PubAbyss", 1);

        _cell.Initialize(new RewardData("Item002000", 5));
        // The click has to open the popover of the new item; the former handler would fail the
        // test at once.
        Click(_cell.Object);
        Assert.False(_cell.IsCheck() || PoolManager.EffectPool.IsSpawned("Fx_PubAbyss"));
        Assert.Contains("Wood", TextOf(PopoverManager.Instance.CurrentPopover!, "DescText"));
    }

    /// <summary>
    /// The first two offsets stop 50 short of half the 720 by 1280 canvas, where a box beside the
    /// cell has the least room.
    /// </summary>
    [Theory]
    [InlineData(-310, -590)]
    [InlineData(310, 590)]
    [InlineData(0, 0)]
    public void The_explanation_stays_on_the_screen_and_leaves_the_cell_free(float x, float y)
    {
        _cell.Object.LocalPosition = new Vector2(x, y);
        _cell.Initialize(Stacked, 1);
        Click(_cell.Object);
        var box = PopoverManager.Instance.CurrentPopover!.InnerFrame!.CanvasBox;
        Assert.True(box is { X: >= 0, Y: >= 0, Right: <= 720, Bottom: <= 1280 }, $"{box}");
        Assert.False(box.Meets(_cell.Object.Layout!.CanvasBox));
    }

    [Theory]
    [InlineData("escape")]
    [InlineData("right click")]
    [InlineData("click")]
    public void Only_the_popover_closes_while_one_is_open(string input)
    {
        Open<UICreditsPopupView>(EventMessageKeys.OpenCreditsPopup, EventParam.Create(UICreditsPopupParam.Create()));
        _cell.Initialize(Stacked, 1);
        _cell.OnClickItem();
        // "right click" takes the default arm. The point (8, 8) lies in the corner of the screen,
        // away from the middle.
        _ = input switch { "escape" => Hand.Tap(Key.Escape), "click" => Hand.Click(new Vector2(8, 8)), _ => Hand.RightClick(new Vector2(8, 8)) };
        Steps(10);
        Assert.Null(PopoverManager.Instance.CurrentPopover);
        Assert.IsType<UICreditsPopupState>(Screen.CurPopup);
    }

    [Fact]
    public void The_cover_does_not_wait_for_ever_for_a_hero_who_does_not_come()
    {
        // A bare state takes the place of the empty screen. The loading cover is up as soon as the
        // call returns and must be gone after 4 seconds.
        UIStateManager.Instance.SetNextStateImmediately<DeafScreen>();
        UIInventoryCell.ShowCostume(TableAccess.GetTableUnitData("Unit000001")!, "Sunday").Forget();
        Assert.True(UIManager.Instance.IsLoading);
        Frame.Run(4);
        Assert.False(UIManager.Instance.IsLoading);
    }

    private sealed class DeafScreen : BaseUIState;
}
