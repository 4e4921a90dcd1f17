/*
 * Plays the chapters whose gift is receivable, in order, then presses "Together" if it has a dot.
 * While `Do` waits for a chapter to end, the dialogue popups are handled through `Answer` and
 * `Listen`.
 */
namespace Tovrin;

/// <summary>Takes the gift of every chapter that has opened and plays it through, then what they give together.</summary>
public sealed class StoryChore : Chore
{
    private const double ChapterSeconds = 480;

    public override bool IsDue => Sees("Map") && User.CurrentWorld == 1 && User.HasReceivableStoryReward();

    public override ChoreOrder Order => ChoreOrder.Play;

    protected internal override Task? Answer(BaseUISubState popup) => popup.OwnerView is UIPopStoryDialogPopupView talk ? Listen(talk) : null;

    protected override async Task Do()
    {
        await Press("Map", "FOCUS_STORY");
        await Await<UIPopStoryDungeonView>();
        foreach (var chapter in UIPopStoryDungeonView.Chapters.Where(static chapter => User.IsReceivableStoryReward(chapter.Key)))
        {
            await Press(chapter.Key);
            await Until(() => User.IsReceivedStoryReward(chapter.Key), "the gift is taken");
            // The first press took the gift; this second one on the same chapter starts it.
            await Press(chapter.Key, "OkBtn");
            // The start is awaited first, or the wait for the end would be over at once.
            await Until(static () => MachinePlayer.IsInChapter, "the chapter begins");
            await Until(static () => !MachinePlayer.IsInChapter, $"{chapter.Key} has ended", ChapterSeconds);
            await Await<UIPopStoryDungeonView>();
        }
        await PressAll(static button => button.Name == "Together" && Eyes.HasDot(button));
    }

    private async Task Listen(UIPopStoryDialogPopupView talk)
    {
        // Nothing is tapped until the talk's turn is over.
        if (!talk.isTurnOver) return;
        await Wait(1.5);
        await TapAnywhere();
    }
}
