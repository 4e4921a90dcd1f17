using System.Text.RegularExpressions;
using Tovrin.Protocol;
using Tovrin.Server;

namespace Tovrin.Tests.Machine;

/// <summary>A month in which the server refuses the first of each kind of purchase, claim and draw, in every visit.</summary>
public partial class RefusedMonthTrial : MonthTest
{
    private readonly SortedSet<string> _leftBehind = [];

    private static List<string> Save => [.. Belongings.Now(), .. Belongings.In(UserDataManager.Instance.ToJObject()).Where(static line => !MayDiffer().IsMatch(line))];

    [Fact]
    public void What_was_refused_leaves_nothing_behind_in_the_save()
    {
        Trials.OnlyInSoak();
        Launched = RefuseEachOnce;
        PlayMonth(Path.Combine(Shelf, "refused"));
        Assert.True(_leftBehind.Count == 0, string.Join('\n', _leftBehind));
    }

    /// <summary>Clocks and tallies, the order of the bag, empty records, a floor that was won, and a box whose wheel can be turned again.</summary>
    [GeneratedRegex(@"Time\b|\.LT\b|^\.user\.t[A-Z]|^\.userQuest(?!.*(Daily|Week)Quest).*\.value|ItemDatas\[| = 0$|CraftDatas.*\.(Key|ResetType)|worldData\.Lv")]
    private static partial Regex MayDiffer();

    private void RefuseEachOnce()
    {
        var (refused, before) = (new HashSet<string>(), new List<string>());
        UserDataAPIManager.Instance.Witness = (trigger, isTakenBack) =>
        {
            if (isTakenBack)
            {
                var rest = Belongings.Difference(before, Save);
                if (rest is not null) _leftBehind.Add($"{trigger}: {rest}");
                Tell($"REFUSED {trigger} {rest}");
            }
            else if (refused.Add(trigger))
            {
                before = Save;
                Server.Faults.Next(new Fault { Path = "/api/player", Method = "PATCH", Code = ErrorCode.GAME_ERROR });
            }
        };
    }
}
