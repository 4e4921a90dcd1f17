namespace Tovrin;

/// <summary>What there is to meet in the game, by the names under which a <see cref="Diary"/> keeps it.</summary>
internal static class Sights
{
    /// <summary>An event or a game counts as played once its chore is done.</summary>
    public static IEnumerable<string> All =>
    [
        .. PopupRoutes.All.Select(static route => Popup(route.State)),
        .. DungeonManager.Modes.Select(Mode),
        .. Tovrin.Chore.Kinds.Select(Chore),
        .. UIPopStoryDungeonView.Chapters.Select(static chapter => Chapter(chapter.Key)),
        .. TableAccess.GetTableTutorialGroupDictionary()!.Keys.Select(Lesson),
        .. TableAccess.GetTableWorldDictionary()!.Values.Select(static row => World(row.world)),
    ];

    public static string Ending => Chapter(UIPopStoryDungeonView.Chapters.Last().Key);

    public static string Popup(Type state) => $"popup {state.Name}";

    public static string Mode(FIELD_TYPE field) => $"mode {field}";

    public static string Chore(Type chore) => $"chore {chore.Name}";

    public static string Chapter(string key) => $"chapter {key}";

    public static string Lesson(string key) => $"lesson {key}";

    public static string World(int world) => $"world {world}";
}
