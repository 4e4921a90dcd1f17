using Tovrin.Protocol;

namespace Tovrin;

/// <summary>The requests about partners. A refusal shows its toast on the way, and arrives without a list.</summary>
public static class PartnerService
{
    private const string Kind = "default";

    private static readonly Held<string> OwnKey = new(static () => "");

    /// <summary>What others type to ask this player to their table; empty until the server has said it.</summary>
    public static string uKey => OwnKey.Value;

    /// <summary>False, with its toast, for what cannot be a key or a name.</summary>
    public static bool LooksLikeKey(string typed)
    {
        var does = typed.Length >= 2 && !typed.AsSpan().ContainsAny(" \n\r");
        if (!does) Toast.Show("LocalizeSeasonEventToast000013");
        return does;
    }

    public static async Task<PartnerEventInfo?> Read(string season)
    {
        var info = await AskForList(client => client.GetPartnervent(Kind, season));
        if (info?.uKey is { } key) OwnKey.Value = key;
        return info;
    }

    public static async Task<PartnerEventInfo?> Invite(string season, string typed, int maxCount)
    {
        var key = typed.Replace("\u200B", "").Trim();
        if (key.Length > 0 && !key.Equals(uKey, StringComparison.OrdinalIgnoreCase))
            return await AskForList(client => client.PutPartnerevent(Kind, season, new PutPartnerEventInfo { partnerUKey = key, maxCount = maxCount }));
        Toast.Show("LocalizeSeasonEventToast000014");
        return null;
    }

    public static Task<bool> SetScore(string season, string partner, int total) =>
        Ask(client => client.PutPartnereventScore(Kind, season, new PutPartnerEventScore { partnerUserId = partner, score = total }));

    public static Task SetAiCount(string season, int count) => Ask(client => client.PutPatnerAiCount(Kind, season, count));

    private static async Task<PartnerEventInfo?> AskForList(Func<ApiClientBase, Task<PartnerEventInfo?>> request)
    {
        PartnerEventInfo? info = null;
        await Ask(async client => info = await request(client));
        if (info?.partners is not null) return info;
        Log.Info("Error during API call: the answer names no partners");
        return null;
    }

    private static async Task<bool> Ask(Func<ApiClientBase, Task> request)
    {
        var api = APIManager.Instance;
        if (!api.IsSignedIn) return false;
        using var busy = api.Busy();
        return await UserDataManager.TryRequestAsync(() => request(api.ApiClient));
    }
}
