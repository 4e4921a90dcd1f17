/*
 * Shows short spoken lines at a unit; small talk notes its time in _talkTime, so IsTalkTime can
 * hold the next one back.
 */
namespace Tovrin;

public partial class UnitActor
{
    private long _talkTime;

    public bool IsTalkTime() => HeroManager.Instance.IsTalkTime() && APIManager.GetNowUnixTime() - _talkTime > UnitManager.Instance.SMALL_TALK_WAIT;

    public void SmallTalk()
    {
        _talkTime = APIManager.GetNowUnixTime();
        Say(LocalizeManager.Instance.GetTalkText(UNIT_STATE.IDLE));
    }

    public void StorySmallTalk(string talk)
    {
        _talkTime = APIManager.GetNowUnixTime();
        Say(UtilDunmere.Localize(talk));
    }

    /// <summary>
    /// Leaves _talkTime alone, so it doesn't put off small talk.
    /// </summary>
    public void HelpTalk() => Say(LocalizeManager.Instance.GetTalkText(UNIT_STATE.MOVE));

    public void DeadTalk() => Say(LocalizeManager.Instance.GetTalkText(UNIT_STATE.DEAD));

    private void Say(string text)
    {
        // An empty text shows no bubble.
        if (text.Length > 0) PoolManager.WorldUIPool.Spawn<WorldUISimpleTalk>()?.OnEnter(UI?.Object ?? Object, text);
    }
}
