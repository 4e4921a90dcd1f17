using System.Text.Json.Serialization;

namespace Tovrin;

/// <summary>The player's profile and wallet. All that is saved stands here, in the order of the file. Times are Unix seconds.</summary>
public partial class User : UserDataBase
{
    public ContributionData contributionData { get; set; } = new();

    public UserPortrait portrait { get; set; } = new();

    public UserCraft Craft { get; set; } = new();

    [JsonPropertyName("RD")] public UserRecodingData recodingData { get; set; } = new();

    /// <summary>From 0, and shown one higher.</summary>
    public int Level { get; set; }

    /// <summary>Towards the next level.</summary>
    public int Exp { get; set; }

    /// <summary>The factor of all experience; at least 1 after every load.</summary>
    public float ExpBonus { get; set; }

    /// <summary>Steps of plain training, plus 10000 for each step of special training.</summary>
    public int TrainingLevel { get; set; }

    /// <summary>0 in the prologue; the hundreds are the kind of world.</summary>
    public int CurrentWorld { get; set; }

    /// <summary>Floors reached: in the plain tower, then in those of strength, dexterity and intelligence.</summary>
    public int TwLv { get; set; }

    public int sTwLv { get; set; }

    public int dTwLv { get; set; }

    public int iTwLv { get; set; }

    /// <summary>The dimension: its level, the season's best, and the best of all time.</summary>
    public int dLv { get; set; }

    public int dMaxLv { get; set; }

    public int dLogLv { get; set; }

    /// <summary>The gold dungeon.</summary>
    public int gLv { get; set; }

    public int gMaxLv { get; set; }

    /// <summary>The defence.</summary>
    public int dfLv { get; set; }

    public int dfMaxLv { get; set; }

    /// <summary>The season in which the dimension was last settled.</summary>
    [SavedTime(SavedTime.Season)] public int lastSeason { get; set; }

    /// <summary>The same for the defence.</summary>
    [SavedTime(SavedTime.Season)] public int ldefSeason { get; set; }

    /// <summary>Boss hunts: plain, toxic, ice, bleeding, burning; then the best of each.</summary>
    public int nBhLv { get; set; }

    public int tBhLv { get; set; }

    public int iBhLv { get; set; }

    public int bBhLv { get; set; }

    public int buBhLv { get; set; }

    public int nBhMaxLv { get; set; }

    public int tBhMaxLv { get; set; }

    public int iBhMaxLv { get; set; }

    public int bBhMaxLv { get; set; }

    public int buBhMaxLv { get; set; }

    /// <summary>When this was saved. It decides between the game on this device and the server's copy.</summary>
    [SavedTime(SavedTime.None)] public long updateTime { get; set; }

    /// <summary>The calendar's time at that moment. The other may be later, so that it wins.</summary>
    [SavedTime(SavedTime.Past)] public long seenTime { get; set; }

    /// <summary>The wallet.</summary>
    public Dictionary<RESOURCE_TYPE, ResourceSaveData> ResourcesValue { get; set; } = [];

    /// <summary>The level reached in each infinity world.</summary>
    public Dictionary<CC_TYPE, int> InfinityLv { get; set; } = [];

    /// <summary>The levels there whose reward was taken.</summary>
    public Dictionary<CC_TYPE, List<int>> InfReward { get; set; } = [];

    /// <summary>What the changing building there still needs.</summary>
    public Dictionary<CC_TYPE, int> InfRemain { get; set; } = [];

    public int CurInfLv { get; set; }

    /// <summary>The infinity world being played; 0 for none.</summary>
    public int CurInfWorld { get; set; }

    /// <summary>1 once camping is unlocked.</summary>
    public int IsCamp { get; set; }

    /// <summary>The return button works while this isn't 0.</summary>
    public int IsReturn { get; set; }

    /// <summary>When camping may start again.</summary>
    [SavedTime(SavedTime.Wait)] public long CampTime { get; set; }

    /// <summary>When the premium camp ends.</summary>
    [SavedTime(SavedTime.Wait)] public long CampUpTime { get; set; }

    /// <summary>When the return button works again.</summary>
    [SavedTime(SavedTime.Wait)] public long ReturnTime { get; set; }

    /// <summary>Seconds of camping left today.</summary>
    public int rCTime { get; set; }

    /// <summary>When the prologue ended.</summary>
    [SavedTime(SavedTime.Past)] public long lastTime { get; set; }

    /// <summary>Today's runs through the dimension.</summary>
    public int dCnt { get; set; }

    /// <summary>When the booster ends.</summary>
    [SavedTime(SavedTime.Wait)] public long speedUpTime { get; set; }

    /// <summary>The account is linked to the first kind of identity.</summary>
    public bool ggLogin { get; set; }

    /// <summary>The account is linked to the second kind of identity.</summary>
    public bool apLogin { get; set; }

    /// <summary>Unlocked: training.</summary>
    public bool trBtn { get; set; }

    /// <summary>Unlocked: pub.</summary>
    public bool pBtn { get; set; }

    /// <summary>Unlocked: equipment.</summary>
    public bool eBtn { get; set; }

    /// <summary>Unlocked: bonfire.</summary>
    public bool bBtn { get; set; }

    /// <summary>Unlocked: heroes.</summary>
    public bool mBtn { get; set; }

    /// <summary>Unlocked: dungeons.</summary>
    public bool ddBtn { get; set; }

    /// <summary>Unlocked: tower.</summary>
    public bool tBtn { get; set; }

    /// <summary>Unlocked: the towers of the attributes.</summary>
    public bool atBtn { get; set; }

    /// <summary>Unlocked: dimension.</summary>
    public bool dBtn { get; set; }

    /// <summary>Unlocked: season pass.</summary>
    public bool spBtn { get; set; }

    /// <summary>Unlocked: gold dungeon.</summary>
    public bool gBtn { get; set; }

    /// <summary>Unlocked: defence.</summary>
    public bool dfBtn { get; set; }

    /// <summary>Unlocked: ruins.</summary>
    public bool rnBtn { get; set; }

    /// <summary>Unlocked: artifacts.</summary>
    public bool atfBtn { get; set; }

    /// <summary>Unlocked: raid.</summary>
    public bool rdBtn { get; set; }

    /// <summary>Unlocked: boss hunt.</summary>
    public bool bhBtn { get; set; }

    /// <summary>The reward for sharing was given.</summary>
    public bool SR { get; set; }

    /// <summary>The device that saved last.</summary>
    [JsonPropertyName("LDID")] public string? LastDeviceID { get; set; }

    /// <summary>Seconds.</summary>
    [SavedTime(SavedTime.None)] public long playTime { get; set; }

    public uint playDay { get; set; }

    /// <summary>The last counted day of play.</summary>
    [SavedTime(SavedTime.Past)] public long lastDay { get; set; }

    /// <summary>The highest power that the party has reached.</summary>
    public uint hPower { get; set; }

    /// <summary>All that was ever gained; these totals stop at their largest value.</summary>
    public uint tExp { get; set; }

    public uint tTree { get; set; }

    public uint tStone { get; set; }

    public uint tMeat { get; set; }

    public uint tRStone { get; set; }

    public Dictionary<string, StoryData> storyData { get; set; } = [];

    /// <summary>The damage meter's record.</summary>
    [SavedTime(SavedTime.None)] public ulong maxDPS { get; set; }

    /// <summary>Older saves held the refresh token. It is read, and never written back.</summary>
    [JsonPropertyName("rToken")]
    public string? RToken
    {
        set => ObsoletedRToken = value;
    }

    [JsonIgnore] public string? ObsoletedRToken { get; set; }

    /// <summary>The shop's button is shown.</summary>
    [JsonIgnore] public bool sBtn { get; set; }

    /// <summary>Buttons that wait to be revealed: return, map and quests.</summary>
    [JsonIgnore] public bool rBtn { get; set; }

    [JsonIgnore] public bool mapBtn { get; set; }

    [JsonIgnore] public bool qBtn { get; set; }

    /// <summary>Experience gained during the running camp.</summary>
    [JsonIgnore] public int campExp { get; set; }

    public bool IsPremiumCamp => UserDataManager.UserShop?.AdSkip == true || APIManager.GetNowUnixTime() < CampUpTime;

    public bool IsPrologue() => CurrentWorld == 0;
}
