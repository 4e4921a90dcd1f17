namespace Tovrin;

/// <summary>The stores that the game can be installed from.</summary>
public static class Markets
{
    public const string UsualInstaller = "com.android.vending";

    public static MARKET_TYPE Of(string? installerName) => installerName switch
    {
        UsualInstaller => MARKET_TYPE.GOOGLE_PLAY,
        "Apple Store" => MARKET_TYPE.APPLE,
        "com.skt.skaf.A000Z00040" or "com.kt.olleh.storefront" or "com.kt.olleh.istore" or "com.lguplus.appstore" or "android.lgt.appstore" => MARKET_TYPE.ONE_STORE,
        "com.sec.android.app.samsungapps" => MARKET_TYPE.GALAXY_STORE,
        _ => MARKET_TYPE.ETC,
    };

    /// <summary>A market whose receipts nobody checks borrows the usual name.</summary>
    public static string NameOnServer(MARKET_TYPE market) => market switch
    {
        MARKET_TYPE.APPLE => "apple",
        MARKET_TYPE.ONE_STORE => "onestore",
        _ => "google",
    };
}
