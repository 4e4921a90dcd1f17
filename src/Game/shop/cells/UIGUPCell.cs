/*
 * Shows one step of a growth pack as taken, due or waiting, and lets the player claim it. Init
 * stores pack and step, and OnRefresh derives every mark from the saved shop data, so it can be
 * called again at any time after Init.
 */
namespace Tovrin;

/// <summary>One step of a growth pack.</summary>
public sealed class UIGUPCell : UIBaseCell
{
    private List<UIInventoryCell> cells = [];
    private Picture imgBg = null!;
    private Label txtDesc = null!;
    private Picture btn = null!;
    private SceneObject uiRedDot = null!;
    private SceneObject objDone = null!;
    private string shopKey = "";
    private TableGUPData _data = null!;

    private static UserShop Shop => UserDataManager.UserShop;

    public void Init(string pack, TableGUPData step)
    {
        Initialize(step.Key);
        (shopKey, _data) = (pack, step);
        OnRefresh();
    }

    public void OnRefresh()
    {
        var (isTaken, isDue) = (Shop.IsReceivedGUPReward(shopKey, Key), Shop.IsReceivableGUP(shopKey, _data));
        // Level is stored one lower than it is shown: 9 with a rewardParam of 20 reads (10/20).
        var progress = $"(<color={(_data.IsCompleteable() ? "#1E6428" : "#A3221C")}>{UserDataManager.User.Level + 1}</color>/{_data.rewardParam})";
        txtDesc.Text = UtilDunmere.LocalizeFormat(_data.desc, progress);
        cells.Show(RewardData.FromLists(_data.rewardKeyList, _data.amountList));
        imgBg.Sprite = ResourceManager.GetSprite(isTaken ? "card-done" : isDue ? "card-hot" : "card");
        btn.Sprite = ResourceManager.GetSprite(isDue ? "button-yellow" : "button-grey");
        btn.Object.SetActive(!isTaken);
        objDone.SetActive(isTaken);
        uiRedDot.SetActive(isDue);
    }

    public override void OnClickItem()
    {
        if (!Shop.HasGUP(shopKey)) Toast.Show("LocalizeUIToast000030");
        else if (!_data.IsCompleteable()) Toast.Show("LocalizeGuideQuestUI000007", _data.rewardParam);
        else ClaimAsync(shopKey, _data).Forget();
    }

    /// <summary>
    /// Takes pack and step as arguments, so a cell that is filled anew during the wait doesn't
    /// change what is claimed.
    /// </summary>
    private async Task ClaimAsync(string pack, TableGUPData step)
    {
        if (await Shop.ClaimGUPAsync(pack, step))
        {
            SoundManager.OnPlay("SFX_0013");
            // The whole shop is refreshed only once this pack has nothing left to take.
            if (!Shop.HasReceiveableGUP(pack)) UIStateManager.Send(EventMessageKeys.OnRefreshShop);
        }
        this.OrNull()?.OnRefresh();
    }
}
