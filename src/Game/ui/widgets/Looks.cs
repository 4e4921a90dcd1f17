namespace Tovrin;

public static class Looks
{
    private static readonly SpriteLook Grey = new() { Grey = 1 };

    /// <summary>Drains the colour from what is locked, missing or asleep.</summary>
    public static void SetGrey(this Picture picture, bool grey) => picture.Look = grey ? Grey : null;

    public static void SetGrey(this GroupTint group, bool grey) => group.Look = grey ? Grey : null;

    /// <summary>Who needs nothing has enough.</summary>
    public static void ShowShare(this Bar bar, int held, int needed) => bar.Value = needed > 0 ? (float)held / needed : 1;

    public static void ShowPrice(this Label label, int amount, bool canPay) => label.ShowPrice(UtilDunmere.IntToCommaString(amount), canPay);

    /// <summary>A price on dark ground. When the player is short it is red with a cross, and the plate of the button around it grey.</summary>
    public static void ShowPrice(this Label label, string price, bool canPay)
    {
        (label.Text, label.Color) = (canPay ? price : price + Prices.Cross, canPay ? Color.White : ColorSet.Lacking);
        label.Object.GetAbove<UIButtonBase>()?.SetPrice(label, canPay);
    }
}
