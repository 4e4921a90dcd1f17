/*
 * Forwards activation, events and purchases to the social service, and activates it again when the
 * application returns from a pause.
 */
using System.Globalization;

namespace Tovrin;

/// <summary>The analytics of a social network; from the terms on, like attribution.</summary>
public sealed class FacebookManager : MonoSingletonWithCreateDontDestory<FacebookManager>
{
    public void Initialize() => Services.Social.Activate();

    public void SendEvent(string name) => Services.Social.SendEvent(name);

    /// <summary>
    /// A price that cannot be parsed is reported as 0, so the purchase itself still gets counted.
    /// </summary>
    public void SendIAPEvent(StoreProduct product) => Services.Social.SendPurchase(
        float.TryParse(AppsFlyerManager.GetRealNumber(product.Price), CultureInfo.InvariantCulture, out var amount) ? amount : 0, product.Currency, product.Id,
        QuenrikSDK.Settings.PackageName);

    protected override void OnPaused(bool paused)
    {
        if (!paused) Initialize();
    }
}
