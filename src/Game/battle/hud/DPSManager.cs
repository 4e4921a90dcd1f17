namespace Tovrin;

/// <summary>The damage meter's records, one for each hero who did or suffered anything.</summary>
public sealed class DPSManager : Singleton<DPSManager>
{
    private readonly Dictionary<UnitActor, DPSData> _dpsDatas = [];

    /// <summary>Taken at the first question, so that the bars of a result keep their scale.</summary>
    private readonly Dictionary<DPSType, ulong> _maxDatas = [];

    public void DPSMeasurement(UnitActor unit, DPSType type, float value)
    {
        if (value == 0 || unit.Team != TEAM.PLAYER || unit.Key.Length == 0) return;
        if (!_dpsDatas.TryGetValue(unit, out var data)) _dpsDatas[unit] = data = new DPSData();
        data[type] += (ulong)MathF.Abs(value);
    }

    public void ClearDPS()
    {
        _dpsDatas.Clear();
        _maxDatas.Clear();
    }

    public IReadOnlyDictionary<UnitActor, DPSData> GetDpsDatas() => _dpsDatas;

    public DPSData? GetDpsData(UnitActor actor) => _dpsDatas.GetValueOrDefault(actor);

    public ulong GetMaxValue(DPSType type)
    {
        if (_dpsDatas.Count == 0) return 0;
        if (_maxDatas.Count == 0)
            foreach (var kind in Enum.GetValues<DPSType>()) _maxDatas[kind] = _dpsDatas.Values.Max(data => data[kind]);
        return _maxDatas[type];
    }

    public ulong GetTotalValue(DPSType type) => _dpsDatas.Values.Aggregate(0UL, (sum, data) => sum + data[type]);

    /// <param name="s">Seconds.</param>
    public ulong GetDPS(DPSType type, int s) => s <= 0 ? 0 : GetTotalValue(type) / (ulong)s;

    /// <summary>Keeps the best total in the player's profile.</summary>
    public void CheckMaxValue() => UserDataManager.User.maxDPS = Math.Max(UserDataManager.User.maxDPS, GetTotalValue(DPSType.DMG));
}
