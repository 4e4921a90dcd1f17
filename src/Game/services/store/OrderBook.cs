/*
 * Stores open orders as one JSON object that maps each account to its list. Nothing is held in
 * memory between calls: Add and Remove read the whole file, change the book and write it back.
 */
using System.Text.Json;

namespace Tovrin;

/// <summary>The till's open orders, by account, in a file of the data folder.</summary>
internal static class OrderBook
{
    private static string Path => DataFolder.File("orders.json");

    public static IReadOnlyList<StoreOrder> Of(string account) => Read().GetValueOrDefault(account) ?? [];

    public static void Add(string account, StoreOrder order)
    {
        var book = Read();
        book.Entry(account).Add(order);
        Write(book);
    }

    /// <summary>
    /// Needs no account, as it looks through all of them; an account left without orders is dropped
    /// from the file.
    /// </summary>
    public static void Remove(string orderId)
    {
        var book = Read();
        foreach (var orders in book.Values) orders.RemoveAll(order => order.Id == orderId);
        Write(book.Where(static account => account.Value.Count > 0).ToDictionary());
    }

    private static Dictionary<string, List<StoreOrder>> Read()
    {
        if (!File.Exists(Path)) return [];
        try
        {
            return JsonSerializer.Deserialize<Dictionary<string, List<StoreOrder>>>(File.ReadAllBytes(Path)) ?? [];
        }
        catch (JsonException error)
        {
            Log.Warning($"{Path} can't be read and is put aside: {error.Message}");
            // Replaces an earlier broken copy. With the file moved away, the next Read starts from
            // an empty book.
            File.Move(Path, Path + ".broken", overwrite: true);
            return [];
        }
    }

    private static void Write(Dictionary<string, List<StoreOrder>> book) => SafeFile.Write(Path, JsonSerializer.SerializeToUtf8Bytes(book));
}
