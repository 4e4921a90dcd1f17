/*
 * Adds, spends and checks resources. AddResource limits a gain to the maximum, and UseResource
 * refuses what can't be paid; both then write through SetAmount, which keeps the balance in range
 * and notes the change in the journal. Totals, log and screen follow only after that, and so see
 * the new balance. GetResourceData makes a missing entry, while UseResource and CheckResource
 * treat it as not payable.
 */
namespace Tovrin;

/// <summary>Gaining and spending resources. Every change is noted in the journal, so a refused save takes it back.</summary>
public partial class User
{
    /// <summary>
    /// 214748364. A larger gain is refused altogether, not cut down.
    /// </summary>
    private const int LargestGain = int.MaxValue / 10;
    private const int ShownEventAssetMax = 100;

    /// <summary>
    /// Fetched by OnStart; while it is null, CampCap adds no share.
    /// </summary>
    private TableDefineData? campMaxUp;

    /// <param name="rsn">Why, for the event log; empty logs nothing.</param>
    /// <param name="update">The counters on the screen follow.</param>
    /// <param name="force">Also beyond the maximum.</param>
    /// <param name="show">With a toast.</param>
    /// <returns>What was really added; for experience, the levels gained.</returns>
    public int AddResource(RESOURCE_TYPE resourceType, int amount, string? rsn, bool update = true, bool force = false, bool show = false)
    {
        if (amount is < 0 or > LargestGain || resourceType == RESOURCE_TYPE.NONE) return 0;
        // Experience has no balance here: it goes to the level logic, and none of the steps below
        // run for it.
        if (resourceType == RESOURCE_TYPE.EXP) return UserDataManager.AddExp(amount, HeroManager.IsValid() ? HeroManager.Instance.Object.Position : default);

        // Quests count the whole amount before the cap: 50 gained with room for 20 counts as 50.
        UserDataManager.UserQuest.AddQuest(QUEST_TYPE.RESOURCE, resourceType.ToString(), amount);
        if (resourceType is RESOURCE_TYPE.TREE or RESOURCE_TYPE.STONE) UserDataManager.UserQuest.AddInstantQuest(INSTANT_QUEST.RESOURCE, amount);

        var entry = GetResourceData(resourceType);
        var cap = force ? int.MaxValue : CampCap(resourceType);
        var held = entry.value = Math.Max(entry.value, 0);
        // With a cap of 1000, 980 held and 50 gained, the balance becomes 1000 and 20 are
        // reported. If 1100 are held, perhaps from a camp with a higher cap, they stay and nothing
        // is added. The sum is a long, so it can't overflow before the cap applies.
        SetAmount(resourceType, held > cap ? held : Math.Min((long)held + amount, cap));
        if (held > cap) return 0;

        var added = entry.value - held;
        CountGain(resourceType, added, rsn);
        ShowChange(resourceType, added, update);
        if (show) PopoverManager.ShowInstantToastText(INSTANT_TOAST.RESOURCE, resourceType.ToString(), added);
        return added;
    }

    /// <summary>Spends, or tells the player what is lacking. A negative amount gives back.</summary>
    public bool UseResource(RESOURCE_TYPE resourceType, int amount, string? rsn, bool update = true, Action<bool>? onPurchase = null)
    {
        if (!ResourcesValue.TryGetValue(resourceType, out var entry))
        {
            Shortage.Toast();
            return false;
        }
        // A negative amount passes this test, and the subtraction below then raises the balance:
        // -30 gives back 30, without regard to the maximum.
        if (entry.value < amount)
        {
            // A purchase made in the shop isn't sent to the shop again; like other resources it
            // shows its sources, or the toast if there are none.
            if (resourceType == RESOURCE_TYPE.DIA && rsn != RSN_KEY.SHOP) Shortage.OfferShop();
            else if (!Shortage.ShowSources(resourceType, amount)) Shortage.Toast();
            return false;
        }

        // Stands outside the try: only an error after the payment may be swallowed.
        SetAmount(resourceType, (long)entry.value - amount);
        try
        {
            ShowChange(resourceType, -amount, update);
            MoneyLog.Spent(resourceType, amount, entry.value, rsn);
        }
        catch (Exception error)
        {
            // It is paid: the caller must hand over the goods, whatever became of the counters.
            Log.Error(error.ToString());
        }
        return true;
    }

    /// <summary>Whether the wallet holds so much.</summary>
    /// <param name="openPopup">If it doesn't, the player learns where to get more.</param>
    /// <param name="autoplay">Is told to stop before that.</param>
    public bool CheckResource(RESOURCE_TYPE resourceType, int amount, bool openPopup = false, Action<bool>? onPurchase = null, Action<bool>? autoplay = null)
    {
        // Without an entry the answer is false even for an amount of 0.
        if (!ResourcesValue.TryGetValue(resourceType, out var entry)) return false;
        if (entry.value >= amount) return true;
        if (!openPopup) return false;
        if (resourceType == RESOURCE_TYPE.DIA)
        {
            Shortage.OfferShop();
            return false;
        }
        // ShowSources closes the popover only when it finds a row, so it is closed here for the
        // other case too.
        PopoverManager.Instance.Close();
        autoplay?.Invoke(false);
        Shortage.ShowSources(resourceType, amount);
        return false;
    }

    /// <summary>Makes a missing entry; true when it was there.</summary>
    public bool CheckDictionary(RESOURCE_TYPE resourceType)
    {
        // An entry that is present but null counts as missing and is replaced.
        if (ResourcesValue.GetValueOrDefault(resourceType) is not null) return true;
        ResourcesValue[resourceType] = new ResourceSaveData(0, UtilDunmere.GetMaxValue(resourceType));
        return false;
    }

    public ResourceSaveData GetResourceData(RESOURCE_TYPE resourceType)
    {
        CheckDictionary(resourceType);
        return ResourcesValue[resourceType];
    }

    public int GetResource(RESOURCE_TYPE resourceType) => GetResourceData(resourceType).value;

    /// <summary>The maximum that the player is shown.</summary>
    public int GetMaxResource(RESOURCE_TYPE resourceType)
    {
        var cap = CampCap(resourceType);
        // Affects what is shown and GetResourceRate; AddResource still caps by CampCap.
        return resourceType == RESOURCE_TYPE.SEASON_EVENT_ASSET ? ShownEventAssetMax : cap;
    }

    public float GetResourceRate(RESOURCE_TYPE resourceType) => (float)GetResource(resourceType) / GetMaxResource(resourceType);

    public int AddMaxResource(RESOURCE_TYPE resourceType, int amount)
    {
        var entry = GetResourceData(resourceType);
        // The pair as key keeps the maximum apart from the balance, which is noted under the type
        // alone.
        SaveJournal.Note((nameof(entry.max), resourceType), amount, change => entry.max = Bounded(entry.max + change));
        return entry.max += amount;
    }

    public void RemoveResource(RESOURCE_TYPE resourceType)
    {
        // The check avoids making an entry just to set it to 0.
        if (ResourcesValue.ContainsKey(resourceType)) SetAmount(resourceType, 0);
    }

    public bool IsFull(RESOURCE_TYPE resourceType) => GetResource(resourceType) == GetResourceData(resourceType).GetMaxValue(resourceType);

    public bool CanAddResources(RESOURCE_TYPE resourceType) => GetResource(resourceType) <= GetResourceData(resourceType).GetMaxValue(resourceType);

    /// <summary>Whether play in the field changes it.</summary>
    public bool IsChangeResource(RESOURCE_TYPE resourceType) =>
        ResourceSaveData.IsStored(resourceType) || IsArtifactPiece(resourceType) || resourceType is RESOURCE_TYPE.GOLD or RESOURCE_TYPE.RUINS;

    /// <summary>
    /// Depends on the enum's order: a member inserted between these two counts as a piece as well.
    /// </summary>
    private static bool IsArtifactPiece(RESOURCE_TYPE type) => type is >= RESOURCE_TYPE.ARTIFACT_NONE and <= RESOURCE_TYPE.ARTIFACT_BLEEDING;

    /// <summary>
    /// Takes a long so that callers can add before narrowing: 2147483600 + 100 stops at 2147483647
    /// instead of turning negative.
    /// </summary>
    private static int Bounded(long amount) => (int)Math.Clamp(amount, 0, int.MaxValue);

    private static uint Total(uint total, int more) => (uint)Math.Clamp((long)total + more, 0, uint.MaxValue);

    private void SetAmount(RESOURCE_TYPE type, long amount)
    {
        var entry = GetResourceData(type);
        var before = entry.value;
        entry.value = Bounded(amount);
        // Notes what really changed: setting a balance of 30 to -20 stores 0 and notes -30, not
        // -50. The callback adds to the balance of its own moment instead of restoring the old
        // one, so changes made in between are kept.
        SaveJournal.Note(type, (long)entry.value - before, change =>
        {
            entry.value = Bounded(entry.value + change);
            UIStateManager.Send(EventMessageKeys.Update_Resource);
            UIBottomTab.ResetNotes();
        });
    }

    /// <summary>The premium camp holds more than the storehouses.</summary>
    private int CampCap(RESOURCE_TYPE type)
    {
        var max = GetResourceData(type).GetMaxValue(type);
        if (!ResourceSaveData.IsStored(type) || !UserDataManager.IsCamping || !IsPremiumCamp) return max;
        // The share is a fraction of the enlarged maximum: 1000 with 0.5 gives 1500.
        return max + UtilDunmere.ToIntRound(max * (campMaxUp?.value.GetFirst() ?? 0));
    }

    private void CountGain(RESOURCE_TYPE type, int added, string? rsn)
    {
        if (type == RESOURCE_TYPE.TREE) tTree = Total(tTree, added);
        else if (type == RESOURCE_TYPE.STONE) tStone = Total(tStone, added);
        else if (type == RESOURCE_TYPE.MEAT) tMeat = Total(tMeat, added);
        else if (type == RESOURCE_TYPE.RED_STONE) tRStone = Total(tRStone, added);

        // What falls all the time would drown the log.
        var isCommon = ResourceSaveData.IsStored(type) || IsArtifactPiece(type) || (type is RESOURCE_TYPE.RUINS or RESOURCE_TYPE.CHARM && rsn == RSN_KEY.DROP);
        // RUINS and CHARM are left out only when they were dropped; from other sources they are
        // logged.
        if (!isCommon) MoneyLog.Gained(type, added, GetResource(type), rsn);
    }

    private static void ShowChange(RESOURCE_TYPE type, int change, bool update)
    {
        if (update) UIStateManager.Send(EventMessageKeys.Sequence_Resource, type, change);
        // The notes on the bottom tab are refreshed even when the caller wants no counter update.
        if (type is RESOURCE_TYPE.MEAT or RESOURCE_TYPE.GOLD) UIBottomTab.ResetNotes();
    }

    private void FillWallet()
    {
        ResourcesValue.Clear();
        // NONE and EXP get no entry, so UseResource can't pay with them. The others start at 0
        // with their default maximum.
        foreach (var type in Enum.GetValues<RESOURCE_TYPE>())
            if (type is not (RESOURCE_TYPE.NONE or RESOURCE_TYPE.EXP)) CheckDictionary(type);
    }
}
