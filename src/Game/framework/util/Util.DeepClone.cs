using System.Reflection;
using System.Runtime.CompilerServices;

// The marks for serializable types and fields still say what belongs to an object's data.
#pragma warning disable SYSLIB0050

namespace Tovrin;

public static partial class Util
{
    /// <summary>
    /// A copy with all that it holds: what is shared inside stays shared, collections are filled anew, and fields marked as not
    /// serialized begin with their default. Classes that aren't marked as serializable are refused.
    /// </summary>
    public static T? DeepClone<T>(T? source)
    {
        if (!typeof(T).IsSerializable) throw new ArgumentException("The type must be serializable.", nameof(source));
        return (T?)Copy(source, new Dictionary<object, object>(ReferenceEqualityComparer.Instance));
    }

    /// <summary>Sets every public property and field of the target to the source's value; what can't be read or set is left out.</summary>
    public static void CopyAllTo<T>(T source, T target) where T : class
    {
        foreach (var property in typeof(T).GetProperties())
            if (property is { CanRead: true, CanWrite: true } && property.GetIndexParameters().Length == 0) property.SetValue(target, property.GetValue(source));
        foreach (var field in typeof(T).GetFields(BindingFlags.Instance | BindingFlags.Public))
            if (!field.IsInitOnly) field.SetValue(target, field.GetValue(source));
    }

    private static object? Copy(object? source, Dictionary<object, object> known)
    {
        if (source is null or string or Type or Delegate || source.GetType() is { IsPrimitive: true } or { IsEnum: true }) return source;
        if (known.TryGetValue(source, out var done)) return done;

        var type = source.GetType();
        if (type.IsValueType && type.Namespace?.StartsWith("System", StringComparison.Ordinal) == true && !type.IsGenericType) return source;
        if (source is Array array) return CopyArray(array, known);

        var items = type.GetInterfaces().FirstOrDefault(shape => shape.IsGenericType && shape.GetGenericTypeDefinition() == typeof(ICollection<>));
        if (items == null && !type.IsSerializable) throw new ArgumentException($"{type.Name} is not serializable.", nameof(source));
        var copy = items == null ? RuntimeHelpers.GetUninitializedObject(type) : Activator.CreateInstance(type)!;
        if (!type.IsValueType) known[source] = copy;
        if (items != null) CollectionFiller.MakeGenericMethod(items.GetGenericArguments()).Invoke(null, BindingFlags.DoNotWrapExceptions, null, [source, copy, known], null);
        else CopyFields(source, copy, type, known);
        return copy;
    }

    private static Array CopyArray(Array array, Dictionary<object, object> known)
    {
        var copy = (Array)array.Clone();
        known[array] = copy;
        if (array.Rank == 1 && !array.GetType().GetElementType()!.IsPrimitive)
            for (var i = 0; i < array.Length; i++) copy.SetValue(Copy(array.GetValue(i), known), i);
        return copy;
    }

    private static void CopyFields(object source, object copy, Type type, Dictionary<object, object> known)
    {
        for (var at = type; at != null; at = at.BaseType)
            foreach (var field in at.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
                if (!field.IsNotSerialized) field.SetValue(copy, Copy(field.GetValue(source), known));
    }

    private static MethodInfo CollectionFiller { get; } = typeof(Util).GetMethod(nameof(FillCollection), BindingFlags.Static | BindingFlags.NonPublic)!;

    private static void FillCollection<T>(ICollection<T> source, ICollection<T> copy, Dictionary<object, object> known)
    {
        foreach (var item in source) copy.Add((T)Copy(item, known)!);
    }
}
