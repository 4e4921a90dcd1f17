using System.Text.Json;

namespace Tovrin;

/// <summary>Makes the JSON object of a save, or of a piece of one.</summary>
public static class JObjectHelper
{
    public static JsonSerializerOptions Serializer => SaveJson.Lean;

    public static JsonElement FromObject(object value) => JsonSerializer.SerializeToElement(value, value.GetType(), Serializer);
}

public static partial class ExtensionMethods
{
    public static JsonElement ToJObject(this UserDatas root) => JObjectHelper.FromObject(root);
}
