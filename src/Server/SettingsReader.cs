using System.Reflection;
using Microsoft.Extensions.Configuration;

namespace Tovrin.Server;

/// <summary>Settings come from server.json beside the data, from TOVRIN_... variables, and from --Name value, the last one winning.</summary>
internal static class SettingsReader
{
    private static readonly string[] Names = [.. typeof(ServerSettings).GetProperties(BindingFlags.Instance | BindingFlags.Public).Select(static setting => setting.Name)];

    /// <exception cref="InvalidDataException">It says in one line what is wrong, and where.</exception>
    public static ServerSettings Read(string[] args)
    {
        var line = Load("The command line", new ConfigurationBuilder().AddCommandLine(args));
        var arguments = new ConfigurationBuilder().AddEnvironmentVariables("TOVRIN_").AddConfiguration(line).Build();
        var folder = Path.GetFullPath(arguments["Folder"] is { Length: > 0 } named ? named : ServerSettings.DefaultFolder);
        var path = Path.Combine(folder, "server.json");
        var file = Load(path, new ConfigurationBuilder().AddJsonFile(path, optional: true));
        try
        {
            return (new ConfigurationBuilder().AddConfiguration(file).AddConfiguration(arguments).Build().Get<ServerSettings>() ?? new()) with { Folder = folder };
        }
        catch (InvalidOperationException slip)
        {
            throw new InvalidDataException($"A setting has a value that it can't have: {slip.Message}", slip);
        }
    }

    /// <summary>A name that nobody knows is a slip of the pen: passed over, it would leave an address or a key as it was.</summary>
    private static IConfigurationRoot Load(string source, IConfigurationBuilder builder)
    {
        IConfigurationRoot settings;
        try
        {
            settings = builder.Build();
        }
        catch (Exception slip) when (slip is InvalidDataException or FormatException)
        {
            throw new InvalidDataException($"{source} can't be read: {slip.GetBaseException().Message}", slip);
        }
        return settings.GetChildren().FirstOrDefault(static setting => !Names.Contains(setting.Key, StringComparer.OrdinalIgnoreCase)) is { } unknown
            ? throw new InvalidDataException($"{source} names \"{unknown.Key}\", which is no setting. There are {string.Join(", ", Names)}.")
            : settings;
    }
}
