using System.Collections;

namespace Tovrin;

/// <summary>A place on the map that starts an event, once, when the party steps on it.</summary>
public class FootSwitch : Component, ITouchListener
{
    private const string Party = "HeroManager";

    public string EventKey { get; private set; } = "";

    public string DetailKey { get; private set; } = "";

    public string Detail2Key { get; private set; } = "";

    public string Detail3Key { get; private set; } = "";

    /// <summary>The step of the prologue that it reports; 0 for none.</summary>
    public int index { get; private set; }

    /// <summary>It has fired, or will as soon as the player has control.</summary>
    protected bool start;

    public void Take(LevelDesignFootSwitchData record) =>
        (EventKey, DetailKey, Detail2Key, Detail3Key, index) = (record.eventKey, record.detailKey, record.detail2Key, record.detail3Key, record.index);

    public void OnTouchEntered(Collider own, Collider other)
    {
        if (!start && other.Object.Name == Party) OnPartyEntered();
    }

    public void OnTouchLeft(Collider own, Collider other) { }

    protected virtual void OnPartyEntered()
    {
        start = true;
        if (HeroManager.Instance.Control) StartEvent();
        else StartRoutine(CorWaitControl());
    }

    protected virtual void StartEvent()
    {
        if (EventKey == EventMessageKeys.DIALOG_POPUP) SendTalk();
        else
        {
            UIStateManager.Send(EventKey, DetailKey, Detail2Key, Detail3Key);
            GameStateManager.Send(EventKey, DetailKey, Detail2Key, Detail3Key);
        }
        if (index > 0) PrologueManager.Instance.PrologueLog(index);
        Object.Destroy();
    }

    protected void SendTalk()
    {
        UIStateManager.Send(EventKey, DetailKey, Detail2Key);
        GameStateManager.Send(EventKey, DetailKey, Detail2Key);
    }

    private IEnumerator CorWaitControl()
    {
        yield return Wait.Until(static () => HeroManager.Instance.Control);
        StartEvent();
    }
}
