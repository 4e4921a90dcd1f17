namespace Tovrin;

/// <summary>A foot switch of a story's map. One that names a step stays armed until the story has come to that step.</summary>
public class StoryFootSwitch : FootSwitch
{
    /// <summary>The story accepts the switch.</summary>
    public void OnStartEvent()
    {
        start = true;
        StartEvent();
    }

    protected override void OnPartyEntered()
    {
        if (!HeroManager.Instance.Control) return;
        if (string.IsNullOrEmpty(Detail3Key)) OnStartEvent();
        else GameStateManager.Send(EventMessageKeys.STORY_FOOT_SWITCH, this);
    }

    protected override void StartEvent()
    {
        if (EventKey == EventMessageKeys.STORY_DIALOG_POPUP) SendTalk();
        Object.Destroy();
    }
}
