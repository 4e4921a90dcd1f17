/*
 * Shows the reward's amount and hands a click to ShareManager, which shares, grants the reward and
 * then calls back. Between the click and that callback the popup is locked and the loading display
 * is up; the callback undoes both.
 */
namespace Tovrin;

/// <summary>Offers to invite a friend, for a reward.</summary>
public class UISharePopupParam : UIBasePopupParam<UISharePopupParam>
{
    public SHARE_TYPE ShareType { get; private set; }

    public static UISharePopupParam Create(SHARE_TYPE shareType)
    {
        var param = Create();
        param.ShareType = shareType;
        return param;
    }
}

public class UISharePopupModel : UIBasePopupModel<UISharePopupParam>;

[OpenedBy(EventMessageKeys.OpenSharePopup)]
public class UISharePopupState : UIBasePopupState<UISharePopupModel, UISharePopupView>;

public class UISharePopupView : UIBasePopupView<UISharePopupModel>
{
    private SceneObject RewardObj = null!;
    private Label DescText = null!;

    public override void OnEnter(UISharePopupModel model)
    {
        base.OnEnter(model);
        DescText.Text = UtilDunmere.LocalizeFormat("LocalizeUIShare000004", ShareManager.RewardData?.GetIntOrDefaultZero() ?? 0);
    }

    public void OnClickShare()
    {
        if (IsCloseLock || UserDataManager.User is not { } user) return;
        // Set before the share starts, so that a second click during it returns at the check
        // above.
        IsCloseLock = true;
        UIManager.Instance.ShowLoading();
        ShareManager.Instance.ShareFriend(Model.Param.ShareType, user, RewardObj.Position, success =>
        {
            UIManager.Instance.HideLoading();
            IsCloseLock = false;
            // A cancelled share leaves the popup open, unlocked and ready for another try.
            if (success) UIStateManager.Send(EventMessageKeys.RemoveTypePopup, typeof(UISharePopupState));
        }, UtilDunmere.SHARE_URL);
    }
}
