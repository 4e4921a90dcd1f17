/*
 * Shows drawn parts one at a time under a cover that rattles and then lifts. OnEnter starts the
 * routine Reveal, which drives everything by frames: it fills the card through SetData, moves it
 * through Pose and waits for a tap before going on. The click handlers only set flags and the
 * speed, which Reveal reads on its next turn. Once the last part is done the popup closes itself,
 * and OnExit passes the whole list on to the compensation popup.
 */
using System.Collections;

namespace Tovrin;

/// <summary>Lifts the cover from the drawn parts, one after the other.</summary>
public class UIArtifactAnimPopupParam : UIBasePopupParam<UIArtifactAnimPopupParam>
{
    public IReadOnlyList<EquipmentItemData> EquipmentItemDatas { get; set; } = [];

    public static UIArtifactAnimPopupParam Create(IReadOnlyList<EquipmentItemData> parts)
    {
        var param = Create();
        param.EquipmentItemDatas = parts;
        return param;
    }

    public override void Initialize()
    {
        base.Initialize();
        EquipmentItemDatas = [];
    }

    public override void Sample(SampleContent content) => EquipmentItemDatas = TreasureSamples.Drawn(content);
}

public class UIArtifactAnimPopupModel : UIBasePopupModel<UIArtifactAnimPopupParam>;

[OpenedBy(EventMessageKeys.OpenArtifactAnimPopup)]
public class UIArtifactAnimPopupState : UIBasePopupState<UIArtifactAnimPopupModel, UIArtifactAnimPopupView>;

public class UIArtifactAnimPopupView : UIBasePopupView<UIArtifactAnimPopupModel>
{
    /// <summary>Skipping stops at a part whose index ends in this.</summary>
    private const int KeptDigit = 4;

    private const float Seconds = 0.9f;
    private const float HurriedSpeed = 5;

    /// <summary>The share of the show for which the cover only rattles.</summary>
    private const float Rattle = 0.45f;

    private Picture Cover = null!;
    private GroupTint Shown = null!;
    private Picture Light = null!;
    private Picture ItemImg = null!;
    private Particles Sparks = null!;
    private Picture GradeImg = null!;
    private Label GradeText = null!;
    private Label NameText = null!;
    private Label MainText = null!;
    private List<UIEquipOptionCell> SubTexts = [];
    private Label CountText = null!;
    private SceneObject SkipBtn = null!;
    private IReadOnlyList<EquipmentItemData> _parts = [];
    private float _speed = 1;
    /// <summary>
    /// True once the present part is fully shown; before that a tap can only hurry it. Reveal
    /// clears it for each part it shows.
    /// </summary>
    private bool next;
    private bool click;
    private bool skip;

    [ByCode]
    public EquipmentItemData? Current { get; private set; }

    public override void OnEnter(UIArtifactAnimPopupModel model)
    {
        base.OnEnter(model);
        _parts = model.Param.EquipmentItemDatas;
        // With a single part there is nothing to skip to.
        SkipBtn.SetActive(_parts.Count > 1);
        StartRoutine(Reveal());
    }

    public void OnClickNext()
    {
        // A tap has two meanings: on a finished part it asks for the next one, on a running part
        // it raises the speed to 5, unless the close lock is on.
        if (next) click = true;
        else if (!IsCloseLock) _speed = HurriedSpeed;
    }

    /// <summary>
    /// The lock holds until Reveal has left the part it is showing. If that part is one that
    /// skipping keeps, this takes a tap after its show has ended.
    /// </summary>
    public void OnClickSkip() => IsCloseLock = skip = true;

    public override void OnExit()
    {
        StopRoutines();
        base.OnExit();
        // The summary lists every drawn part, including those that were skipped.
        if (_parts.Count == 0) return;
        UIStateManager.Send(EventMessageKeys.OpenCompensationPopup, UICompensationPopupParam.Create(_parts.Select(static part => new RewardData(REWARD_TYPE.ITEM, part.Key, 1))));
    }

    /// <summary>
    /// An index of 14 leaves 4 after the division by 10, so that part is still shown; 13 is passed
    /// over. Before the skip button is pressed this is false for all parts.
    /// </summary>
    private bool IsSkipped(EquipmentItemData part) => skip && part.TableItemData.index % 10 != KeptDigit;

    private IEnumerator Reveal()
    {
        foreach (var (i, part) in _parts.Index())
        {
            if (IsSkipped(part)) continue;
            (Current, next, click, _speed, CountText.Text) = (part, false, false, 1, $"{i + 1} / {_parts.Count}");
            SetData(part);
            // The condition is read again on every frame, so pressing skip also cuts short a part
            // that is already on screen.
            for (var shown = 0f; !IsSkipped(part) && !(next && click);)
            {
                var before = shown;
                // At speed 1 a part takes 0.9 seconds, at speed 5 only 0.18. The cap at 1 matters
                // because next compares with it and Pose must not overshoot.
                shown = Math.Min(shown + (Clock.RealDelta * _speed / Seconds), 1);
                // Comparing the values before and after the step finds the one frame that crosses
                // 0.45, so the sound plays once per part, even if a long frame jumps well past it.
                if (before < Rattle && shown >= Rattle) Sound(part);
                Pose(shown);
                next = shown >= 1;
                yield return null;
            }
            IsCloseLock = false;
        }
        yield return null;
        CloseSelf();
    }

    private void Sound(EquipmentItemData part)
    {
        SoundManager.OnPlay(part.TableItemData.itemGrade == GRADE_TYPE.LEGEND ? "SOUND_CARD_0001" : "SOUND_CARD_0000");
        Sparks.Play();
    }

    private void Pose(float shown)
    {
        // Maps the rest of the show, 0.45 to 1, onto 0 to 1. At 0.725 half of it is over, OutQuad
        // makes that 0.75, and the cover stands at -18 degrees, moved by (-45, -240).
        var lifted = Ease.OutQuad.At(Math.Clamp((shown - Rattle) / (1 - Rattle), 0, 1));
        Cover.Object.LocalRotation = shown < Rattle ? 4 * MathF.Sin(shown * 70) : -24 * lifted;
        Cover.Object.LocalPosition = new Vector2(-60, -320) * lifted;
        // Squaring lets the cover stay visible longer than the card beneath needs to appear: at
        // 0.75 it still has 0.4375 of its opacity.
        Cover.Tint = Color.White.Faded(1 - (lifted * lifted));
        Shown.Tint = Color.White.Faded(lifted);
    }

    private void SetData(EquipmentItemData part)
    {
        var (item, grade) = (part.TableItemData, part.TableItemData.itemGrade);
        (ItemImg.Sprite, Light.Tint) = (ResourceManager.GetSprite(item.image), GearTexts.ColorOnDark(grade).Faded(0.7f));
        (GradeImg.Sprite, GradeText.Text) = (HeroLooks.GradeTag(grade), GearTexts.Grade(grade));
        NameText.Text = UtilDunmere.Localize(item.name);
        NameText.Color = MainText.Color = UtilDunmere.GetItemTextColor(grade);
        MainText.Text = part.TableEquipData.MaintOptionData is { } main ? SkillLine(main.targetSkill) + UtilDunmere.LocalizeFormat(main.descStrKey, GearTexts.Value(main)) : "";
        UIEquipOptionCell.Show(SubTexts, part);
    }

    private static string SkillLine(int target)
    {
        if (target == 0 || GearTexts.SkillOf(target) is not { } skill) return "";
        // The skill number holds the world in front of its last digit: 23 / 10 gives world 2.
        var room = TableAccess.GetTableWorldDictionary()?.Find(row => row.world == target / 10);
        return UtilDunmere.AddColor(UtilDunmere.Localize(skill.name), UtilDunmere.ToHexColor(room?.waterColor)) + "\n";
    }
}
