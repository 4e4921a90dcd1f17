/*
 * Runs the server until the process is asked to end; a listed failure prints only its message to
 * stderr and gives exit code 1.
 */
using Tovrin.Server;

try
{
    var settings = SettingsReader.Read(args);
    await using var server = await GameServer.StartAsync(settings);
    Console.WriteLine($"Tovrin Wilds server at {server.Address}, data in {settings.Folder}. Ctrl+C ends it.");
    await server.StoppedAsync();
    return 0;
}
catch (Exception error) when (error is InvalidOperationException or IOException or InvalidDataException or UriFormatException or UnauthorizedAccessException)
{
    Console.Error.WriteLine(error.Message);
    return 1;
}
