/*
 * Draws a pet grade's rewards; for soil, one draw picks the drop table by rate and a second picks
 * its entry.
 */
namespace Tovrin;

/// <summary>A grade of the event's pet.</summary>
public partial class TableEventPetData
{
    public DropItemData? GetSuccessRewardKey() => TableAccess.GetTableDropItemData(reward_DropItem)?.RandomItem();

    public DropItemData? GetSoilRewardDropItemKey() =>
        TableAccess.GetTableDropItemData(dungReward_DropItem.ElementAtOrDefault(UtilDunmere.RandomIndex(dungReward_Rate)))?.RandomItem();
}
