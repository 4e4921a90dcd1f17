namespace Tovrin;

public static partial class ExtensionMethods
{
    /// <summary>The open time of coupons that the version file opens.</summary>
    private const long Hotfix = 9999999999;

    public static bool IsOpened(this BaseTableCouponData coupon, long curTime) => curTime >= coupon.openTime;

    public static bool IsExpired(this BaseTableCouponData coupon, long curTime) => UtilDunmere.IsExpired(curTime, coupon.expireTime);

    public static bool IsHotfixCoupon(this BaseTableCouponData coupon) => coupon.openTime == Hotfix;
}
