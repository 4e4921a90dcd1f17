using System.Text;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Tovrin;

/// <summary>The example files are for reading by eye: unlike the game's save they also hold what is worked out, and skip it when they are read.</summary>
internal static class ExampleJson
{
    public static JsonSerializerOptions Options { get; } = new() { IncludeFields = true, Converters = { new FloatRoundingConverter(3), new WholeTime() } };

    public static void Write<T>(LocalSave file, T record) => file.SaveJobject(JsonSerializer.SerializeToElement(record, Options));

    /// <summary>Null for a missing file; for an unreadable one too, which is logged.</summary>
    public static T? Read<T>(LocalSave file) where T : class
    {
        if (!file.IsFileExist()) return null;
        try
        {
            return file.Load<T>() ?? throw new JsonException("It is empty.");
        }
        catch (Exception error) when (error is JsonException or IOException or FormatException or DecoderFallbackException or UnauthorizedAccessException)
        {
            LocalSave.LogE($"{file.fullPath} cannot be read: {error.Message}");
            return null;
        }
    }

    private sealed class WholeTime : JsonConverter<SerializeDateTime>
    {
        public override SerializeDateTime Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options) =>
            JsonSerializer.Deserialize<SerializeDateTime>(ref reader);

        public override void Write(Utf8JsonWriter writer, SerializeDateTime value, JsonSerializerOptions options) =>
            JsonSerializer.Serialize(writer, new { value.Ticks, value.TotalDays, value.Days, value.TotalHours, value.TotalMinutes, value.TotalSeconds, value.DayOfWeek });
    }
}
