namespace Tovrin;

/// <summary>Opens boxes of chance, and exchanges what is collected by the handful.</summary>
public class UIItemRandomPopupParam : UIBasePopupParam<UIItemRandomPopupParam>
{
    public string Key { get; set; } = "";

    /// <summary>The player came here for something that he lacks.</summary>
    public bool isNavi { get; set; }

    public static UIItemRandomPopupParam Create(string key)
    {
        var param = Create();
        param.Key = key;
        return param;
    }

    public override void Initialize()
    {
        base.Initialize();
        (Key, isNavi) = ("", false);
    }

    public override void Sample(SampleContent content)
    {
        BagSamples.Load(content);
        Key = content == SampleContent.Longest ? BagSamples.Parcel : BagSamples.OddSock;
    }
}

public class UIItemRandomPopupModel : UIBasePopupModel<UIItemRandomPopupParam>;

[OpenedBy(EventMessageKeys.OpenItemRandomPopup)]
public class UIItemRandomPopupState : UIBasePopupState<UIItemRandomPopupModel, UIItemRandomPopupView>;

public class UIItemRandomPopupView : UIItemBoxPopupView<UIItemRandomPopupModel>
{
    private TableDropItemData? _drops;
    private string _key = "";
    private string _reason = "";

    /// <summary>How many of the item one draw takes.</summary>
    private int _price = 1;

    public override void OnEnter(UIItemRandomPopupModel model)
    {
        base.OnEnter(model);
        if (TableAccess.GetTableItemData(_key = model.Param.Key) is not { } box) return;
        _reason = model.Param.isNavi ? RSN_KEY.RECHARGE : box.itemType == ITEM_TYPE.ITEM_RAN ? RSN_KEY.IT_RAN : RSN_KEY.IT_EX;

        var exchange = box.itemType == ITEM_TYPE.ITEM_EX ? TableAccess.GetTableEX_ItemData(box.itemDetailKey) : null;
        _drops = TableAccess.GetTableDropItemData(exchange?.item ?? box.itemDetailKey);
        _price = Math.Max(exchange?.rCnt ?? 1, 1);
        var factor = Math.Max(exchange?.gCnt ?? 1, 1);
        var contents = (_drops?.GetAllItemDatas() ?? ItemsOf(exchange?.item)).ConvertAll(entry => entry with { Count = entry.Count * factor });
        Show(box, contents, Bag.GetInventoryItemCount(_key) / _price);
    }

    public void OnClickConfirm()
    {
        if (IsCloseLock) return;
        if (Contents.Count == 0 || !Bag.UseInventoryItem(_key, 0, Count * _price, _reason))
        {
            Toast.Show("LocalizeUIToast000001");
            return;
        }
        var rewards = Enumerable.Range(0, Count).Select(_ => GrantOne()).OfType<RewardData>().ToList();
        SaveAndClose("ITEM_RANDOM", () =>
        {
            if (rewards.Count > 0) UIStateManager.Send(EventMessageKeys.OpenCompensationPopup, UICompensationPopupParam.Create(rewards));
        }).Forget();
    }

    public override void OnExit()
    {
        base.OnExit();
        UIStateManager.Send(EventMessageKeys.Update_Bag_Note);
    }

    private static List<DItemData> ItemsOf(string? key) =>
        TableAccess.GetTableItemData(key) is { } item ? (item.GetAllCategoryItem() ?? [item]).ConvertAll(static each => new DItemData(each.Key, 1)) : [];

    /// <returns>Null for a blank.</returns>
    private RewardData? GrantOne()
    {
        var (key, count) = _drops is null ? Contents[Chance.Range(0, Contents.Count)]
            : _drops.RandomItem() is { } drop ? new DItemData(drop.Key, drop.Count)
            : default;
        if (TableAccess.GetTableItemData(key) is not { } item) return null;
        var reward = item.itemType switch
        {
            ITEM_TYPE.RESOURCE => new RewardData(REWARD_TYPE.RESOURCE, item.itemDetailKey, count),
            ITEM_TYPE.HERO => new RewardData(REWARD_TYPE.HERO, item.itemDetailKey, count),
            _ => new RewardData(REWARD_TYPE.ITEM, key, count),
        };
        var level = item.itemType == ITEM_TYPE.ITEM ? _drops?.GetItemLevel() ?? 0 : 0;
        Bag.AddInventoryItem(key, level, count, _reason, force: true, show: false);
        return reward;
    }
}
