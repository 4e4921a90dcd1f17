namespace Tovrin;

public static class Looks
{
    private static readonly SpriteLook Grey = new() { Grey = 1 };

    /// <summary>Drains the colour from what is locked, missing or asleep.</summary>
    public static void SetGrey(this Picture picture, bool grey) => picture.Look = grey ? Grey : null;

    public static void SetGrey(this GroupTint group, bool grey) => group.Look = grey ? Grey : null;

    /// <summary>Who needs nothing has enough.</summary>
    public static void ShowShare(this Bar bar, int held, int needed) => bar.Value = needed > 0 ? (float)held / needed : 1;

    /// <summary>A price on a button or a dark plate: red when the player is short.</summary>
    public static void ShowPrice(this Label label, int amount, bool canPay) =>
        (label.Text, label.Color) = (UtilDunmere.IntToCommaString(amount), canPay ? Color.White : ColorSet.Lacking);
}
