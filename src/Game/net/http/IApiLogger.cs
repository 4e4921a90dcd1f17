namespace Tovrin;

/// <summary>A request as loggers may see it: tokens and credentials are masked.</summary>
public sealed record LoggedRequest(string Verb, string Address, string Body, bool Authorized);

/// <summary>Hooks around each request. The game itself logs nothing here.</summary>
public interface IApiLogger
{
    void TryRequest(ulong number, string verb, string baseUrl, string path, string body) { }

    void BeforeRequest(ulong number, LoggedRequest request) { }

    void AfterResponse(ulong number, LoggedRequest request, string response) { }
}

public sealed class BasicApiLogger : IApiLogger;

/// <summary>What a developer may put into the server connection when the game starts.</summary>
public interface ISimpleInjectionSetting
{
    IClockOffsetProvider? ClockDecorator { get; }

    IApiLogger ApiLogger { get; }
}

public sealed class BasicSimpleInjectionSetting : ISimpleInjectionSetting
{
    public IClockOffsetProvider? ClockDecorator => null;

    public IApiLogger ApiLogger => new BasicApiLogger();
}
