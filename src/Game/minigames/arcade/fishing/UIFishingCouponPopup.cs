/*
 * Holds the number of coupons chosen for a catch and previews the bonus they bring. Each change of
 * _count goes through OnClickArrow and redraws the panel; the popup spends nothing itself, and its
 * owner reads the choice with GetCount.
 */
namespace Tovrin;

/// <summary>Asks how many coupons to spend on a catch, and shows what they add.</summary>
public sealed class UIFishingCouponPopup : Component
{
    private Label userCnt = null!;
    private Label curCnt = null!;
    private Label CostText = null!;
    private Label txtCoin = null!;
    private Label txtPass = null!;
    private Button LeftObj = null!;
    private Button RightObj = null!;
    private int coinValue, passValue, _count;

    private static int itemCount => ArcadeGoods.Count(Logic_Fishing.fishingCouponItem);

    public void OnEnter(int coinCnt, int passExp)
    {
        (_count, coinValue, passValue) = (1, coinCnt, passExp);
        Object.SetActive(true);
        OnRefresh();
    }

    public int GetCount() => _count;

    public void OnClickArrow(int value)
    {
        // The lower bound is applied last, so the count stays 1 even when no coupon is owned.
        _count = Math.Max(1, Math.Min(_count + value, itemCount));
        OnRefresh();
    }

    /// <summary>
    /// Adding the whole stock overshoots and is cut back: with 3 chosen of 8, 11 becomes 8.
    /// </summary>
    public void OnBtnMax() => OnClickArrow(itemCount);

    private void OnRefresh()
    {
        userCnt.Text = $"{itemCount}";
        curCnt.Text = CostText.Text = $"{_count}";
        LeftObj.Object.SetActive(_count > 1);
        RightObj.Object.SetActive(_count < itemCount);
        (txtCoin.Text, txtPass.Text) = (WithBonus(coinValue), WithBonus(passValue));
    }

    /// <summary>
    /// The bonus is written behind the base value, not added into it, and follows the current
    /// _count.
    /// </summary>
    private string WithBonus(int value) => $"{value}  {UtilDunmere.AddColor($"+{FishingCatch.BonusOf(value, _count)}", ColorSet.UnitHeal)}";
}
