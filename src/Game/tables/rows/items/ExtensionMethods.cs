/*
 * Finds the first item whose itemDetailKey is the dungeon's key; without a table or a match, it
 * gives false and null.
 */
using System.Diagnostics.CodeAnalysis;

namespace Tovrin;

public static partial class ExtensionMethods
{
    /// <summary>The map that leads to a dungeon.</summary>
    public static bool TryGetMapItemData(this TableDungeonData dungeon, [NotNullWhen(true)] out TableItemData? item)
    {
        item = TableAccess.GetTableItemDictionary()?.Find(row => row.itemDetailKey == dungeon.Key);
        return item is not null;
    }
}
