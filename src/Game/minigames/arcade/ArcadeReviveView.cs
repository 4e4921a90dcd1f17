using System.Collections;

namespace Tovrin;

/// <summary>One more try for an announcement, while a ring runs down. It answers exactly once.</summary>
public abstract class ArcadeReviveView<TModel> : UIBasePopupView<TModel> where TModel : UIBasePopupModel
{
    private Picture TimerImg = null!;
    private Label TimerText = null!;
    private Action<bool>? _answer;

    /// <summary>An announcement or a purchase is under way, and the ring waits. So it does while the player looks at another program.</summary>
    protected bool IsPaying { get; set; }

    protected Label txtNowScore { get; set; } = null!;

    protected Label txtBestScore { get; set; } = null!;

    protected Button AdObj { get; set; } = null!;

    /// <summary>What the announcement is booked as.</summary>
    protected abstract string Placement { get; }

    public override void OnCloseClick() => Answer(false);

    public virtual void OnClickAD()
    {
        if (IsPaying) return;
        IsPaying = true;
        MaxApplovinAdsManager.Instance.ShowRewarded((success, _) =>
        {
            IsPaying = false;
            if (success && _answer is not null) OnHeard();
        }, Placement);
    }

    public override void OnExit()
    {
        StopRoutines();
        base.OnExit();
    }

    /// <summary>Taken away from outside, or with the whole window: the run is over, and pays. A frame later its save is under way.</summary>
    protected override Task BookTable()
    {
        Tell(false);
        return Delay.Frames(2);
    }

    protected void Offer(Action<bool>? answer)
    {
        _answer = answer;
        MaxApplovinAdsManager.Instance.LogImpress(RSN_KEY.RSRT);
        StartRoutine(CountDown());
    }

    protected virtual void OnHeard() => Answer(true);

    protected void Answer(bool revives)
    {
        Tell(revives);
        CloseSelf();
    }

    private void Tell(bool revives)
    {
        var answer = _answer;
        _answer = null;
        answer?.Invoke(revives);
    }

    private IEnumerator CountDown()
    {
        var whole = UtilDunmere.Define("Define_RESURRECTION_TIMER");
        for (var left = whole; left > 0; left -= IsPaying || !Attention.HasFocus ? 0 : Clock.Delta)
        {
            (TimerImg.Part, TimerText.Text) = (left / whole, $"{MathF.Ceiling(left)}");
            yield return null;
        }
        Answer(false);
    }
}
