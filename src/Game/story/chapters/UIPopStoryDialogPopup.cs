/*
 * Plays a chapter's talk from a queue of lines. OnEnter fills the queue and takes control from the
 * player; OnClickBtn then fetches line after line through OnRefreshSpeaker, and after the last one
 * closes the popup and tells the story to go on. isTurnOver ties the two together: it is false
 * while StartTalk types, and clicks are ignored for that time. OnExit gives control back.
 */
using System.Collections;

namespace Tovrin;

/// <summary>A talk of a chapter, line by line, between somebody on the left and somebody on the right.</summary>
public class UIPopStoryDialogPopupParam : UIBasePopupParam<UIPopStoryDialogPopupParam>
{
    /// <summary>Of table DialogGroup.</summary>
    public string dKey { get; private set; } = "";

    public static UIPopStoryDialogPopupParam Create(string dKey)
    {
        var param = Create();
        param.dKey = dKey;
        return param;
    }

    public override void Initialize()
    {
        base.Initialize();
        dKey = "";
    }

    public override void Sample(SampleContent content) => dKey = content == SampleContent.Longest ? "DialogGroup007003" : "DialogGroup000000";
}

public class UIPopStoryDialogPopupModel : UIBasePopupModel<UIPopStoryDialogPopupParam>;

[OpenedBy(EventMessageKeys.OpenPopStoryDialog)]
public class UIPopStoryDialogPopupState : UIBasePopupState<UIPopStoryDialogPopupModel, UIPopStoryDialogPopupView>
{
    public override void OnEvent(EventMessage msg)
    {
        base.OnEvent(msg);
        // Closes through OnClose and not through OnClickBtn, so no STORY_TRIGGER_RECEIVE is sent.
        if (msg.Msg == EventMessageKeys.STORY_CLOSE_DIALOGPOPUP) View?.OnClose();
    }
}

public class UIPopStoryDialogPopupView : UIBasePopupView<UIPopStoryDialogPopupModel>
{
    private UIStorySpeaker LeftSpeaker = null!;
    private UIStorySpeaker RightSpeaker = null!;
    private SceneObject arrowAnim = null!;
    private Label TalkText = null!;

    private Queue<TableDialogData> dQueue = new();
    private string beforeSpeakerKey = "";

    /// <summary>The line is typed to its end.</summary>
    public bool isTurnOver { get; private set; }

    public override void OnEnter(UIPopStoryDialogPopupModel model)
    {
        base.OnEnter(model);
        // Starts as true so that a talk without lines isn't stuck: the first click passes the
        // guard, finds the queue empty and closes.
        IsCloseLock = isTurnOver = true;
        WorldBehind.SetControl(false);
        // A missing group gives an empty queue, and OfType drops the keys that have no row.
        dQueue = new(TableAccess.GetTableDialogGroupData(model.Param.dKey)?.tutorials.Select(static key => TableAccess.GetTableDialogData(key)).OfType<TableDialogData>() ?? []);
        if (dQueue.Count > 0) OnRefreshSpeaker();
    }

    public void OnClickBtn()
    {
        if (!isTurnOver) return;
        if (dQueue.Count > 0)
        {
            OnRefreshSpeaker();
            return;
        }
        // Shuts out a second click during the closing, which would send the receive twice.
        isTurnOver = false;
        OnClose();
        GameStateManager.Send(EventMessageKeys.STORY_TRIGGER_RECEIVE);
    }

    /// <summary>The story doesn't go on.</summary>
    public void OnClose()
    {
        IsCloseLock = false;
        CloseSelf();
    }

    public override void OnExit()
    {
        base.OnExit();
        StopRoutines();
        WorldBehind.SetControl(true);
    }

    private void OnRefreshSpeaker()
    {
        // Throws on an empty queue, so a caller has to check Count first.
        var line = dQueue.Dequeue();
        LeftSpeaker.OnRefresh(line.curSpeaker, line.lSpeaker, beforeSpeakerKey);
        RightSpeaker.OnRefresh(line.curSpeaker, line.rSpeaker, beforeSpeakerKey);
        // Set only after both sides have compared against the speaker before.
        beforeSpeakerKey = line.curSpeaker;
        // Zip ends with the shorter list: three heroes and two texts make two bubbles. Outside a
        // chapter there are none.
        foreach (var (unit, bubble) in line.sTalkHero.Zip(line.sTalkLocal)) (DungeonManager.CurrentSystem as StorySystem)?.OnStorySmallTalk(unit, bubble);
        arrowAnim.SetActive(isTurnOver = false);
        StartRoutine(StartTalk(UtilDunmere.Localize(line.talkStr)));
    }

    private IEnumerator StartTalk(string text)
    {
        yield return Typing.Type(TalkText, text);
        arrowAnim.SetActive(isTurnOver = true);
    }
}
