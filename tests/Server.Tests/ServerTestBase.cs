namespace Tovrin.Server.Tests;

/// <summary>A time that stands still until a test moves it.</summary>
internal sealed class TestTime : TimeProvider
{
    public DateTimeOffset Now { get; set; } = DateTimeOffset.FromUnixTimeSeconds(1_800_000_000);

    public override DateTimeOffset GetUtcNow() => Now;
}

/// <summary>A server with a folder of its own for each test.</summary>
public abstract class ServerTestBase : IAsyncLifetime
{
    private protected TestTime Time { get; } = new();

    protected string Folder { get; } = Directory.CreateTempSubdirectory("tovrin-server-").FullName;

    protected GameServer Server { get; private set; } = null!;

    public async ValueTask InitializeAsync() => Server = await StartAsync();

    public async ValueTask DisposeAsync()
    {
        await Server.DisposeAsync();
        Directory.Delete(Folder, recursive: true);
        GC.SuppressFinalize(this);
    }

    /// <param name="between">What is done to the files meanwhile.</param>
    protected async Task RestartAsync(Action? between = null)
    {
        await Server.DisposeAsync();
        between?.Invoke();
        Server = await StartAsync();
    }

    private Task<GameServer> StartAsync() => GameServer.StartAsync(Folder, Time, devKey: "dev");
}
