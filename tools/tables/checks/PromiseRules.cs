namespace Tovrin.TableTool;

/// <summary>What a player is shown must also come: here a rule of the game is right, and only its rows could break the word.</summary>
public static class PromiseRules
{
    /// <summary>Each start cuts the stores of the save to so much (User.OnStart).</summary>
    private const int LargestStore = 1250;

    private static readonly string[] Stores = ["TREE", "STONE", "MEAT"];

    public static IEnumerable<Problem> Check(Book book) => Rooms(book);

    private static IEnumerable<Problem> Rooms(Book book)
    {
        foreach (var (i, store) in Stores.Index())
        {
            var room = book.Find("Define_SAVE_RESOURCE_MAX")!.Numbers("value").ElementAtOrDefault(i);
            foreach (var site in book["WorldBuilding"])
            {
                var more = site.List("addStorageType").Zip(site.Numbers("addStorageAmount")).Where(pair => pair.First == store).Sum(static pair => pair.Second);
                room += more;
                if (more > 0 && room > LargestStore) yield return site.Fault("addStorageAmount", $"makes room for {room} {store}, of which the next start leaves {LargestStore}");
            }
        }
    }
}
