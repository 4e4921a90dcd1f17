using System.Text.Json.Serialization;

namespace Tovrin;

/// <summary>
/// Which lessons the player has had, and the one that is playing. While one plays, input is blocked, nothing is saved and the field
/// stands still (<see cref="SaveHold.Lesson"/>).
/// </summary>
public class UserTutorial : UserDataBase
{
    /// <summary>Reveals the first buttons of the HUD when it ends.</summary>
    private const string FirstLesson = "TutorialGroup0005";
    private const string HeroTrainingLesson = "TutorialGroup0009";

    public List<TutorialData> TutorialDatas { get; set; } = [];

    /// <summary>It may still wait for the player's attention.</summary>
    [JsonIgnore] public TutorialData? CurrentTutorialData { get; private set; }

    /// <summary>The messages that came while the lesson plays: a later step that waits for one of them passes at once.</summary>
    [JsonIgnore] public List<string> WaitEventKeys { get; } = [];

    public override void InitData()
    {
        TutorialDatas.Clear();
        CheckTutorial();
    }

    public override void ClearPrologue() => InitData();

    public override void OnStart() => CheckTutorial();

    public bool IsPlaying() => CurrentTutorialData is { IsWaiting: false };

    public bool IsComplete(string key) => IsComplete(TutorialDatas.Find(data => data.key == key));

    public bool IsComplete(TutorialData? tutorialData) => tutorialData is { complete: true };

    public bool IsComplete(TUTORIAL_CONDITION tutorialCondition) => IsComplete(TutorialDatas.Find(data => data.StartsAt(tutorialCondition)));

    /// <summary>Gives every lesson of the table its record.</summary>
    public void CheckTutorial()
    {
        foreach (var row in TableAccess.GetTableTutorialGroupDictionary()?.Values.ToList() ?? []) Add(row.Key, false);
    }

    /// <summary>Starts the first lesson for this situation that the player hasn't had, unless one is playing.</summary>
    public void CheckTutorial(TUTORIAL_CONDITION tutorialCondition)
    {
        if (Begin(TutorialDatas.Find(data => !data.complete && data.StartsAt(tutorialCondition)))) UIWorldMainView.Current?.UIMainQuest.SetGuideObj(false);
    }

    /// <summary>Something that happens only once has happened, and a show still runs before its lesson: closed meanwhile, the next start brings it.</summary>
    public void NoteOccasion(TUTORIAL_CONDITION tutorialCondition)
    {
        if (TutorialDatas.Find(data => !data.complete && data.StartsAt(tutorialCondition)) is { } lesson) lesson.due = true;
    }

    /// <summary>Also one that the player has had.</summary>
    public void ForceStartTutorial(string tutorialCondition)
    {
        var condition = Enum.TryParse<TUTORIAL_CONDITION>(tutorialCondition, true, out var named) ? named : TUTORIAL_CONDITION.GAME_START;
        Begin(TutorialDatas.Find(data => data.StartsAt(condition)));
    }

    /// <summary>Notes a lesson without a record as had.</summary>
    public void ForceAddTutorial(string key) => Add(key, true);

    /// <summary>Does nothing outside a lesson, so overlays call it freely.</summary>
    public void PlayNextStep()
    {
        if (IsPlaying() && !CurrentTutorialData!.Next()) CompleteTutorial();
    }

    /// <summary>The button that the lesson points at was not pressed, so its answer will never come: nothing waits for it.</summary>
    public void SkipFocus()
    {
        PlayNextStep();
        if (CurrentTutorialData?.CurrentStep is { tutorialType: TUTORIAL_TYPE.WAIT_EVENT } step && !WaitEventKeys.Contains(step.EventKey)) WaitEventKeys.Add(step.EventKey);
    }

    public void OnEvent(EventMessage msg)
    {
        if (!IsPlaying() || CurrentTutorialData!.CurrentStep is not { } step) return;
        if (msg.Msg != EventMessageKeys.COMPLETE_DRAW && !WaitEventKeys.Contains(msg.Msg)) WaitEventKeys.Add(msg.Msg);
        if (step.tutorialType is not (TUTORIAL_TYPE.EVENT or TUTORIAL_TYPE.WAIT_EVENT) || step.EventKey != msg.Msg) return;
        PlayNextStep();
        WaitEventKeys.Remove(step.EventKey);
    }

    public void CompleteTutorial()
    {
        if (CurrentTutorialData is not { } lesson) return;
        LogManager.Send(lesson.LogOf("Log_TUTORIAL_END", ParameterValue.END));
        if (lesson.key == HeroTrainingLesson) UserDataManager.UserQuest.AddGuideQst(GUIDE_QUEST.HERO_TRAINING, 1);

        (lesson.complete, lesson.due) = (true, false);
        CurrentTutorialData = null;
        WaitEventKeys.Clear();
        UIManager.SetBlock(false);
        UIWorldMainView.Current?.UIMainQuest.SetGuideObj(true);
        UserDataManager.Instance.OnSaveData(UserDataType.USER | UserDataType.TUTORIAL);
        if (lesson.key == FirstLesson) UserDataManager.User.CheckLockBtn();
    }

    /// <summary>At the start of the game: brings back the lessons whose only occasion has passed.</summary>
    public async Task TakeUpDue()
    {
        await Delay.Until(static () => WorldScene.IsRunning);
        foreach (var lesson in TutorialDatas.Where(static lesson => lesson is { due: true, complete: false }).ToArray())
        {
            await Delay.Until(() => CurrentTutorialData is null);
            if (lesson.complete || !Begin(lesson)) continue;
            UIWorldMainView.Current?.UIMainQuest.SetGuideObj(false);
            // The first of them begins in a fade.
            UIStateManager.Send(EventMessageKeys.WAIT_FADE);
        }
    }

    /// <summary>A lesson that has waited for the player begins.</summary>
    internal void CallAttention()
    {
        PopoverManager.Instance.Close();
        UIManager.SetBlock(true);
        WaitEventKeys.Clear();
        UIWorldMainView.Current?.UIMainQuest.SetGuideObj(false);
    }

    /// <summary>Whether the lesson is playing now.</summary>
    private bool Begin(TutorialData? lesson)
    {
        if (lesson is null || CurrentTutorialData is not null) return false;
        WaitEventKeys.Clear();
        CurrentTutorialData = lesson;
        if (!lesson.Start()) CompleteTutorial();
        if (!IsPlaying()) return false;
        PopoverManager.Instance.Close();
        UIManager.SetBlock(true);
        return true;
    }

    private void Add(string key, bool complete)
    {
        if (!TutorialDatas.Exists(data => data.key == key)) TutorialDatas.Add(new TutorialData(key, 0, complete));
    }
}
