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
    private int _count, coinValue, passValue;

    private static int itemCount => ArcadeGoods.Count(Logic_Fishing.fishingCouponItem);

    public void OnEnter(int coinCnt, int passExp)
    {
        (coinValue, passValue) = (coinCnt, passExp);
        Object.SetActive(true);
        Choose(1);
    }

    public int GetCount() => _count;

    public void OnClickArrow(int value) => Choose(_count + value);

    public void OnBtnMax() => Choose(itemCount);

    private void Choose(int count)
    {
        _count = Math.Clamp(count, 1, Math.Max(1, itemCount));
        userCnt.Text = $"{itemCount}";
        curCnt.Text = CostText.Text = $"{_count}";
        (LeftObj.IsEnabled, RightObj.IsEnabled) = (_count > 1, _count < itemCount);
        (txtCoin.Text, txtPass.Text) = (WithBonus(coinValue), WithBonus(passValue));
    }

    private string WithBonus(int value) => $"{value}  {UtilDunmere.AddColor($"+{FishingCatch.BonusOf(value, _count)}", ColorSet.UnitHeal)}";
}
