namespace Tovrin;

/// <summary>One run: what the tackle allows, what is left of the shield, and the catch.</summary>
/// <param name="ratio">1 for a plain ticket, 2 for a gold one.</param>
/// <param name="enterRate">How many times the price was paid.</param>
public sealed class FishingData(EventData record, int ratio, int enterRate)
{
    public const int maxShieldCnt = 2;

    private const float UnitsInMetre = 2;

    private readonly OrderedDictionary<string, CollectionData> _catch = [];

    public int maxDepth { get; } = Logic_Fishing.ValueOf(record, FISHING_STAT.LOD);

    public int maxCatchCnt { get; } = Logic_Fishing.ValueOf(record, FISHING_STAT.BAIT);

    public int SinkerDepth { get; } = Logic_Fishing.ValueOf(record, FISHING_STAT.WIGHT);

    /// <summary>Where the hook turned, in metres.</summary>
    public float endDepth { get; set; }

    public int curShieldCnt { get; private set; } = maxShieldCnt;

    public int curCatchCnt { get; private set; }

    /// <summary>What was never caught before comes first, then the higher grades.</summary>
    public List<KeyValuePair<string, CollectionData>> catchFish =>
        [.. _catch.OrderByDescending(static kind => kind.Value.isNew).ThenByDescending(static kind => TableAccess.GetTableFishData(kind.Key)!.fishGrade)];

    public float Multiplier => (ratio == 1 ? 1 : 2.5f) * enterRate;

    public static float MetresAt(float height) => -height / UnitsInMetre;

    public static float HeightAt(float metres) => -metres * UnitsInMetre;

    public int GetRatio() => ratio;

    public void SubShieldCnt() => curShieldCnt--;

    public bool IsBrokenShield() => curShieldCnt == 0;

    public bool IsMaxCollision() => curShieldCnt < 0;

    public bool IsMaxCatch() => curCatchCnt >= maxCatchCnt;

    public void AddCatchCnt(string key)
    {
        curCatchCnt++;
        _catch.TryAdd(key, new CollectionData { isNew = record.collect?.HasCollectionData(key) != true });
        _catch[key].cnt++;
    }
}
