using System.Text.Json.Serialization;

namespace Tovrin.Protocol;

/// <summary>What every sign-in answers.</summary>
public sealed class AuthenticationTokens
{
    public required string UserId { get; set; }

    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)]
    public string? AccessToken { get; set; }

    public string? RefreshToken { get; set; }

    /// <summary>What the access token says about itself: the JSON between its first and last full stop.</summary>
    public Claims DecodeAccessToken()
    {
        var token = AccessToken ?? "";
        var first = token.IndexOf('.');
        var last = token.LastIndexOf('.');
        if (last <= first) throw new FormatException("The access token does not have three parts.");
        var middle = token[(first + 1)..last];
        var json = Convert.FromBase64String(middle.PadRight((middle.Length + 3) / 4 * 4, '='));
        return System.Text.Json.JsonSerializer.Deserialize<Claims>(json, Wire.Options)!;
    }
}

public enum GrantType
{
    RefreshToken = 1,
    RestoreToken = 2,
    AccessToken = 8,
}

public sealed record Claims(GrantType GrantType, string UserId, DateTime IssuedAt, DateTime ExpireAt);

/// <summary>Name and password of a local account, as the sign-in dialog sends them.</summary>
public sealed record LocalCredentials(string? Name, string? Password);

/// <summary>The one-time code that a local sign-in answers.</summary>
public sealed record LocalCode(string Code);
