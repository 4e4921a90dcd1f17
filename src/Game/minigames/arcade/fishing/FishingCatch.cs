namespace Tovrin;

/// <summary>What a run has brought up, until it is taken. It pays once.</summary>
public sealed class FishingCatch(EventData record, IReadOnlyList<KeyValuePair<string, CollectionData>> kinds, int ratio)
{
    public IReadOnlyList<KeyValuePair<string, CollectionData>> Kinds => kinds;

    public int Points => Sum(static fish => fish.getPoint);

    public int Exp => Sum(static fish => fish.getExp);

    public bool IsTaken { get; private set; }

    public bool HasBonus { get; private set; }

    /// <summary>Coupons add nothing to an empty line.</summary>
    public bool IsWorthMore => Points + Exp > 0;

    /// <summary>What so many coupons add.</summary>
    public static int BonusOf(int value, int coupons) => (int)Math.Ceiling(0.5 * coupons * value);

    /// <summary>Pays the catch once, and the coupons' bonus once, then or later. It stands whatever the server says. After the event's end there is nothing.</summary>
    public void Take(int coupons = 0)
    {
        if (!record.IsRunning()) return;
        var isFirst = !IsTaken;
        var addsBonus = coupons > 0 && !HasBonus && IsWorthMore && UserDataManager.UserInventory.UseInventoryItem(Logic_Fishing.fishingCouponItem, 0, coupons, RSN_KEY.FISHING_EVENT);
        if (!isFirst && !addsBonus) return;
        (IsTaken, HasBonus) = (true, HasBonus || addsBonus);

        record.AddPassExp(Due(Exp));
        if (isFirst)
            foreach (var (key, entry) in kinds) record.collect?.AddCollectionData(key, entry, false);
        if (Points > 0) Logic_Event.AddSeasonEventItem(Logic_Fishing.upgradeItem, Due(Points), RSN_KEY.FISHING_EVENT, record.GetLogEventIndex());
        if (record.passData is { accExp: > 0 } pass) record.PostScore(pass.accExp);
        UserDataManager.Instance.OnSaveData(UserDataType.INVENTORY | UserDataType.EVENT);
        ServerSave.Upload(Logic_Fishing.Trigger).Forget();

        int Due(int value) => (isFirst ? value : 0) + (addsBonus ? BonusOf(value, coupons) : 0);
    }

    private int Sum(Func<TableFishData, int> worth) => kinds.Sum(kind => worth(TableAccess.GetTableFishData(kind.Key)!) * kind.Value.cnt * ratio);
}
