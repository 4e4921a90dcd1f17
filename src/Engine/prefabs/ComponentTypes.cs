/*
 * Maps short type names, without namespace, to concrete component classes. A name missing from the
 * table makes it read the assemblies loaded since the last miss; one still not found gives null.
 */
using System.Collections.Concurrent;
using System.Reflection;

namespace Tovrin.Engine;

/// <summary>Finds component classes by the names that prefabs use.</summary>
internal static class ComponentTypes
{
    private static readonly ConcurrentDictionary<string, Type> ByName = new();
    private static readonly HashSet<Assembly> Read = [];

    public static Type? Find(string name)
    {
        if (ByName.TryGetValue(name, out var known)) return known;
        lock (Read) ReadNewAssemblies();
        return ByName.GetValueOrDefault(name);
    }

    private static void ReadNewAssemblies()
    {
        foreach (var assembly in AppDomain.CurrentDomain.GetAssemblies())
        {
            var engine = typeof(Component).Assembly;
            // Read.Add comes first, so an assembly that is passed over isn't examined again
            // either.
            if (!Read.Add(assembly) || assembly.IsDynamic || (assembly != engine && !assembly.GetReferencedAssemblies().Any(used => used.Name == engine.GetName().Name))) continue;
            // With two classes of the same name, TryAdd keeps the one read first.
            foreach (var type in assembly.GetTypes())
                if (!type.IsAbstract && !type.IsGenericTypeDefinition && typeof(Component).IsAssignableFrom(type)) ByName.TryAdd(type.Name, type);
        }
    }
}
