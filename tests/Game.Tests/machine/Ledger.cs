namespace Tovrin.Tests.Machine;

/// <summary>What goes into the wallet and out of it during one visit.</summary>
internal sealed class Ledger
{
    private readonly Dictionary<RESOURCE_TYPE, int> _held = [], _earned = [], _spent = [];

    public void Look()
    {
        foreach (var (good, entry) in UserDataManager.User.ResourcesValue)
        {
            var change = entry.value - _held.GetValueOrDefault(good, entry.value);
            var side = change > 0 ? _earned : _spent;
            if (change != 0) side[good] = side.GetValueOrDefault(good) + Math.Abs(change);
            _held[good] = entry.value;
        }
    }

    public Standing Close(int day)
    {
        Look();
        var (user, heroes) = (UserDataManager.User, UserDataManager.UserHero.HeroDatas.Values);
        return new Standing(
            day, (int)(Clock.RealTime / 60), user.Level, (int)UnitManager.Instance.GetPower(), heroes.Count,
            (int)heroes.Where(static hero => hero.Index >= 0).Average(static hero => hero.Level), user.TrainingLevel % 10000, user.TwLv,
            string.Join('/', user.InfinityLv.Values), _held.Where(static good => good.Value > 0).ToDictionary(), _earned, _spent);
    }
}
