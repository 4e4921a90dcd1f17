/*
 * Opens each question over a running arcade event, sets off one happening, and hands the screen to
 * a machine player that has to find the way back. The theory runs once for each happening and goes
 * through the listed questions within one game, so each question must be cleared away before the
 * next is opened. If the player gives up, the message names the stacked popups and what still
 * stands in the way.
 */
namespace Tovrin.Tests.Impatience;

/// <summary>While a question waits for its answer, something opens a window by itself. Whatever lies on top can be answered, and then what lies below.</summary>
public sealed class AnswerTests : PlayTest
{
    private const double SecondsToAnswer = 40;

    /// <summary>Those whose samples leave the running game as it is.</summary>
    private static readonly string[] Questions =
        ["UIOkCancelPopup", "UIDiaCheckPopup", "UIDeletelPopup", "UIQuantitySelectPopup", "UITillPopup", "UIDataSelectPopup", "UIReviewPopup"];

    /// <summary>
    /// The names serve as test data and as keys. Each action gets the running event's record, which
    /// only the event's end uses.
    /// </summary>
    private static readonly Dictionary<string, Action<EventData>> Happenings = new()
    {
        ["a level"] = static _ => User.AddResource(RESOURCE_TYPE.EXP, 10_000_000, ""),
        ["a lesson"] = static _ => UserDataManager.UserTutorial.ForceStartTutorial(nameof(TUTORIAL_CONDITION.MANAGE)),
        ["a guest"] = static _ => UIStateManager.Send(EventMessageKeys.OpenNewHeroPopup, UINewHeroPopupParam.Create("Unit000002")),
        ["an event's end"] = static record => UIStateManager.Send(EventMessageKeys.OnEndEvent, record.eventKey!),
        ["a new day"] = static _ => User.lastTime -= 86400,
        ["a lost connection"] = static _ => SaveOverABadLine().Forget(),
    };

    public static TheoryData<string> Names => [.. Happenings.Keys];

    [Theory]
    [MemberData(nameof(Names))]
    public void A_question_can_still_be_answered_after(string happening)
    {
        var start = ArcadeSamples.StartAtTheFire(EVENT_TYPE.Infinity_Stairs);
        Wait(start);
        UserDataManager.UserHero.InstantInVincibilityOn();
        Play(13);
        UIStateManager.Send(EventMessageKeys.RemoveAllPopup);
        foreach (var question in PopupSample.All.Where(static popup => Questions.Contains(popup.Name)))
        {
            question.Open(SampleContent.Usual);
            Play(0.5);
            // Reading Result doesn't block, because the start was waited for above.
            Happenings[happening](start.Result);
            // The new day is given 12 seconds to show itself, the others 2.
            Play(happening == "a new day" ? 12 : 2);
            var open = string.Join(" over ", Screen.AllPopups().Select(static popup => popup.GetType().Name));
            // The question must still be open after the happening, or there would be nothing left
            // to answer and the test would prove nothing.
            Assert.Contains(question.State.Name, open);
            var player = MachinePlayer.TakeOver("the way back", static () => !Flaws.Hindrances().Any(), SecondsToAnswer, followsQuests: false);
            // Runs ten seconds longer than the player's own limit, so that he can report his
            // failure before the frames run out.
            Frame.Run(SecondsToAnswer + 10, () => player.IsDone || player.Failure is not null);
            Assert.True(player.IsDone, $"{open} can't be answered: {player.Failure}. On top: {Eyes.Popup?.GetType().Name}, {string.Join(", ", Flaws.Hindrances())}");
            // Takes the controls back from the machine player for the next question.
            Hand = Hand.Take();
        }
    }

    /// <summary>Behind its cover, which gives way to a message now and then.</summary>
    private static async Task SaveOverABadLine()
    {
        var tries = 0;
        UIManager.Instance.ShowLoading();
        // The count rises with each attempt, so the first three fail and the fourth succeeds. The
        // loading cover is lifted only after that.
        await new RetryRequestService(UIManager.Instance).RunRetryAsync(() => Task.FromResult(++tries > 3), static isSaved => isSaved, 2, 0.5f);
        UIManager.Instance.HideLoading();
    }
}
