/*
 * Types a line beside a speaker's picture and closes by itself a few seconds later. OnEnter sets
 * the sprite and starts CorTalk, which types, waits and then calls OnCloseClick, the same way out
 * that a tap takes. Nothing locks the popup, so it can be closed in the middle of the typing.
 */
using System.Collections;

namespace Tovrin;

/// <summary>A line that is said in passing: the party walks on, and it goes by itself.</summary>
public class UIProloguePopupParam : UIBasePopupParam<UIProloguePopupParam>
{
    public string TalkKey { get; set; } = "";

    /// <summary>The sprite of the speaker.</summary>
    public string UnitKey { get; set; } = "";

    public static UIProloguePopupParam Create(string talk, string unit)
    {
        var param = Create();
        (param.TalkKey, param.UnitKey) = (talk, unit);
        return param;
    }

    public override void Sample(SampleContent content) =>
        (TalkKey, UnitKey) = (content == SampleContent.Longest ? "LocalizeMailDesc000051" : "LocalizePrologueTalk000000", "Hero_Aldric_Icon");
}

public class UIProloguePopupModel : UIBasePopupModel<UIProloguePopupParam>;

public class UIProloguePopupState : UIBasePopupState<UIProloguePopupModel, UIProloguePopupView>;

public class UIProloguePopupView : UIBasePopupView<UIProloguePopupModel>
{
    /// <summary>
    /// Counted from the end of the typing, so a long text does not shorten the time left to read
    /// it.
    /// </summary>
    private const float StaySeconds = 5;

    private Picture IconImg = null!;
    private Label TalkText = null!;

    public override void OnEnter(UIProloguePopupModel model)
    {
        base.OnEnter(model);
        // The key goes to the sprite lookup as it is; no unit row is read.
        IconImg.Sprite = ResourceManager.GetSprite(model.Param.UnitKey);
        StartRoutine(CorTalk(UtilDunmere.Localize(model.Param.TalkKey)));
    }

    public override void OnCloseClick() => CloseSelf();

    public override void OnExit()
    {
        base.OnExit();
        // Ends the wait when a tap came first, so that CorTalk does not close a second time.
        StopRoutines();
    }

    private IEnumerator CorTalk(string text)
    {
        yield return Typing.Type(TalkText, text);
        yield return Wait.Seconds(StaySeconds);
        OnCloseClick();
    }
}
