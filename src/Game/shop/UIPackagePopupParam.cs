namespace Tovrin;

/// <summary>A product of the shop, and who hears whether it was bought.</summary>
public class UIPackagePopupParam : UIBasePopupParam<UIPackagePopupParam>
{
    public string Key { get; set; } = "";

    public Action<bool>? OnPurchase { get; set; }

    public static UIPackagePopupParam Create(string key, Action<bool>? onPurchase)
    {
        var param = Create();
        (param.Key, param.OnPurchase) = (key, onPurchase);
        return param;
    }
}
