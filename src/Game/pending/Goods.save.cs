/*
 * Makes the hero, inventory, training and skin classes kinds of UserDataBase, and sets the upper
 * limits of resources.
 */
namespace Tovrin;

public partial class UserHero : UserDataBase
{
    public void ResetPassiveStat() { }
}

public partial class UserInventory : UserDataBase
{
    public bool HasDismensionStorn() => false;

    public void AddInventoryItem(string key, int level, int count, string rsn, bool sequence, bool force, bool show, bool showNewHero) { }
}

public partial class UserHeroTraining : UserDataBase;

public partial class UserSkin : UserDataBase;

public partial class UserPortrait
{
    public void Clear() { }

    public void OnStart() { }
}

public partial class UserCraft
{
    public void Clear() { }

    public void ChangeDay() { }

    public void ChangeWeek() { }

    public void ChangeMonth() { }
}

public static partial class TotalGlobalStat
{
    /// <summary>
    /// A fixed 3600, whatever the player's stats.
    /// </summary>
    public static int GetCampTime() => 3600;
}

public static partial class UtilDunmere
{
    /// <summary>
    /// Stored types read their limit at their number minus one, so type 1 uses index 0. Types with
    /// no limit of their own get 1073741823, half of the int range, so that adding two such amounts
    /// still fits an int.
    /// </summary>
    public static int GetMaxValue(RESOURCE_TYPE type) => ResourceSaveData.IsStored(type) ? ToIntRound(Define("Define_SAVE_RESOURCE_MAX", (int)type - 1))
        : type == RESOURCE_TYPE.RUINS ? ToIntRound(Define("Define_RUINS_RESOURCE_VALUE", 1)) : int.MaxValue / 2;
}
