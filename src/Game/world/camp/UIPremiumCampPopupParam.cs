namespace Tovrin;

/// <summary>Whether the premium camp is offered or only explained, and who hears that it has begun.</summary>
public class UIPremiumCampPopupParam : UIBasePopupParam<UIPremiumCampPopupParam>
{
    public bool Upgrade { get; set; }

    public Action<bool>? OnResult { get; set; }

    public static UIPremiumCampPopupParam Create(bool upgrade, Action<bool>? onResult)
    {
        var param = Create();
        (param.Upgrade, param.OnResult) = (upgrade, onResult);
        return param;
    }
}
