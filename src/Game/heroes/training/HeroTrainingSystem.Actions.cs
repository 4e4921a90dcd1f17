/*
 * Carries out buying a slot, enlarging its stack, changing its hero and collecting pieces. Each
 * action hands ServerSave.Run a condition, a change and a way to undo the change, and goes on only
 * when the save stands. Events, timers, alerts and logs therefore follow after the await, so a
 * refused save needs none of them undone. Both purchases share BuyAsync, and both ways of taking
 * pieces share Collect, whose record holds what is needed to put the slot back.
 */
namespace Tovrin;

/// <summary>What the player does at the slots. Each is one server save; diamonds and pieces come back through the journal when it is refused.</summary>
public sealed partial class HeroTrainingSystem
{
    public RESOURCE_TYPE GetSlotPurchaseResourceType() => RESOURCE_TYPE.DIA;

    public RESOURCE_TYPE GetSlotUpgradeResourceType() => RESOURCE_TYPE.DIA;

    /// <summary>
    /// With 2 default slots and 3 prices in the table, all are open at 5.
    /// </summary>
    public bool IsAllOpened() => Slots.OpenSlotCount >= Calculator.DEFINE_DEFAULT_OPEN_SLOT_COUNT + HeroTrainingDefine.GetSlotPurchaseMaxCount();

    /// <summary>
    /// The price goes by slots bought, not slots open: with 2 default slots and 1 bought, the next
    /// costs the price at index 1.
    /// </summary>
    public (RESOURCE_TYPE Type, int Amount)? GetNextSlotPurchaseInfo() =>
        IsAllOpened() ? null : (GetSlotPurchaseResourceType(), HeroTrainingDefine.GetSlotOpenPurchasePrice(Slots.SlotPurchaseCount));

    /// <summary>Larger stacks are on sale only once all slots are open.</summary>
    public (RESOURCE_TYPE Type, int Amount)? GetSlotUpgradePriceInfo(int slotIndex) => IsAllOpened() && !Calculator.IsMaxUpgrade(Slots[slotIndex])
        ? (GetSlotUpgradeResourceType(), HeroTrainingDefine.GetSlotUpgradePrice(Slots[slotIndex].UpgradeCount))
        : null;

    public async Task<bool> PurchaseSlotAsync()
    {
        // The delivery sets the real index, which the undo step and the lines after the save then
        // share.
        var slotIndex = -1;
        var paid = await BuyAsync("HERO_TRAINING_SLOT_PURCHASE", GetNextSlotPurchaseInfo, false, () => slotIndex = Slots.AddSlot(true), () => Slots.RemoveSlot(true, slotIndex));
        if (paid is not { } price) return false;
        OnSlotUpdated?.Invoke(slotIndex);
        // The new slot has no hero yet, so the flag can be added without a recount, and no timer
        // is needed.
        LastAlertType |= AlertType.HasEmptySlot;
        ReportPurchase(slotIndex, price);
        return true;
    }

    public async Task<bool> UpgradeSlotAsync(int slotIndex)
    {
        var paid = await BuyAsync(
            "HERO_TRAINING_SLOT_UPGRADE", () => GetSlotUpgradePriceInfo(slotIndex), true,
            () =>
            {
                // This must come before the increase, while the old limit still holds. Otherwise
                // time spent on a full stack would count afterwards: with a limit of 3 and time
                // enough for 5 pieces, a fourth would be ready at once.
                Slots[slotIndex].DropOverflow(APIManager.GetNowUnixTime(), Calculator.DEFINE_TRAINING_TERM, Calculator.DEFINE_DEFAULT_RECEIVE_STACK_COUNT);
                Slots[slotIndex].IncreaseUpgradeCount(1);
            },
            () => Slots[slotIndex].IncreaseUpgradeCount(-1));
        if (paid is not { } price) return false;
        OnSlotUpdated?.Invoke(slotIndex);
        // A slot that was full had no timer; now that its stack has room again it needs one.
        RestartTimer(slotIndex);
        ReportPurchase(slotIndex, price);
        return true;
    }

    /// <summary>The hero who leaves takes his pieces; the begun term goes to the one who comes.</summary>
    public async Task<(bool Success, int ReceivedCount, string ReceivedHeroKey)> AssignHeroInSlotAsync(int slotIndex, string heroKey)
    {
        // These values are returned if Assign never runs: no pieces and no hero.
        var before = new ReceiveRestoreData(slotIndex, "", 0, 0);
        // The condition keeps a hero from practising in two slots at once.
        var stands = await ServerSave.Run("HERO_TRAINING_SLOT_ASSIGN_HERO", () => !Slots.HasAssignHeroKey(heroKey), Assign, TakeBack);
        if (stands)
        {
            OnSlotUpdated?.Invoke(slotIndex);
            RestartTimer(slotIndex);
            // This comes after the timer's restart, because alerts are worked out by comparing the
            // number of timers with the number of heroes.
            RefreshAlerts();
            LogManager.Send(LogData.Create("Log_HERO_TRAINING_CHANGE")
                .Add(ParameterKey.RESOURCE_CAT, "HERO_TRAINING_CHANGE").Add(ParameterKey.RESOURCE_TYPE, slotIndex).Add(ParameterKey.RESOURCE_ID, heroKey));
        }
        return (stands, before.ReceivedCount, before.ReceivePartHeroKey);

        void Assign()
        {
            var slot = Slots[slotIndex];
            // Collecting comes before the new key is set, since Collect gives the pieces to the
            // hero whose key the slot holds.
            before = Collect(slot);
            slot.SetHeroKey(heroKey);
            slot.TryInitLastReceiveTime(APIManager.GetNowUnixTime());
        }

        void TakeBack()
        {
            Slots[slotIndex].RestoreLastReceiveTime(before.PrevReceiveTime);
            Slots[slotIndex].SetHeroKey(before.ReceivePartHeroKey);
        }
    }

    /// <summary>Collects from all slots; null when there was nothing, or the save was refused.</summary>
    public async Task<List<(int SlotIndex, int ReceivedCount)>?> ConsumeReceiveEnableCountAsync()
    {
        var collected = new List<ReceiveRestoreData>();
        if (!await ServerSave.Run("HERO_TRAINING_SLOT_RECEIVE", () => GetReceiveEnableSlots().Count > 0, CollectAll, TakeBack)) return null;
        foreach (var each in collected)
        {
            RestartTimer(each.SlotIndex);
            OnSlotUpdated?.Invoke(each.SlotIndex);
        }
        // All collected slots must have their timers back by now. Inside the loop, a slot still
        // waiting for its restart would pass for a full one.
        RefreshAlerts();
        return collected.ConvertAll(static each => (each.SlotIndex, each.ReceivedCount));

        void CollectAll()
        {
            // The list is a copy made before the first collection, so emptying slots does not
            // disturb the walk.
            foreach (var slot in GetReceiveEnableSlots())
            {
                // The quest counts slots, not pieces: 3 pieces from one slot add 1. TakeBack takes
                // off the same 1 for each record.
                UserDataManager.UserQuest.AddGuideQst(GUIDE_QUEST.HERO_TRAINING, 1);
                collected.Add(Collect(slot));
            }
        }

        void TakeBack()
        {
            foreach (var each in collected)
            {
                UserDataManager.UserQuest.AddGuideQst(GUIDE_QUEST.HERO_TRAINING, -1);
                Slots[each.SlotIndex].RestoreLastReceiveTime(each.PrevReceiveTime);
            }
        }
    }

    private ReceiveRestoreData Collect(UserHeroTrainingSlot slot)
    {
        // The time is read before the pieces are consumed, because undoing the collection needs
        // the earlier value.
        var time = slot.LastReceiveTime;
        var count = slot.ConsumeAllReceiveEnableCount(APIManager.GetNowUnixTime(), Calculator.DEFINE_TRAINING_TERM, Calculator.DEFINE_DEFAULT_RECEIVE_STACK_COUNT);
        if (count > 0) UserDataManager.UserHero.AddHero(slot.HeroKey, "", 0, count, -1);
        return new ReceiveRestoreData(slot.Index, slot.HeroKey, count, time);
    }

    /// <summary>Returns what was paid, or null. The price is that at the save's turn.</summary>
    private static async Task<(RESOURCE_TYPE Type, int Amount)?> BuyAsync(
        string trigger, Func<(RESOURCE_TYPE Type, int Amount)?> priceNow, bool offerMore, Action deliver, Action takeBack)
    {
        (RESOURCE_TYPE Type, int Amount)? price = null;
        // CanPay stores the price that Pay then charges and that is returned, so the amount
        // checked, paid and reported is one and the same.
        return await ServerSave.Run(trigger, CanPay, Pay, takeBack) ? price : null;

        // A null price does not match the pattern, so nothing is sold when there is no offer.
        bool CanPay() => (price = priceNow()) is var (type, amount) && UserDataManager.User.CheckResource(type, amount, offerMore);

        void Pay()
        {
            deliver();
            UserDataManager.User.UseResource(price!.Value.Type, price.Value.Amount, RSN_KEY.HERO_TRAINING, false);
        }
    }

    private static void ReportPurchase(int slotIndex, (RESOURCE_TYPE Type, int Amount) price)
    {
        UIStateManager.Send(EventMessageKeys.Sequence_Resource, price.Type, -price.Amount);
        LogManager.Send(LogData.Create("Log_HERO_TRAINING_SOCKET")
            .Add(ParameterKey.ACHIVE_CAT, "HERO_TRAINING").Add(ParameterKey.TYPE, slotIndex).Add(ParameterKey.ACHIVE_LV, Slots[slotIndex].UpgradeCount));
    }

    /// <summary>What one collection did to one slot.</summary>
    private readonly record struct ReceiveRestoreData(int SlotIndex, string ReceivePartHeroKey, int ReceivedCount, long PrevReceiveTime);
}
