/*
 * Searches the source of the engine and the game as plain text and fails with a list of the places
 * that break a rule. Each test builds a query of fault messages and hands it to Refuse, which runs
 * it and fails if any text comes out. Lines is read once and shared by the tests that go line by
 * line, so a pattern can't match across a line break, and comments count like code.
 */
using System.Reflection;
using System.Text.RegularExpressions;

namespace Tovrin.Tests;

/// <summary>The rules of CONTRIBUTING.md that can be read off the source.</summary>
public class HouseRulesTests
{
    /// <summary>
    /// A new folder directly under src/Game must be entered here, or the last test fails. An entry
    /// without a folder isn't reported.
    /// </summary>
    private static readonly string[] Folders =
    [
        "battle", "devtools", "events", "framework", "heroes", "items", "map", "minigames", "modes", "net", "pub", "quests", "save", "services", "shop",
        "story", "tables", "ui", "world",
    ];

    /// <summary>A pattern, what to write instead, and the files that may use it.</summary>
    public static TheoryData<string, string, string[]> Patterns => new()
    {
        { @"SavePatchAsync\(", "ServerSave", ["ServerSave", "UserDataAPIManager.SavePatch", "APIManager.Mail"] },
        { @"DateTime(Offset)?\.(UtcNow|Now|Today)|TimeProvider\.System", "APIManager.GetNowUnixTime or DeviceTime", ["ServerClock"] },
        { @"new (System\.)?Random\(|Random\.Shared", "Chance", ["Chance", "Arena", "PubDraw"] },
        { @"Task\.Run\b", "a routine on the main thread", ["HeadStart", "LevelDesignSave", "ReadAhead", "UserDataAPIManager.SavePatch"] },
        { @"Task\.Delay\b", "Delay", [] },
        { @"new (HttpClient|HttpClientHandler|SocketsHttpHandler)\b|HttpClient \w+ = new\b", "Connection", ["Connection"] },
        { @"async void", "a Task and Forget", ["MainThread"] },
        { @"(Game|UI)StateManager\.Send\(""", "EventMessageKeys", [] },
    };

    /// <summary>Views that still pay or grant something themselves. A new one has a rule class for that, like UIGoldPigPopup its HonestyBox.</summary>
    private static readonly string[] PayingViews =
    [
        "DoorView", "UIArtifactDrawPopup", "UIBonfirePopupView_Deck", "UIDiaCheckPopup", "UIDimensionResultPopup", "UIDimensionStatCell", "UIDungeonPopupView.Keys",
        "UIDungeonTop.Streak", "UIEventWorldPopup", "UIGatheringPopup", "UIInformationHero.LevelUp", "UIItemBoxPopupView", "UIItemPurchasePopup", "UIItemSelectPopup",
        "UINotEnoughPopup", "UIPieceView.List", "UIPieceView.Tickets", "UIPopAskADTicket", "UIPopLostTreasureBox", "UIPortraitNameFrame",
        "UIPubResetPopup", "UIRaidPopup",
    ];

    /// <summary>
    /// Numbers start at 1, as in an editor, while Index counts from 0. Only a whole path segment
    /// "obj" is skipped, which keeps build output out of the search.
    /// </summary>
    private static IEnumerable<(string File, int Number, string Text)> Lines { get; } =
    [
        .. from project in new[] { "src/Engine", "src/Game" }
           from file in Directory.EnumerateFiles(Repository.PathOf(project), "*.cs", SearchOption.AllDirectories)
           where !file.Split(Path.DirectorySeparatorChar).Contains("obj")
           from line in File.ReadLines(file).Index()
           select (Path.GetRelativePath(Repository.PathOf("."), file), line.Index + 1, line.Item),
    ];

    [Theory]
    [MemberData(nameof(Patterns))]
    public void Only_a_few_files_may_use(string pattern, string instead, string[] allowed)
    {
        var regex = new Regex(pattern);
        // Only the last extension is cut off, so "UserDataAPIManager.SavePatch" allows
        // UserDataAPIManager.SavePatch.cs and not UserDataAPIManager.cs.
        Refuse(from line in Lines
               where regex.IsMatch(line.Text) && !allowed.Contains(Path.GetFileNameWithoutExtension(line.File))
               select $"{line.File}:{line.Number}: use {instead}, not {regex.Match(line.Text).Value}");
    }

    [Fact]
    public void A_view_only_shows()
    {
        // The anchor binds only the first choice: UI must begin the file's name, but View or Cell
        // may stand anywhere in it.
        var view = new Regex("^UI[A-Z]|View|Cell");
        var payment = new Regex(@"ServerSave\.Run|WaitSaveServerAsync|\.(Add|Use)(InventoryItem|Resource)\(");
        var paying = Lines.Where(line => payment.IsMatch(line.Text) && !line.File.Contains("devtools"))
            .ToLookup(static line => Path.GetFileNameWithoutExtension(line.File)).Where(file => view.IsMatch(file.Key)).ToList();
        // The list is checked both ways. A paying view that isn't in it is reported at its first
        // paying line, and a listed one in which no payment is found is reported too, so the
        // exceptions can't outlive their need.
        Refuse(paying.Where(static file => !PayingViews.Contains(file.Key)).Select(static file => $"{file.First().File}:{file.First().Number}: pays or grants; that belongs in a rule class")
            .Concat(PayingViews.Except(paying.Select(static file => file.Key)).Select(static name => $"{name} only shows now: it needs no exception")));
    }

    [Fact]
    public void A_key_that_has_a_name_is_written_by_it()
    {
        // Maps the value of each constant to its name. It is a lookup and not a dictionary because
        // two constants may share a value; the message then names the first.
        var names = new[] { typeof(ItemKeys), typeof(BuildingKeys), typeof(QuestKeys) }
            .SelectMany(type => type.GetFields(BindingFlags.Public | BindingFlags.Static)).Where(field => field.IsLiteral)
            .ToLookup(field => $"{field.GetRawConstantValue()}", field => $"{field.DeclaringType!.Name}.{field.Name}");
        // Splitting at the quotes turns Get("gold") into Get(, gold and ), and a piece counts only
        // if it equals a key as a whole. Files ending in Keys.cs are left out, since the values
        // are defined there.
        Refuse(from line in Lines
               where !line.File.EndsWith("Keys.cs", StringComparison.Ordinal)
               from key in line.Text.Split('"').Where(names.Contains)
               select $"{line.File}:{line.Number}: \"{key}\" is {names[key].First()}");
    }

    [Fact]
    public void The_game_has_the_folders_of_its_features() =>
        Refuse(Directory.GetDirectories(Repository.PathOf("src/Game")).Select(Path.GetFileName).Except([.. Folders, "bin", "obj"])
            .Select(name => $"src/Game/{name} is no folder of the house"));

    private static void Refuse(IEnumerable<string> faults)
    {
        // The queries are lazy and run here, in the join. No faults give an empty string, which
        // doesn't match the pattern.
        if (string.Join('\n', faults) is { Length: > 0 } list) Assert.Fail(list);
    }
}
