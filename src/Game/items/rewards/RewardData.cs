namespace Tovrin;

/// <summary>Something that the player gets: quests, mails, shops and buildings make it, the reward distribution hands it out.</summary>
public class RewardData
{
    public RewardData()
    {
    }

    public RewardData(REWARD_TYPE type, string id, int amount)
    {
        RewardType = type;
        RewardID = id;
        RewardAmount = amount;
    }

    /// <summary>An item, as what its row says it stands for.</summary>
    public RewardData(string id, int amount) : this(KindOf(id), id, amount)
    {
    }

    public REWARD_TYPE RewardType { get; set; }

    /// <summary>The key of an item, hero, drop table, monster group or skill, or the name of a resource.</summary>
    public string RewardID { get; set; } = "";

    public int RewardAmount { get; set; }

    /// <summary>One reward for each key that has an amount.</summary>
    public static IEnumerable<RewardData> FromLists(IReadOnlyList<string> keys, IReadOnlyList<int> amounts) =>
        keys.Zip(amounts, static (key, amount) => new RewardData(key, amount));

    /// <summary>Parts of an item do not exist: amounts become whole.</summary>
    public static IEnumerable<RewardData> FromLists(IReadOnlyList<string> keys, IReadOnlyList<float> amounts) =>
        keys.Zip(amounts, static (key, amount) => new RewardData(key, UtilDunmere.ToIntRound(amount)));

    private static REWARD_TYPE KindOf(string id) => TableAccess.GetTableItemData(id)?.itemType switch
    {
        ITEM_TYPE.HERO => REWARD_TYPE.HERO,
        ITEM_TYPE.RESOURCE => REWARD_TYPE.RESOURCE,
        _ => REWARD_TYPE.ITEM,
    };
}
