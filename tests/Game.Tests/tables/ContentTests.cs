using System.Reflection;

namespace Tovrin.Tests;

/// <summary>The shipped tables, as the game meets them.</summary>
public sealed class ContentTests : GameTest
{
    [Fact]
    public void Every_table_loads_and_all_its_rows_initialise()
    {
        var getters = typeof(TableAccess).GetMethods(BindingFlags.Public | BindingFlags.Static)
            .Where(method => method.Name.StartsWith("GetTable", StringComparison.Ordinal) && method.Name.EndsWith("Dictionary", StringComparison.Ordinal) && method.GetParameters().Length == 0)
            .ToList();
        Assert.Equal(116, getters.Count);
        Assert.All(getters, getter => Assert.NotNull(getter.Invoke(null, null)));
        Assert.Empty(Logged);
    }
}
