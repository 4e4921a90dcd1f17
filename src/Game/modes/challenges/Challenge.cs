namespace Tovrin;

public enum CHALLENGE_TYPE
{
    NONE,
    TOWER,
    DIMENSION,
    GOLD,
    DEFENCE,
    RUINS,
    RAID,
    BOSSHUNT,
    DUNGEON,
}

/// <summary>One outing, as the list of them sees it.</summary>
/// <param name="Level">From which it is open, as the player counts; 0 when that doesn't hang on a level.</param>
/// <param name="IsWaiting">Something can be done there now.</param>
/// <param name="Goods">The picture of what it costs, if <paramref name="Info"/> counts that.</param>
public sealed record Challenge(CHALLENGE_TYPE Type, string FocusKey, bool IsUnlocked, int Level, bool IsWaiting, string Info, string Goods = "")
{
    /// <summary>All of them, as they stand now.</summary>
    public static IEnumerable<Challenge> All => DungeonManager.Modes.Select(static mode => DungeonManager.ModeOf(mode)?.Outing).OfType<Challenge>();

    /// <summary>The message of its popup.</summary>
    public required string Opens { get; init; }

    /// <summary>Its building stands.</summary>
    public bool IsBuilt { get; init; } = true;

    public bool HasDot => IsUnlocked && IsWaiting;

    /// <summary>Those with something to do come first, the tower always among them and the Cupboard never; then by level.</summary>
    public (bool, int) Order => (!(IsUnlocked && (Type == CHALLENGE_TYPE.TOWER || (IsWaiting && Type != CHALLENGE_TYPE.DUNGEON))), Level);

    public bool CanOpen => IsUnlocked && IsBuilt;

    public static Challenge Of(CHALLENGE_TYPE type) => All.First(mode => mode.Type == type);

    /// <summary>For an outing that is paid for with tickets.</summary>
    /// <param name="level">Names the value in table Define.</param>
    public static Challenge Ticketed(CHALLENGE_TYPE type, string opens, string focusKey, bool isUnlocked, string level, int held, int most) =>
        new(type, focusKey, isUnlocked, UtilDunmere.DefineInt(level) + 1, held > 0, $"{held}/{most}", "i-ticket") { Opens = opens };

    /// <summary>The message opens a door that only home has: from the Garden Party, where the party has another strength, that of any outing; from a room, the Cupboard's.</summary>
    public static bool IsTooFar(string message) => UserDataManager.GetCurWorldType() switch
    {
        WORLD_TYPE.EVENT => message == EventMessageKeys.OpenTowerSelectPopup || All.Any(mode => mode.Opens == message),
        WORLD_TYPE.INFINITY => message == EventMessageKeys.OpenDungeonPopup,
        _ => false,
    };

    public void Open()
    {
        if (Type == CHALLENGE_TYPE.TOWER) Towers.OpenDoor(isTriggerOpen: true);
        else UIStateManager.Send(Opens);
    }
}
