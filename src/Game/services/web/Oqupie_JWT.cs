/*
 * Builds the address of the support page. GetAddress chooses by the settings: the game server's
 * own page without a token, a portal with a token from GetJWT, or an empty string. GetJWT encodes
 * header and claims, signs both and joins the three parts with dots.
 */
using System.Buffers.Text;
using System.Runtime.InteropServices;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using Tovrin.Protocol;

namespace Tovrin;

/// <summary>The signed token with which a player enters the support portal; good for an hour.</summary>
public static class Oqupie_JWT
{
    public static string GetJWT(SystemLanguage lang)
    {
        var settings = QuenrikSDK.Settings.Support;
        // The brand's language follows the argument, Korean as "ko" and all else as "en", while
        // applicationLanguage tells the device's own.
        var claims = new Dictionary<string, object>
        {
            ["access_key"] = settings.AccessKey,
            ["brand_key1"] = "tovrin_wilds",
            ["brand_key2"] = lang == SystemLanguage.Korean ? "ko" : "en",
            ["userId"] = APIManager.Instance.UserID ?? "",
            ["deviceModel"] = RuntimeInformation.OSArchitecture.ToString(),
            ["operatingSystem"] = RuntimeInformation.OSDescription,
            ["applicationLanguage"] = (int)SystemLanguages.OfDevice,
            ["graphicsDeviceName"] = GameVersion.Text,
            ["buildVersion"] = GameVersion.Text,
            ["exp"] = DeviceTime.Now.AddHours(1).ToUnixTimeSeconds(),
        };
        // The signature covers exactly these characters, so the text must go out unchanged after
        // signing.
        var text = $"{Encode(new { alg = "HS256", typ = "JWT" })}.{Encode(claims)}";
        return $"{text}.{Base64UrlEncode(HMACSHA256.HashData(Encoding.UTF8.GetBytes(settings.SigningSecret), Encoding.UTF8.GetBytes(text)))}";
    }

    /// <summary>The portal's page for this player; empty when there is no portal. The game's server helps anybody, and needs no token.</summary>
    public static string GetAddress(SystemLanguage lang) => QuenrikSDK.Settings.Support switch
    {
        { Portal: "/" } => $"{ServerAddresses.Game}/portals/finder?lang={lang.Code()}",
        { Portal.Length: > 0, SigningSecret.Length: > 0 } settings => $"{settings.Portal}/portals/finder?jwt={GetJWT(lang)}",
        _ => "",
    };

    /// <summary>
    /// This alphabet has no plus, slash or padding, so the token fits into a query string without
    /// escaping.
    /// </summary>
    public static string Base64UrlEncode(byte[] bytes) => Base64Url.EncodeToString(bytes);

    /// <summary>
    /// Declared as object, the part is written by its runtime type, which serves both the anonymous
    /// header and the dictionary.
    /// </summary>
    private static string Encode(object part) => Base64UrlEncode(JsonSerializer.SerializeToUtf8Bytes(part, Wire.Options));
}
