using Tovrin.Protocol;

namespace Tovrin;

/// <summary>The requests of the save queue and the awaited heartbeat, which need a clear failure.</summary>
public static partial class ExtensionMethods
{
    public static Task CheckHeartbeat2Async(this HttpApiClient client) =>
        client.RequestAsync2<Empty>(ApiMethod.Get, "/api/heartbeat", null, ApiOption.Default);

    public static Task<SavePlayDataResponse?> PatchPlayer2Async(this HttpApiClient client, PatchPlayDataRequest request) =>
        client.RequestAsync2<SavePlayDataResponse>(ApiMethod.Patch, "/api/player", request, ApiOption.Compressed);

    public static Task<SavePlayDataResponse?> PutPlayer2Async(this HttpApiClient client, PutPlayDataRequest request) =>
        client.RequestAsync2<SavePlayDataResponse>(ApiMethod.Put, "/api/player/gzip", ApiClientBase.JsonSerializeToCompressedBase64(request), ApiOption.Default);

    /// <summary>The server's copy, for those who hold the save queue and can't wait for long.</summary>
    public static Task<PlayerRecord?> GetPlayer2Async(this HttpApiClient client, bool excludePlayData = false) =>
        client.RequestAsync2<PlayerRecord>(ApiMethod.Get, "/api/player/gzip" + (excludePlayData ? "?excludePlayData=true" : ""), null, ApiOption.Default);
}
