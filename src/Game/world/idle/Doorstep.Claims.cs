namespace Tovrin;

// Taking it in. Each claim is one save, and a refused one leaves record and bag as they were.
public sealed partial class Doorstep
{
    private const string Trigger = "IDLE_REWARD";

    /// <summary>Takes it as it lies; the goods fly to their places.</summary>
    public Task<bool> Claim() => Save(() => Pay(1, isRoll: false));

    /// <summary>Takes it times the reels' result, quietly: they have yet to turn.</summary>
    /// <param name="isDia">The roll comes with bought hours, which are paid in the same save.</param>
    public Task<bool> ClaimRoll(float weight, bool isDia) => Save(() =>
    {
        if (isDia)
        {
            Record.count--;
            UserDataManager.User.UseResource(RESOURCE_TYPE.DIA, PriceOfHours, Trigger);
        }
        Pay(weight, isRoll: true);
    });

    /// <summary>The reward of the lowest level that wasn't taken yet.</summary>
    public static Task<bool> ClaimLevelReward(TableIdleRewardData row) => Save(() =>
    {
        UserDataManager.UserInventory.AddInventoryItem(row.dailyReward, 0, row.lvUpAmount, Trigger, sequence: true);
        Record.getLevel++;
        LogManager.Send(LogOf("Log_IDLE_REWARD_LEVEL_REWARD", "LEVEL_REWARD", row.dailyReward, row.lvUpAmount));
    });

    private static Task<bool> Save(Action change)
    {
        Action? restore = null;
        // A claim that waits for its turn is void when another has taken the same thing meanwhile.
        var asked = (Record.lastTime, Record.getLevel);
        return ServerSave.Run(Trigger, () => (Record.lastTime, Record.getLevel) == asked, () =>
        {
            restore = Record.Snapshot();
            change();
        }, () => restore?.Invoke());
    }

    private void Pay(float weight, bool isRoll)
    {
        Record.SetInitLostTime();
        foreach (var product in Waiting)
        {
            if (product.IsExperience)
            {
                Record.AddExp(product.Count);
                continue;
            }
            // Of a roll the purse must not tell before the reels do.
            if (isRoll && TableAccess.GetTableItemData(product.Key) is { itemType: ITEM_TYPE.RESOURCE } coin) UserDataManager.User.AddResource(coin.ResourceType, product.Times(weight), Trigger, update: false, force: true);
            else UserDataManager.UserInventory.AddInventoryItem(product.Key, 0, product.Times(weight), Trigger, sequence: !isRoll, show: !isRoll);
            var (log, reason) = isRoll && product.isSpecial ? ("Log_IDLE_REWARD_SPECIAL_GET", "SPECIAL_REWARD") : ("Log_IDLE_REWARD_RESOURCE_GET", "NORMAL_REWARD");
            LogManager.Send(LogOf(log, reason, product.Key, product.Count).AddParameter(LogParameter.Create(ParameterKey.DTL2, ratio)));
        }
        foreach (var slot in Waiting.Select(product => product.Slot).OfType<int>())
        {
            while (Record.specialReward.Count <= slot) Record.AddSpecialList(false);
            Record.SetSpecialList(true, slot);
        }
        Record.isGet = true;
    }

    private static LogData LogOf(string key, string reason, string item, int amount) => LogData.Create(key)
        .Add(ParameterKey.RESOURCE_CAT, "GET")
        .Add(ParameterKey.RESOURCE_TYPE, Trigger)
        .Add(ParameterKey.RSN, reason)
        .Add(ParameterKey.RESOURCE_CAT, item)
        .Add(ParameterKey.DTL, amount);
}
