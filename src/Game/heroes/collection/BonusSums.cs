using System.Runtime.InteropServices;

namespace Tovrin;

/// <summary>Adding up bonuses in maps of <see cref="LevelStatData"/>.</summary>
internal static class BonusSums
{
    /// <summary>The entry of a key; a new one starts empty.</summary>
    public static TValue Entry<TKey, TValue>(this Dictionary<TKey, TValue> sums, TKey key) where TKey : notnull where TValue : class, new() =>
        CollectionsMarshal.GetValueRefOrAddDefault(sums, key, out _) ??= new TValue();

    public static void Raise(this LevelStatData sum, ADDITION_TYPE type, float value)
    {
        if (type == ADDITION_TYPE.MULTIPLICATION) sum.multiValue += value;
        else sum.addValue += value;
    }

    public static void Raise(this LevelStatData sum, TableUpgradeStatData bonus) => sum.Raise(bonus.upgradeType, bonus.addValue);

    public static void Raise(this Dictionary<UNIT_STAT, LevelStatData> sums, TableUpgradeStatData bonus) => sums.Entry(bonus.addStat).Raise(bonus);
}
