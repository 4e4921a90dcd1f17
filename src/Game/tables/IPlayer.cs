namespace Tovrin;

/// <summary>
/// What the rows of the tables ask about the player, and the little that they do for him. The answers given here are those
/// of a newcomer, so that tables work before a game is loaded.
/// </summary>
public interface IPlayer
{
    /// <summary>The stored level: the first one is 0.</summary>
    int Level => 0;

    int CurrentWorld => 1;

    FIELD_TYPE CurrentField => FIELD_TYPE.WORLD;

    int DimensionLevel => 0;

    /// <summary>The player's own factor of experience and that of the account.</summary>
    float ExpBonus => 1;

    bool HasBattlePrivilege => false;

    /// <summary>When the player was last seen, in Unix seconds; 0 for never.</summary>
    long LastTime => 0;

    TablePassGroupData? CurrentPass => null;

    TablePassGroupData? NextPass => null;

    /// <summary>The main quest in progress.</summary>
    string? MainQuest => null;

    /// <summary>The heroes who walk with the party.</summary>
    IReadOnlyCollection<string> Party => [];

    /// <summary>The heroes whom the running events feature.</summary>
    IEnumerable<string> EventHeroes => [];

    bool HasHero(string key) => false;

    /// <summary>What the wallet holds.</summary>
    int Resource(RESOURCE_TYPE type) => 0;

    /// <summary>The heroes whom the pub can offer now.</summary>
    IEnumerable<string> PubHeroes(GRADE_TYPE grade) => [];

    /// <summary>The player's level in the world of this theme, -1 for none.</summary>
    int WorldLevel(CC_TYPE theme) => theme == CC_TYPE.NONE ? Level : -1;

    /// <summary>Whether the themed world has been entered.</summary>
    bool HasEntered(CC_TYPE theme) => false;

    int BossHuntLevel(BOSSHUNT_ATTRIBUTE attribute) => 0;

    bool HasStoryReward(string story) => false;

    /// <summary>When the player joined an event, or null.</summary>
    long? EventStart(string eventKey) => null;

    bool HasClearedCondition(string condition) => false;

    /// <summary>When an owned portrait expires, or null when it is not owned.</summary>
    long? PortraitEnd(int portrait) => null;

    /// <summary>The title that the player wears, and its frame.</summary>
    (int Title, int Skin) Portrait => default;

    int HeroPower(string key) => 0;

    /// <summary>The key of the skin that a hero wears, or null.</summary>
    string? HeroSkin(string key) => null;

    int RaidTier => 0;

    /// <summary>The running season of the Underfloor, or null.</summary>
    TableAbyssScheduleData? AbyssSeason => null;

    bool IsUnderFog(Vector2 position) => false;

    int ItemCount(string item) => 0;

    void AddItem(string item, int count, string reason, bool sequence, bool show)
    {
    }

    /// <param name="from">Where its picture starts to fly.</param>
    void AddReward(RewardData reward, Vector2 from, string reason)
    {
    }

    void TakeItem(string item, int count)
    {
    }
}

/// <summary>Who plays.</summary>
public static class Player
{
    private sealed class Newcomer : IPlayer;

    private static readonly Held<IPlayer> Now = new(static () => new Newcomer());

    public static IPlayer Current
    {
        get => Now.Value;
        set => Now.Value = value;
    }
}
