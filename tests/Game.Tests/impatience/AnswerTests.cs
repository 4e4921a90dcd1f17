namespace Tovrin.Tests.Impatience;

/// <summary>While a question waits for its answer, something opens a window by itself. Whatever lies on top can be answered, and then what lies below.</summary>
public sealed class AnswerTests : PlayTest
{
    private const double SecondsToAnswer = 40;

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
        var asked = 0;
        // A result would end a run that nobody is in.
        foreach (var popup in PopupSample.All.Where(static popup => !popup.IsExhibitedInPlay && !popup.Name.Contains("Result")))
        {
            popup.Open(SampleContent.Usual);
            Play(0.5);
            if (Screen.CurPopup?.OwnerView is not { } view || Eyes.ButtonsIn(view.Object).Any(IsCross) || !Eyes.ButtonsIn(view.Object).Skip(1).Any())
            {
                // No question: the sample of a game's lobby has taken the world for good.
                Screen.RemoveAllPopup();
                Party.Control = true;
                Play(0.2);
                continue;
            }
            asked++;
            Happenings[happening](start.Result);
            Play(happening == "a new day" ? 12 : 2);
            var open = string.Join(" over ", Screen.AllPopups().Select(static popup => popup.GetType().Name));
            var player = MachinePlayer.TakeOver("the way back", static () => !Flaws.Hindrances().Any(), SecondsToAnswer, followsQuests: false);
            Frame.Run(SecondsToAnswer + 10, () => player.IsDone || player.Failure is not null);
            TestContext.Current.TestOutputHelper?.WriteLine($"{popup.Name}: {open}");
            Assert.True(player.IsDone, $"{popup.Name}: {open} can't be answered: {string.Join(", ", Flaws.Hindrances())}");
            Hand = Hand.Take();
        }
        Assert.True(asked > 0);
    }

    private static bool IsCross(Button button) => button.Object.GetAllBelow<Picture>().Exists(static picture => picture.Sprite?.Name == "close");

    /// <summary>Behind its cover, which gives way to a message now and then.</summary>
    private static async Task SaveOverABadLine()
    {
        var tries = 0;
        UIManager.Instance.ShowLoading();
        await new RetryRequestService(UIManager.Instance).RunRetryAsync(() => Task.FromResult(++tries > 3), static isSaved => isSaved, 2, 0.5f);
        UIManager.Instance.HideLoading();
    }
}
