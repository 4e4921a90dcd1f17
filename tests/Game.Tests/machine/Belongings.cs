/*
 * Turns what a player has into lines of text and tells where two such lists differ. Now reads the
 * live user data and passes the charms through In, which walks the JSON down to its single values
 * and writes each with its path, in the form keepsakes.x[0] = 5. Difference then names up to five
 * lines from either side that the other lacks.
 */
using System.Text.Json;

namespace Tovrin.Tests.Machine;

/// <summary>What a player has, as lines that can be compared.</summary>
internal static class Belongings
{
    /// <summary>
    /// Goods and stacks of zero are left out, so one that is used up shows as a line that has gone.
    /// Difference ignores repeated lines: of two pieces that are alike one could vanish unseen,
    /// were it not for the line with the number of pieces.
    /// </summary>
    public static List<string> Now()
    {
        var (user, bag) = (UserDataManager.User, UserDataManager.UserInventory);
        return
        [
            $"level {user.Level}, {user.Exp} experience, {user.TrainingLevel} steps, quests {UserDataManager.UserQuest.CurrentMain?.key} {UserDataManager.UserQuest.CurrentInfinity?.key}",
            .. user.ResourcesValue.Where(static good => good.Value.value > 0).Select(static good => $"{good.Value.value} {good.Key}"),
            .. bag.InventoryItemDatas.Where(static stack => stack.count > 0).Select(static stack => $"{stack.count} {stack.key}"),
            .. bag.EquipmentItemDatas.Select(static piece => $"{piece.Key} +{piece.TotalLv} at {piece.Index}"),
            $"{bag.EquipmentItemDatas.Count} pieces",
            .. UserDataManager.UserHero.HeroDatas.Values.Select(static hero => $"{hero.HeroKey}, level {hero.Level}, {hero.Count} cards"),
            .. In(JsonSerializer.SerializeToElement(UserDataManager.UserCharm, SaveJson.Lean), "keepsakes"),
        ];
    }

    /// <summary>Every value of a save, with its path; not its times, which the server's copy must carry a second later.</summary>
    public static IEnumerable<string> In(JsonElement save, string path = "") => save.ValueKind switch
    {
        JsonValueKind.Object => save.EnumerateObject().Where(static field => field.Name is not (nameof(User.updateTime) or nameof(User.seenTime))).SelectMany(field => In(field.Value, $"{path}.{field.Name}")),
        JsonValueKind.Array => save.EnumerateArray().SelectMany((entry, i) => In(entry, $"{path}[{i}]")),
        _ => [$"{path} = {save}"],
    };

    /// <returns>Null where both hold the same.</returns>
    public static string? Difference(IReadOnlyCollection<string> one, IReadOnlyCollection<string> other) =>
        (one.Except(other).Take(5).ToList(), other.Except(one).Take(5).ToList()) is var (gone, come) && gone.Count + come.Count > 0
            ? $"[{string.Join("; ", gone)}] against [{string.Join("; ", come)}]"
            : null;
}
