using System.Collections.Concurrent;
using System.Reflection;

namespace Tovrin.Engine;

/// <summary>Marks a field that the code fills, not the prefab.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class ByCodeAttribute : Attribute;

/// <summary>A field or property that a prefab can set, whoever may see it in code.</summary>
internal sealed class Member
{
    private const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    private static readonly ConcurrentDictionary<(Type, string), Member?> Known = new();
    private static readonly ConcurrentDictionary<Type, IReadOnlyList<Member>> Wanted = new();
    private static readonly ConcurrentDictionary<Type, IReadOnlyList<(Member, AttachPropertyAttribute)>> Marked = new();

    private readonly MemberInfo _info;

    private Member(MemberInfo info) => _info = info;

    public string Name => _info.Name;

    public Type Type => _info is FieldInfo plain ? plain.FieldType : ((PropertyInfo)_info).PropertyType;

    public void Set(object target, object? value)
    {
        if (_info is FieldInfo plain) plain.SetValue(target, value);
        else ((PropertyInfo)_info).SetValue(target, value);
    }

    public object? Get(object target) => _info is FieldInfo plain ? plain.GetValue(target) : ((PropertyInfo)_info).GetValue(target);

    /// <summary>By its name; the first letter may be small, and a private field may have its underscore.</summary>
    public static Member? Find(Type type, string name) => Known.GetOrAdd((type, name), static key =>
    {
        var (type, name) = key;
        if (name.Length == 0) return null;
        var rest = name[1..];
        foreach (var spelling in new[] { name, char.ToUpperInvariant(name[0]) + rest, "_" + char.ToLowerInvariant(name[0]) + rest })
            for (var at = type; at is not null && at != typeof(Component) && at != typeof(object); at = at.BaseType)
            {
                if (at.GetProperty(spelling, Own) is { CanWrite: true } property && property.GetIndexParameters().Length == 0) return new Member(property);
                if (at.GetField(spelling, Own) is { IsInitOnly: false } field) return new Member(field);
            }
        return null;
    });

    /// <summary>What a field holds for the prefab: an object, a component, or many of them.</summary>
    public static Type? PartOf(Type type)
    {
        if (type.IsArray) return IsPart(type.GetElementType()!) ? type.GetElementType() : null;
        if (type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>))
            return IsPart(type.GetGenericArguments()[0]) ? type.GetGenericArguments()[0] : null;
        return IsPart(type) ? type : null;
    }

    /// <summary>Members that find their parts themselves.</summary>
    public static IReadOnlyList<(Member Member, AttachPropertyAttribute Marker)> MarkedIn(Type type) => Marked.GetOrAdd(type, static type =>
    {
        List<(Member, AttachPropertyAttribute)> marked = [];
        for (var at = type; at is not null && at != typeof(Component); at = at.BaseType)
            foreach (var info in at.GetMembers(Own))
                if (info is FieldInfo or PropertyInfo && info.GetCustomAttribute<AttachPropertyAttribute>() is { } marker) marked.Add((new Member(info), marker));
        return marked;
    });

    private static bool IsPart(Type type) => type == typeof(SceneObject) || typeof(Component).IsAssignableFrom(type);

    /// <summary>
    /// Fields for parts that a new component leaves empty although they may not be null: its prefab has to fill them.
    /// </summary>
    public static IReadOnlyList<Member> WantedBy(Type type) => Wanted.GetOrAdd(type, static type =>
    {
        var fresh = Activator.CreateInstance(type)!;
        var nullability = new NullabilityInfoContext();
        var wanted = new List<Member>();
        for (var at = type; at is not null && at != typeof(Component); at = at.BaseType)
            foreach (var field in at.GetFields(Own))
            {
                if (PartOf(field.FieldType) is null || field.IsInitOnly || field.GetValue(fresh) is not null) continue;
                var property = field.Name.StartsWith('<') ? at.GetProperty(field.Name[1..field.Name.IndexOf('>')], Own) : null;
                if ((property ?? (MemberInfo)field).GetCustomAttributes().Any(static mark => mark is ByCodeAttribute or AttachPropertyAttribute)) continue;
                if (property is { CanWrite: false }) continue;
                if (nullability.Create(field).WriteState != NullabilityState.NotNull) continue;
                wanted.Add(new Member(property ?? (MemberInfo)field));
            }
        return wanted;
    });
}
