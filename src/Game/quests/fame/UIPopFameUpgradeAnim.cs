/*
 * Shows a picture and its grade, which the sender of the message hands over in the param. On entry
 * the view fills in both, plays a sound and lets the picture grow; the particles wait for the end
 * of that tween.
 */
namespace Tovrin;

/// <summary>The statue of a new rank of fame is unveiled.</summary>
public class UIPopFameUpgradeAnimParam : UIBasePopupParam<UIPopFameUpgradeAnimParam>
{
    public Sprite? sprite { get; set; }

    public int grade { get; set; }

    public static UIPopFameUpgradeAnimParam Create(Sprite? sprite, int grade)
    {
        var param = Create();
        (param.sprite, param.grade) = (sprite, grade);
        return param;
    }

    public override void Initialize()
    {
        base.Initialize();
        (sprite, grade) = (null, 0);
    }

    public override void Sample(SampleContent content)
    {
        // The factor keeps sample ranks even: a content of value 0 gives rank 2 and grade 6, a
        // value of 1 gives rank 4 and grade 16.
        var rank = 2 + (2 * (int)content);
        (sprite, grade) = (UIPopFameStatusTab.GetStatusSprite(rank), (rank * 5) - 4);
    }
}

public class UIPopFameUpgradeAnimModel : UIBasePopupModel<UIPopFameUpgradeAnimParam>;

[OpenedBy(EventMessageKeys.OpenFameAnimPopup)]
public class UIPopFameUpgradeAnimState : UIBasePopupState<UIPopFameUpgradeAnimModel, UIPopFameUpgradeAnimView>;

public class UIPopFameUpgradeAnimView : UIBasePopupView<UIPopFameUpgradeAnimModel>
{
    private Particles shiny = null!;
    private Picture imgStatus = null!;
    private Label txLv = null!;

    public override void OnEnter(UIPopFameUpgradeAnimModel model)
    {
        base.OnEnter(model);
        imgStatus.Sprite = model.Param.sprite;
        txLv.Text = UtilDunmere.LocalizeFormat("LocalizeUIFame000008", model.Param.grade);
        SoundManager.OnPlay("SOUND_CARD_0004");
        // The small size has to be set before the tween, which grows from there to 1. OutBack
        // overshoots a little and settles, and only then does OnAnimCallBack start the particles.
        imgStatus.Object.LocalScale = new Vector2(0.4f);
        Tween.Scale(imgStatus.Object, 1, 0.45f).With(Ease.OutBack).OnEnd(OnAnimCallBack);
    }

    public void OnAnimCallBack() => shiny.Play();
}
