/*
 * Shows the offer to remove advertisements and takes the party's control and the top bar away
 * while it is open. OnEnter notes whether each was on, turns both off, and chooses the picture and
 * the texts by rsn. OnExit gives back only what was on before, adds to the shop's count of these
 * popups and sends CloseRemoveAdsPopup.
 */
namespace Tovrin;

/// <summary>After an advertisement: the offer to be rid of them, in words that suit what it was watched for.</summary>
public class UIRemoveAdsPopupParam : UIBasePopupParam<UIRemoveAdsPopupParam>
{
    public string rsn { get; set; } = "";

    public static UIRemoveAdsPopupParam Create(string rsn)
    {
        var param = Create();
        param.rsn = rsn;
        return param;
    }

    public override void Initialize()
    {
        base.Initialize();
        rsn = "";
    }

    public override void Sample(SampleContent content)
    {
        SampleGame.Load();
        rsn = content switch { SampleContent.Empty => RSN_KEY.RSRT, SampleContent.Longest => RSN_KEY.PREMIUM_CAMP, _ => "" };
        if (content == SampleContent.Empty) UserDataManager.UserShop.GetProductData(ShopKeys.NoAdsSale)?.Time = 0;
    }
}

public class UIRemoveAdsPopupModel : UIBasePopupModel<UIRemoveAdsPopupParam>;

[OpenedBy(EventMessageKeys.OpenRemoveAdsPopup)]
public class UIRemoveAdsPopupState : UIBasePopupState<UIRemoveAdsPopupModel, UIRemoveAdsPopupView>;

public class UIRemoveAdsPopupView : OfferPopupView<UIRemoveAdsPopupModel>
{
    private List<SceneObject> objDeco = [];
    private UIADSkipBtn UIADSkipBtn = null!;
    private Label txtTitle = null!;
    private Label txtADDesc = null!;
    private Label txtReward = null!;
    private bool IsActiveTop;
    /// <summary>
    /// False also when there is no party, and OnExit then leaves the control alone.
    /// </summary>
    private bool _hadControl;

    public override void OnEnter(UIRemoveAdsPopupModel model)
    {
        base.OnEnter(model);
        (IsActiveTop, _hadControl) = (WorldBehind.IsTopBarShown, LiveField.Party?.Control == true);
        // The former states have to be read before this line and the next; afterwards both would
        // read as off, and OnExit would restore nothing.
        WorldBehind.IsTopBarShown = false;
        WorldBehind.SetControl(false);
        UIADSkipBtn.Initialize(null);

        (var deco, txtTitle.Key, txtADDesc.Key) = model.Param.rsn switch
        {
            RSN_KEY.PREMIUM_CAMP or RSN_KEY.CAMP_BONUS or RSN_KEY.DUNGEON_BONUS => (2, "LocalizePackageName000101", "LocalizePackageDesc000058"),
            RSN_KEY.RSRT => (1, "LocalizePackageName000100", "LocalizePackageDesc000057"),
            _ => (0, "LocalizePackageName000099", "LocalizePackageDesc000056"),
        };
        // Just the picture at index deco is on: RSRT gives 1 and so the second picture, while an
        // empty or unlisted rsn gives 0 and the first.
        foreach (var (i, picture) in objDeco.Index()) picture.SetActive(i == deco);
        // If the product, its row or the Gleams reward is missing, the null turns into an empty
        // text.
        txtReward.Text = $"{TableAccess.GetTableShopData(Logic_ADTicketPack.NoAdsProduct)?.Rewards.Find(static reward => reward.RewardID == ItemKeys.Gleams)?.RewardAmount}";
    }

    /// <summary>A popup below that holds the party still goes on holding it.</summary>
    public override void OnExit()
    {
        if (_hadControl) WorldBehind.SetControl(true);
        if (IsActiveTop) WorldBehind.IsTopBarShown = true;
        // Counted at closing, so a popup that is still open isn't in the number yet.
        Shop.adRemovePopupCnt++;
        base.OnExit();
        // Sent after the control and the bar are restored, so those who answer it find them as
        // they were before.
        UIStateManager.Send(EventMessageKeys.CloseRemoveAdsPopup);
    }
}
