/*
 * Fits the shared pass page to an event's pass, where the label and the click both follow the tier
 * in OnSale; with none on sale the button is hidden.
 */
namespace Tovrin;

/// <summary>The page of a mini-game's pass.</summary>
public sealed class UIEventPassView : UIPassView
{
    private Picture imgExp = null!;
    private EventPass _pass = null!;

    public override Pass Pass => _pass;

    protected override string? BuyLabel => _pass.OnSale switch
    {
        EVENT_PASS_TYPE.SILVER => "LocalizeFishingUI000031",
        EVENT_PASS_TYPE.GOLD => "LocalizeFishingUI000032",
        _ => null,
    };

    public void Init(EventData eData, Action onEnd)
    {
        _pass = new EventPass(eData);
        if (_pass.Group is { imgExp.Length: > 0 } group) imgExp.Sprite = ResourceManager.GetSprite(group.imgExp);
        // This reads Pass for the clock and the rows, so it comes after _pass is set.
        TabTransition(onEnd);
    }

    public override void OnClickBuy()
    {
        if (_pass.OnSale is { } tier) _pass.Offer((int)tier);
    }
}
