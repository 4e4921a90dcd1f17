/*
 * Draws one row of the training list, with a default step, an optional special one and the level
 * line between rows of different reach. Initialize binds the row to a step and sets up both
 * elements; OnRefresh redraws them after a change without binding them anew. Buying and the state
 * of each step are left to the elements.
 */
namespace Tovrin;

/// <summary>A row of the training list: a default step and, now and then, the special one of the same player level.</summary>
public sealed class UIUpgradeCell : Component
{
    private Picture LineImg = null!;
    private Picture LevelImg = null!;
    private Label LineTmp = null!;
    private SceneObject NextImg = null!;
    private TableGlobalUpgradeData? _step;
    private WORLD_TYPE _world;

    public UIUpgradeElement DefaultElem { get; set; } = null!;

    public UIUpgradeElement SpecialElem { get; set; } = null!;

    public void Initialize(TableGlobalUpgradeData tableGlobalUpgradeData, WORLD_TYPE type)
    {
        (_step, _world) = (tableGlobalUpgradeData, type);
        DefaultElem.Initialize(_step.level, TrainingTrack.Default(type), hasStep: true);
        // The special element is found by player level, not by step level. Without a limit on this
        // row it holds no step but still draws its piece of the path.
        SpecialElem.Initialize(_step.limitLv, TrainingTrack.Special(type), hasStep: _step.isLimit);
        ResetLine();
    }

    public void OnRefresh()
    {
        ResetLine();
        // With isInit false, an element may celebrate a step that has been completed since the
        // last drawing.
        DefaultElem.OnRefresh(isInit: false);
        SpecialElem.OnRefresh(isInit: false);
    }

    public void OnClickDefault() => DefaultElem.OnClickUpgrade();

    private void ResetLine()
    {
        if (_step is not { } step) return;
        var isNext = step.level == TrainingTrack.Default(_world).Level && TrainingTrack.IsReached(step);
        NextImg.SetActive(isNext);
        LineImg.Object.SetActive(isNext || step.isLimit);
        // The next step's colour wins over that of the player's present level; the rest are faded.
        LineImg.Tint = isNext ? ColorSet.SmithyLine : UserDataManager.GetLevel() == step.limitLv ? ColorSet.SmithyMaxLine : ColorSet.SmithyDisableLine.Faded(0.39f);
        LevelImg.Object.SetActive(step.isLimit);
        LevelImg.Sprite = ResourceManager.GetSprite(TrainingTrack.IsReached(step) ? "tag-blue" : "tag-grey");
        LineTmp.Text = LevelKind.Own.Text(step.limitLv);
    }
}
