/*
 * Runs the popup for a new level from opening to removal. A message opens the state, whose view
 * fills the labels, the optional bonus and the cupboard grant in OnEnter, then starts its tweens.
 * Closing stays locked until the last tween ends and calls OnAnimEnd, which unlocks the popup and
 * asks for its removal.
 */
namespace Tovrin;

/// <summary>Announces the player's new level, opens what comes with it, and goes by itself.</summary>
public class UILevelupPopupParam : UIBasePopupParam<UILevelupPopupParam>
{
    public override void Sample(SampleContent content) => SampleGame.Load();
}

public class UILevelupPopupModel : UIBasePopupModel<UILevelupPopupParam>;

[OpenedBy(EventMessageKeys.OpenLevelupPopup)]
public class UILevelupPopupState : UIBasePopupState<UILevelupPopupModel, UILevelupPopupView>;

public class UILevelupPopupView : UIBasePopupView<UILevelupPopupModel>
{
    private const int CupboardLevel = 9;
    private const float ShownSeconds = 1.7f;

    private GroupTint Whole = null!;
    private SceneObject Medal = null!;
    private SceneObject Ribbon = null!;
    private Label TitleText = null!;
    private Label LevelText = null!;
    private Picture StatImg = null!;
    private Label StatTitleText = null!;
    private Label StatText = null!;

    public override void OnEnter(UILevelupPopupModel model)
    {
        SoundManager.OnPlay("SFX_0011", 0, false);
        base.OnEnter(model);
        IsCloseLock = true;
        var (level, world) = (UserDataManager.GetLevel(), UserDataManager.GetCurWorldType());
        // Levels are stored from 0 and shown from 1, so a stored 4 reads as 5.
        LevelText.Text = (level + 1).ToString();
        TitleText.Text = UtilDunmere.LocalizeFormat(world == WORLD_TYPE.EVENT ? "LocalizeUIInteraction000017" : "LocalizeUIInteraction000015", level + 1);
        ShowBonus(level);
        Animate();
        if (UserDataManager.User.qBtn) UserDataManager.User.CheckLockBtn();
        // At least, not exactly, the level: a player who got past it without a cupboard still
        // receives one, and IsBuild keeps later level-ups from granting a second.
        if (UserDataManager.User.Level >= CupboardLevel && !UserDataManager.UserBuilding.IsBuild(BuildingKeys.Cupboard) && MapManager.IsValid())
            MapManager.Instance.GrantBuilding(BuildingKeys.Cupboard);
    }

    public void OnAnimEnd()
    {
        IsCloseLock = false;
        UtilDunmere.WaitFrame(() => UIStateManager.Send(EventMessageKeys.RemoveTypePopup, typeof(UILevelupPopupState)), 2);
    }

    /// <summary>Only the levels of an event's world bring one.</summary>
    private void ShowBonus(int level)
    {
        // The row is looked up with the stored level, not the shown one. No running event or no
        // matching row gives null, which hides the bonus block.
        var bonus = UserDataManager.EventWorld?.info is { } running ? TableAccess.GetTableUserLevelData(running.userLevelIdx, level)?.TableUpgradeStatData : null;
        StatImg.Object.Parent!.SetActive(bonus is not null);
        if (bonus is null) return;
        StatImg.Sprite = ResourceManager.GetSprite(bonus.icon);
        StatTitleText.Key = bonus.titleStrKey;
        // A shared bonus is a fraction: 0.05 shows as +5%, while an unshared 5 shows as +5.
        StatText.Text = bonus.IsShare ? $"+{UtilDunmere.ToIntRound(bonus.addValue * 100)}%" : $"+{UtilDunmere.ToIntRound(bonus.addValue)}";
    }

    private void Animate()
    {
        (Medal.LocalScale, Medal.LocalRotation, Ribbon.LocalScale) = (Vector2.Zero, -70, new Vector2(0, 1));
        Tween.Scale(Medal, 1, 0.4f).With(Ease.OutBack).InRealTime();
        Tween.Rotate(Medal, 0, 0.4f).With(Ease.OutBack).InRealTime();
        Tween.Scale(Ribbon, 1, 0.3f).After(0.2f).With(Ease.OutBack).InRealTime();
        // The fade starts at 1.7 s, well after medal and ribbon settle by 0.5 s, and ends at 1.95
        // s. Its OnEnd leads to the unlock, so dropping it would leave the popup locked.
        Tween.Fade(Whole, 0, 0.25f).After(ShownSeconds).InRealTime().OnEnd(OnAnimEnd);
    }
}
