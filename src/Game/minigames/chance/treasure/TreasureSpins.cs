namespace Tovrin;

public enum TreasureSpin
{
    First,

    /// <summary>For gleams, on top of what is won.</summary>
    Bought,

    /// <summary>For an advertisement, in the place of what is won.</summary>
    Reroll,
}

/// <summary>What is drawn from one treasure box. A spin is saved, with all that it costs, before anything shows it. A refused one has never happened.</summary>
public sealed class TreasureSpins(TreasureRing ring)
{
    public const int Retries = 3;
    public const int RetryPrice = 20;

    private readonly List<int> _won = [];
    private bool _isSettled;

    /// <summary>The cells whose prizes the player holds, in the order of the spins.</summary>
    public IReadOnlyList<int> Won => _won;

    public List<RewardData> Prizes => _won.ConvertAll(cell => ring.Prizes[cell]);

    public int RerollsLeft { get; private set; } = Retries;

    public int BoughtLeft { get; private set; } = Retries;

    private static User User => UserDataManager.User;

    public bool CanSpin(TreasureSpin spin) => spin == TreasureSpin.Reroll || _won.Count < ring.Prizes.Count;

    /// <returns>The cell that is won; null when nothing of it has happened.</returns>
    public async Task<int?> Draw(TreasureSpin spin)
    {
        List<int> kept = spin == TreasureSpin.Reroll ? [] : [.. _won];
        var cell = ring.Draw(kept);
        if (!await Save(spin, ring.Prizes[cell])) return null;
        if (spin == TreasureSpin.Bought) BoughtLeft--;
        else if (spin == TreasureSpin.Reroll) RerollsLeft--;
        _won.Clear();
        _won.AddRange([.. kept, cell]);
        return cell;
    }

    private Task<bool> Save(TreasureSpin spin, RewardData prize)
    {
        var givenBack = spin == TreasureSpin.Reroll ? Prizes : [];
        return ServerSave.Run("TREASUREBOX_ROULETTE", () => spin != TreasureSpin.Bought || User.CheckResource(RESOURCE_TYPE.DIA, RetryPrice), () =>
        {
            if (spin == TreasureSpin.Bought) User.UseResource(RESOURCE_TYPE.DIA, RetryPrice, RSN_KEY.TREASURE_BOX);
            foreach (var reward in givenBack) Logic_Inventory.RollbackUserItem(reward.RewardID, reward.RewardAmount);
            UserDataManager.UserInventory.AddInventoryItem(prize.RewardID, 0, prize.RewardAmount, RSN_KEY.TREASURE_BOX, show: false, showNewHero: false);
            if (!_isSettled) SettleBox();
        });
    }

    private void SettleBox()
    {
        _isSettled = true;
        UserDataManager.UserShop.BoxTime = APIManager.GetNowUnixTime();
        if (!LiveField.Kind.HasFlag(FIELD_TYPE.ABYSS)) LiveField.Map?.TreasureBuilding?.ClearBoxOnly();
        UserDataManager.UserQuest.AddInstantQuest(INSTANT_QUEST.TREASURE);
    }
}
