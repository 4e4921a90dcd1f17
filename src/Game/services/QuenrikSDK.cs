namespace Tovrin;

/// <summary>Keys, secrets and addresses of the services outside the game. Who releases it fills them in; an empty key means that the service is off.</summary>
public sealed class QuenrikSDK : DataAssetSingleton<QuenrikSDK>
{
    private static readonly QuenrikSDK None = new();

    public static QuenrikSDK Settings => IsValid() ? Instance! : None;

    public static SDKMaxApplovinSettings MaxApplovin => Settings.maxApplovinSettings;

    public SDKMaxApplovinSettings maxApplovinSettings { get; set; } = new();

    public SignInSettings SignIn { get; set; } = new();

    public SupportSettings Support { get; set; } = new();

    /// <summary>A file in the data folder that takes the analytics events.</summary>
    public string EventFile { get; set; } = "";
}

/// <summary>Rewarded advertising.</summary>
public sealed class SDKMaxApplovinSettings
{
    public string maxSdkID { get; set; } = "";

    public string aosRewardedUnitID { get; set; } = "";

    public string oneStoreRewardedUnitID { get; set; } = "";

    public string aosInterstitialUnitID { get; set; } = "";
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
    public string Portal { get; set; } = "";

    public string AccessKey { get; set; } = "";

    public string SigningSecret { get; set; } = "";
}
