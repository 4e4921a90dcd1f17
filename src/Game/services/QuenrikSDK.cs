namespace Tovrin;

/// <summary>Keys, secrets and addresses of the services outside the game. Who releases it fills them in; an empty key means that the service is off.</summary>
public sealed class QuenrikSDK : DataAssetSingleton<QuenrikSDK>
{
    private static readonly QuenrikSDK None = new();

    public static QuenrikSDK Settings => IsValid() ? Instance! : None;

    public static SDKMaxApplovinSettings MaxApplovin => Settings.maxApplovinSettings;

    public static SDKFacebookSettings Facebook => Settings.facebookSettings;

    public static SDKFirebaseAnalyticsSettings FirebaseAnalytics => Settings.firebaseAnalyticsSettings;

    public static SDKFirebaseCrashlyticsSettings FirebaseCrashlytics => Settings.firebaseCrashlyticsSettings;

    public static SDKFirebaseDatabaseSettings FirebaseDatabase => Settings.firebaseDatabaseSettings;

    public static SDKNativeCrossFlatformSettings NaticeCrossFlatform => Settings.nativeCrossFlatformSettings;

    public static SDKAdmobSettings Admob => Settings.admobSettings;

    public static SDKAdmobMediationTestSuiteSettings AdmobMesiationTestSuite => Settings.admobMesiationTestSuite;

    public static SDKIDFASettings IDFA => Settings.idfaSettings;

    public SDKFacebookSettings facebookSettings { get; set; } = new();

    public SDKFirebaseAnalyticsSettings firebaseAnalyticsSettings { get; set; } = new();

    public SDKFirebaseCrashlyticsSettings firebaseCrashlyticsSettings { get; set; } = new();

    public SDKFirebaseDatabaseSettings firebaseDatabaseSettings { get; set; } = new();

    public SDKNativeCrossFlatformSettings nativeCrossFlatformSettings { get; set; } = new();

    public SDKAdmobSettings admobSettings { get; set; } = new();

    public SDKAdmobMediationTestSuiteSettings admobMesiationTestSuite { get; set; } = new();

    public SDKIDFASettings idfaSettings { get; set; } = new();

    public SDKMaxApplovinSettings maxApplovinSettings { get; set; } = new();

    public SignInSettings SignIn { get; set; } = new();

    public SupportSettings Support { get; set; } = new();

    public string PackageName { get; set; } = "tovrin.wilds";

    /// <summary>The public key with which the main store signs receipts.</summary>
    public string StoreLicenceKey { get; set; } = "";

    public MailDomains MailDomains { get; set; } = new();

    /// <summary>A file in the data folder that takes the analytics events.</summary>
    public string EventFile { get; set; } = "";
}

/// <summary>Rewarded advertising.</summary>
public sealed class SDKMaxApplovinSettings : AdUnitSettings
{
    public string maxSdkID { get; set; } = "";

    public string oneStoreRewardedUnitID { get; set; } = "";
}

/// <summary>The accounts that players sign in with.</summary>
public sealed class SignInSettings
{
    public string ClientId { get; set; } = "";

    public string ClientSecret { get; set; } = "";

    /// <summary>Turns a sign-in's code into a credential; the game server's own one if empty.</summary>
    public string TokenAddress { get; set; } = "";
}

/// <summary>The portal where players get help.</summary>
public sealed class SupportSettings
{
    /// <summary>Its host, or "/" for the game's server.</summary>
    public string Portal { get; set; } = "";

    public string AccessKey { get; set; } = "";

    public string SigningSecret { get; set; } = "";
}

/// <summary>A mail provider's former domain, and the one that it has now.</summary>
public sealed record MailDomains(string Legacy = "", string Current = "");
