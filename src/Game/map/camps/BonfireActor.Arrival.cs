namespace Tovrin;

// What waited for the party's return is shown one thing after the other, each when the screen is free.
public sealed partial class BonfireActor
{
    private const string MapLesson = "TutorialGroup0010";

    /// <summary>They have the whole screen.</summary>
    private static readonly string[] Games =
    [
        EventMessageKeys.OpenFadeSoftPopup, EventMessageKeys.OpenInfinityStairsPopup, EventMessageKeys.OpenInfinityStairsGameView,
        EventMessageKeys.OpenLumberjackPopup, EventMessageKeys.OpenLumberjackGameView,
    ];

    public bool IsBonfireSequenceAttandanceComplete { get; private set; }

    private static UserTutorial Tutorial => UserDataManager.UserTutorial;

    /// <summary>Whether the screen may take a popup of the arrival.</summary>
    public static bool IsOpenPopupState() => !Tutorial.IsPlaying() && !UnlockSequence.IsScreenBusy();

    /// <summary>Whether no game, fade or lesson is in the way.</summary>
    public static bool IsOpenEventGamePopup() => !OpenPopups.Any(Games) && !Tutorial.IsPlaying();

    private async Task SequencePopup(CancellationToken life)
    {
        await Delay.Seconds(1, life);
        if (Logic_Event.isShowEventStartToast) Toast.Cheer("LocalizeSeasonEventToast000001");
        Logic_Event.isShowEventStartToast = false;
        await Delay.Until(IsOpenPopupState, life);
        await UserDataManager.UserEvent.OnCheckAttandance();
        IsBonfireSequenceAttandanceComplete = true;

        var invitation = life.IsCancellationRequested ? null : UserDataManager.User.CheckNewbieEventBtn();
        await Delay.Until(() => invitation is not { IsRunning: true } && IsOpenPopupState(), life);
        var reveal = UserDataManager.User.CheckLockBtnCoHandle();
        // After a run its door opens again a moment after the party is home.
        await Delay.Until(() => reveal is not { IsRunning: true } && HeroManager.Instance.InstantDungeonPopup == FIELD_TYPE.NONE && IsOpenPopupState(), life);
        foreach (var lesson in new Func<CancellationToken, Task>[] { SequenceStoryTutorial, SequencePotentialTutorial, SequenceAbyssTutorial })
        {
            if (!OpenPopups.Any()) await lesson(life);
            await Delay.Until(IsOpenEventGamePopup, life);
        }
    }

    private static Task SequenceStoryTutorial(CancellationToken life)
    {
        if (!UserDataManager.UserMainWorldBuilding.IsBuild(BuildingKeys.SpoonLamp)) return Task.CompletedTask;
        if (UserDataManager.UserMainWorldBuilding.IsBuild(BuildingKeys.MoorLamp) || Tutorial.IsComplete(MapLesson))
            return UIWorldMapPopupView.HasStory ? Teach(TUTORIAL_CONDITION.STORY_START, life) : Task.CompletedTask;
        Tutorial.ForceAddTutorial(MapLesson);
        return Task.CompletedTask;
    }

    private static async Task SequencePotentialTutorial(CancellationToken life)
    {
        if (!Logic_Potential.IsUnlock() || UserDataManager.UserHero.GetHero("Unit000032") is null) return;
        await Teach(TUTORIAL_CONDITION.POTENTIAL, life);
        await Delay.Until(() => !OpenPopups.Any(EventMessageKeys.OpenHeroManagementPopup), life);
    }

    /// <summary>It leads over the map, which an event's world has no button for.</summary>
    private static Task SequenceAbyssTutorial(CancellationToken life) =>
        Logic_Abyss.IsEnterAbyss() && UserDataManager.GetCurWorldType() != WORLD_TYPE.EVENT ? Teach(TUTORIAL_CONDITION.ABYSS, life) : Task.CompletedTask;

    private static Task Teach(TUTORIAL_CONDITION condition, CancellationToken life)
    {
        Tutorial.CheckTutorial(condition);
        return Delay.Until(() => !Tutorial.IsPlaying(), life);
    }
}
