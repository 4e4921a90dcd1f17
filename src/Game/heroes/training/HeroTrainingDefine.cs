using static Tovrin.UtilDunmere;

namespace Tovrin;

/// <summary>The constants of hero training. A number that the table lacks is too large ever to be reached or paid.</summary>
public static class HeroTrainingDefine
{
    private const string SlotPrices = "Define_HERO_TRAINING_SLOT_OPEN_PURCHASE_PRICE";
    private const string UpgradePrices = "Define_HERO_TRAINING_SLOT_UPGRADE_PRICE";

    /// <summary>Seconds for one piece.</summary>
    public static int GetHeroTrainingTerm() => DefineOrMax("Define_HERO_TRAINING_TRAINING_TERM_SEC");

    public static int GetDefaultOpenSlotCount() => DefineInt("Define_HERO_TRAINING_DEFAULT_OPEN_SLOT_COUNT");

    public static int GetDefaultReceiveStackCount() => DefineInt("Define_HERO_TRAINING_DEFAULT_RECEIVE_STACK_COUNT");

    public static int GetOpenLevel() => DefineOrMax("Define_HERO_TRAINING_OPEN_LEVEL");

    /// <param name="index">How many slots were bought before.</param>
    public static int GetSlotOpenPurchasePrice(int index) => DefineOrMax(SlotPrices, index);

    public static int GetSlotPurchaseMaxCount() => DefineInts(SlotPrices).Count;

    /// <param name="count">How many upgrades the slot has.</param>
    public static int GetSlotUpgradePrice(int count) => DefineOrMax(UpgradePrices, count);

    public static int GetSlotUpgradeMaxCount() => DefineInts(UpgradePrices).Count;
}
