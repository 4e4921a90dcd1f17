using System.Net;
using System.Net.Sockets;
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Hosting.Server;
using Microsoft.AspNetCore.Hosting.Server.Features;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Hosting;
using Microsoft.Extensions.Logging;

namespace Tovrin.Server;

/// <summary>The game server: alone for many players, or inside the game's own process. Dispose it to stop it.</summary>
public sealed class GameServer : IAsyncDisposable
{
    private readonly WebApplication _app;
    private readonly Database _database;

    private GameServer(WebApplication app, Database database, ServerClock clock, FaultSwitch faults)
    {
        (_app, _database, Clock, Faults) = (app, database, clock, faults);
        Address = app.Services.GetRequiredService<IServer>().Features.Get<IServerAddressesFeature>()!.Addresses.First();
    }

    /// <summary>The base address, without a slash at its end.</summary>
    public string Address { get; }

    public ServerClock Clock { get; }

    public FaultSwitch Faults { get; }

    /// <summary>The database was damaged: it lies beside a new one, which knows no account.</summary>
    public bool HasStartedAfresh { get; private init; }

    /// <summary>The server inside a game: on a free port of this machine, with the time of the given source.</summary>
    public static Task<GameServer> StartAsync(string folder, TimeProvider? clock = null, string devKey = "", bool hasNeighbours = true) =>
        StartAsync(new ServerSettings { Folder = folder, Address = "http://127.0.0.1:0", DevKey = devKey, Neighbours = hasNeighbours }, clock ?? TimeProvider.System, isInsideGame: true);

    /// <summary>A server on its own.</summary>
    public static Task<GameServer> StartAsync(ServerSettings settings) => StartAsync(settings, TimeProvider.System, isInsideGame: false);

    /// <param name="isInsideGame">The player's game is in his own file too, so a damaged database may be given up.</param>
    private static async Task<GameServer> StartAsync(ServerSettings settings, TimeProvider time, bool isInsideGame)
    {
        var builder = WebApplication.CreateSlimBuilder(new WebApplicationOptions { ContentRootPath = AppContext.BaseDirectory });
        builder.Logging.SetMinimumLevel(LogLevel.Warning);
        // It writes down a failed start, stack and all, which whoever starts the server hears of anyway.
        builder.Logging.AddFilter("Microsoft.Extensions.Hosting.Internal.Host", LogLevel.None);
        builder.Services.Configure<HostOptions>(options => options.ShutdownTimeout = TimeSpan.FromSeconds(2));
        if (isInsideGame) builder.Services.AddSingleton<IHostLifetime, GamesLifetime>();
        Listen(builder.WebHost, settings);
        // Neither needs the other, and a player waits for both.
        var file = new DatabaseFile(settings.Folder);
        var opening = Task.Run(() => file.Open(startsAfresh: isInsideGame, time.GetUtcNow().UtcDateTime));
        var app = builder.Build();

        Database? database = null;
        try
        {
            database = await opening;
            var seasons = new SeasonTables(settings.Tables ?? settings.Find("tables"));
            var clock = new ServerClock(time, isInsideGame ? new ClockMemory(database, time.GetUtcNow().ToUnixTimeSeconds(), seasons.Calendar) : null);
            if (new Uri(settings.Address).IsLoopback) app.Use(LoopbackGuard.Pass);
            var faults = new FaultSwitch();
            app.Use(faults.Pass);
            var api = new Api(app, database, new AccessTokens(database, clock), clock);
            TimeCalls.Map(api);
            SignInCalls.Map(api);
            LocalAccountCalls.Map(api);
            PlayerCalls.Map(api);
            SummaryCalls.Map(api);
            var coupons = new Coupons(() => settings.Coupons ?? settings.Find("coupons.json"), app.Logger);
            coupons.Map(api);
            PointCalls.Map(api);
            new RankingCalls(seasons, settings.Neighbours).Map(api);
            PartnerCalls.Map(api);
            PurchaseCalls.Map(api, new PriceList(settings.FindTable("InApp.tsv")));
            AssetFiles.Map(app, settings.Assets ?? Path.Combine(settings.Folder, "assets"));
            Pages.Map(app, settings);
            if (settings.DevKey.Length > 0) DevCalls.Map(api, settings.DevKey, faults, coupons);
            await StartAsync(app, settings.Address);
            return new GameServer(app, database, clock, faults) { HasStartedAfresh = file.WasSetAside };
        }
        catch
        {
            await app.DisposeAsync();
            database?.Dispose();
            throw;
        }
    }

    /// <summary>As much play money for everybody as a purse can hold: for the workshop and for trials.</summary>
    public Task FillPursesAsync() => _database.WriteAsync(Purses.Fill);

    /// <summary>Ends when the process is asked to end.</summary>
    public Task StoppedAsync() => _app.WaitForShutdownAsync();

    public async ValueTask DisposeAsync()
    {
        await _app.StopAsync();
        await _app.DisposeAsync();
        await Clock.RememberAsync(atEnd: true);
        _database.Dispose();
    }

    private static async Task StartAsync(WebApplication app, string address)
    {
        try
        {
            await app.StartAsync();
        }
        catch (Exception failure) when (failure is SocketException or IOException)
        {
            throw new IOException($"Address {address} can't be served: {failure.Message}", failure);
        }
    }

    /// <summary>Ctrl+C is for the game, which saves first. The usual lifetime takes it for itself, and a server that is starting fails.</summary>
    private sealed class GamesLifetime : IHostLifetime
    {
        public Task WaitForStartAsync(CancellationToken cancellationToken) => Task.CompletedTask;

        public Task StopAsync(CancellationToken cancellationToken) => Task.CompletedTask;
    }

    private static void Listen(IWebHostBuilder host, ServerSettings settings)
    {
        var address = new Uri(settings.Address);
        var here = address.IsLoopback;
        var secure = address.Scheme == Uri.UriSchemeHttps;
        if (!here && !secure)
            throw new InvalidOperationException($"Address {settings.Address}: other machines are served only over https, with a Certificate.");
        if (secure && settings.Certificate is null)
            throw new InvalidOperationException($"Address {settings.Address}: https needs a Certificate (a PKCS#12 file).");
        if (secure) host.UseKestrelHttpsConfiguration();
        var certificates = secure ? LoadCertificates(settings) : null;
        host.ConfigureKestrel(kestrel => kestrel.Listen(
            here ? IPAddress.Loopback : IPAddress.TryParse(address.Host, out var ip) ? ip : IPAddress.Any,
            address.Port,
            listen =>
            {
                // With those that vouch for it: a game knows only the last of them.
                if (certificates is not null)
                    listen.UseHttps(https => (https.ServerCertificate, https.ServerCertificateChain) = (certificates.First(static one => one.HasPrivateKey), certificates));
            }));
    }

    private static X509Certificate2Collection LoadCertificates(ServerSettings settings)
    {
        try
        {
            var certificates = X509CertificateLoader.LoadPkcs12CollectionFromFile(settings.Certificate!, settings.CertificatePassword);
            return certificates.Any(static one => one.HasPrivateKey) ? certificates : throw new CryptographicException("It holds no private key.");
        }
        catch (Exception failure) when (failure is CryptographicException or IOException or UnauthorizedAccessException)
        {
            throw new InvalidOperationException($"Certificate {settings.Certificate} can't be opened: {failure.Message.ReplaceLineEndings(" ")}", failure);
        }
    }
}
