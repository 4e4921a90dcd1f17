using System.Globalization;
using System.Text.Json;
using System.Text.RegularExpressions;

namespace Tovrin.Tests.Machine;

/// <summary>All that a save says the player owns and has reached, each value by its path. Entries of lists go by their keys, since their order may change.</summary>
internal sealed partial class Estate
{
    private static readonly string[] Names = ["key", "Key", "K", "Title"];

    private readonly Dictionary<string, string> _values = [];

    private Estate(JsonElement save)
    {
        Read(save, "");
        if (!save.GetProperty("user").TryGetProperty("rnBtn", out var isOpen) || !isOpen.GetBoolean()) ExpectDust();
    }

    public static Estate Of(JsonElement save) => new(save);

    public static Estate Now() => new(UserDataManager.Instance.ToJObject());

    /// <summary>What a killed game has left here.</summary>
    public static Estate InFile(string text) => new(JsonSerializer.Deserialize<UserDatas>(text, SaveJson.ForFile)!.ToJObject());

    /// <returns>Null where both are the same.</returns>
    /// <param name="isInRun">It goes on by itself, and counts for quests; and a piece of gear rolls its options when it is picked up.</param>
    public string? Against(Estate other, bool isInRun = false)
    {
        var changes = PathsThatDiffer(other).Where(path => !isInRun || !GoesByTheRun().IsMatch(path)).Take(8)
            .Select(path => $"{path[1..]}: {_values.GetValueOrDefault(path, "none")} against {other._values.GetValueOrDefault(path, "none")}").ToList();
        return changes.Count == 0 ? null : string.Join("; ", changes);
    }

    /// <summary>Whether it has, wherever it differs from the one, what the other has.</summary>
    public bool IsFrom(Estate one, Estate other) => !PathsThatDiffer(one).Any(path => _values.GetValueOrDefault(path) != other._values.GetValueOrDefault(path));

    private IEnumerable<string> PathsThatDiffer(Estate other) =>
        _values.Keys.Union(other._values.Keys).Where(path => _values.GetValueOrDefault(path) != other._values.GetValueOrDefault(path)).Order(StringComparer.Ordinal);

    /// <summary>Clocks and tallies, the place where he stands, offers that come and go, and the pub's guests, who change by themselves.</summary>
    [GeneratedRegex(@"Time\b|\.LT\b|^\.user\.t[A-Z]|\.userShop\.(HE?SP|PubHeroDatas|PubCount|BonusCount|BonusStep|DrawRate)\b|\.hPower$|^\.user\.(lastDay|playDay|[a-z]+Btn|CurrentWorld)$|\.worldData\.World$|\.BonfireKey$|^\.userQuest\.CurrentInfinity\.key$|^\.userOption")]
    private static partial Regex MayDiffer();

    [GeneratedRegex(@"^\.userQuest\.|\.EquipmentItemDatas\[.*\.(Options|GradeTypes|AM|AS)\b")]
    private static partial Regex GoesByTheRun();

    private void Read(JsonElement value, string path)
    {
        if (value.ValueKind == JsonValueKind.Object)
        {
            foreach (var field in value.EnumerateObject().Where(field => !RunsOut(path, field.Name))) Read(field.Value, $"{path}.{field.Name}");
        }
        else if (value.ValueKind == JsonValueKind.Array)
        {
            Dictionary<string, int> seen = [];
            foreach (var entry in value.EnumerateArray())
            {
                var name = NameOf(entry);
                if (IsPassing(entry, name)) continue;
                var number = seen[name] = seen.GetValueOrDefault(name) + 1;
                Read(entry, $"{path}[{name}{(number > 1 || name.Length == 0 ? $"#{number}" : "")}]");
            }
        }
        // An order has another number each time that it is placed.
        else if (path.StartsWith(".userShop.GO[", StringComparison.Ordinal)) _values[path] = "an order";
        else if (!MayDiffer().IsMatch(path) && $"{value}" is not ("" or "0" or "False")) _values[path] = $"{value}";
    }

    /// <summary>The Attic gives the first fare when it opens, which may be at the next start.</summary>
    private void ExpectDust()
    {
        const string Dust = ".user.ResourcesValue.RUINS.value";
        _values[Dust] = $"{int.Parse(_values.GetValueOrDefault(Dust, "0"), CultureInfo.InvariantCulture) + UtilDunmere.DefineInt("Define_RUINS_RESOURCE_VALUE")}";
    }

    /// <summary>An offer for a time only, which may be over by the next start.</summary>
    private static bool RunsOut(string path, string product) =>
        path.EndsWith(".ProductDatas", StringComparison.Ordinal) && TableAccess.GetTableShopData(product)?.purchaseTimeMinite > 0;

    private static string NameOf(JsonElement entry) =>
        entry.ValueKind == JsonValueKind.Object && Names.Select(name => entry.TryGetProperty(name, out var key) ? $"{key}" : "").FirstOrDefault(static key => key.Length > 0) is { } name ? name : "";

    /// <summary>Letters that were read, the one that comes each day, and goals that only repeat the party's power.</summary>
    private static bool IsPassing(JsonElement entry, string name) =>
        name == "LUCK" || (entry.ValueKind == JsonValueKind.Object && entry.TryGetProperty("Title", out _) && entry.TryGetProperty("Complete", out var isRead) && isRead.ValueKind == JsonValueKind.True)
        || TableAccess.GetTableGuideQstData(name)?.questType == GUIDE_QUEST.POWER;
}
