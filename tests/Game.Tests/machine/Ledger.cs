/*
 * Turns snapshots of the wallet and the bag into sums earned and spent. Each Look compares the
 * present counts with those of the Look before and books the differences, so a gain and a loss
 * that cancel out between two looks leave no trace. Close takes a last look itself and packs the
 * result into a Standing.
 */
namespace Tovrin.Tests.Machine;

/// <summary>What goes into the wallet and the bag and out of them during one visit.</summary>
internal sealed class Ledger
{
    private readonly Account<RESOURCE_TYPE> _wallet = new();
    private readonly Account<string> _bag = new();

    public void Look()
    {
        _wallet.Read(UserDataManager.User.ResourcesValue.ToDictionary(static good => good.Key, static good => good.Value.value));
        // One item may lie in several stacks, so the counts are summed by key: stacks of 30 and 12
        // are read as 42.
        _bag.Read(UserDataManager.UserInventory.InventoryItemDatas.GroupBy(static stack => stack.key).ToDictionary(static good => good.Key, static good => good.Sum(static stack => stack.count)));
    }

    public Standing Close(int day)
    {
        Look();
        var (user, heroes) = (UserDataManager.User, UserDataManager.UserHero.HeroDatas.Values);
        // The average throws on an empty sequence, so at least one hero must have an Index of 0 or
        // more.
        return new Standing(
            day, (int)(Clock.RealTime / 60), user.Level, (int)UnitManager.Instance.GetPower(), heroes.Count,
            (int)heroes.Where(static hero => hero.Index >= 0).Average(static hero => hero.Level), user.TrainingLevel % 10000, user.TwLv,
            string.Join('/', user.InfinityLv.Values), _wallet.Held, _wallet.Earned, _wallet.Spent)
        { Bag = _bag.Held, Used = _bag.Spent };
    }

    private sealed class Account<TGood> where TGood : notnull
    {
        private Dictionary<TGood, int>? _before;

        /// <summary>
        /// Throws before the first Read, as there is nothing to show yet; Close is spared that by
        /// its own Look.
        /// </summary>
        public Dictionary<TGood, int> Held => _before!.Where(static good => good.Value > 0).ToDictionary();

        public Dictionary<TGood, int> Earned { get; } = [];

        public Dictionary<TGood, int> Spent { get; } = [];

        public void Read(Dictionary<TGood, int> now)
        {
            // The first reading is compared with itself, so what he already had counts as neither
            // earned nor spent.
            var before = _before ?? now;
            // The union also catches a good that has vanished from the new reading: 5 before and
            // no entry now is a change of -5, and Spent grows by 5.
            foreach (var good in now.Keys.Union(before.Keys))
            {
                var change = now.GetValueOrDefault(good) - before.GetValueOrDefault(good);
                var side = change > 0 ? Earned : Spent;
                if (change != 0) side[good] = side.GetValueOrDefault(good) + Math.Abs(change);
            }
            _before = now;
        }
    }
}
