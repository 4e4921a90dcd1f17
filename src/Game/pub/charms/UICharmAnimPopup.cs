/*
 * Reveals the new keepsakes of a batch, then passes the same batch on to the reward popup. OnEnter
 * takes the batch from the param and starts CorReveal, which presents one keepsake at a time. The
 * buttons steer that routine only through next, click, skip and _speed. OnExit opens the reward
 * popup, whether the reveal ran to its end or was skipped.
 */
using System.Collections;

namespace Tovrin;

/// <summary>Presents the new keepsakes of a batch one by one. Afterwards the whole batch is listed.</summary>
public class UICharmAnimPopupParam : UIBasePopupParam<UICharmAnimPopupParam>
{
    public CharmRewardDatas CharmRewardDatas { get; set; } = new();

    public static UICharmAnimPopupParam Create(CharmRewardDatas batch)
    {
        var param = Create();
        param.CharmRewardDatas = batch;
        return param;
    }

    public override void Initialize()
    {
        base.Initialize();
        // Puts a new batch in place instead of emptying the old one, because the view and the
        // following popups share that object.
        CharmRewardDatas = new();
    }

    public override void Sample(SampleContent content) => CharmRewardDatas = CharmExhibits.Batch(content);
}

public class UICharmAnimPopupModel : UIBasePopupModel<UICharmAnimPopupParam>;

[OpenedBy(EventMessageKeys.OpenPopCharmAnim)]
public class UICharmAnimPopupState : UIBasePopupState<UICharmAnimPopupModel, UICharmAnimPopupView>;

public class UICharmAnimPopupView : UIBasePopupView<UICharmAnimPopupModel>
{
    private const float RevealSeconds = 0.9f, HurriedSpeed = 5;

    private GroupTint Light = null!;
    private Picture IconImg = null!;
    private Particles Sparks = null!;
    private GroupTint Sheet = null!;
    private Label NameText = null!;
    private Label DescText = null!;
    private Label StatText = null!;
    private SceneObject SkipBtn = null!;
    private CharmRewardDatas _batch = new();
    private float _speed;
    private bool next, click, skip;

    public override void OnEnter(UICharmAnimPopupModel model)
    {
        base.OnEnter(model);
        _batch = model.Param.CharmRewardDatas;
        // Counts all draws, so the button also shows when only one of several is new.
        SkipBtn.SetActive(_batch.datas.Count > 1);
        StartRoutine(CorReveal());
    }

    /// <summary>
    /// A close click only moves the reveal on; the popup closes when CorReveal is through.
    /// </summary>
    public override void OnCloseClick() => OnClickNext();

    public void OnClickNext()
    {
        // Once the picture stands, a click lets it go. Before that it only hurries it, from 0.9
        // seconds down to 0.18.
        if (next) click = true;
        else _speed = HurriedSpeed;
    }

    public void OnClickSkip() => skip = true;

    public override void OnExit()
    {
        // Ends the reveal before the popup goes, so that it cannot play on behind the next one.
        StopRoutines();
        base.OnExit();
        UIStateManager.Send(EventMessageKeys.OpenCompensationPopup, UICompensationPopupParam.Create(_batch));
    }

    private IEnumerator CorReveal()
    {
        // The filter is evaluated lazily, at each step of the loop, so a skip pressed during one
        // keepsake also drops those after it. Keys without a table row fall out.
        foreach (var charm in _batch.datas.Where(drawn => drawn.isNew && !skip).Select(static drawn => TableAccess.GetTableCharmData(drawn.key)).OfType<TableCharmData>())
        {
            (next, click, _speed) = (false, false, 1);
            SetData(charm);
            for (var part = 0f; part < 1 && !skip; part += Clock.RealDelta * _speed / RevealSeconds)
            {
                Show(part);
                yield return null;
            }
            // The loop ends before it draws the value 1, or earlier on a skip, so the finished
            // picture is set here.
            Show(1);
            next = true;
            yield return Wait.Until(() => click || skip);
        }
        // Lets one step pass even if nothing was new, so that CloseSelf is not reached in the
        // routine's first step.
        yield return null;
        CloseSelf();
    }

    private void SetData(TableCharmData charm)
    {
        (IconImg.Sprite, Light.Tint) = (charm.GetIcon(), ResourceManager.GetColor(charm.gradeType));
        (NameText.Text, NameText.Color) = (charm.GetName(), Light.Tint);
        DescText.Text = charm.GetDesc();
        StatText.Text = charm.TableUpgradeStatData is { } stat ? $"{GearTexts.Title(stat)} +{GearTexts.Value(stat)}" : "";
        SoundManager.OnPlay(charm.gradeType == GRADE_TYPE.LEGEND ? "SOUND_CARD_0001" : "SOUND_CARD_0000");
        Sparks.Play();
    }

    private void Show(float part)
    {
        // The icon grows in the first half and the sheet fades in during the second: at 0.5 the
        // icon is done and the sheet still clear, at 0.75 the sheet is half visible.
        IconImg.Object.LocalScale = new Vector2(Ease.OutBack.At(Math.Min(1, part * 2)));
        Sheet.Tint = Color.White.Faded(Math.Clamp((part * 2) - 1, 0, 1));
    }
}
