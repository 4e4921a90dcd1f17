using System.Text.Json.Serialization;

namespace Tovrin.Tests.Machine;

/// <summary>Where a player stood at the end of a visit.</summary>
/// <param name="Minutes">How long the visit was.</param>
/// <param name="Wallet">What he held.</param>
/// <param name="Earned">What the visit brought of each.</param>
/// <param name="Spent">What it took.</param>
public sealed record Standing(
    int Day, int Minutes, int Level, int Power, int Heroes, int PartyLevel, int Steps, int Floor, string Rooms,
    Dictionary<RESOURCE_TYPE, int> Wallet, Dictionary<RESOURCE_TYPE, int> Earned, Dictionary<RESOURCE_TYPE, int> Spent)
{
    /// <summary>Seconds that a common beast stood up to him, behind each door.</summary>
    public Dictionary<string, double> Doors { get; init; } = [];

    /// <summary>What lay in his bag, by item, gear apart.</summary>
    public Dictionary<string, int> Bag { get; init; } = [];

    /// <summary>What the visit took out of it.</summary>
    public Dictionary<string, int> Used { get; init; } = [];

    /// <summary>Runs that he lost.</summary>
    public int Lost { get; init; }

    public override string ToString() =>
        $"Day {Day}, {Minutes} minutes: level {Level}, power {Power}, {Heroes} heroes, party at {PartyLevel}, {Steps} steps, floor {Floor}, rooms {Rooms}";
}

/// <summary>All that is known of the days that were played. It lies in each day's folder, so that play can go on from there.</summary>
[JsonObjectCreationHandling(JsonObjectCreationHandling.Populate)]
public sealed class Chronicle
{
    public Diary Diary { get; } = new();

    public List<Standing> Visits { get; } = [];

    /// <summary>What must not have happened. Play goes on, so that one run tells all.</summary>
    public List<string> Findings { get; } = [];

    public Standing EndOf(int day) => Visits.FindLast(visit => visit.Day == day)!;

    /// <summary>The two sheets from which <c>./tables curves</c> draws the month.</summary>
    public void WriteSheets(string folder)
    {
        var goods = Enum.GetValues<RESOURCE_TYPE>().Where(good => Visits.Exists(visit => visit.Wallet.GetValueOrDefault(good) > 0)).ToList();
        var days = Visits.Select(static visit => visit.Day).Distinct().Select(EndOf)
            .Select(end => string.Join('\t', [end.Day, end.Level, end.Heroes, end.PartyLevel, end.Floor, end.Power, .. goods.Select(good => end.Wallet.GetValueOrDefault(good))]));
        File.WriteAllLines(Path.Combine(folder, "days.tsv"), [$"day\tlevel\theroes\tparty's level\tfloor\tpower\t{string.Join('\t', goods)}", .. days]);
        File.WriteAllLines(Path.Combine(folder, "firsts.tsv"), Diary.Firsts.Select(static first => $"{first.Value}\t{first.Key}"));
    }
}
