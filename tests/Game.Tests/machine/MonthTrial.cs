namespace Tovrin.Tests.Machine;

/// <summary>One month, always the same one. Nothing may go wrong in it, and it must lead to all that the game has.</summary>
public class MonthTrial : MonthTest
{
    /// <summary>Days until he is back with his purse: long enough to be missed, and late in a pass's season.</summary>
    private const int Absence = 16;

    /// <summary>The pace is not judged here: with poor dice the story may end so much later.</summary>
    private const int DaysOfGrace = 10;

    /// <summary>A busy one, at whose beginning every kind of fight has opened.</summary>
    private const int DayOfListening = 2;

    /// <summary>What no month of play leads to, and why.</summary>
    private static readonly Dictionary<string, string> OutOfReach = new()
    {
        [Sights.Popup(typeof(UIStepupPopupState))] = "no row leads there: the steps of heroes and of tickets have windows of their own",
        [Sights.Popup(typeof(UIReviewPopupState))] = "the game is shipped without a store's address",
        [Sights.Popup(typeof(UIPopupWebViewState))] = "the game is shipped without a help page's address",
        [Sights.Popup(typeof(UIDataComparisonPopupState))] = "only when two games claim one account",
        [Sights.Popup(typeof(UIDataSelectPopupState))] = "only when two games claim one account",
        [Sights.Popup(typeof(UIGuideQuestCompletePopupState))] = "the guide goes on for half a year",
        [Sights.Chore(typeof(TidyChore))] = "the bag is full in the third month",
        [Sights.Popup(typeof(UIResurrectionPopupState))] = "only after a defeat",
        [Sights.Popup(typeof(UIDefeatPopupState))] = "only after a defeat",
        [Sights.Popup(typeof(UITimeoverPopupState))] = "only when the garden's time runs out",
        [Sights.Popup(typeof(UIPopADTicket3PackageState))] = "only for one who has bought skip tickets and used them all up",
        [Sights.Mode(FIELD_TYPE.EVENT)] = "nothing enters it: the garden is a world",
        [Sights.Lesson("TutorialGroup0007")] = "nothing reports its condition",
        [Sights.Lesson("TutorialGroup0008")] = "nothing reports its condition",
        [Sights.Lesson("TutorialGroup0018")] = "nothing reports its condition",
    };

    private static IEnumerable<string> Unopened =>
        PopupRoutes.All.Where(static route => route.State.IsDefined(typeof(NothingOpensAttribute), false)).Select(static route => Sights.Popup(route.State));

    [Fact]
    public void The_month_is_played_to_its_end_and_meets_everything()
    {
        var hour = new SoundHour();
        Launched = () =>
        {
            if (Diary.Day >= DayOfListening) hour.Listen();
        };
        PlayMonth(Shelf, staysOn: day => day <= Days + DaysOfGrace && !Diary.Firsts.ContainsKey(Sights.Ending));
        Diary.Day += Absence;
        Task.Run(Server.FillPursesAsync).Wait();
        Visit(TimeSpan.FromHours(9), minutes: 5, pays: true);
        Note(Sights.All.Except(Diary.Firsts.Keys).Except(OutOfReach.Keys).Except(Unopened).Select(static sight => $"He never met the {sight}"));
        Note(hour.Flaws());
        if (Trials.IsSoak) Note(hour.Mix(Path.Combine(Shelf, "minute.wav")));
        AssertNothingFound();
    }
}
