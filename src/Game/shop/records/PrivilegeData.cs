/*
 * Gives a privilege's daily reward, with hasReward as the latch that lets it through once until
 * something outside this class sets it again.
 */
using System.Text.Json.Serialization;

namespace Tovrin;

public enum PRIVILEGE_TYPE
{
    ADS = 0,
    BATTLE = 1,
    ABYSS = 2,
}

public partial class PrivilegeData
{
    private const string OneForTheRoad = "Item004001";

    /// <summary>When it ends; 0 once it has.</summary>
    [SavedTime(SavedTime.Wait)] public long leftTime { get; set; }

    /// <summary>Today's reward has not been given yet.</summary>
    [JsonIgnore(Condition = JsonIgnoreCondition.Never)]
    public bool hasReward { get; set; } = true;

    public void GetDailyReward(PRIVILEGE_TYPE type)
    {
        if (!hasReward) return;
        // The latch is spent for each type, although only BATTLE brings goods.
        hasReward = false;
        if (type != PRIVILEGE_TYPE.BATTLE) return;
        var user = UserDataManager.User;
        (bool IsOpen, string Ticket)[] modes =
        [
            (user.dBtn, ItemKeys.DimensionStone), (user.gBtn, ItemKeys.GoldDungeonTicket), (user.dfBtn, ItemKeys.DefenceTicket),
            (user.rdBtn, ItemKeys.RaidTicket), (true, OneForTheRoad),
        ];
        // Each open mode gives one ticket. The last entry is open to everyone, so at least one
        // item comes.
        foreach (var (_, ticket) in modes.Where(static mode => mode.IsOpen)) UserDataManager.UserInventory.AddInventoryItem(ticket, 0, 1, RSN_KEY.BATTLE_PRIVILEGE);
        // This ticket is a resource of the user and not an inventory item, so it can't join the
        // list above.
        if (user.bhBtn) user.AddResource(RESOURCE_TYPE.BOSSHUNT_TICKET, 1, RSN_KEY.BATTLE_PRIVILEGE);
    }
}
