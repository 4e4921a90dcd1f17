/*
 * Shows how far one quest has come and the coupon code it pays. StartRoutine begins a loop that
 * calls UpdateUI once a second, and UpdateUI first lets the quest catch up and then redraws
 * everything from it. GetReward and Invite only change the quest, through an advertisement or a
 * share, so a fetched code appears with the next pass of the loop.
 */
using System.Collections;

namespace Tovrin;

/// <summary>A quest that pays a coupon code, which is only shown and copied. Its popup sets <see cref="eData"/> and calls <see cref="StartRoutine()"/>.</summary>
public sealed class UICollaboEventQuestCell : Component
{
    private Label txtQuest = null!;
    private Label txtfill = null!;
    private Bar fillImage = null!;
    private SceneObject btnReward = null!;
    private SceneObject btnInvite = null!;
    private Picture imgGetReward = null!;
    private SceneObject InitCell = null!;
    private SceneObject RewardCell = null!;
    private Label txtcoupon = null!;
    private CollaboQuest? _quest;
    private bool IsCloseLock;

    public COLLABO_EVENT_QUEST CollaboQuestType { get; set; }

    /// <summary>
    /// Set CollaboQuestType first: the quest is built here with the type of that moment, and a
    /// later change of type would leave the old quest in place.
    /// </summary>
    public EventData? eData
    {
        get;
        set => (field, _quest) = (value, value is null ? null : new CollaboQuest(value, CollaboQuestType));
    }

    public void StartRoutine()
    {
        // Ends a loop from an earlier call, so that a cell started twice doesn't refresh twice a
        // second.
        StopRoutines();
        StartRoutine(CorUpdate());
    }

    /// <summary>
    /// The bar stops at full while the label shows the real count: 3 of 10 fills 0.3, and 12 of 10
    /// fills 1 but reads "12 / 10".
    /// </summary>
    public void UpdateUI()
    {
        // The answer to a share may come after the cell is gone, hence the check for a destroyed
        // cell.
        if (_quest is not { } quest || IsDestroyed) return;
        quest.CatchUp();
        txtQuest.Text = UtilDunmere.LocalizeFormat(CollaboQuestType switch
        {
            COLLABO_EVENT_QUEST.PUB_GET_30 => "LocalizeGuideQuestDesc000020",
            COLLABO_EVENT_QUEST.LEVEL_UP_10 => "LocalizeUIInteraction000015",
            _ => "LocalizeEvents_InviteFriends",
        }, quest.Target);
        (fillImage.Value, txtfill.Text, txtcoupon.Text) = (Math.Min(1, (float)quest.Count / quest.Target), $"{quest.Count} / {quest.Target}", quest.Code);
        // An invitation quest offers inviting until it is done; then the reward button takes that
        // place.
        var invites = CollaboQuestType == COLLABO_EVENT_QUEST.INVITE_FRIEND && !quest.IsDone;
        btnInvite.SetActive(invites);
        btnReward.SetActive(!invites);
        imgGetReward.Sprite = ResourceManager.GetSprite(quest.IsDone ? "button-blue" : "button-grey");
        InitCell.SetActive(quest.Code.Length == 0);
        RewardCell.SetActive(quest.Code.Length > 0);
    }

    /// <summary>Nobody sits through an advertisement for a quest that isn't done.</summary>
    public void GetReward()
    {
        if (_quest is not { IsDone: true } quest)
        {
            Toast.Show("LocalizeGoalNotYet");
            return;
        }
        MaxApplovinAdsManager.Instance.ShowRewarded((wasWatched, _) =>
        {
            // The code is asked for only after a fully watched advertisement, and nothing here
            // waits for it.
            if (wasWatched) quest.FetchCode().Forget();
        }, RSN_KEY.INFINITY_STAIRS_COUPON);
    }

    public void Invite()
    {
        // The lock lasts from the click to the answer of the share, so a second click can't start
        // another share or count twice.
        if (IsCloseLock || _quest is not { } quest) return;
        IsCloseLock = true;
        UIManager.Instance.ShowLoading();
        ShareManager.Instance.ShareFriend(SHARE_TYPE.EVENT_INFINITY, UserDataManager.User, Object.Position, wasShared =>
        {
            if (wasShared) quest.CountInvitation();
            UIManager.Instance.HideLoading();
            IsCloseLock = false;
            UpdateUI();
        }, UtilDunmere.Address("EVENT_INVITATION_URL"));
    }

    public void OnClickCopy()
    {
        Pointer.Source?.Clipboard = txtcoupon.Text;
        Toast.Cheer("LocalizeEvents_Copied");
    }

    private IEnumerator CorUpdate()
    {
        while (true)
        {
            UpdateUI();
            yield return Wait.RealSeconds(1);
        }
    }
}
