/*
 * Holds ids, flags and choices as plain data, without checks or logic. QuenrikSDK starts its
 * settings properties with new objects of these types, so a group nobody filled in still gives the
 * defaults written here. Strings start empty and collections start without entries, so a reader
 * meets an empty value, not null.
 */
namespace Tovrin;

// The settings of the services that a store's build brings. Their own set-up reads them, the game doesn't.

public abstract class BaseSDKSettings;

public abstract class BaseSDKFirebaseSettings : BaseSDKSettings;

public sealed class SDKFirebaseAnalyticsSettings : BaseSDKFirebaseSettings;

public sealed class SDKFirebaseCrashlyticsSettings : BaseSDKFirebaseSettings;

public sealed class SDKFirebaseAuthSettings : BaseSDKFirebaseSettings;

public sealed class SDKNativeCrossFlatformSettings : BaseSDKSettings;

public sealed class SDKAdmobMediationTestSuiteSettings : BaseSDKSettings;

public sealed class SDKFirebaseDatabaseSettings : BaseSDKFirebaseSettings
{
    public string databaseUrl { get; set; } = "";
}

public sealed class SDKFacebookSettings : BaseSDKSettings
{
    public string appName { get; set; } = "";

    public string appId { get; set; } = "";

    public bool autoLogAppEventsEnabled { get; set; }
}

/// <summary>The advertising units of both kinds of phone.</summary>
public abstract class AdUnitSettings : BaseSDKSettings
{
    /// <summary>
    /// SDKAdmobSettings and SDKMaxApplovinSettings both inherit this, but each object keeps its own
    /// value: filling in one leaves the other empty.
    /// </summary>
    public string aosRewardedUnitID { get; set; } = "";

    public string iosRewardedUnitID { get; set; } = "";

    public string aosInterstitialUnitID { get; set; } = "";

    public string iosInterstitialUnitID { get; set; } = "";
}

public sealed class SDKAdmobSettings : AdUnitSettings
{
    public enum Size { Banner, MediumRectangle, IABBanner, Leaderboard, SmartBanner }

    public enum Position { Top, Bottom, TopLeft, TopRight, BottomLeft, BottomRight, Center }

    public string aosBannerUnitID { get; set; } = "";

    public string iosBannerUnitID { get; set; } = "";

    /// <summary>
    /// Without this initializer the value would be Banner, the enum's first member with number 0.
    /// </summary>
    public Size bannerSize { get; set; } = Size.SmartBanner;

    /// <summary>
    /// Top has number 0, so Bottom has to be set here to be the default.
    /// </summary>
    public Position bannerPosition { get; set; } = Position.Bottom;
}

public sealed class SDKIDFASettings : BaseSDKSettings
{
    public bool useLocalizationValues { get; set; }

    public SerializeDictionarySystemLanguageString customizableMessage { get; set; } = [];

    public List<string> skAdNetworkIds { get; set; } = [];
}
