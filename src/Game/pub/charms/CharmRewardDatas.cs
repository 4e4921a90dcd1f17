namespace Tovrin;

/// <summary>One keepsake of a batch.</summary>
/// <param name="isNew">The player had none, and it is the batch's first.</param>
/// <param name="beforeLv">Its level before the batch; 1 for one that he did not have.</param>
public sealed record CharmRewardData(string key, bool isNew, int beforeLv);

/// <summary>The keepsakes of one purchase, in the order in which they were drawn.</summary>
public sealed class CharmRewardDatas
{
    public List<CharmRewardData> datas { get; } = [];

    /// <summary>What those at their highest level have paid instead.</summary>
    public Dictionary<string, int> mileData { get; } = [];

    public bool hasLegend => datas.Exists(static drawn => TableAccess.GetTableCharmData(drawn.key)?.gradeType == GRADE_TYPE.LEGEND);

    public bool hasNew => datas.Exists(static drawn => drawn.isNew);

    /// <summary>Some keepsake rises a level, or pays mileage.</summary>
    public bool hasLvUpItem => datas.Exists(static drawn => !drawn.isNew);

    private static UserCharm Charms => UserDataManager.UserCharm;

    public GRADE_TYPE GetGradeType() => hasLegend ? GRADE_TYPE.LEGEND : GRADE_TYPE.UNIQUE;

    /// <summary>Before the batch is granted.</summary>
    public void AddData(string key) => datas.Add(new(key, !Charms.HasCharmItem(key) && !datas.Exists(drawn => drawn.key == key), Charms.GetData(key)?.Lv ?? 1));

    public void AddUserData(string rsn)
    {
        foreach (var (key, _, _) in datas)
        {
            if (Charms.IsMaxLv(key)) mileData[key] = mileData.GetValueOrDefault(key) + Logic_Charm.GetCharmMileageCount(key);
            Charms.AddCharmItem(key, rsn, 1);
        }
    }
}
