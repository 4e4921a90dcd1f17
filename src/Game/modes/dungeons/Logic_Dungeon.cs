namespace Tovrin;

/// <summary>Sweeping: with the fighting month a key brings its rewards at once, and nobody has to go in.</summary>
public static partial class Logic_Dungeon
{
    private const int PrivilegeTab = 4;

    public static bool IsSweepable() => UserDataManager.UserShop.IsActivePrivilege(PRIVILEGE_TYPE.BATTLE);

    /// <summary>Whether the player may sweep now; if not, he is told why.</summary>
    public static bool OnCheck()
    {
        if (!IsSweepable())
        {
            UIStateManager.Send(EventMessageKeys.OpenShopPopup, UIShopPopupParam.CreateNewbieShop());
            UIStateManager.Send(EventMessageKeys.SHOP_MOVE_TAB, PrivilegeTab);
            return Refuse("LocalizePackageDesc000070");
        }
        return APIManager.IsInternetConnected(true) && (!Logic_InventoryCheck.IsFull(FIELD_TYPE.PRIVILIEGE_TARGET_DUNGEON) || Refuse("LocalizeUICommon000060"));
    }

    /// <summary>The same for one key, which he must hold and have the level for.</summary>
    public static bool OnCheck(string itemKey) => OnCheck() && GetSweepData(itemKey) is { } row
        && (UserDataManager.UserInventory.GetInventoryItemCount(itemKey) > 0 || Refuse("LocalizeUIToast000001"))
        && (UserDataManager.User.Level + 1 >= row.level || Refuse("LocalizeCupboardSweepLevel"));

    public static TableDungeonSweepData? GetSweepData(string itemKey) => TableAccess.GetTableDungeonSweepDictionary()?.Find(row => row.itemKey == itemKey);

    /// <summary>Spends one key and draws what it brings; the caller grants that. Null, with nothing spent, when the player may not.</summary>
    public static List<RewardData>? GetSweepRewardData(string itemKey) =>
        OnCheck(itemKey) && UserDataManager.UserInventory.UseInventoryItem(itemKey, 0, 1, RSN_KEY.SWEEP) ? GetReward(GetSweepData(itemKey)) : null;

    /// <summary>Spends one key, grants what it brings, and shows that once the server has it. Nothing is taken back meanwhile.</summary>
    /// <param name="levelOf">The level at which an item comes.</param>
    public static async Task Sweep(string itemKey, Func<string, int> levelOf)
    {
        if (GetSweepData(itemKey) is not { } row || GetSweepRewardData(itemKey) is not { } rewards) return;
        NetworkManager.Instance.CheckBeat(false);
        UserDataManager.User.AddResource(RESOURCE_TYPE.EXP, UtilDunmere.ToIntRound(row.GetExp(0)), RSN_KEY.SWEEP);
        foreach (var reward in rewards)
            UserDataManager.UserInventory.AddInventoryItem(reward.RewardID, levelOf(reward.RewardID), reward.RewardAmount, RSN_KEY.SWEEP, show: false);
        await UtilDunmere.WaitSaveServerAsync(RSN_KEY.SWEEP, 0);
        UIStateManager.Send(EventMessageKeys.OpenUISweepPopup, UIDungeonSweepResultPopupParam.Create(rewards));
    }

    public static List<RewardData>? GetReward(TableDungeonSweepData? row)
    {
        if (row is null) return null;
        var rewards = new List<RewardData>();
        foreach (var drop in row.dropItems.Select(static key => TableAccess.GetTableDropItemData(key)?.RandomItem()).OfType<DropItemData>())
        {
            var same = drop.ItemData?.itemType == ITEM_TYPE.RESOURCE ? rewards.FindIndex(reward => reward.RewardID == drop.Key) : -1;
            if (same < 0) rewards.Add(new RewardData(drop.Key, drop.Count));
            else rewards[same] = new RewardData(drop.Key, rewards[same].RewardAmount + drop.Count);
        }
        return [.. rewards, .. row.GetResReward()];
    }

    private static bool Refuse(string textKey)
    {
        Toast.Show(textKey);
        return false;
    }
}
