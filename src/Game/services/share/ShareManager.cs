namespace Tovrin;

public enum SHARE_TYPE
{
    OPTION,

    /// <summary>An invitation to an event, which has rewards of its own.</summary>
    EVENT_INFINITY,
}

/// <summary>Invites friends; the first invitation is rewarded.</summary>
public sealed class ShareManager : Singleton<ShareManager>
{
    private const string GameName = "Tovrin Wilds";

    /// <summary>A share sheet was open; the game's return from it is no pause.</summary>
    public bool IsSharing { get; set; }

    /// <summary>The player level at which the game asks.</summary>
    public static int OpenLv => TableAccess.GetTableDefineData("Define_SHARE_LEVEL")?.GetIntOrDefaultZero() ?? 0;

    public static TableDefineData? RewardData => TableAccess.GetTableDefineData("Define_SHARE_REWARD");

    public void Initialize() { }

    public void ShareFriend(SHARE_TYPE type, User user, Vector2 pos, Action<bool>? onComplete, string link) => ShareAsync(type, user, pos, onComplete, link).Forget();

    private async Task ShareAsync(SHARE_TYPE type, User user, Vector2 pos, Action<bool>? onComplete, string link)
    {
        IsSharing = true;
        // A game that has no address yet is found by its name.
        if (link.Length == 0) link = GameName;
        var success = await Services.Share.ShareAsync(UtilDunmere.LocalizeFormat("LocalizeUIShare000002", link)) != ShareResult.Cancelled;
        if (success && type != SHARE_TYPE.EVENT_INFINITY && !user.SR && RewardData is { } reward)
        {
            user.SR = true;
            UtilDunmere.GetReward(new RewardData(REWARD_TYPE.RESOURCE, reward.strVal.GetFirst() ?? "", reward.GetIntOrDefaultZero()), pos, RSN_KEY.SHARE);
        }
        onComplete?.Invoke(success);
    }
}
