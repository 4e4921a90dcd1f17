namespace Tovrin;

/// <summary>The one owner of the loaded game. Its parts are null until a game is loaded: code that may run before asks <see cref="IsLoaded"/>.</summary>
public sealed partial class UserDataManager : Singleton<UserDataManager>
{
    /// <summary>
    /// The version of the save that this game writes. Whoever raises it adds a step to <see cref="SaveMigration"/>, and here the reason:
    /// <list type="bullet">
    /// <item>46: presets know who wears what, no longer the pieces themselves.</item>
    /// <item>65: a piece of gear may have several added options.</item>
    /// </list>
    /// </summary>
    public const int DATA_VERSION = 65;

    public const string FILE_NAME = UserDatas.FILE_NAME;
    public const string FILE_VERSION = UserDatas.FILE_VERSION;

    // Keys of the device's preferences, each 0 or 1.
    public const string TERMS = "AcceptTerms";
    public const string IDFA = "IDFA";
    public const string REVIEW_AGREE = "RA";
    public const string ACCOUNT = "ACCOUNT";
    public const string ACCOUNT_CHECK = "ACCOUNT_CHECK";
    public const string TOWER = "TOWER";
    public const string LIMIT_POP = "LIMIT_POP";

    private static readonly Held<UserDatas?> Root = new(() => null);

    public static bool IsLoaded => Root.Value is not null;

    public static UserDatas UserData
    {
        get => Root.Value!;
        internal set => Root.Value = value;
    }

    public static User User => Root.Value?.user!;

    public static UserHero UserHero => Root.Value?.userHero!;

    public static UserInventory UserInventory => Root.Value is { } root ? root.userInventory ??= new UserInventory() : null!;

    public static UserShop UserShop => Root.Value?.userShop!;

    public static UserQuest UserQuest => Root.Value?.userQuest!;

    public static UserTutorial UserTutorial => Root.Value?.userTutorial!;

    public static UserOption UserOption => Root.Value?.userOption!;

    public static UserEvent UserEvent => Root.Value?.userEvent!;

    public static UserHeroTraining UserHeroTraining => Root.Value?.UserHeroTraining!;

    public static UserCharm UserCharm => Root.Value?.userCharm!;

    public static UserRaid UserRaid => Root.Value?.userRaid!;

    public static UserSkin UserSkin => Root.Value?.userSkin!;

    public static UserAbyss UserAbyss => Root.Value?.userAbyss!;

    public static UserBuilding UserMainWorldBuilding => Root.Value?.userBuilding!;

    public static UserBuilding UserInfinityWorldBuilding => Root.Value?.userInfBuilding!;

    /// <summary>The buildings of the world that the player is in.</summary>
    public static UserBuilding UserBuilding => GetCurWorldType() switch
    {
        WORLD_TYPE.EVENT => EventWorld?.Building ?? UserMainWorldBuilding,
        WORLD_TYPE.INFINITY => UserInfinityWorldBuilding,
        _ => UserMainWorldBuilding,
    };

    /// <summary>The player's record in the event world that the party is in; none elsewhere.</summary>
    public static WorldEventData? EventWorld => GetCurWorldType() == WORLD_TYPE.EVENT ? UserEvent.FindWorld(User.CurrentWorld) : null;

    /// <summary>When the player last saved from the options, which allow it once a minute.</summary>
    public long OPTION_SERVER_DATA_SAVE_TIME { get; set; }

    /// <summary>The field that the party is on; the main world while there is no map.</summary>
    internal static FIELD_TYPE CurrentField => MapManager.IsValid() ? MapManager.Instance.CurrentField : FIELD_TYPE.WORLD | FIELD_TYPE.MAIN;

    internal static bool IsCamping => HeroManager.IsValid() && HeroManager.Instance.IsCamp;

    public static WORLD_TYPE GetCurWorldType() => UtilDunmere.GetWorldType(User?.CurrentWorld ?? 0);

    /// <summary>Away from the main world, the buildings that both worlds have are as far as they are at home.</summary>
    public static void UpdateInfinityBuilding()
    {
        if (GetCurWorldType() == WORLD_TYPE.MAIN) return;
        foreach (var (key, building) in UserBuilding.BuildingDatas)
            if (UserMainWorldBuilding.GetBuildingData(key) is { } home) (building.level, building.createTime) = (home.level, home.createTime);
    }
}
