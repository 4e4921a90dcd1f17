namespace Tovrin;

/// <summary>After an advertisement: the offer to be rid of them, in words that suit what it was watched for.</summary>
public class UIRemoveAdsPopupParam : UIBasePopupParam<UIRemoveAdsPopupParam>
{
    public string rsn { get; set; } = "";

    public static UIRemoveAdsPopupParam Create(string rsn)
    {
        var param = Create();
        param.rsn = rsn;
        return param;
    }
}
