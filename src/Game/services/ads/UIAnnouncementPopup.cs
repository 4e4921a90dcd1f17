/*
 * Shows a randomly chosen village notice for five seconds and reports reading and closing through
 * two separate callbacks. OnEnter takes the callbacks from the parameter, fills the texts and sets
 * the end time; OnStep then repeats Count until the time is up. Count reveals the done button and
 * calls the read callback, while OnExit calls the closed one. BookTable brings the closing forward
 * when the application is leaving after a full read.
 */
namespace Tovrin;

/// <summary>A notice of the village. Whoever reads it to the end has earned the reward.</summary>
public class UIAnnouncementPopupParam : UIBasePopupParam<UIAnnouncementPopupParam>
{
    public Action? OnRead { get; private set; }

    public Action? OnClosed { get; private set; }

    public static UIAnnouncementPopupParam Create(Action onRead, Action onClosed)
    {
        // The callbacks are set after Create(), since an Initialize that ran later would clear
        // them.
        var param = Create();
        (param.OnRead, param.OnClosed) = (onRead, onClosed);
        return param;
    }

    public override void Initialize()
    {
        base.Initialize();
        (OnRead, OnClosed) = (null, null);
    }
}

public class UIAnnouncementPopupModel : UIBasePopupModel<UIAnnouncementPopupParam>;

[OpenedBy("OpenAnnouncementPopup", blur: true)]
public class UIAnnouncementPopupState : UIBasePopupState<UIAnnouncementPopupModel, UIAnnouncementPopupView>;

public class UIAnnouncementPopupView : UIBasePopupView<UIAnnouncementPopupModel>
{
    private const float Seconds = 5;

    /// <summary>Who has something to tell, and the first of the two texts.</summary>
    private static readonly string[] Notices = ["Hero_Stout", "Hero_Suds", "Hero_Fizzle", "Hero_Bobbin", "Hero_Tock"];

    private Picture Who = null!;
    private Label TitleText = null!;
    private Label DescText = null!;
    private Label LeftText = null!;
    private Button DoneBtn = null!;

    /// <summary>
    /// The view keeps its own references, so clearing the parameter through Initialize does not
    /// lose the callbacks.
    /// </summary>
    private Action? _onRead;
    private Action? _onClosed;
    private double _end;
    private bool _isRead;

    public override void OnEnter(UIAnnouncementPopupModel model)
    {
        base.OnEnter(model);
        (_onRead, _onClosed, _isRead) = (model.Param.OnRead, model.Param.OnClosed, false);
        // One number picks the picture and both texts: 2 gives Hero_Fizzle_Img,
        // LocalizeUIAnnouncement000002 and LocalizeUIAnnouncement000102.
        var notice = Chance.Range(0, Notices.Length);
        Who.Sprite = Assets.Load<Sprite>(Notices[notice] + "_Img");
        TitleText.Text = UtilDunmere.Localize($"LocalizeUIAnnouncement{notice:D6}");
        DescText.Text = UtilDunmere.Localize($"LocalizeUIAnnouncement{100 + notice:D6}");
        DoneBtn.Object.SetActive(false);
        _end = Clock.RealTime + Seconds;
        Count();
    }

    protected override void OnStep()
    {
        base.OnStep();
        if (!_isRead) Count();
    }

    /// <summary>Who has read to the end has earned the reward, also when he closes the window instead of the notice.</summary>
    protected override async Task BookTable()
    {
        if (!_isRead || !HostApplication.IsLeaving) return;
        var closed = _onClosed;
        // Emptied before the call, so that a later OnExit does not report the closing a second
        // time.
        _onClosed = null;
        closed?.Invoke();
        // MaxApplovinAds answers an earned reward one frame after Hidden, so a shorter wait could
        // end before the bonus is granted.
        await Delay.Frames(2);
    }

    private void Count()
    {
        // Rounding up shows 5 for 4.2 seconds and 1 for 0.3, so the text is emptied and the reward
        // given when no time is left.
        var left = (int)Math.Ceiling(_end - Clock.RealTime);
        LeftText.Text = left > 0 ? UtilDunmere.LocalizeFormat("LocalizeUIAnnouncement000200", left) : "";
        if (left > 0) return;
        _isRead = true;
        DoneBtn.Object.SetActive(true);
        _onRead?.Invoke();
    }

    public void OnClickDone() => UIStateManager.Send(EventMessageKeys.RemoveTypePopup, typeof(UIAnnouncementPopupState));

    public override void OnExit()
    {
        base.OnExit();
        // Closing before the countdown ends comes here without _onRead having run, so the
        // advertisement counts as not watched.
        _onClosed?.Invoke();
    }
}
