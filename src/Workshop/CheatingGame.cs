using Tovrin.Desktop;
using Tovrin.Server;

namespace Tovrin.Workshop;

/// <summary>The real game with the console on top. Cheats reach neither the player's own save nor anybody's server.</summary>
internal static class CheatingGame
{
    public static int Play(string[] args)
    {
        var options = OptionsOf(args);
        ConsoleTour? tour = null;
        var code = new Session(options, server =>
        {
            Install(server);
            if (options.Pictures is { } folder) (tour = new ConsoleTour(folder)).Start(HostApplication.Quit);
        }).Play();
        return code == 0 && tour is not null ? tour.Verdict() : code;
    }

    /// <exception cref="ArgumentException">They can't be understood, or name a server.</exception>
    public static Options OptionsOf(string[] args)
    {
        if (args.Contains("--server") || !string.IsNullOrEmpty(Environment.GetEnvironmentVariable("TOVRIN_SERVER")))
            throw new ArgumentException("The workshop only plays with a server of its own: leave out --server and TOVRIN_SERVER.");
        var options = Options.Read(args);
        return options with { StaysAlone = true, Data = options.Data ?? Checkout.PathOf("out/workshop") };
    }

    public static void Install(GameServer? server = null)
    {
        var panel = Checkout.Show<UIVarnith>(nameof(UIVarnith));
        var home = new SceneObject("Varnith");
        home.Add(new Varnith.Console { Panel = panel, dontDestroyOnLoad = true });
        home.Add(new CheatSystem { OwnServer = server });
    }
}
