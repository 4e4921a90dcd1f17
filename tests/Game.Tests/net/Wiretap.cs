namespace Tovrin.Tests;

/// <summary>Keeps what the game's request logger is shown.</summary>
internal sealed class Wiretap : IApiLogger
{
    public List<(string Verb, string Path, string Body)> Requests { get; } = [];

    public List<string> Answers { get; } = [];

    public void TryRequest(ulong number, string verb, string baseUrl, string path, string body) => Requests.Add((verb, path, body));

    public void AfterResponse(ulong number, LoggedRequest request, string response) => Answers.Add(response);

    /// <summary>The paths that were asked for since the last look.</summary>
    public string[] TakePaths()
    {
        string[] paths = [.. Requests.Select(request => request.Path)];
        Requests.Clear();
        return paths;
    }
}
