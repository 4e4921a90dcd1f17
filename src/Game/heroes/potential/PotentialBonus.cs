/*
 * Adds up the damage and health upgrades of a potential row once, in the constructor, into four
 * sums that the indexer and Text then read.
 */
using static System.FormattableString;

namespace Tovrin;

/// <summary>What all steps of a potential up to one level add to damage and health.</summary>
public sealed class PotentialBonus
{
    public enum ValueType
    {
        /// <summary>
        /// The values index _sums, and Text puts a percent sign on PER_DMG and whatever follows it,
        /// so flat kinds must stay in front.
        /// </summary>
        DMG = 0,
        HP = 1,
        PER_DMG = 2,
        PER_HP = 3,
    }

    private readonly float[] _sums = new float[4];

    public PotentialBonus(TablePotentialData row, int level)
    {
        foreach (var stat in TableAccess.GetUpgradeStats(row.GetAddUpgradeStat(level)).Where(static stat => stat.addStat is UNIT_STAT.DAMAGE or UNIT_STAT.HP))
        {
            var isDamage = stat.addStat == UNIT_STAT.DAMAGE;
            // Fractions become percent here: two multiplying steps of 0.05 sum to 10, shown as
            // "+10%".
            if (stat.upgradeType == ADDITION_TYPE.MULTIPLICATION) _sums[(int)(isDamage ? ValueType.PER_DMG : ValueType.PER_HP)] += stat.addValue * 100;
            else _sums[(int)(isDamage ? ValueType.DMG : ValueType.HP)] += stat.addValue;
        }
    }

    public float this[ValueType kind] => _sums[(int)kind];

    public string Text(ValueType kind) => Invariant($"+{this[kind]:0.##}{(kind >= ValueType.PER_DMG ? "%" : "")}");
}
