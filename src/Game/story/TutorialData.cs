using System.Text.Json.Serialization;

namespace Tovrin;

/// <summary>One lesson: a group of steps that play one after the other.</summary>
public class TutorialData
{
    private const int FramesToFirstStep = 2;
    private const int FramesBetweenSteps = 4;

    /// <summary>These are explained once, when something happens that never happens again.</summary>
    private static readonly HashSet<TUTORIAL_CONDITION> OnlyOccasions =
    [
        TUTORIAL_CONDITION.GAME_START, TUTORIAL_CONDITION.TRAIN_BTN_FOCUS, TUTORIAL_CONDITION.PUB_BTN_FOCUS,
        TUTORIAL_CONDITION.EQUIP_BTN_FOCUS, TUTORIAL_CONDITION.MANAGE,
    ];

    private bool _hasBegun;
    private bool _wasPressed;

    /// <summary>News that are still being read before it.</summary>
    private IDisposable? _preface;

    public TutorialData()
    {
    }

    public TutorialData(string key, int step, bool complete) => (this.key, this.step, this.complete) = (key, step, complete);

    public string key { get; set; } = "";

    public int step { get; set; }

    public bool complete { get; set; }

    /// <summary>Its only occasion has come, and the player hasn't had it to its end: the next start brings it again.</summary>
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingDefault)] public bool due { get; set; }

    /// <summary>It is next, but the player is busy or away: play goes on as if there were no lesson.</summary>
    [JsonIgnore] public bool IsWaiting { get; private set; }

    [JsonIgnore] public TableTutorialGroupData? TableTutorialGroup => TableAccess.GetTableTutorialGroupData(key);

    [JsonIgnore]
    public TableTutorialData? CurrentStep =>
        TableTutorialGroup?.tutorials is { } steps && step >= 0 && step < steps.Count ? TableAccess.GetTableTutorialData(steps[step]) : null;

    public bool StartsAt(TUTORIAL_CONDITION condition) => TableTutorialGroup?.tutorialCondition == condition;

    /// <summary>False when it has no first step.</summary>
    public bool Start()
    {
        (step, _hasBegun, _wasPressed) = (0, false, false);
        IsWaiting = IsForPresentPlayer;
        if (CurrentStep is null) return false;
        due = TableTutorialGroup is { } row && OnlyOccasions.Contains(row.tutorialCondition);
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
        if (!_hasBegun && !TryBegin())
        {
            PlayAfter(1);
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
                UserDataManager.UserInventory.AddInventoryItem(row.rewardKey, 0, row.rewardAmount, RSN_KEY.TUTO, showNewHero: false);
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

    /// <summary>The fight before it may have been fought by a party whose player is asleep.</summary>
    private bool IsForPresentPlayer => StartsAt(TUTORIAL_CONDITION.EQUIP_BTN_FOCUS);

    /// <summary>It counts from its first shown step. Until then the game is saved, and once more just before.</summary>
    private bool TryBegin()
    {
        if (!MayBegin())
        {
            if (!IsWaiting) UIManager.SetBlock(false);
            IsWaiting = true;
            return false;
        }
        if (!UIManager.Instance.Announcer.MakesWay())
        {
            if (!IsWaiting) _preface ??= Shows.Begin(() => !_hasBegun && UserDataManager.UserTutorial.CurrentTutorialData == this);
            return false;
        }
        _preface?.Dispose();
        _preface = null;
        if (IsWaiting) UserDataManager.UserTutorial.CallAttention();
        IsWaiting = false;
        _hasBegun = true;
        LiveField.Party?.StopHeroes();
        UserDataManager.Instance.SaveBeforeLesson();
        return true;
    }

    private bool MayBegin()
    {
        var isCalm = UIStateManager.Instance.GetCurState()?.CurPopup is null;
        if (!IsForPresentPlayer) return isCalm || !StartsAt(TUTORIAL_CONDITION.MANAGE);
        _wasPressed |= Pointer.IsAnyInput;
        return _wasPressed && !Pointer.IsAnyInput && isCalm && LiveField.Party is { Control: true, IsCamp: false } && LiveField.IsWorld;
    }

    internal LogData LogOf(string log, string type) =>
        LogData.Create(log).Add(ParameterKey.INFLOW_CAT, ParameterValue.TUTORIAL).Add(ParameterKey.TYPE, type).Add(ParameterKey.INFLOW_VALUE, key);

    /// <summary>A message may move the lesson on meanwhile; then the step that it reached has a turn of its own.</summary>
    private void PlayAfter(int frames)
    {
        var awaited = step;
        UtilDunmere.WaitFrame(() =>
        {
            if (step == awaited && UserDataManager.UserTutorial.CurrentTutorialData == this) Play();
        }, frames);
    }
}
