/*
 * Shows who speaks and types out their line in a popup that stays locked until the typing is done.
 * The param carries the text key and the unit key into OnEnter, which locks the popup, fills the
 * speaker and starts CorTalk. CorTalk opens the lock at its end, and only then does OnCloseClick
 * close. OnExit moves the tutorial on.
 */
using System.Collections;

namespace Tovrin;

/// <summary>Somebody speaks, and the game waits until the player has read it.</summary>
public class UIDialogPopupParam : UIBasePopupParam<UIDialogPopupParam>
{
    public string TalkKey { get; set; } = "";

    public string UnitKey { get; set; } = "";

    public static UIDialogPopupParam Create(string talk, string unit)
    {
        var param = Create();
        (param.TalkKey, param.UnitKey) = (talk, unit);
        return param;
    }

    public override void Initialize()
    {
        base.Initialize();
        (TalkKey, UnitKey) = ("", "Unit000001");
    }

    /// <summary>
    /// Other contents assign the keys to themselves, so they stay as they were.
    /// </summary>
    public override void Sample(SampleContent content) => (TalkKey, UnitKey) = content switch
    {
        SampleContent.Usual => ("LocalizeTutorialTalk001000", "Unit000002"),
        SampleContent.Longest => ("LocalizeMailDesc000051", "Unit000590"),
        _ => (TalkKey, UnitKey),
    };
}

public class UIDialogPopupModel : UIBasePopupModel<UIDialogPopupParam>;

public class UIDialogPopupState : UIBasePopupState<UIDialogPopupModel, UIDialogPopupView>;

public class UIDialogPopupView : UIBasePopupView<UIDialogPopupModel>
{
    private Picture IconImg = null!;
    private Label NameText = null!;
    private Label TalkText = null!;

    /// <summary>Shows that a tap goes on.</summary>
    private SceneObject NextObj = null!;

    public override void OnEnter(UIDialogPopupModel model)
    {
        base.OnEnter(model);
        IsCloseLock = true;
        NextObj.SetActive(false);
        // An unknown unit leaves picture and name untouched; the line is typed all the same.
        if (TableAccess.GetTableUnitData(model.Param.UnitKey) is { } speaker)
            (IconImg.Sprite, NameText.Text) = (ResourceManager.GetSprite(speaker.icon), UtilDunmere.Localize(speaker.name));
        StartRoutine(CorTalk(model.Param.TalkKey));
    }

    /// <summary>By its type: the popup that the lesson is about may have opened after it.</summary>
    public override void OnCloseClick()
    {
        if (!IsCloseLock) CloseSelf();
    }

    public override void OnExit()
    {
        base.OnExit();
        // Stops a CorTalk that is still typing, so that it does not go on working on a popup that
        // has gone.
        StopRoutines();
        if (UserDataManager.IsLoaded) UserDataManager.UserTutorial.PlayNextStep();
    }

    private IEnumerator CorTalk(string talkKey)
    {
        // An empty key types an empty text without asking for a translation, and the lock still
        // opens afterwards.
        yield return Typing.Type(TalkText, talkKey == "" ? "" : UtilDunmere.Localize(talkKey));
        NextObj.SetActive(true);
        IsCloseLock = false;
    }
}
