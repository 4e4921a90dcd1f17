/*
 * Keeps the levels of the player's charms in CharmDatas, where having an entry means owning the
 * charm. Adding and removing both go through ChangeLevel, which drops an entry whose level falls
 * to zero and notes the change in the save journal with a way to take it back. Copies that come at
 * the highest level pay mileage and leave the level alone.
 */
namespace Tovrin;

/// <summary>Owning charms. A charm that comes again rises a level; at its highest it turns into mileage.</summary>
public sealed partial class UserCharm
{
    public CharmData? GetData(string key) => CharmDatas.GetValueOrDefault(key);

    public bool HasItem() => CharmDatas.Count > 0;

    public bool HasCharmItem(string key) => CharmDatas.ContainsKey(key);

    /// <summary>
    /// False for a charm that is not owned, because comparing a null level gives false.
    /// </summary>
    public bool IsMaxLv(string key) => GetData(key)?.Lv >= Logic_Charm.GetMaxLv(key);

    /// <summary>Takes one copy back. Mileage that was paid stays.</summary>
    public void RemoveCharmItem(string key)
    {
        // Without this check, a key that is not owned would still be noted in the journal as a
        // change of -1.
        if (HasCharmItem(key)) ChangeLevel(key, -1);
    }

    public void AddCharmItem(string key, string? rsn, int adder)
    {
        if (TableAccess.GetTableCharmData(key) is null) return;
        // Copies are handled one by one, since the highest level can be reached midway: with level
        // 4 of 5 and three copies, the first makes level 5 and the other two pay mileage.
        for (var i = 0; i < adder; i++)
        {
            var level = GetData(key)?.Lv ?? 0;
            if (IsMaxLv(key))
            {
                UserDataManager.User.AddResource(RESOURCE_TYPE.CHARM_MILEAGE, Logic_Charm.GetCharmMileageCount(key), RSN_KEY.CHARM);
                continue;
            }
            ChangeLevel(key, 1);
            LogManager.Send(level == 0
                ? CharmLog("Log_CHARM_GET", "GET", key).Add(ParameterKey.RSN, rsn)
                : CharmLog("Log_CHARM_LEVELUP", "LEVELUP", key).Add(ParameterKey.RESOURCE_LV, level + 1));
            if (level > 0) UserHero.ShowNewStats();
        }
    }

    /// <summary>A charm without a level is not owned.</summary>
    private void ChangeLevel(string key, long change)
    {
        if ((CharmDatas.Entry(key).Lv += (int)change) <= 0) CharmDatas.Remove(key);
        SaveJournal.Note((this, key), change, back => ChangeLevel(key, back));
    }

    private static LogData CharmLog(string name, string category, string key) =>
        LogData.Create(name).Add(ParameterKey.RESOURCE_CAT, category).Add(ParameterKey.RESOURCE_TYPE, "CHARM").Add(ParameterKey.RESOURCE_ID, key);
}
