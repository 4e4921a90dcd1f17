namespace Tovrin;

/// <summary>A guest who never left, and what he drops at each level.</summary>
public partial class TableBossHuntDungeonData
{
    /// <summary>From this time of the run on the boss hits harder and grows.</summary>
    public sealed class RatioCheck(float checkTime, float rateDamage, float rateScale)
    {
        /// <summary>The step has been applied.</summary>
        public bool IsCheck { get; set; }

        public float checkTime { get; } = checkTime;

        public float rateDamage { get; } = rateDamage;

        public float rateScale { get; } = rateScale;
    }

    public BOSSHUNT_ATTRIBUTE BOSSHUNT_ATTRIBUTE => (BOSSHUNT_ATTRIBUTE)category;

    /// <summary>Lowest and highest count of each of the three drops, for levels 1 to 15.</summary>
    public List<int>? GetLevelByDropRate(int level) => level is < 1 or > 15 ? null : DropRates()[level - 1];

    /// <summary>Adds the three drops of the player's level; above the last list that one stays.</summary>
    public void CreateRandomDrop(List<DropItemData> dropList)
    {
        var rates = DropRates()[Math.Clamp(UserDataManager.User.GetBossHuntLv(BOSSHUNT_ATTRIBUTE), 0, 14)];
        for (var i = 0; i < 3; i++) dropList.Add(new DropItemData(displayItems[i], 0, Chance.Range(rates[2 * i], rates[(2 * i) + 1] + 1)));
    }

    public int GetLeveByStat(int level) => levelBaseStat[level];

    public List<RatioCheck> GetRatios() =>
        [.. IncDamageByTime.Select((time, i) => new RatioCheck(time, IncDamgeRateTime[i], IncScaleByTime[i])).OrderBy(static step => step.checkTime)];

    private List<int>[] DropRates() =>
    [
        dropItem1Rate, dropItem2Rate, dropItem3Rate, dropItem4Rate, dropItem5Rate, dropItem6Rate, dropItem7Rate, dropItem8Rate,
        dropItem9Rate, dropItem10Rate, dropItem11Rate, dropItem12Rate, dropItem13Rate, dropItem14Rate, dropItem15Rate,
    ];
}
