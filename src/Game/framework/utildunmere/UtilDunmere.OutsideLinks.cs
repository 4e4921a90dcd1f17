using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Tovrin;

/// <summary>The ways out of the game.</summary>
public static partial class UtilDunmere
{
    /// <summary>Long enough to copy an address by hand.</summary>
    private const float AddressSeconds = 10;

    private const double OpenerSeconds = 1.5;

    // Who releases the game fills in content/addresses.json. An empty address opens nothing.
    public static string Support_Email => Address(nameof(Support_Email));

    public static string GOOGLE_STORE_URL => Address(nameof(GOOGLE_STORE_URL));

    public static string ONE_STORE_URL => Address(nameof(ONE_STORE_URL));

    public static string APPLE_STORE_URL => Address(nameof(APPLE_STORE_URL));

    public static string PROBABILITY_URL => Address(nameof(PROBABILITY_URL));

    public static string TERMS_URL => Address(nameof(TERMS_URL));

    public static string PRIVACY_URL => Address(nameof(PRIVACY_URL));

    /// <summary>A mere path names a page of the game server.</summary>
    internal static string Address(string name)
    {
        var address = JsonAsset.Load<Dictionary<string, string>>("addresses")?.GetValueOrDefault(name) ?? "";
        return address.StartsWith('/') ? ServerAddresses.Game + address : address;
    }

    private static readonly Held<Action<string>> Opener = new(() => HandToSystem);

    /// <summary>Hands an address to the system; a test takes its place.</summary>
    internal static Action<string> AddressOpener
    {
        get => Opener.Value;
        set => Opener.Value = value;
    }

    /// <summary>The one way to open an address. Addresses come from mails too, so only web pages and mails are opened, never files or programs.</summary>
    public static void OpenURL(string address)
    {
        if (address.Length == 0) return;
        if (!Uri.TryCreate(address, UriKind.Absolute, out var uri) || uri.Scheme is not ("http" or "https" or "mailto"))
        {
            Log.Warning("An address that is neither a web page nor a mail stays closed");
            return;
        }
        try
        {
            AddressOpener(uri.AbsoluteUri);
        }
        catch (Exception error) when (error is System.ComponentModel.Win32Exception or PlatformNotSupportedException or FileNotFoundException)
        {
            Log.Warning($"This system opens no addresses: {error.Message}");
            ShowAddress(uri);
        }
    }

    private static void HandToSystem(string address)
    {
        if (Process.Start(new ProcessStartInfo(address) { UseShellExecute = true }) is { } opener) Watch(opener).Forget();

        // The system's opener may start, and only then find that there is no browser.
        async Task Watch(Process opener)
        {
            using (opener)
            {
                await Delay.RealSeconds(OpenerSeconds);
                if (opener is { HasExited: true, ExitCode: not 0 }) ShowAddress(new Uri(address));
            }
        }
    }

    private static void ShowAddress(Uri address)
    {
        // A mail's prepared text would fill the screen.
        var shown = address.Scheme == "mailto" ? $"{address.UserInfo}@{address.Host}" : address.AbsoluteUri;
        UIManager.ShowToast(LocalizeFormat("LocalizeUISave000010", shown), Color.Black, Color.White, 0.5f, ToastSkinType.Basic, AddressSeconds);
    }

    public static string EscapeURL(string url) => Uri.EscapeDataString(url);

    /// <summary>Opens a mail to the support with what it needs to know. <paramref name="id"/> is the player's.</summary>
    public static void OpenEmail(string id)
    {
        if (Support_Email.Length == 0) return;
        var text = (UserDataManager.UserOption?.SystemLanguage ?? SystemLanguages.OfDevice) == SystemLanguage.Korean ? KoreanMail : EnglishMail;
        var body = Format(text.Body, $"{RuntimeInformation.OSArchitecture}", RuntimeInformation.OSDescription, GameVersion.Text, id);
        OpenURL($"mailto:{Support_Email}?subject={EscapeURL(text.Subject)}&body={EscapeURL(body)}");
    }

    public static string StoreAddress(MARKET_TYPE marketType) => marketType == MARKET_TYPE.ONE_STORE ? ONE_STORE_URL : GOOGLE_STORE_URL;

    public static void OpenStore(MARKET_TYPE marketType) => OpenURL(StoreAddress(marketType));

    public static void OpenProbability() => OpenURL(PROBABILITY_URL);
}
