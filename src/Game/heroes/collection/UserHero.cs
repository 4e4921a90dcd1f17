using System.Text.Json.Serialization;

namespace Tovrin;

/// <summary>The player's heroes: who is owned, who walks with the party, and the decks of the content modes.</summary>
public partial class UserHero : UserDataBase
{
    public const int LargestParty = 10;
    public const string FirstHero = "Unit000001";
    public const string PrologueHero = "Unit000570";

    private const int PrologueLevel = 59;
    private const int FullAutoPlay = 2;

    /// <summary>Party slots before the account's bonuses.</summary>
    public int HeroMax { get; set; } = 6;

    /// <summary>The party slot of the leader.</summary>
    public int LeaderIndex { get; set; }

    public Dictionary<string, UserHeroData> HeroDatas { get; set; } = [];

    /// <summary>When the auto play that an advertisement bought ends, in Unix seconds.</summary>
    [SavedTime(SavedTime.Wait)] public long AutoTime { get; set; }

    /// <summary>The auto-play mode of the dungeon screen, 0 to 2.</summary>
    public int AutoPlayType { get; set; }

    /// <summary>Today's revivals by advertisement.</summary>
    [JsonPropertyName("ARC")] public int AdRsrtCnt { get; set; }

    public Dictionary<string, UserHeroData> TowerHeroes { get; set; } = [];

    public Dictionary<string, UserHeroData> sTowerHeroes { get; set; } = [];

    public Dictionary<string, UserHeroData> dTowerHeroes { get; set; } = [];

    public Dictionary<string, UserHeroData> iTowerHeroes { get; set; } = [];

    public Dictionary<string, UserHeroData> dimensionHeroes { get; set; } = [];

    /// <summary>Deck positions by hero key, as in the defence and damage-test decks.</summary>
    public Dictionary<string, int> goldHeroes { get; set; } = [];

    public Dictionary<string, int> defenceHeroes { get; set; } = [];

    public Dictionary<string, UserHeroData> normalBossHuntHeroes { get; set; } = [];

    public Dictionary<string, UserHeroData> toxicBossHuntHeroes { get; set; } = [];

    public Dictionary<string, UserHeroData> bleedBossHuntHeroes { get; set; } = [];

    public Dictionary<string, UserHeroData> iceBossHuntHeroes { get; set; } = [];

    public Dictionary<string, UserHeroData> burnBossHuntHeroes { get; set; } = [];

    public Dictionary<string, int> dpsHeroes { get; set; } = [];

    /// <summary>One UpgradeStat key for each level of the dimension.</summary>
    public List<string> dimensionUpgrades { get; set; } = [];

    /// <summary>A Fame row is reached when this is above its grade; -1 before the first visit to the fame office.</summary>
    public int fameGrade { get; set; }

    [JsonPropertyName("CH")] public Dictionary<CONTRACT_TYPE, ContractData> ContractDatas { get; set; } = [];

    /// <summary>The story holds its hand over the party.</summary>
    [JsonIgnore] public bool InstantInVincibility { get; set; }

    /// <summary>No hero rises above the highest level of the player.</summary>
    [JsonIgnore] public int LimitLv { get; set; }

    /// <summary>Free revivals in the world since the game started.</summary>
    [JsonIgnore] public int RsrtCnt { get; set; }

    /// <summary>The most that one hero adds to the total hero level.</summary>
    [JsonIgnore] public int fameUnitMaxLevel { get; set; }

    public void InstantInVincibilityOn() => InstantInVincibility = true;

    public void InstantInVincibilityOff() => InstantInVincibility = false;

    public bool IsInstantInVincibility() => InstantInVincibility;

    public override void InitData()
    {
        InstantInVincibility = true;
        StartOver("Define_PROLOGUE_HERO_COUNT");
        AddHero(PrologueHero, RSN_KEY.DEFAULT, PrologueLevel, 0, 0);
        fameUnitMaxLevel = UtilDunmere.DefineInt("Define_FAME_UNIT_MAXLEVEL");
    }

    public override void ClearPrologue()
    {
        InstantInVincibility = false;
        LiveField.Units?.ClearHero();
        StartOver("Define_DEFAULT_HERO_COUNT");
        defenceHeroes.Clear();
        AddHero(FirstHero, RSN_KEY.DEFAULT, 0, 0, 0);
    }

    public override void OnStart()
    {
        LimitLv = TableAccess.RowsOf(TableAccess.GetTableUserLevelDictionary()).Where(static row => row.category == 0).Select(static row => row.level).DefaultIfEmpty().Max();
        RsrtCnt = 0;
        fameUnitMaxLevel = UtilDunmere.DefineInt("Define_FAME_UNIT_MAXLEVEL");
        HeroMax = Math.Min(Math.Max(HeroMax, EarnedPartySize()), LargestParty);
        ChooseSeasonHeroes(APIManager.GetCurrentSeason());
    }

    public override void ChangeDay() => AdRsrtCnt = 0;

    public override void ChangeWeek() => ChooseSeasonHeroes(APIManager.GetCurrentSeason());

    private void StartOver(string partySizeDefine)
    {
        HeroMax = UtilDunmere.DefineInt(partySizeDefine);
        HeroDatas.Clear();
        foreach (var deck in new[] { TowerHeroes, sTowerHeroes, dTowerHeroes, iTowerHeroes, dimensionHeroes }) deck.Clear();
        foreach (var kind in Enum.GetValues<BOSSHUNT_ATTRIBUTE>()) ClearBossHuntHero(kind);
        goldHeroes.Clear();
        dimensionUpgrades.Clear();
        ClearPassive();
        AutoPlayType = FullAutoPlay;
        AutoTime = 0;
        RsrtCnt = 0;
        fameGrade = -1;
    }

    /// <summary>The default party, and the slots that special training has added.</summary>
    private static int EarnedPartySize()
    {
        var trained = Logic_Training.GetCurrentLv(UPGRADE_TYPE.TRAINING_SPECIAL, UserDataManager.User.TrainingLevel);
        return UtilDunmere.DefineInt("Define_DEFAULT_HERO_COUNT") + TableAccess.RowsOf(TableAccess.GetTableGlobalUpgradeDictionary())
            .Where(row => row.category == 1 && row.level < trained && row.TableUpgradeStatData?.addUpgrade == UPGRADE_STAT.HERO_MAX)
            .Sum(static row => UtilDunmere.ToIntRound(row.TableUpgradeStatData!.addValue));
    }
}
