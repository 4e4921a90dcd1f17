/*
 * Holds the race's popup together: the param says which race to show, the state turns events into
 * calls on the view, and the view shows one page at a time. Opening leads to the game page if the
 * race is matched, else to the stages; ChangeState events from the pages lead on to matching and
 * game. The race is picked once on entering and kept for the pages that follow. OnEndRaceEvent
 * lays the result over the page.
 */
namespace Tovrin;

/// <summary>
/// The values index the view's frames, so both must keep the same order.
/// </summary>
public enum UIRaceEventPopupParamType
{
    ENTER,
    MATCHING,
    GAME,
}

/// <summary>The race: its stages, the search for rivals, the five on their way, and how it has ended.</summary>
public class UIRaceEventPopupParam : UIBasePopupParam<UIRaceEventPopupParam>
{
    /// <summary>A race that is over; otherwise the player's present one is shown.</summary>
    public EventLTVRankData? Ended { get; private set; }

    public static UIRaceEventPopupParam Create(EventLTVRankData ended)
    {
        var param = Create();
        param.Ended = ended;
        return param;
    }

    public override void Initialize()
    {
        base.Initialize();
        Ended = null;
    }

    public override void Sample(SampleContent content) => EventSamples.Race(content);
}

public class UIRaceEventModel : UIBasePopupModel<UIRaceEventPopupParam>;

[OpenedBy(EventMessageKeys.OpenLTVRaceEventPopup)]
public class UIRaceEventPopupState : UIBasePopupState<UIRaceEventModel, UIRaceEventPopupView>
{
    public override void OnEvent(EventMessage msg)
    {
        base.OnEvent(msg);
        // A message whose payload isn't of the expected type is passed over here.
        if (msg.Msg == EventMessageKeys.ChangeState && msg.InParams.TryCast<UIRaceEventPopupParamType>(out var type)) View?.OnChangeState(type);
        else if (msg.Msg == EventMessageKeys.OnEndRaceEvent && msg.InParams.TryCast<bool>(out var isWon)) View?.OnEndRaceEvent(isWon);
    }
}

/// <summary>One of the three pages of the race's popup.</summary>
public abstract class UIRaceEventFrame : Component
{
    public abstract void OnEnter(EventLTVRankData race, TableRaceEventData stage);

    protected static string StageName(int category) => UtilDunmere.LocalizeFormat("LocalizeSeasonEventUiInfo84", category + 1);
}

public class UIRaceEventPopupView : UIBasePopupView<UIRaceEventModel>
{
    private List<UIRaceEventFrame> frames = [];
    private SceneObject objDesc = null!;
    private SceneObject objGray = null!;
    private SceneObject objReward = null!;
    private SceneObject objFail = null!;
    private UIInventoryCell Prize = null!;
    private EventLTVRankData? _race;

    public override void OnEnter(UIRaceEventModel model)
    {
        base.OnEnter(model);
        WorldBehind.ReleaseJoystick();
        // An ended race has already left rData, so it must come with the param.
        _race = model.Param.Ended ?? Logic_LTVRace.rData;
        // Without a race this gives ENTER, and OnChangeState then closes the popup.
        OnChangeState(_race?.IsMatched() == true ? UIRaceEventPopupParamType.GAME : UIRaceEventPopupParamType.ENTER);
    }

    public void OnChangeState(UIRaceEventPopupParamType type)
    {
        if (_race is not { Row: { } stage } race)
        {
            UtilDunmere.WaitFrame(CloseSelf, 1);
            return;
        }
        foreach (var (i, frame) in frames.Index()) frame.Object.SetActive(i == (int)type);
        frames[(int)type].OnEnter(race, stage);
        Prize.Initialize(new RewardData(stage.rewardKey, stage.rewardAmount));
        HudLog.Touched("NEWBIE_AI_EVENT");
    }

    public void OnEndRaceEvent(bool isSuccess)
    {
        // Stops the game page's countdown, which would otherwise run on behind the result while
        // the target isn't reached.
        frames.ForEach(static frame => frame.StopRoutines());
        objGray.SetActive(true);
        objReward.SetActive(isSuccess);
        objFail.SetActive(!isSuccess);
        SoundManager.OnPlay(isSuccess ? "SFX_0018" : "SFX_0010");
    }

    public void OnBtnDesc() => objDesc.SetActive(!objDesc.IsSwitchedOn);
}
