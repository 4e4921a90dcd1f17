using System.Text;
using System.Text.Json;

namespace Tovrin;

/// <summary>
/// The desktop's analytics: nothing leaves the machine. With a file name in the settings the events are written there, for those who tune the game.
/// </summary>
public sealed class EventFile : IAnalyticsService
{
    private const long Largest = 10 * 1024 * 1024;

    public string? InstallId => Device.Id;

    public void SendEvent(string name, IReadOnlyList<ILogParameter> parameters)
    {
        if (QuenrikSDK.Settings.EventFile is not { Length: > 0 } file) return;
        var path = DataFolder.File(Path.GetFileName(file));
        var values = parameters.Select(parameter => $"{parameter.Key}={parameter.Text}");
        try
        {
            if (File.Exists(path) && new FileInfo(path).Length > Largest) File.Move(path, path + ".old", overwrite: true);
            File.AppendAllText(path, JsonSerializer.Serialize(new { Time = APIManager.GetNowUnixTime(), Name = name, Values = values }) + "\n", Encoding.UTF8);
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            // Events are sent in the middle of grants, which a full disk must not cut short.
            Log.Warning($"{name} was dropped: {failure.Message}");
        }
    }
}
