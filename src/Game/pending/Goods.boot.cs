/*
 * Holds three plain counters and settings of the hero, and fixed answers for inventory, training
 * and reward calls. An item count is 0 for any key.
 */
namespace Tovrin;

public partial class UserHero
{
    public int RsrtCnt { get; set; }
    public int AdRsrtCnt { get; set; }
    public int AutoPlayType { get; set; }
    public void InstantInVincibilityOn() { }
    public void InstantInVincibilityOff() { }
}
public partial class UserInventory { public int GetInventoryItemCount(string key) => 0; }
public sealed class HeroTrainingSystem : Singleton<HeroTrainingSystem> { public void UpdateChangeLevel() { } }
/// <summary>
/// The key is the same whatever the state of the training, so callers can send it directly.
/// </summary>
public static class Logic_Training { public static string GetTrainingPopupParamKey() => EventMessageKeys.OpenTrainingPopup; }
public static class Logic_InventoryCheck { public static void CheckItemCount(FIELD_TYPE fieldType, Action? onOk) { } }
public static partial class UtilDunmere { public static void GetReward(RewardData rewardData, Vector2 pos, string rsn) { } }
