using Microsoft.Extensions.Configuration;
using Tovrin.Server;

// Settings come from server.json beside the data, from TOVRIN_... variables, and from --Name value, the last one winning.
var arguments = new ConfigurationBuilder().AddEnvironmentVariables("TOVRIN_").AddCommandLine(args).Build();
var folder = Path.GetFullPath(arguments["Folder"] ?? ServerSettings.DefaultFolder);
var settings = new ConfigurationBuilder()
    .AddJsonFile(Path.Combine(folder, "server.json"), optional: true)
    .AddConfiguration(arguments)
    .Build()
    .Get<ServerSettings>() ?? new();

try
{
    await using var server = await GameServer.StartAsync(settings with { Folder = folder });
    Console.WriteLine($"Tovrin Wilds server at {server.Address}, data in {folder}. Ctrl+C ends it.");
    await server.StoppedAsync();
    return 0;
}
catch (Exception error) when (error is InvalidOperationException or IOException or InvalidDataException or UriFormatException or UnauthorizedAccessException)
{
    Console.Error.WriteLine(error.Message);
    return 1;
}
