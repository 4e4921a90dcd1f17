namespace Tovrin;

/// <summary>Takes the gift of every chapter that has opened and plays it through, then what they give together.</summary>
public sealed class StoryChore : Chore
{
    private const double ChapterSeconds = 480;

    public override bool IsDue => Sees("Map") && User.CurrentWorld == 1 && User.HasReceivableStoryReward();

    public override ChoreOrder Order => ChoreOrder.Play;

    protected override async Task Do()
    {
        await Press("Map", "FOCUS_STORY");
        await Await<UIPopStoryDungeonView>();
        foreach (var chapter in UIPopStoryDungeonView.Chapters.Where(static chapter => User.IsReceivableStoryReward(chapter.Key)))
        {
            await Press(chapter.Key);
            await Until(() => User.IsReceivedStoryReward(chapter.Key), "the gift is taken");
            await Press(chapter.Key, "OkBtn");
            await Until(static () => StorySubState.Running is not null, "the chapter begins");
            await PlayChapter(chapter.Key);
            await Await<UIPopStoryDungeonView>();
        }
        await PressAll(static button => button.Name == "Together" && Eyes.HasDot(button));
    }

    private async Task PlayChapter(string key)
    {
        for (var end = Clock.RealTime + ChapterSeconds; StorySubState.Running is { } story; await Wait(0.2))
        {
            var (errand, goal) = (story.Errand, story.FindGoal());
            if (Clock.RealTime > end) await Until(static () => false, $"{key} gets past {errand?.Key ?? "its talk"}", 0);
            if (Open<UIPopStoryDialogPopupView>() is { isTurnOver: true })
            {
                await Wait(1.5);
                await TapAnywhere();
            }
            else if (goal is BuildingActor site && HeroManager.Instance.Control) await Enter(site, () => !HeroManager.Instance.Control || story.Errand != errand, 60);
            else if (goal is not null) await WalkTowards(goal.Object.Position, goal is UnitActor ? 3 : 1);
            else await LetGo();
        }
    }
}
