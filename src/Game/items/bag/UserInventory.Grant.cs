/*
 * Routes a granted item by its key or kind to the wallet, heroes, skins, passes, gear or stacks.
 * AddInventoryItem first deals with keys that only switch something on, then with kinds that are
 * handed on whole or replaced by another row, and last with gear, heroes, charms, titles and
 * stacks. Drawn items and surplus hero pieces go back into it under a new key.
 * AddInventoryItemWithShowHeroPopup takes heroes and hero tickets itself and passes on the rest.
 */
namespace Tovrin;

/// <summary>Every item that reaches the player comes through here, and goes where its kind belongs.</summary>
public partial class UserInventory
{
    private const int MostSkillItems = 4;
    private const int CouponSeconds = 86400;

    /// <param name="rsn">Where it comes from: for the log, and for whether gear belongs to the Underfloor.</param>
    /// <param name="sequence">A resource flies to its counter.</param>
    /// <param name="force">A resource may pass the wallet's maximum, as all that was earned or paid for does. Only what is gathered stops at it.</param>
    /// <param name="show">A small toast shows the gain.</param>
    /// <param name="showNewHero">A new hero introduces himself.</param>
    public void AddInventoryItem(string key, int level, int count, string? rsn, bool sequence = false, bool force = true, bool show = true, bool showNewHero = true)
    {
        var row = TableAccess.GetTableItemData(key);
        // An unknown key is dropped before TryActivate runs, so even the keys named there need a
        // table row. TryActivate acts as part of the test: true means that the item is used up.
        if (row is null || TryActivate(key, count)) return;
        switch (row.itemType)
        {
            case ITEM_TYPE.RESOURCE:
                AddResourceItem(row.ResourceType, count, rsn, sequence, force);
                return;
            case ITEM_TYPE.MAP_ITEM:
                // The replacement can be null, hence the second test below the switch. From here
                // on row.Key counts, not key, and the new row doesn't pass through this switch
                // again.
                row = row.GetCurrentMapItem();
                break;
            case ITEM_TYPE.HERO_ITEM:
                ShowRewards(DrawHeroes(row, count, rsn, show));
                return;
            case ITEM_TYPE.HERO_SEL:
                // The screen that opens it hands out the chosen hero.
                return;
            case ITEM_TYPE.SKIN:
                Toast(key, 1, true);
                UserDataManager.UserSkin.AddSkin(row.itemDetailKey, rsn);
                return;
            case ITEM_TYPE.ITEM_CAT:
                // Draws once for the whole count: a count of 5 gives five of one drawn item, not
                // five draws. The level is reset to 0.
                if (row.GetCategoryItem() is { } drawn) AddInventoryItem(drawn.Key, 0, count, rsn, sequence, force, show);
                return;
        }
        if (row is null || TryAddPassExperience(row.Key, count)) return;
        // No return here: the coupon also goes on as an item, and OnStart looks for its stack to
        // set the ticket flag again.
        if (row.Key == ItemKeys.Coupon) RenewCoupon();
        // Outside the world a skill goes to SkillDatas, as one record whatever the count; in the
        // world it falls through to the ordinary stacks.
        if (row.itemType == ITEM_TYPE.SKILL && !LiveField.IsWorld)
        {
            AddSkillItem(row.Key, level);
            return;
        }

        ItemLog.Found(row, level, rsn);
        switch (row.itemType)
        {
            case ITEM_TYPE.ITEM:
                for (var i = 0; i < count; i++)
                {
                    AddGear(new EquipmentItemData(row.Key, level, isHide: true, isPollution: IsFoundInAbyss(row, rsn)).Init());
                    Toast(row.Key, 1, show);
                }
                break;
            case ITEM_TYPE.HERO:
                // With 10 pieces of which 4 are usable, the other 6 come back as six
                // AbyssRecruitment items.
                var surplus = AddHeroPieces(row.itemDetailKey, count, rsn, show, showNewHero);
                if (surplus > 0) AddInventoryItem(ItemKeys.AbyssRecruitment, level, surplus, rsn, sequence, force, show);
                break;
            case ITEM_TYPE.CHARM:
                UserDataManager.UserCharm.AddCharmItem(row.itemDetailKey, rsn, count);
                Toast(row.Key, 1, show);
                break;
            case ITEM_TYPE.TITLE:
                UserDataManager.User.portrait.AddPortrait(row.itemDetailKey, false);
                Toast(row.Key, 1, show);
                break;
            default:
                // The call of Stack inside the arguments is what puts the item in the bag; without
                // this line nothing would be granted. The log receives the new total.
                ItemLog.Stacked(row, count, Stack(row.Key, level, count).count, rsn);
                Toast(row.Key, count, show);
                UIStateManager.Send(EventMessageKeys.Update_Item);
                if (row.itemType == ITEM_TYPE.ITEM_EX) UIStateManager.Send(EventMessageKeys.Update_Bag_Note);
                break;
        }
    }

    /// <summary>For the story's rewards: heroes and hero tickets come with a popup, all else as usual.</summary>
    public void AddInventoryItemWithShowHeroPopup(string key, int level, int count, string? rsn, bool sequence = false, bool force = true, bool show = true)
    {
        var row = TableAccess.GetTableItemData(key);
        // DrawHeroes has already granted what it returns; the list only feeds the log and the
        // popup.
        var rewards = row?.itemType == ITEM_TYPE.HERO_ITEM ? DrawHeroes(row, count, rsn, show) : [];
        if (row?.itemType == ITEM_TYPE.HERO)
        {
            rewards.Add(new RewardData(REWARD_TYPE.HERO, key, count));
            UtilDunmere.RewardHeroPart(row.itemDetailKey, count, rsn, show, true);
        }
        rewards.ForEach(ItemLog.StoryReward);
        ShowRewards(rewards);
        // Empty stands for any other kind, an unknown key, or a ticket that drew nothing.
        if (rewards.Count == 0) AddInventoryItem(key, level, count, rsn, sequence, force, show);
    }

    /// <summary>Items that switch something on, and never lie in the bag.</summary>
    private bool TryActivate(string key, int count)
    {
        switch (key)
        {
            case ItemKeys.PremiumPass:
                UserDataManager.UserShop.CurrentPassActive = true;
                return true;
            case ItemKeys.PremiumAbyssPass:
                UserDataManager.UserAbyss.passData.CurrentPassActive = true;
                return true;
            case ItemKeys.EventEnergy:
                Logic_Event.ChargeEventEnterEngItem(key, count);
                return true;
            case ItemKeys.BagExpansion or ItemKeys.AbyssBagExpansion:
                Expand(key, count);
                return true;
            default:
                return false;
        }
    }

    private void Expand(string key, int places)
    {
        // A negative number of places can't push the total below 0: 3 places and a change of -5
        // give 0.
        if (key == ItemKeys.BagExpansion) nInven = Math.Max(nInven + places, 0);
        else aInven = Math.Max(aInven + places, 0);
        SaveJournal.Note((this, key), places, back => Expand(key, (int)back));
        UIStateManager.Send(EventMessageKeys.Update_Item);
    }

    private static bool TryAddPassExperience(string key, int count)
    {
        if (key == ItemKeys.PassExperience) UserDataManager.UserShop.AddPassExp(count);
        else if (key == ItemKeys.AbyssPassExperience) UserDataManager.UserAbyss.passData.ForceAddExp(count);
        else if (ItemKeys.EventPassExperience.Contains(key)) UIStateManager.Send(EventMessageKeys.GetInventoryEventPassItem, count);
        else return false;
        return true;
    }

    private void RenewCoupon()
    {
        Logic_InventoryCheck.HasMonthlyTicket = true;
        // Counts from now and isn't added to the time left: with 1000 seconds to go, a new coupon
        // gives 86400, not 87400.
        couponLeftTime = APIManager.GetNowUnixTime() + CouponSeconds;
        UIStateManager.Send(EventMessageKeys.Update_Bag_Note);
    }

    private void AddSkillItem(string key, int level)
    {
        // With four skills held, a further one is dropped without a message.
        if (SkillDatas.Count >= MostSkillItems) return;
        var record = new InventoryItemData(key, level, 1);
        // Listeners get the same record that is stored below, which UseSkillItem later needs to
        // remove it.
        UIStateManager.Send(EventMessageKeys.ADD_SKILL_ITEM, record);
        SkillDatas.Add(record);
    }

    private static void AddResourceItem(RESOURCE_TYPE type, int count, string? rsn, bool sequence, bool force)
    {
        UserDataManager.User.AddResource(type, count, rsn, !sequence, force, false);
        // The update event is sent only when no flight is shown; DCMP gets the flight even without
        // sequence.
        if (sequence || rsn == RSN_KEY.DCMP) UtilDunmere.ShowResourceFlight(type.ToString(), type, count, UIManager.Instance.UICanvas.Layout?.CanvasBox.Middle ?? Vector2.Zero);
        else UIStateManager.Send(EventMessageKeys.Update_Resource);
    }

    /// <summary>Returns the pieces that a hero of the Underfloor has no use for any more.</summary>
    private static int AddHeroPieces(string hero, int count, string? rsn, bool show, bool showNewHero)
    {
        if (TableAccess.GetTableUnitData(hero) is not { } unit) return 0;
        if (!unit.IsAbyssHero)
        {
            UtilDunmere.RewardHeroPart(hero, count, rsn, show, showNewHero);
            return 0;
        }
        // A limit of 3 and 5 pieces give 3 usable and 2 left over; a limit of 0 returns all 5. A
        // limit below 0 grants nothing and returns 0.
        var usable = Math.Min(Logic_Inventory.GetLimitMaxLvCardCount(hero), count);
        if (usable > 0) UtilDunmere.AbyssRewardHeroPart(hero, usable, rsn, show, showNewHero);
        return usable < 0 ? 0 : count - usable;
    }

    private static List<RewardData> DrawHeroes(TableItemData ticket, int count, string? rsn, bool show)
    {
        var rewards = new List<RewardData>();
        for (var i = 0; i < count; i++)
        {
            // A draw without a result is skipped, so the list can be shorter than count. The
            // others are granted at once, inside the loop.
            if (ticket.GetHeroItem() is not { } reward) continue;
            rewards.Add(reward);
            if (reward.RewardAmount > 1) UtilDunmere.RewardHeroPart(reward.RewardID, reward.RewardAmount, rsn, show, true);
            else UtilDunmere.RewardHero(reward.RewardID, reward.RewardAmount, rsn, show);
        }
        return rewards;
    }

    private static void ShowRewards(List<RewardData> rewards)
    {
        if (rewards.Count > 0) UIStateManager.Send(EventMessageKeys.OpenCompensationPopup, UICompensationPopupParam.Create(rewards));
    }

    private static void Toast(string key, int count, bool show)
    {
        if (show) PopoverManager.ShowInstantToastText(INSTANT_TOAST.ITEM, key, count);
    }
}
