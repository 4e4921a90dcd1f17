using System.Reflection;
using System.Runtime.CompilerServices;

namespace Tovrin.Tests;

/// <summary>What a reset doesn't reach lives on into the next test, and into a game that starts anew.</summary>
public class StaticsTests
{
    [Fact]
    public void Static_state_lives_in_holders()
    {
        var loose =
            from assembly in new[] { typeof(Frame).Assembly, typeof(User).Assembly }
            from type in assembly.GetTypes()
            where !type.Name.StartsWith('<') && !type.IsDefined(typeof(CompilerGeneratedAttribute)) && !type.IsDefined(typeof(System.CodeDom.Compiler.GeneratedCodeAttribute))
            from field in type.GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
            where !field.IsLiteral && (!field.IsInitOnly || IsThereToBeFilled(type, field))
            select $"{type.Name}.{field.Name}";
        Assert.Equal("", string.Join(' ', loose));
    }

    /// <summary>A collection that is constant begins full.</summary>
    private static bool IsThereToBeFilled(Type type, System.Reflection.FieldInfo field) =>
        field.FieldType.Namespace?.StartsWith("System.Collections", StringComparison.Ordinal) == true && !field.FieldType.IsInterface;
}
