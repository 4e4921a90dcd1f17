namespace Tovrin;

/// <summary>What the save queue knows of the server connection.</summary>
public interface IApiManager
{
    void SetAsyncServer(object key);

    void UnsetAsyncServer(object key);

    /// <summary>Whether a server request runs.</summary>
    bool AsynServer { get; }

    HttpApiClient ApiClient { get; }

    /// <summary>True when a request must not be sent now.</summary>
    bool CheckDisable(RequestDisableType flag);
}

/// <summary>While it is open, a server request counts as running.</summary>
public sealed class ApiManagerAsyncScope : IDisposable
{
    private readonly object _key;
    private readonly IApiManager _apiManager;

    public ApiManagerAsyncScope(IApiManager apiManager, object key)
    {
        (_apiManager, _key) = (apiManager, key);
        apiManager.SetAsyncServer(key);
    }

    public void Dispose() => _apiManager.UnsetAsyncServer(_key);
}

public static partial class ExtensionMethods
{
    public static ApiManagerAsyncScope CreateScope(this IApiManager apiManager, object key) => new(apiManager, key);
}
