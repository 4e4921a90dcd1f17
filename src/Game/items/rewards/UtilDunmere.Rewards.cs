namespace Tovrin;

/// <summary>Hands out rewards.</summary>
public static partial class UtilDunmere
{
    private const int VoucherCategory = 14;

    /// <param name="pos">Where in the world drops appear and icons start to fly.</param>
    /// <param name="isAppointedLv">Dropped gear has the level that its drop table names.</param>
    public static void GetReward(RewardData rewardData, Vector2 pos, string rsn, bool isAppointedLv = false)
    {
        var (key, amount) = (rewardData.RewardID, rewardData.RewardAmount);
        var item = TableAccess.GetTableItemData(key);
        switch (rewardData.RewardType)
        {
            case REWARD_TYPE.ITEM when item is not null:
                if (TryRedeem(item)) return;
                UserDataManager.UserInventory.AddInventoryItem(key, 0, amount, rsn, show: rsn != RSN_KEY.ARTIFACT_DRAW);
                break;
            case REWARD_TYPE.ITEM:
                if (TableAccess.GetTableDropItemData(key) is not { } table) return;
                for (var i = 0; i < amount; i++) RollReward(table, pos, rsn, isAppointedLv);
                break;
            case REWARD_TYPE.RESOURCE:
                var type = ParseResource(key) is not RESOURCE_TYPE.NONE and var named ? named : ParseResource(item?.itemDetailKey);
                UserDataManager.User.AddResource(type, amount, rsn, update: false, force: true);
                ShowResourceFlight(key, type, amount, UIManager.ToCanvas(pos));
                break;
            case REWARD_TYPE.HERO:
                RewardHero(key, amount, rsn, true);
                break;
        }
        if (key == ItemKeys.CountedByShop) UserDataManager.UserShop.accAmount += amount;
    }

    /// <summary>Grants a hero, who joins the party if there is room. One who is owned already gets pieces by his grade.</summary>
    /// <param name="key">A hero, or the item that stands for his pieces.</param>
    /// <param name="amount">In a story, the guest's level.</param>
    public static void RewardHero(string key, int amount, string? rsn, bool show)
    {
        if (LiveField.Kind == FIELD_TYPE.STORY)
        {
            AddStoryGuest(key, amount, rsn);
            IntroduceHero(key);
            return;
        }
        if (TableAccess.GetTableUnitData(key) is not { } row)
        {
            if (TableAccess.GetTableUnitData(TableAccess.GetTableItemData(key)?.itemDetailKey) is { } hero) RewardHeroPart(hero.Key, amount, rsn, show, true);
            return;
        }
        var heroes = UserDataManager.UserHero;
        if (heroes.FindHero(key) is not null)
        {
            RewardHeroPart(key, amount * PiecesOfDouble(row.gradeType), rsn, show, false);
            return;
        }

        var slot = 0;
        while (heroes.FindHero(slot) is not null) slot++;
        var mayJoin = slot < heroes.GetHeroMaxCount() && UserDataManager.GetCurWorldType() != WORLD_TYPE.EVENT;
        if (mayJoin && LiveField.Units?.CreateHero(key, rsn ?? "", add: true, index: slot) is not null) UIStateManager.Send(EventMessageKeys.Update_Hero_Power, true);
        else heroes.AddHero(key, rsn, 0, 1, -1);
        if (!UserDataManager.User.IsPrologue()) IntroduceHero(key);
    }

    /// <summary>Grants pieces, and with the first ones the hero, who stays at home.</summary>
    public static void RewardHeroPart(string key, int count, string? rsn, bool show, bool showNewHero)
    {
        var heroes = UserDataManager.UserHero;
        var isNew = heroes.FindHero(key) is null;
        heroes.AddHero(key, rsn, 0, count, -1);
        if (!isNew && show) PopoverManager.ShowInstantToastText(INSTANT_TOAST.HERO, key, count);
        if (isNew && showNewHero && heroes.FindHero(key) is not null && !UserDataManager.User.IsPrologue()) IntroduceHero(key);
    }

    /// <summary>The first piece of a hero from the Underfloor becomes the hero.</summary>
    public static void AbyssRewardHeroPart(string key, int count, string? rsn, bool show, bool showNewHero) =>
        RewardHeroPart(key, UserDataManager.UserHero.FindHero(key) is null ? count - 1 : count, rsn, show, showNewHero);

    private static int PiecesOfDouble(GRADE_TYPE grade) => grade switch
    {
        GRADE_TYPE.LEGEND => 20,
        GRADE_TYPE.UNIQUE => 15,
        GRADE_TYPE.RARE => 10,
        _ => 5,
    };

    private static void IntroduceHero(string key) => UIStateManager.Send(EventMessageKeys.OpenNewHeroPopup, UINewHeroPopupParam.Create(key));

    private static void AddStoryGuest(string key, int level, string? rsn)
    {
        if (UnitManager.Instance.CreateHero(key, rsn ?? "", level) is not { } guest) return;
        guest.WarpPosition(UnitManager.Beside(HeroManager.Instance.GroupPoint));
        HeroManager.Instance.AddHero(guest);
    }

    /// <summary>Funds, privileges and vouchers start something in the shop, and never reach the bag.</summary>
    private static bool TryRedeem(TableItemData item)
    {
        var shop = UserDataManager.UserShop;
        if (shop.AddMFPData(item.Key) || shop.AddGUPData(item.Key) || UserDataManager.UserAbyss.privilege.AddPrivilege(item.Key) || shop.AddPrivilegeItem(item.Key)) return true;
        if (item.category != VoucherCategory) return false;
        // A voucher for several products has a list of them in table Define.
        var products = TableAccess.GetTableDefineData($"Define_VOUCHER_{item.itemDetailKey}")?.strVal ?? [item.itemDetailKey];
        foreach (var product in products) shop.AddPurchase(product, 1);
        return true;
    }

    private static void RollReward(TableDropItemData table, Vector2 pos, string rsn, bool isAppointedLv)
    {
        try
        {
            if (table.RandomItem() is { ItemData: { } item } drop) DropReward(drop, item, pos, rsn, isAppointedLv ? table.GetItemLevel() : 0);
        }
        catch (Exception error)
        {
            Log.Error($"A roll of drop table {table.Key} failed: {error}");
        }
    }

    /// <summary>It is the player's before it flies: whatever he gave for it may be saved at any moment.</summary>
    private static void DropReward(DropItemData drop, TableItemData item, Vector2 pos, string rsn, int level)
    {
        if (item.itemType == ITEM_TYPE.RESOURCE)
        {
            var amount = drop.Count * TotalGlobalStat.GetDropResourceRate(item.ResourceType);
            CollectResource(item.ResourceType, amount, rsn, earned: true);
            Routine.Start(CorDropResource(pos, item.ResourceType, drop.Count, rsn, true, already: true));
            return;
        }
        PlayDropSound(item);
        if (item.IsArtifactPart)
        {
            Tally();
            WaitSaveServerAsync(drop, pos, rsn, 0).Forget();
        }
        else if (rsn == RSN_KEY.BUILD && LiveField.IsAbyss)
        {
            WaitSaveServerAsync(drop, pos, rsn, level).Forget();
        }
        else
        {
            Tally();
            if (GrantsAtOnce) UserDataManager.UserInventory.AddInventoryItem(drop.Key, level, drop.Count, rsn);
            ShowPickup(item, drop.Count, pos, null, true, item.itemGrade, static () => { });
        }

        void Tally()
        {
            if (rsn == RSN_KEY.DROP) LiveField.Party?.AddDropItem(drop.Key, drop.Count, false);
        }
    }
}
