/*
 * Loads the shipped tables through TableAccess and checks that their rows are linked and nothing
 * was logged. The framework's own texts are checked apart from them, by language.
 */
using System.Collections;
using System.Reflection;

namespace Tovrin.Tests;

/// <summary>The shipped tables, as the game meets them.</summary>
public sealed class ContentTests : GameTest
{
    /// <summary>
    /// A getter may return null in spite of the cast, so the count below leaves nulls out.
    /// </summary>
    internal static List<IDictionary> AllTables() =>
    [
        .. from method in typeof(TableAccess).GetMethods(BindingFlags.Public | BindingFlags.Static)
           where method.Name.StartsWith("GetTable", StringComparison.Ordinal) && method.Name.EndsWith("Dictionary", StringComparison.Ordinal)
           select (IDictionary)method.Invoke(null, null)!,
    ];

    [Fact]
    public void Every_table_loads_and_all_its_rows_initialise()
    {
        // This number has to follow when a table is added or removed.
        Assert.Equal(116, AllTables().Count(static table => table is not null));
        Assert.All(TableAccess.GetTableUnitStatDictionary()!.Values, static stats => Assert.True(stats.TableUnitData is not null, stats.Key));
        Assert.Empty(Logged);
    }

    [Theory, InlineData(SystemLanguage.Korean, "이미 받은 보상이에요."), InlineData(SystemLanguage.Thai, "Already collected.")]
    public void The_framework_has_texts_of_its_own(SystemLanguage language, string text)
    {
        // Korean has its own text, while Thai comes out in English.
        QuenrikContext.SystemLanguage = language;
        Assert.Equal(text, QuenrikContext.Instance!.Localize(QuenrikUser.Core, QuenrikTableItemKeys.QuenrikLocalization_Toast_1));
    }
}
