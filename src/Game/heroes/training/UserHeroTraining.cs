namespace Tovrin;

/// <summary>The open training slots.</summary>
public class UserHeroTraining : UserDataBase
{
    /// <summary>How many of them were bought.</summary>
    public int SlotPurchaseCount { get; set; }

    /// <summary>In the order of their opening. The name is that in the file.</summary>
    public List<UserHeroTrainingSlot> _openSlots { get; set; } = [];

    public int OpenSlotCount => _openSlots.Count;

    public UserHeroTrainingSlot this[int index] => _openSlots[index];

    public IEnumerable<UserHeroTrainingSlot> GetEnumerable() => _openSlots;

    public bool IsOpened() => OpenSlotCount > 0;

    public bool IsOpened(int index) => _openSlots.Exists(slot => slot.Index == index);

    /// <summary>The slots that came free.</summary>
    public int GetDefaultSlotCount() => OpenSlotCount - SlotPurchaseCount;

    /// <summary>Returns the place of the new slot.</summary>
    public int AddSlot(bool isPurchased)
    {
        if (isPurchased) SlotPurchaseCount++;
        _openSlots.Add(new UserHeroTrainingSlot(OpenSlotCount));
        return OpenSlotCount - 1;
    }

    public void RemoveSlot(bool isPurchased, int slotIndex)
    {
        if (isPurchased) SlotPurchaseCount--;
        _openSlots.RemoveAt(slotIndex);
    }

    public IEnumerable<string> GetAllAssignHeroKeys() => _openSlots.Where(static slot => slot.IsAssignedHero()).Select(static slot => slot.HeroKey);

    public bool HasAssignHeroKey(string key) => GetAllAssignHeroKeys().Contains(key);

    public bool HasEmptySlot() => _openSlots.Exists(static slot => slot.IsNotAssignedHero());

    public override void InitData() => SetEmptyData();

    public override void SetEmptyData() => (SlotPurchaseCount, _openSlots) = (0, []);
}
