using System.Text.Json.Serialization;

namespace Tovrin;

/// <summary>One lesson: a group of steps that play one after the other.</summary>
public class TutorialData
{
    /// <summary>Starts only when the player has closed every popup.</summary>
    private const string PatientLesson = "TutorialGroup0017";
    private const int FramesToFirstStep = 2;
    private const int FramesBetweenSteps = 4;

    public TutorialData()
    {
    }

    public TutorialData(string key, int step, bool complete) => (this.key, this.step, this.complete) = (key, step, complete);

    public string key { get; set; } = "";

    public int step { get; set; }

    public bool complete { get; set; }

    [JsonIgnore] public TableTutorialGroupData? TableTutorialGroup => TableAccess.GetTableTutorialGroupData(key);

    [JsonIgnore]
    public TableTutorialData? CurrentStep =>
        TableTutorialGroup?.tutorials is { } steps && step >= 0 && step < steps.Count ? TableAccess.GetTableTutorialData(steps[step]) : null;

    public bool StartsAt(TUTORIAL_CONDITION condition) => TableTutorialGroup?.tutorialCondition == condition;

    /// <summary>False when it has no first step.</summary>
    public bool Start()
    {
        step = 0;
        if (CurrentStep is null) return false;
        LogManager.Send(LogOf("Log_TUTORIAL_START", ParameterValue.START));
        PlayAfter(FramesToFirstStep);
        return true;
    }

    /// <summary>False after the last step.</summary>
    public bool Next()
    {
        step++;
        if (CurrentStep is not { } row) return false;
        // A show may have lowered the blocker meanwhile; a quick hand would get through between two steps.
        if (row.tutorialType != TUTORIAL_TYPE.WAIT_EVENT) UIManager.SetBlock(true);
        PlayAfter(FramesBetweenSteps);
        return true;
    }

    public void Play()
    {
        if (CurrentStep is not { } row) return;
        if (key == PatientLesson && step == 0 && UIStateManager.Instance.GetCurState()?.CurPopup != null)
        {
            UIManager.SetBlock(false);
            PlayAfter(FramesBetweenSteps);
            return;
        }

        LogManager.Send(LogOf("Log_TUTORIAL_END", ParameterValue.ING).Add(ParameterKey.STEP, step.ToString()));
        if (row.tutorialType != TUTORIAL_TYPE.WAIT_EVENT) UIManager.SetBlock(true);
        var tutorial = UserDataManager.UserTutorial;
        switch (row.tutorialType)
        {
            case TUTORIAL_TYPE.DIALOG:
                // It would lie over the talk, and in a lesson no touch closes it.
                PopoverManager.Instance.Close();
                UIStateManager.Send(EventMessageKeys.DIALOG_POPUP, row.talkStr, row.talkUnit);
                break;
            case TUTORIAL_TYPE.FOCUS:
                UIStateManager.Send(EventMessageKeys.FOCUS_UI, row.EventKey, row.talkUnit);
                break;
            case TUTORIAL_TYPE.REWARD:
                UserDataManager.UserInventory.AddInventoryItem(row.rewardKey, 0, row.rewardAmount, RSN_KEY.TUTO, false, true, true, false);
                tutorial.PlayNextStep();
                break;
            case TUTORIAL_TYPE.EVENT:
                UIStateManager.Send(row.EventKey);
                break;
            case TUTORIAL_TYPE.WAIT_EVENT when tutorial.WaitEventKeys.Remove(row.EventKey):
                tutorial.PlayNextStep();
                break;
        }
    }

    internal LogData LogOf(string log, string type) =>
        LogData.Create(log).Add(ParameterKey.INFLOW_CAT, ParameterValue.TUTORIAL).Add(ParameterKey.TYPE, type).Add(ParameterKey.INFLOW_VALUE, key);

    /// <summary>A message may move the lesson on meanwhile; then the step that it reached has a turn of its own.</summary>
    private void PlayAfter(int frames)
    {
        var due = step;
        UtilDunmere.WaitFrame(() =>
        {
            if (step == due && UserDataManager.UserTutorial.CurrentTutorialData == this) Play();
        }, frames);
    }
}
