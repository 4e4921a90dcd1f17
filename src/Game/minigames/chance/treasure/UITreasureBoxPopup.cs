/*
 * Shows a treasure box with its plain and its larger reward, or an empty frame when there is no
 * row, and lets the player close it or watch an advertisement first. OnEnter copies the row and
 * the callback from the parameter and fills the labels. The advertisement's answer is kept in
 * adWatch, and OnExit hands that flag to the callback. A path that closes the popup therefore has
 * to set adWatch before it calls CloseSelf.
 */
namespace Tovrin;

/// <summary>Left Luggage: a box with two labels. It grants nothing; its caller hears which of the two the player has earned.</summary>
public class UITreasureBoxPopupParam : UIBasePopupParam<UITreasureBoxPopupParam>
{
    /// <summary>Filled already; none for the empty box.</summary>
    public TableTreasureBoxData? TableTreasureBoxData { get; set; }

    /// <summary>Hears once whether the announcement was read.</summary>
    public Action<bool>? OnReward { get; set; }

    public static UITreasureBoxPopupParam Create(TableTreasureBoxData? tableTreasureBoxData, Action<bool>? onReward)
    {
        var param = Create();
        (param.TableTreasureBoxData, param.OnReward) = (tableTreasureBoxData, onReward);
        return param;
    }

    /// <summary>
    /// Clears both properties, so a parameter that is initialized again carries neither the row nor
    /// the callback of its earlier use.
    /// </summary>
    public override void Initialize()
    {
        base.Initialize();
        (TableTreasureBoxData, OnReward) = (null, null);
    }

    public override void Sample(SampleContent content) => TableTreasureBoxData = ChanceSamples.Luggage(content);
}

public class UITreasureBoxPopupModel : UIBasePopupModel<UITreasureBoxPopupParam>;

[OpenedBy(EventMessageKeys.OpenTreasureBoxPopup, blur: true)]
[NothingOpens("a box has its wheel")]
public class UITreasureBoxPopupState : UIBasePopupState<UITreasureBoxPopupModel, UITreasureBoxPopupView>;

public class UITreasureBoxPopupView : UIBasePopupView<UITreasureBoxPopupModel>
{
    private SceneObject TreasureFrame = null!;
    private SceneObject EmptyFrame = null!;
    private List<SceneObject> ItemFrame = [];
    private List<Label> ResourceCount = [];
    private List<UIInventoryCell> InventoryCells = [];
    private List<Label> ItemName = [];
    private Label AddText = null!;
    private Label GetText = null!;
    private Label txtCount = null!;
    private UIADSkipBtn UIADSkipBtn = null!;
    private TableTreasureBoxData? _box;
    private Action<bool>? _onReward;
    /// <summary>
    /// Stays false until an advertisement reports that it was read, so leaving without one answers
    /// the callback with false.
    /// </summary>
    private bool adWatch;

    public override void OnEnter(UITreasureBoxPopupModel model)
    {
        UIStateManager.Send(EventMessageKeys.Update_Resource);
        base.OnEnter(model);
        (_box, _onReward) = (model.Param.TableTreasureBoxData, model.Param.OnReward);
        OfferQuiet();
        WorldBehind.SetControl(false);
        var shop = UserDataManager.UserShop;
        // A missing define row counts as a limit of 0. The text below shows what is left and the
        // limit: with a limit of 5 and counters of 1 and 2 it gets 2 and 5.
        var most = UtilDunmere.ToIntRound(TableAccess.GetTableDefineData("Define_TREASUREBOX_DAILY_MAX")?.value.Sum() ?? 0);
        txtCount.Text = UtilDunmere.LocalizeFormat("LocalizeUITreasuerBox000007", most - shop.TreasureBoxCount.Sum(static counter => counter.count), most);
        TreasureFrame.SetActive(_box is not null);
        EmptyFrame.SetActive(_box is null);
        GetText.Key = _box is null ? "LocalizeUITreasuerBox000002" : "LocalizeUITreasuerBox000001";
        // Hidden only when there is a box and AdSkip is on; the empty box keeps its text either
        // way.
        GetText.Object.SetActive(_box is null || !shop.AdSkip);
        // Without a box, or with one of its two rewards missing, the frames and texts above are
        // all that is set: no impression is logged and no sound is played.
        if (_box is not { defaultReward: { } plain, adReward: { } earned }) return;
        MaxApplovinAdsManager.Instance.LogImpress(UtilDunmere.GetTrsDetail(_box));
        SoundManager.OnPlay("SFX_0004");
        ShowLabels(plain, earned);
    }

    public void OnClickReward(bool ad)
    {
        // The empty box closes whichever button was pressed, because there is no row to show an
        // advertisement for.
        if (!ad || _box is null)
        {
            CloseSelf();
            return;
        }
        UIADSkipBtn.Object.SetActive(false);
        MaxApplovinAdsManager.Instance.ShowRewarded((isRead, _) =>
        {
            // The answer comes later, and the popup may be gone by then.
            if (IsDestroyed) return;
            adWatch = isRead;
            // adWatch is already set, so the close two frames later reports true. An unread
            // advertisement leaves the popup open and initializes the skip button again.
            if (isRead) UtilDunmere.WaitFrame(CloseAfterNotice, 2);
            else OfferQuiet();
        }, UtilDunmere.GetTrsDetail(_box));
    }

    public override void OnExit()
    {
        // Undoes the control lock of OnEnter after the callback has heard the result.
        _onReward?.Invoke(adWatch);
        WorldBehind.SetControl(true);
        UserDataManager.UserQuest.AddInstantQuest(INSTANT_QUEST.TREASURE);
        base.OnExit();
    }

    /// <summary>The popup stays while its purchase runs.</summary>
    private void OfferQuiet() => UIADSkipBtn.Initialize(hasEnded => IsCloseLock = !hasEnded);

    private void CloseAfterNotice()
    {
        UIManager.Instance.HideLoading();
        CloseSelf();
    }

    /// <summary>
    /// The type of the plain reward alone decides how both are shown: as resource texts, or as
    /// inventory cells with names.
    /// </summary>
    private void ShowLabels(RewardData plain, RewardData earned)
    {
        var isResource = plain.RewardType == REWARD_TYPE.RESOURCE;
        ResourceCount.ForEach(text => text.Object.SetActive(isResource));
        ItemFrame.ForEach(frame => frame.SetActive(!isResource));
        // The factor between the two amounts: 100 and 300 give ×3. A plain amount of 0 shows ×0
        // instead of dividing by zero.
        AddText.Text = isResource ? $"×{(plain.RewardAmount == 0 ? 0 : earned.RewardAmount / plain.RewardAmount)}" : UtilDunmere.Localize("LocalizeUICommon000005");
        // Index 0 is the plain reward and 1 the earned one, so the label and cell lists must hold
        // at least two entries in that order.
        foreach (var (i, reward) in new[] { plain, earned }.Index())
        {
            if (isResource)
            {
                ResourceCount[i].Text = $"{UtilDunmere.GetKeyword(UtilDunmere.ParseResource(reward.RewardID))} {reward.RewardAmount}";
                continue;
            }
            InventoryCells[i].Initialize(reward);
            // The name is read from the cell, which is why the cell is initialized first.
            ItemName[i].Key = InventoryCells[i].TableItemData?.name;
        }
    }
}
