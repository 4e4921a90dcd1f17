namespace Tovrin.Tests.Machine;

/// <summary>One month, always the same one. Nothing may go wrong in it, and it must lead to all that the game has.</summary>
public class MonthTrial : MonthTest
{
    /// <summary>Days until he is back with his purse: long enough to be missed, and late in a pass's season.</summary>
    private const int Absence = 16;

    /// <summary>What no month of play leads to, and why.</summary>
    private static readonly Dictionary<string, string> OutOfReach = new()
    {
        [Sights.Popup(typeof(UIBuildBtnPopupState))] = "nothing opens it",
    };

    [Fact]
    public void The_month_is_played_to_its_end_and_meets_everything()
    {
        Trials.OnlyInSoak();
        PlayMonth(Shelf);
        Diary.Day += Absence;
        Visit(TimeSpan.FromHours(9), minutes: 5, pays: true);
        Note(Sights.All.Except(Diary.Firsts.Keys).Except(OutOfReach.Keys).Select(static sight => $"He never met the {sight}"));
        AssertNothingFound();
    }
}
