namespace Tovrin;

/// <summary>Asks whether to spend a coupon on a catch, and shows what it adds.</summary>
public sealed class UIFishingCouponPopup : Component
{
    private Label userCnt = null!;
    private Label txtCoin = null!;
    private Label txtPass = null!;

    public void OnEnter(int coinCnt, int passExp)
    {
        userCnt.Text = $"{ArcadeGoods.Count(Logic_Fishing.fishingCouponItem)}";
        (txtCoin.Text, txtPass.Text) = (WithBonus(coinCnt), WithBonus(passExp));
        Object.SetActive(true);
    }

    private static string WithBonus(int value) => $"{value}  {UtilDunmere.AddColor($"+{FishingCatch.BonusOf(value)}", ColorSet.UnitHeal)}";
}
