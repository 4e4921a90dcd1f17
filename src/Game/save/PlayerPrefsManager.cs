namespace Tovrin;

/// <summary>Values that stay on the device and never enter the save.</summary>
public static partial class PlayerPrefsManager
{
    /// <summary>Where earlier builds kept one token for all servers.</summary>
    private const string UnplacedTokenKey = "RefreshToken";

    /// <summary>The game's own server is one, whatever port it has today.</summary>
    internal static string TokenKey => $"RefreshToken {(ServerAddresses.IsOwn ? "own" : ServerAddresses.Game)}";

    /// <summary>The only key to a guest's account on the present server. An earlier build's is tried until one server has taken it.</summary>
    public static string RefreshToken
    {
        get => Preferences.Text(TokenKey, Preferences.Text(UnplacedTokenKey));
        set
        {
            Preferences.Set(TokenKey, value);
            if (value == Preferences.Text(UnplacedTokenKey)) Preferences.Remove(UnplacedTokenKey);
        }
    }

    /// <summary>The last token that the server refused, for those who help a player back to a lost account.</summary>
    public static string RefusedRefreshToken
    {
        get => Preferences.Text("RefusedRefreshToken");
        set => Preferences.Set("RefusedRefreshToken", value);
    }

    /// <summary>Dungeons are entered again by themselves.</summary>
    public static bool AutoReenter
    {
        get => Preferences.Switch(nameof(AutoReenter));
        set => Preferences.Set(nameof(AutoReenter), value);
    }

    /// <summary>How the abyss is entered by itself, 0 to 2.</summary>
    public static int AbyssAutoEnter
    {
        get => (int)Preferences.Number(nameof(AbyssAutoEnter));
        set => Preferences.Set(nameof(AbyssAutoEnter), value);
    }

    /// <summary>This and the next five: the screen has explained itself once.</summary>
    public static bool RaidInfo
    {
        get => Preferences.Switch(nameof(RaidInfo));
        set => Preferences.Set(nameof(RaidInfo), value);
    }

    public static bool EventInfo
    {
        get => Preferences.Switch(nameof(EventInfo));
        set => Preferences.Set(nameof(EventInfo), value);
    }

    public static bool FameInfo
    {
        get => Preferences.Switch(nameof(FameInfo));
        set => Preferences.Set(nameof(FameInfo), value);
    }

    public static bool AbyssInfo
    {
        get => Preferences.Switch(nameof(AbyssInfo));
        set => Preferences.Set(nameof(AbyssInfo), value);
    }

    public static bool FishInfo
    {
        get => Preferences.Switch(nameof(FishInfo));
        set => Preferences.Set(nameof(FishInfo), value);
    }

    public static bool ContributionInfo
    {
        get => Preferences.Switch(nameof(ContributionInfo));
        set => Preferences.Set(nameof(ContributionInfo), value);
    }

    public static bool IsMaxLevelUp
    {
        get => Preferences.Switch(nameof(IsMaxLevelUp));
        set => Preferences.Set(nameof(IsMaxLevelUp), value);
    }

    /// <summary>The monthly packages carry a mark.</summary>
    public static bool MonthlyNote
    {
        get => Preferences.Switch(nameof(MonthlyNote), true);
        set => Preferences.Set(nameof(MonthlyNote), value);
    }

    /// <summary>The portrait was pressed once.</summary>
    public static bool PortraitNote
    {
        get => Preferences.Switch(nameof(PortraitNote));
        set => Preferences.Set(nameof(PortraitNote), value);
    }

    /// <summary>A new title carries a mark.</summary>
    public static bool FirstPortrait
    {
        get => Preferences.Switch(nameof(FirstPortrait), true);
        set => Preferences.Set(nameof(FirstPortrait), value);
    }

    /// <summary>The sprite of the running event's mark.</summary>
    public static string EventNote
    {
        get => Preferences.Text(nameof(EventNote));
        set => Preferences.Set(nameof(EventNote), value);
    }

    public static long QuestTime
    {
        get => Preferences.Number("QUEST_TIME", 86400);
        set => Preferences.Set("QUEST_TIME", value);
    }

    /// <summary>The choice on the dimension's screen; always off without a stone in the bag.</summary>
    public static bool IsDimensionUpgrade
    {
        get => UserDataManager.UserInventory.HasDismensionStorn() && Preferences.Switch(nameof(IsDimensionUpgrade), true);
        set => Preferences.Set(nameof(IsDimensionUpgrade), value && UserDataManager.UserInventory.HasDismensionStorn());
    }
}
