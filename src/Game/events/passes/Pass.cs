namespace Tovrin;

/// <summary>A ladder of levels with one reward for each tier. Tier 0 is free, the others are bought. Each kind says where its record lies.</summary>
public abstract class Pass
{
    /// <summary>None while it doesn't run.</summary>
    public abstract TablePassGroupData? Group { get; }

    public abstract int Level { get; }

    /// <summary>Towards the next level.</summary>
    public abstract int Exp { get; }

    public abstract int Tiers { get; }

    public abstract long SecondsLeft { get; }

    /// <summary>In gleams.</summary>
    public abstract int LevelCost { get; }

    public List<TablePassItemData> Rows => Group?.PassItemDatas ?? [];

    /// <summary>None at the top.</summary>
    public TablePassItemData? Next => Rows.Find(row => row.index == Level + 1);

    public virtual bool HasReward => Rows.Exists(IsDue);

    /// <summary>The level that its list shows first: the lowest that has something to take.</summary>
    public virtual int FocusLevel => Rows.Find(IsDue)?.index ?? Level;

    /// <summary>Why its rewards are granted, and why gleams are spent on it.</summary>
    protected abstract (string Reward, string LevelUp) Reasons { get; }

    public abstract bool IsOwned(int tier);

    public abstract bool IsTaken(int tier, int level);

    /// <summary>Asks whether to buy the tier, and buys it.</summary>
    public abstract void Offer(int tier);

    public virtual RewardData RewardOf(TablePassItemData row, int tier) => row.GetRewardData(tier);

    public bool CanClaim(int tier, int level) => Group is not null && level <= Level && IsOwned(tier) && !IsTaken(tier, level);

    /// <summary>The player reaches for a reward of a level that he has: he gets it, or is offered its tier.</summary>
    public virtual void Reach(TablePassItemData row, int tier, Vector2 place)
    {
        if (IsOwned(tier)) Claim(row, tier, place);
        else Offer(tier);
    }

    /// <param name="place">Where the reward starts to fly.</param>
    public bool Claim(TablePassItemData row, int tier, Vector2 place)
    {
        if (!CanClaim(tier, row.index)) return false;
        // First, because a reward may cause a save of its own.
        Take(tier, row.index);
        UtilDunmere.GetReward(RewardOf(row, tier), place, Reasons.Reward);
        UserDataManager.Instance.OnSaveData(UserDataType.ALL);
        OnClaimed(tier, row.index);
        return true;
    }

    /// <summary>A whole level's experience, so that what was earned towards it stays.</summary>
    /// <param name="offered">The pass that was shown when the player was asked: it may have ended since.</param>
    public void BuyLevel(TablePassGroupData offered)
    {
        if (Group != offered || SecondsLeft <= 0 || Next is not { } next) return;
        if (!UserDataManager.User.UseResource(RESOURCE_TYPE.DIA, LevelCost, Reasons.LevelUp)) return;
        AddExp(next.requireExp);
        UserDataManager.Instance.OnSaveData(UserDataType.ALL);
        UIStateManager.Send(EventMessageKeys.Update_SeasonPass);
    }

    /// <summary>The product's effect starts the pass, whether or not a screen is still open.</summary>
    public static void Buy(string product, Action<bool>? onAnswer = null) => UserDataManager.UserShop.GetProductData(product)?.Purchase(onAnswer);

    protected abstract void Take(int tier, int level);

    protected abstract void AddExp(int exp);

    protected abstract void OnClaimed(int tier, int level);

    protected bool IsDue(TablePassItemData row) => Enumerable.Range(0, Tiers).Any(tier => CanClaim(tier, row.index));

    protected static void AskToBuy(string questionKey, string product) =>
        Question.Ask("LocalizeUICommon000044", $"{UtilDunmere.Localize(questionKey)}\n{ShopTexts.StorePrice(product)}", () => Buy(product));
}
