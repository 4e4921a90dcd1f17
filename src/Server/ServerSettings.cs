namespace Tovrin.Server;

public sealed record ServerSettings
{
    public static string DefaultFolder =>
        Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "TovrinWildsServer");

    /// <summary>Where the database, server.json, coupons.json and the asset files lie.</summary>
    public string Folder { get; init; } = DefaultFolder;

    /// <summary>Port 0 takes a free one. Any host but this machine needs https and a certificate.</summary>
    public string Address { get; init; } = "http://127.0.0.1:5090";

    /// <summary>A PKCS#12 file for https.</summary>
    public string? Certificate { get; init; }

    public string? CertificatePassword { get; init; }

    /// <summary>Opens /dev to those who send it. Empty: there is no /dev.</summary>
    public string DevKey { get; init; } = "";

    /// <summary>The asset host's files; "assets" in the data folder unless named.</summary>
    public string? Assets { get; init; }

    /// <summary>The coupons that can be redeemed; unless named, "coupons.json" of the data folder, or else the shipped one.</summary>
    public string? Coupons { get; init; }

    /// <summary>The game's tables as text: they tell when events and abyss seasons end, and what the till asks. The shipped ones unless named.</summary>
    public string? Tables { get; init; }

    /// <summary>Fills the rankings with made-up players. Off unless asked for, so that nobody takes them for people.</summary>
    public bool Neighbours { get; init; }

    /// <summary>A table that the named folder lacks is the shipped one.</summary>
    internal string FindTable(string name) =>
        Path.Combine(Tables ?? Find("tables"), name) is var own && File.Exists(own) ? own : Path.Combine(AppContext.BaseDirectory, "server", "tables", name);

    /// <summary>A file of the data folder takes the place of the shipped one of its name.</summary>
    internal string Find(string name) =>
        Path.Combine(Folder, name) is var own && Path.Exists(own) ? own : Path.Combine(AppContext.BaseDirectory, "server", name);
}
