namespace Tovrin;

/// <summary>What must hold before a request is sent.</summary>
[Flags]
public enum RequestDisableType
{
    None = 0,
    InternetConnect = 1,
    OnAsyncServer = 2,
    ApiClientHasAccessToken = 4,
    InstantApiClientHasAccessToken = 8,
    NetworkManagerConnect = 16,
    InternetAndAsync = InternetConnect | OnAsyncServer,
}
