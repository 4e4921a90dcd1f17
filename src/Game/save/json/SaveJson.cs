using System.ComponentModel;
using System.Runtime.CompilerServices;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace Tovrin;

/// <summary>
/// The rules by which a save becomes JSON. Saved are the public members that can be set, in the order in which they stand. Null, 0 and
/// false are left out, unless the constructor sets something else: then leaving them out would change them at the next load.
/// A text that is marked with <see cref="DefaultValueAttribute"/> is left out while it is the constructor's.
/// </summary>
public static class SaveJson
{
    /// <summary>What goes to the server.</summary>
    public static JsonSerializerOptions Lean { get; } = Create(JsonIgnoreCondition.WhenWritingDefault);

    /// <summary>The same, but with the time of the save as text, as the file has it.</summary>
    public static JsonSerializerOptions ForFile { get; } = Create(JsonIgnoreCondition.WhenWritingDefault, TimeAsText);

    /// <summary>Leaves nothing out.</summary>
    public static JsonSerializerOptions Full { get; } = Create(JsonIgnoreCondition.Never);

    /// <summary>Works out how a save is read and written. Any thread may, so the constructors of its parts must leave the game alone.</summary>
    internal static void Rehearse(JsonSerializerOptions options)
    {
        options.MakeReadOnly();
        options.GetTypeInfo(typeof(UserDatas));
    }

    private static JsonSerializerOptions Create(JsonIgnoreCondition leftOut, Action<JsonTypeInfo>? rule = null)
    {
        var resolver = new DefaultJsonTypeInfoResolver { Modifiers = { DropComputed, MindConstructor } };
        if (rule is not null) resolver.Modifiers.Add(rule);
        return new JsonSerializerOptions
        {
            TypeInfoResolver = resolver,
            IncludeFields = true,
            DefaultIgnoreCondition = leftOut,
            NumberHandling = JsonNumberHandling.AllowReadingFromString,
            Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
            Converters = { new FloatRoundingConverter(3) },
        };
    }

    private static void DropComputed(JsonTypeInfo type)
    {
        for (var i = type.Properties.Count - 1; i >= 0; i--)
            if (type.Properties[i] is { Set: null, AssociatedParameter: null }) type.Properties.RemoveAt(i);
    }

    private static void MindConstructor(JsonTypeInfo type)
    {
        if (type.Kind != JsonTypeInfoKind.Object || type.CreateObject?.Invoke() is not { } fresh) return;
        foreach (var member in type.Properties)
        {
            if (member.Get?.Invoke(fresh) is not { } first) continue;
            if (member.AttributeProvider?.IsDefined(typeof(DefaultValueAttribute), false) == true) member.ShouldSerialize = (_, value) => !first.Equals(value);
            if (member.PropertyType.IsValueType)
            {
                var isZero = Nullable.GetUnderlyingType(member.PropertyType) is null && first.Equals(RuntimeHelpers.GetUninitializedObject(member.PropertyType));
                if (!isZero) member.ShouldSerialize = static (_, _) => true;
            }
            else if (member.Set is { } set)
            {
                // A null in the text never takes the place of a list or record that the code counts on.
                member.Set = (owner, value) =>
                {
                    if (value is not null) set(owner, value);
                };
            }
        }
    }

    private static void TimeAsText(JsonTypeInfo type)
    {
        if (type.Type != typeof(User)) return;
        type.Properties.First(static member => member.Name == nameof(User.updateTime)).NumberHandling =
            JsonNumberHandling.AllowReadingFromString | JsonNumberHandling.WriteAsString;
    }
}
