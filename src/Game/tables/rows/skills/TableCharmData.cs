/*
 * Turns the charm's keys into a stat, skills and passives, and passes the owner and condition
 * events on to the latter two. Initialize has to fill the lists before SetOwner, AddCondition or
 * UpdateCondition can reach anything, and running it again builds new entries that need SetOwner
 * once more.
 */
namespace Tovrin;

/// <summary>A charm. Its skills and passives belong to the hero who put it on last.</summary>
public partial class TableCharmData
{
    public List<ActorSkill> ActorSkills { get; } = [];

    public List<TablePassiveData> PassiveDatas { get; } = [];

    public TableUpgradeStatData? TableUpgradeStatData { get; private set; }

    public override void Initialize()
    {
        TableUpgradeStatData = TableAccess.GetTableUpgradeStatData(upgradeStat);
        ActorSkills.Clear();
        PassiveDatas.Clear();
        foreach (var key in skillKeys)
        {
            // The passive table is asked first, so a key found in both tables gives only a
            // passive, and a key found in neither is skipped without an error.
            if (TableAccess.GetTablePassiveData(key) is { } passive) PassiveDatas.Add(passive.OwnCopy());
            else if (TableAccess.GetTableSkillData(key) is { } skill) ActorSkills.Add(new ActorSkill(null, skill));
        }
    }

    /// <summary>
    /// False when no key in skillKeys led to a row; the upgrade stat does not count.
    /// </summary>
    public bool IsValid() => ActorSkills.Count + PassiveDatas.Count > 0;

    public Sprite? GetIcon() => ResourceManager.GetSprite(aIcon);

    public string GetName() => UtilDunmere.Localize(name);

    public string GetDesc() => UtilDunmere.Localize(desc);

    /// <param name="curLv">From 1.</param>
    public float GetUpgradeStatValue(int curLv) => (TableUpgradeStatData?.addValue ?? 0) + (addValue * (curLv - 1));

    public void SetOwner(UnitActor unit)
    {
        foreach (var skill in ActorSkills) skill.SetOwner(unit);
        foreach (var passive in PassiveDatas) passive.SetOwner(unit);
    }

    public void AddCondition(CONDITION_TYPE conditionType)
    {
        foreach (var skill in ActorSkills) skill.AddSkillCondition(conditionType);
        // A passive without a SkillCondition is passed over.
        foreach (var passive in PassiveDatas) passive.SkillCondition?.AddCondition(conditionType);
    }

    public void UpdateCondition()
    {
        foreach (var skill in ActorSkills) skill.UpdateSkillCondition();
        foreach (var passive in PassiveDatas) passive.SkillCondition?.UpdateCondition(-1);
    }
}
