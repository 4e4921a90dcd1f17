/*
 * Compares the notes in content/columns.tsv with the compiled game. CallsOf pulls call targets out
 * of the IL of each method outside the BaseTable types, and the test then looks up each noted
 * column's getter among them. A line is wrong when its note and the code disagree, in either
 * direction.
 */
using System.Reflection;

namespace Tovrin.Tests;

/// <summary>What columns.tsv says of the columns, held against the compiled game.</summary>
public sealed class ColumnNotesTests
{
    private const BindingFlags Own = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Static | BindingFlags.Instance | BindingFlags.DeclaredOnly;
    private const byte Call = 0x28, CallVirtual = 0x6F;

    /// <summary>A search for ".column" misses what a pattern reads, and a method of the row itself.</summary>
    [Fact]
    public void A_column_is_called_unread_exactly_where_no_code_reads_it()
    {
        var game = typeof(TableAccess).Assembly;
        var called = game.GetTypes().Where(static type => !type.Name.StartsWith("BaseTable", StringComparison.Ordinal))
            .SelectMany(static type => type.GetMethods(Own).Concat<MethodBase>(type.GetConstructors(Own))).SelectMany(CallsOf).ToHashSet();
        // Being called and being noted as unread must differ, so equality marks the error. "ead by
        // nothing" fits both "Read" and "read".
        var wrong = from line in File.ReadLines(Repository.PathOf("content/columns.tsv"))
                    where char.IsLetter(line[0])
                    let name = line.Split('.', '\t')
                    let column = game.GetType($"Tovrin.BaseTable{name[0]}Data")!.GetProperty(name[1])!
                    where called.Contains(column.GetMethod!.MetadataToken) == line.Contains("ead by nothing", StringComparison.Ordinal)
                    select line;
        Assert.Empty(wrong);
    }

    private static IEnumerable<int> CallsOf(MethodBase method)
    {
        var code = method.GetMethodBody()?.GetILAsByteArray() ?? [];
        // Operand bytes are tested as opcodes too, which may add false tokens but skips no call.
        // The bound leaves four bytes after i.
        for (var i = 0; i + sizeof(int) < code.Length; i++)
            if (code[i] is Call or CallVirtual) yield return BitConverter.ToInt32(code, i + 1);
    }
}
