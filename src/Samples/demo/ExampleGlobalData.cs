using System.Text.Json;

namespace Tovrin;

/// <summary>Values that belong to the device and not to a save. A time that was never written is the first of all times.</summary>
public static class ExampleGlobalData
{
    public static DateTime CloudSaveTime
    {
        get => Read(ExamplePlayerPrefsName.CLOUD_SAVE_TIME);
        set => Write(ExamplePlayerPrefsName.CLOUD_SAVE_TIME, value);
    }

    public static DateTime CloudLoadTime
    {
        get => Read(ExamplePlayerPrefsName.CLOUD_LOAD_TIME);
        set => Write(ExamplePlayerPrefsName.CLOUD_LOAD_TIME, value);
    }

    private static SerializeDateTime Read(string key) => JsonConvertHelper.DeserializeObject<SerializeDateTime>(Preferences.Text(key));

    private static void Write(string key, SerializeDateTime time)
    {
        Preferences.Set(key, JsonSerializer.Serialize(time));
        Preferences.Flush();
    }
}
