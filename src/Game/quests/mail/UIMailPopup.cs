/*
 * Keeps the rows of the mailbox in step with the mails in the player's inventory. OnRefresh drops
 * expired mails, gives the old rows back to the pool, spawns new ones and starts a routine that
 * watches for mails that can no longer be opened. It runs on entering, after mails are taken or
 * tidied away here, and when the state hears UpdateMail from a row or the detail popup.
 */
using System.Collections;

namespace Tovrin;

/// <summary>The mailbox.</summary>
public class UIMailPopupParam : UIBasePopupParam<UIMailPopupParam>
{
    public override void Sample(SampleContent content)
    {
        SampleGame.Load();
        UserDataManager.UserInventory.MailDatas = content == SampleContent.Empty ? [] : SampleMails.Of(content);
    }
}

public class UIMailPopupModel : UIBasePopupModel<UIMailPopupParam>;

[OpenedBy(EventMessageKeys.OpenMailPopup, blur: true)]
public class UIMailPopupState : UIBasePopupState<UIMailPopupModel, UIMailPopupView>
{
    public override void OnEvent(EventMessage msg)
    {
        base.OnEvent(msg);
        // The pattern also fails on a null View, so an update without a living, open view is
        // ignored.
        if (msg.Msg == EventMessageKeys.UpdateMail && View is { Object.IsDestroyed: false, IsOpen: true }) View.OnRefresh();
    }
}

public class UIMailPopupView : UIBasePopupView<UIMailPopupModel>
{
    /// <summary>
    /// The rows now borrowed from the pool; OnClear must return them before new ones are spawned.
    /// </summary>
    private readonly List<UIMailCell> _cells = [];

    private SceneObject Root = null!;
    private SceneObject EmptyObj = null!;
    private UIButtonBase TakeAllBtn = null!;
    private Label TakeAllText = null!;

    public bool IsOpen { get; private set; }

    private static List<MailData> Mails => UserDataManager.UserInventory.MailDatas;

    private static long Now => APIManager.GetNowUnixTime();

    public override void OnEnter(UIMailPopupModel model)
    {
        base.OnEnter(model);
        IsOpen = true;
        if (HeroManager.IsValid()) HeroManager.Instance.Joystick.OnPointerUp();
        OnRefresh();
    }

    public override void OnRefresh()
    {
        Mails.RemoveAll(mail => mail.IsExpired(Now));
        EmptyObj.SetActive(Mails.Count == 0);
        OnClear();
        foreach (var mail in Mails)
        {
            if (PoolManager.UIPool.Spawn<UIMailCell>(Root) is not { } cell) break;
            cell.Initialize(mail, mail.GetMailType());
            _cells.Add(cell);
        }
        // TrueForAll is true for an empty list, so an empty mailbox counts as idle too.
        TakeAllBtn.IsIdle = Mails.TrueForAll(static mail => mail.IsRemovable(Now));
        TakeAllText.Key = TakeAllBtn.IsIdle ? "LocalizeMailNothing" : "LocalizeMailTakeAll";
        StartRoutine(CorExpiry());
    }

    public override void OnClear()
    {
        StopRoutines();
        foreach (var cell in _cells) PoolManager.UIPool.Despawn(cell);
        _cells.Clear();
    }

    public override void OnExit()
    {
        // Cleared before UpdateMail is sent below, so that the state doesn't refresh the view that
        // is just closing.
        IsOpen = false;
        base.OnExit();
        UIStateManager.Send(EventMessageKeys.UpdateMail);
    }

    public void OnClickGetAll()
    {
        if (TellIfEmpty()) return;
        if (TakeAllBtn.IsIdle) Toast.Show("LocalizeMailAllTaken");
        // FindAll makes a list of its own, so the rewards can still be gathered after GetReward
        // has changed which mails are removable.
        var waiting = Mails.FindAll(mail => !mail.IsRemovable(Now));
        foreach (var mail in waiting) mail.GetReward();
        List<RewardData> rewards = [.. waiting.SelectMany(mail => mail.RewardDatas)];
        if (rewards.Count > 0) UIStateManager.Send(EventMessageKeys.OpenCompensationPopup, UICompensationPopupParam.Create(rewards, null, null));
        if (waiting.Count > 0) OnRefresh();
    }

    public void OnClickDelete()
    {
        if (TellIfEmpty()) return;
        Question.Ask("LocalizeUIMail000000", UtilDunmere.Localize("LocalizeUIMail000006"), TidyUp);
    }

    private static bool TellIfEmpty()
    {
        if (Mails.Count == 0) UIManager.ShowToast(UtilDunmere.Localize("LocalizeUIMail000005"));
        return Mails.Count == 0;
    }

    private void TidyUp()
    {
        // The question may be answered after the mailbox has closed: the mails go all the same,
        // but only an open view is redrawn.
        if (Mails.RemoveAll(mail => mail.IsRemovable(Now)) > 0 && IsOpen) OnRefresh();
    }

    /// <summary>
    /// Looks every 5 seconds: a mail that runs out at second 7 is noticed at second 10 and tidied
    /// away at about 11.5. If anything was removed, OnRefresh starts the next watch.
    /// </summary>
    private IEnumerator CorExpiry()
    {
        while (!Mails.Exists(mail => !mail.CanOpen(Now))) yield return Wait.Seconds(5);
        yield return Wait.Seconds(1.5f);
        TidyUp();
    }
}
