/*
 * Asks whether a fallen party is to be revived, and hands the opener one answer through the
 * callback in the param. The advertisement, the gems, the close button and the end of the
 * countdown all lead to Answer, which lets only the first through and then asks for the popup's
 * removal. Two flags are shared by these paths: _isPaying holds the countdown and blocks a second
 * payment, and _isAnswered shuts out whatever comes late. OnExit sets the latter too, so the
 * callback stays silent after the popup has gone.
 */
using System.Collections;

namespace Tovrin;

/// <summary>A second chance for a fallen party, for an advertisement or for gems, while a countdown runs. It answers once; the opener revives.</summary>
public class UIResurrectionPopupParam : UIBasePopupParam<UIResurrectionPopupParam>
{
    public FIELD_TYPE FieldType { get; set; }

    public Action<bool>? onResurrection { get; set; }

    public static UIResurrectionPopupParam Create(FIELD_TYPE fieldType, Action<bool>? onResurrection)
    {
        var param = Create();
        (param.FieldType, param.onResurrection) = (fieldType, onResurrection);
        return param;
    }

    public override void Initialize()
    {
        base.Initialize();
        (FieldType, onResurrection) = (FIELD_TYPE.NONE, null);
    }

    public override void Sample(SampleContent content)
    {
        if (content == SampleContent.Empty) SampleGame.NewPlayer();
        else SampleGame.Load();
        FieldType = content == SampleContent.Empty ? FIELD_TYPE.NORMAL : FIELD_TYPE.WORLD;
    }
}

public class UIResurrectionPopupModel : UIBasePopupModel<UIResurrectionPopupParam>;

[OpenedBy(EventMessageKeys.OpenResurrectionPopup, blur: true)]
public class UIResurrectionPopupState : UIBasePopupState<UIResurrectionPopupModel, UIResurrectionPopupView>;

public class UIResurrectionPopupView : UIBasePopupView<UIResurrectionPopupModel>
{
    private const string Placement = "RSRT";

    private Picture TimerImg = null!;
    private Label TimerText = null!;
    private Label FreeText = null!;
    private Label CostText = null!;
    private SceneObject AdObj = null!;

    private Action<bool>? _onAnswer;
    private bool _isInWorld;
    private bool _isAnswered;

    /// <summary>The countdown waits meanwhile.</summary>
    private bool _isPaying;

    public override void OnEnter(UIResurrectionPopupModel model)
    {
        base.OnEnter(model);
        MaxApplovinAdsManager.Instance.LogImpress(Placement);
        (_onAnswer, _isInWorld) = (model.Param.onResurrection, UtilDunmere.IsWorld(model.Param.FieldType));
        var (heroes, allowed) = (UserDataManager.UserHero, UtilDunmere.DefineInt("Define_WORLD_RSRT_CNT"));
        var free = UtilDunmere.Localize("LocalizeShopCommon000000");
        FreeText.Text = _isInWorld ? $"<size=150%>{free}</size>\n({allowed - heroes.RsrtCnt}/{allowed})" : $"<size=150%>{free}</size>";
        // The button always shows in the world. Elsewhere it goes once the count reaches the first
        // number of the define, so with a limit of 3 it is hidden after three advertisements; a
        // define without numbers sets no limit.
        AdObj.SetActive(_isInWorld || UtilDunmere.DefineInts("Define_DUNGEON_RSRT_AD_LIMIT") is not [var limit, ..] || heroes.AdRsrtCnt < limit);
        RevivePrice.Show(CostText);
        StartRoutine(CountDown());
    }

    public override void OnExit()
    {
        base.OnExit();
        StopRoutines();
        // Taken away from outside: an advertisement that still runs comes too late.
        _isAnswered = true;
    }

    public void OnClickAD()
    {
        if (_isPaying) return;
        _isPaying = true;
        MaxApplovinAdsManager.Instance.ShowRewarded((success, _) =>
        {
            _isPaying = false;
            if (!success || _isAnswered) return;
            // This is the count that OnEnter holds against the limit, and it rises only after a
            // whole advertisement outside the world.
            if (!_isInWorld) UserDataManager.UserHero.AdRsrtCnt++;
            Answer(true);
        }, Placement);
    }

    public void OnClickDia()
    {
        if (_isPaying || _isAnswered) return;
        // Set before the payment is tried, and left set when it fails, so that the clock stands
        // still until WaitForShop lets go of it.
        _isPaying = true;
        if (RevivePrice.TryPay()) Answer(true);
        else StartRoutine(WaitForShop());
    }

    public override void OnCloseClick() => Answer(false);

    private void Answer(bool revive)
    {
        if (_isAnswered) return;
        // Marked before the callback runs, so that anything the callback sets off cannot bring a
        // second answer.
        _isAnswered = true;
        if (revive) UIWorldMainView.Current?.UIDeadHeroController.OnActive(DungeonManager.FieldType);
        _onAnswer?.Invoke(revive);
        UIStateManager.Send(EventMessageKeys.RemoveTypePopup, typeof(UIResurrectionPopupState));
    }

    private IEnumerator CountDown()
    {
        var whole = UtilDunmere.Define("Define_RESURRECTION_TIMER");
        // While a payment is under way nothing is taken off, but the loop still turns each frame.
        // With 10 seconds in all and 2.5 left, the picture shows a quarter and the text 3.
        for (var left = whole; left > 0; left -= _isPaying ? 0 : Clock.Delta)
        {
            TimerImg.Part = left / whole;
            TimerText.Text = $"{MathF.Ceiling(left)}";
            yield return null;
        }
        Answer(false);
    }

    /// <summary>
    /// The gems are not taken here: after the shop the price is shown anew, the clock goes on, and
    /// the player has to press again.
    /// </summary>
    private IEnumerator WaitForShop()
    {
        yield return RevivePrice.WaitForShop();
        RevivePrice.Show(CostText);
        _isPaying = false;
    }
}
