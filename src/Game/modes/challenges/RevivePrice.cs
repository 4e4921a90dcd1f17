using System.Collections;

namespace Tovrin;

/// <summary>What a second chance costs in gleams, wherever one is offered.</summary>
public static class RevivePrice
{
    private static int Gleams => UtilDunmere.DefineInt("Define_RESURRECTION_DIA");

    public static void Show(Label label) =>
        label.ShowPrice(Gleams, UserDataManager.User.GetResource(RESOURCE_TYPE.DIA) >= Gleams);

    public static bool TryPay() => UserDataManager.User.UseResource(RESOURCE_TYPE.DIA, Gleams, RSN_KEY.RSRT, true);

    /// <summary>Too few gleams may lead to a question and on to the shop. Afterwards the player taps again.</summary>
    public static IEnumerator WaitForShop()
    {
        foreach (var popup in new[] { EventMessageKeys.OpenOkCancelPopup, EventMessageKeys.OpenShopPopup })
        {
            yield return null;
            yield return Wait.While(() => UIStateManager.Instance.GetCurState()?.IsOpen(popup) == true);
        }
    }
}
