using System.Collections;
using System.Reflection;
using System.Text.Json.Serialization.Metadata;

namespace Tovrin;

/// <summary>
/// Puts a save right that has seen a later time than the clock's: the computer's clock was ahead for a while, or the save comes from
/// another server. Today is then the last day on which it was played. What belongs to a season or an event to come goes on in the
/// running one, which their own classes see to.
/// </summary>
public static class SavedTimes
{
    private const long Day = 86400;

    private static readonly Held<Dictionary<Type, Member[]>> Known = new(static () => []);

    private delegate void Visit(Member member, object owner);

    public static void PutRight(UserDatas save)
    {
        if (APIManager.ServerClock is not { IsSet: true } clock) return;
        var now = clock.NowTime();
        var (latest, season) = (now, APIManager.GetCurrentSeason());
        Walk(save, (member, owner) =>
        {
            if (member.Kind == SavedTime.Past) latest = Math.Max(latest, (long)member.Get(owner)!);
        });
        if (latest == now) return;
        var (back, daysBack) = (latest - now, ((latest / Day) - (now / Day)) * Day);
        Walk(save, (member, owner) =>
        {
            if (member.Kind == SavedTime.Season) member.Info.Set!(owner, Math.Min((int)member.Get(owner)!, season));
            else if (member.Kind == SavedTime.Past && member.Get(owner) is long time && time > now) member.Info.Set!(owner, Math.Min(time - daysBack, now));
            // A wait without an end was made by no clock, and what ends at midnight still does.
            else if (member.Kind == SavedTime.Wait && member.Get(owner) is long end && end > now && end < long.MaxValue) member.Info.Set!(owner, end - (end % Day == 0 ? daysBack : back));
        });
    }

    /// <summary>None where nobody has said it.</summary>
    public static SavedTime? KindOf(JsonPropertyInfo member) => (member.AttributeProvider as MemberInfo)?.GetCustomAttribute<SavedTimeAttribute>()?.Kind;

    private static void Walk(object? value, Visit visit)
    {
        if (value is null || MembersOf(value.GetType()) is not { Length: > 0 } members) return;
        if (value is IEnumerable list)
        {
            foreach (var entry in value is IDictionary map ? map.Values : list) Walk(entry, visit);
            return;
        }
        foreach (var member in members)
        {
            if (member.Kind is null) Walk(member.Get(value), visit);
            else visit(member, value);
        }
    }

    /// <summary>Those that are times or hold some, however deep. A list has those of its entries.</summary>
    private static Member[] MembersOf(Type type)
    {
        if (Known.Value.TryGetValue(type, out var known)) return known;
        Known.Value[type] = [];
        var info = SaveJson.Lean.GetTypeInfo(type);
        return Known.Value[type] = info switch
        {
            { Kind: JsonTypeInfoKind.Object } =>
                [.. info.Properties.Select(static member => new Member(member, KindOf(member))).Where(static member => member.Kind is not null || MembersOf(member.Info.PropertyType).Length > 0)],
            { ElementType: { } element } => MembersOf(element),
            _ => [],
        };
    }

    private sealed record Member(JsonPropertyInfo Info, SavedTime? Kind)
    {
        public object? Get(object owner) => Info.Get!(owner);
    }
}
