// Extensions and a namespace of their own: the real members win as soon as they are there, without a clash.
global using Tovrin.Pending;

namespace Tovrin.Pending;

public static class CameraStubs
{
    /// <summary>
    /// Without a receiver name the block can hold static members only, so they are called on the
    /// type itself.
    /// </summary>
    extension(Logic_InventoryCheck)
    {
        public static bool HasMonthlyTicket => false;
        public static bool IsFull(FIELD_TYPE field) => false;
        public static bool IsRedDotByInvenItem() => false;
    }

    extension(TotalGlobalStat)
    {
        public static bool IsDisplay() => false;
        public static bool IsSpeedUp() => false;
    }

    extension(UtilDunmere)
    {
        public static void GetReward(RewardData reward, Vector2 pos, string rsn, bool force = false) { }
    }

    /// <summary>
    /// The named receiver makes these instance members, called on a UserHero object.
    /// </summary>
    extension(UserHero heroes)
    {
        // Builds a new empty dictionary on each read, so an entry added through one read is gone
        // at the next.
        public Dictionary<string, UserHeroData> HeroDatas => [];
        public int GetHeroMaxCount() => 1;
        public bool HasFameNote() => false;
        public void InstantInVincibilityOff() { }
    }

    extension(UserHeroData hero)
    {
        public bool CheckLevelup() => false;
    }

    extension(UserInventory bag)
    {
        // True whatever the type, so a caller takes its path for an empty bag.
        public bool EmptyInventoryItemByType(ITEM_TYPE type) => true;
        public void RemoveInventoryItem(string key, bool update) { }
        public void UpdatePassive(bool power) { }
    }
}
