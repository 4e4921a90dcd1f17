/*
 * Lets the player pick a number of runs from 1 to maxCnt and hands it to the callback given to
 * OnEnter. The arrows change cnt and redraw the panel, and both ways out go through OnExit, which
 * drops the callback.
 */
namespace Tovrin;

/// <summary>Asks how many tickets one run is to take; the catch counts as many times.</summary>
public sealed class UIFishCouponRate : Component
{
    private const int Most = 10;

    private Picture imgCoupon = null!;
    private Picture imgBtn = null!;
    private Label txtCnt = null!;
    private Label txtArrowCnt = null!;
    private Button LeftObj = null!;
    private Button RightObj = null!;
    private Action<int>? _enter;
    private int cnt, maxCnt;

    /// <param name="runs">How many the player could pay.</param>
    public void OnEnter(bool isGolden, int runs, Action<int> enter)
    {
        (cnt, maxCnt, _enter) = (1, Math.Min(runs, Most), enter);
        imgCoupon.Sprite = ResourceManager.GetSprite(TableAccess.GetTableItemData(Logic_Fishing.TicketOf(isGolden))?.image);
        imgBtn.Sprite = ResourceManager.GetSprite(isGolden ? "button-yellow" : "button-green");
        Object.SetActive(true);
        OnBtnArrow(0);
    }

    /// <summary>
    /// Called with 0 it only redraws, as OnEnter does. maxCnt must be at least 1, or Math.Clamp
    /// throws; with 14 runs affordable it is 10, and the right arrow goes dead there.
    /// </summary>
    public void OnBtnArrow(int value)
    {
        cnt = Math.Clamp(cnt + value, 1, maxCnt);
        (txtCnt.Text, txtArrowCnt.Text) = ($"{cnt}", $"×{cnt}");
        (LeftObj.IsEnabled, RightObj.IsEnabled) = (cnt > 1, cnt < maxCnt);
    }

    public void OnBtnEnter()
    {
        // OnExit clears _enter, so the callback is kept here first and runs once the panel is
        // hidden.
        var enter = _enter;
        OnExit();
        enter?.Invoke(cnt);
    }

    public void OnExit()
    {
        _enter = null;
        Object.SetActive(false);
    }
}
