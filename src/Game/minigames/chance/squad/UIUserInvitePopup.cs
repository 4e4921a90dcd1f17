/*
 * Asks whom to seat and answers the caller through OnComplete. A typed key or name goes through
 * PartnerService.Invite and comes back as a list with false; the random choice plays a short
 * search and reports null with true, for which the squad popup seats a computer member. Both are
 * confirmed first, and IsCloseLock turns away further clicks while one is running.
 */
using System.Collections;
using Tovrin.Protocol;

namespace Tovrin;

/// <summary>Fills an empty chair: with whoever has a key or a name, or with anybody.</summary>
public class UIUserInvitePopupParam : UIBasePopupParam<UIUserInvitePopupParam>
{
    public string season { get; set; } = "";

    /// <summary>Hears the server's list of partners, or that anybody will do.</summary>
    public Action<PartnerEventInfo?, bool>? OnComplete { get; set; }

    public static UIUserInvitePopupParam Create(string season, Action<PartnerEventInfo?, bool> onComplete)
    {
        var param = Create();
        (param.season, param.OnComplete) = (season, onComplete);
        return param;
    }

    /// <summary>
    /// Drops season and callback, so that neither carries over to the next use of the param.
    /// </summary>
    public override void Initialize()
    {
        base.Initialize();
        (season, OnComplete) = ("", null);
    }

    public override void Sample(SampleContent content) => SampleGame.Load();
}

public class UIUserInvitePopupModel : UIBasePopupModel<UIUserInvitePopupParam>;

[OpenedBy(EventMessageKeys.OpenUserInvitePopup)]
public class UIUserInvitePopupState : UIBasePopupState<UIUserInvitePopupModel, UIUserInvitePopupView>;

public class UIUserInvitePopupView : UIBasePopupView<UIUserInvitePopupModel>
{
    private TextField txtInputs = null!;
    private SceneObject MatchingUI = null!;
    private Label textMatching = null!;
    /// <summary>
    /// Runs on from step to step; the remainder by 4 gives 0, 1, 2, 3 and again 0 dots.
    /// </summary>
    private int cnt;

    public override void OnEnter(UIUserInvitePopupModel model)
    {
        base.OnEnter(model);
        txtInputs.Submitted = _ => OnClickAddUser();
        txtInputs.Focus();
    }

    public void OnClickAddUser()
    {
        // Read before the question, so the text that was checked is the one that is sent.
        var typed = txtInputs.Value;
        if (!IsCloseLock && PartnerService.LooksLikeKey(typed)) Confirm(() => AddUser(typed).Forget());
    }

    public void OnClickRandomSquad()
    {
        if (!IsCloseLock) Confirm(() => StartRoutine(CorMatching()));
    }

    private static void Confirm(Action onYes)
    {
        Keyboard.Focus = null;
        Question.Ask("LocalizeUICommon000044", UtilDunmere.Localize("LocalizeSeasonEventUiInfo98"), onYes, byKey: true);
    }

    private async Task AddUser(string typed)
    {
        // Taken before the request, because Initialize clears the param's callback and the answer
        // may arrive after that.
        var onComplete = Model.Param.OnComplete;
        IsCloseLock = true;
        var info = await PartnerService.Invite(Model.Param.season, typed, EventTovrinSquadData._maxSquadCount);
        IsCloseLock = false;
        // The lock is already off, so after a refusal the popup stays open for another try.
        // PartnerService has shown the toast by then.
        if (info is null) return;
        onComplete?.Invoke(info, false);
        CloseSelf();
    }

    private IEnumerator CorMatching()
    {
        using var show = Shows.Begin();
        IsCloseLock = true;
        MatchingUI.SetActive(true);
        // The limit is drawn anew on each pass: at least five steps, 1.5 seconds, go by, and no
        // more than ten.
        for (var step = 0; step < Chance.Range(5, 10); step++)
        {
            textMatching.Text = UtilDunmere.Localize("LocalizeSeasonEventUiInfo81") + new string('.', cnt++ % 4);
            yield return Wait.Seconds(0.3);
        }
        Model.Param.OnComplete?.Invoke(null, true);
        CloseSelf();
    }
}
