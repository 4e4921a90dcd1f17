/*
 * Fills one outing's card from the Challenge found by type, and answers a press on it. Initialize
 * sets the pictures, labels and locks from the mode's state as it is at that moment, so the popup
 * can run it again on the same cell. OnBtnClick looks the mode up afresh, and either opens it or
 * tells the player why it stays shut.
 */
namespace Tovrin;

/// <summary>The door of one outing: its picture, what it brings, and what the player has for it.</summary>
public sealed class UIChallengeCell : UIBaseCell
{
    private GroupTint Colours = null!;
    private SceneObject LockObj = null!;
    private Label txtLockLevel = null!;
    private SceneObject InfoObj = null!;
    private Label txtEnterInfo = null!;
    private Picture GoodsImg = null!;
    private SceneObject redDot = null!;
    private RewardRow holder = null!;

    public CHALLENGE_TYPE type { get; set; }

    /// <summary>Item keys, with commas between them.</summary>
    public string rewards { get; set; } = "";

    public override void Initialize(string key)
    {
        base.Initialize(key);
        var mode = Challenge.Of(type);
        Get<UIFocusKey>()!.DetailKey = mode.FocusKey;
        holder.Preview(rewards.Split(','));
        Colours.SetGrey(!mode.IsUnlocked);
        Colours.Tint = mode.IsUnlocked ? Color.White : new Color(0.6f, 0.6f, 0.6f, 1);
        LockObj.SetActive(!mode.IsUnlocked);
        txtLockLevel.Text = mode.Level > 0 ? UtilDunmere.LocalizeFormat("LocalizeCupboardFromLevel", mode.Level) : "";
        InfoObj.SetActive(mode.IsUnlocked && mode.Info.Length > 0);
        txtEnterInfo.Text = mode.Info;
        GoodsImg.Sprite = ResourceManager.GetSprite(mode.Goods);
        GoodsImg.Object.SetActive(mode.Goods.Length > 0);
        redDot.SetActive(mode.HasDot);
    }

    public void OnBtnClick()
    {
        var mode = Challenge.Of(type);
        if (!mode.CanOpen)
        {
            // An unlocked mode that cannot open gets a reason of its own. A locked one names its
            // level only when that is more than one away: at player level 10, level 12 is named,
            // level 11 gets the general message.
            if (mode.IsUnlocked) Toast.Show(Challenge.IsTooFar(mode.Opens) ? "LocalizeOutingAtHome" : "LocalizeOutingNotBuilt");
            else if (mode.Level > UserDataManager.User.Level + 1) Toast.Show("LocalizeCupboardFromLevel", mode.Level);
            else Toast.Show("LocalizeOutingLocked");
            return;
        }
        UIStateManager.Send(EventMessageKeys.RemoveTypePopup, typeof(UIChallengePopupState));
        mode.Open();
    }

    public void OnExit() => holder.Clear();
}
