/*
 * Fills a shelf with pooled product cells, names its kind and counts down to its next change. Init
 * can run again on the same cell, because it first stops the old countdown and gives the old
 * products back. When the countdown ends, a locked shelf runs Init once more as an open one, while
 * an open shelf hides itself.
 */
using System.Collections;

namespace Tovrin;

/// <summary>One shelf of a mileage shop, with the time until it changes.</summary>
public sealed class UIMileCategoryCell : Component
{
    private readonly List<UIDimensionShopCell> _cells = [];
    private SceneObject Root = null!;
    private Label CategoryText = null!;
    private Label TimeText = null!;
    private Routine? _countdown;

    public void Init(MileShelf shelf)
    {
        ClearCell();
        foreach (var product in shelf.Products)
        {
            var cell = PoolManager.UIPool.Spawn<UIDimensionShopCell>(Root)!;
            cell.Initialize(product.Key);
            if (shelf.OpensAt > 0) cell.SetLock();
            _cells.Add(cell);
        }
        CategoryText.Key = shelf.Kind switch
        {
            PURCHASE_RESET_TYPE.NONE => "LocalizeUICharm000009",
            PURCHASE_RESET_TYPE.MONTHLY => "LocalizeShopCommon000012",
            _ => "LocalizeShopCommon000010",
        };
        // Zero for a standing shelf, which then hides its time label and starts no countdown.
        var change = shelf.NextChange(APIManager.GetNowUnixTime());
        TimeText.Object.SetActive(change > 0);
        if (change > 0) _countdown = StartRoutine(CountDown(shelf, change));
    }

    public void OnRefresh() => _cells.ForEach(static cell => cell.Refresh());

    public void ClearCell()
    {
        _countdown?.Stop();
        PoolManager.UIPool.DespawnEach(_cells);
    }

    private IEnumerator CountDown(MileShelf shelf, long end)
    {
        var isLocked = shelf.OpensAt > 0;
        var format = isLocked ? "LocalizeUIPub000011" : shelf.Kind == PURCHASE_RESET_TYPE.MONTHLY ? "LocalizeUIDimension000001" : "LocalizeUICommon000027";
        TimeText.Color = isLocked ? ColorSet.Lacking : Color.White;
        // The time left is taken from the clock in each round, so late ticks do not add up to an
        // error.
        while (end - APIManager.GetNowUnixTime() is > 0 and var left)
        {
            TimeText.Text = UtilDunmere.LocalizeFormat(format, UtilDunmere.GetTimeDHMSTextLocalizeSplit(left));
            yield return Wait.Seconds(1);
        }
        // Forgotten before Init is called, as its ClearCell would otherwise stop the very routine
        // that is running here.
        _countdown = null;
        // With OpensAt at 0 the products come back unlocked, and the new countdown runs to the end
        // of the offer.
        if (isLocked) Init(shelf with { OpensAt = 0 });
        else Object.SetActive(false);
    }
}
