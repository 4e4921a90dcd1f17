using Tovrin.Protocol;

namespace Tovrin;

/// <summary>The buttons that the till takes. The server keeps them; here is what it said last.</summary>
public static class Purse
{
    private static readonly Held<int?> HeldButtons = new(static () => null);

    /// <summary>None before the server has told them.</summary>
    public static int? Buttons => HeldButtons.Value;

    /// <summary>A server that can't be asked leaves it unknown: it decides at the payment anyhow.</summary>
    public static async Task<int?> LookAsync()
    {
        if (!APIManager.IsValid() || !APIManager.Instance.IsSignedIn) return HeldButtons.Value = null;
        try
        {
            HeldButtons.Value = (await APIManager.Instance.ApiClient.GetTillPurseAsync())?.Held;
        }
        catch (Exception failure) when (failure is ClientErrorCodeException || APIManager.IsNoAnswer(failure))
        {
            Log.Warning($"The purse can't be looked into: {failure.Message}");
            HeldButtons.Value = null;
        }
        return Buttons;
    }

    public static string Text(int buttons) => UtilDunmere.LocalizeFormat(buttons == 1 ? "LocalizeShop_Button" : "LocalizeShop_Buttons", buttons);

    /// <summary>What is in it, and when there is enough for this price.</summary>
    public static string Describe(int buttons, int price = 0) => ((price - buttons + TillPurse.Daily - 1) / TillPurse.Daily) switch
    {
        <= 0 => UtilDunmere.LocalizeFormat("LocalizeShop_PurseHeld", Text(buttons)),
        1 => UtilDunmere.LocalizeFormat("LocalizeShop_PurseTomorrow", Text(buttons)),
        var days => UtilDunmere.LocalizeFormat("LocalizeShop_PurseLater", Text(buttons), days),
    };
}
