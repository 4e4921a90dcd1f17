using System.Text.Json.Serialization;

namespace Tovrin;

/// <summary>
/// What the player was offered and has bought, and the pub's line-up. All that is saved stands here, in the order of the file.
/// </summary>
public partial class UserShop : UserDataBase
{
    [JsonPropertyName("HSP")] public List<HeroStepUpData> heroStepUpDatas { get; set; } = [];

    [JsonPropertyName("HESP")] public List<string> heroExpireStepUpDatas { get; set; } = [];

    /// <summary>A hero's step-up package has ended with its last reward taken.</summary>
    [JsonPropertyName("HLHS")] public bool hasLastHeroStepReward { get; set; }

    /// <summary>What is on offer, by product.</summary>
    public Dictionary<string, ProductData> ProductDatas { get; set; } = [];

    /// <summary>How often each product was ever bought; 0 marks an offer that was withdrawn unbought.</summary>
    public Dictionary<string, int> PurchaseDatas { get; set; } = [];

    [JsonPropertyName("SP")] public List<StepUpData> StepUpDatas { get; set; } = [];

    [JsonPropertyName("ESP")] public List<string> ExpireStepUpDatas { get; set; } = [];

    /// <summary>When the last step-up package started; -1 once it was offered again.</summary>
    [JsonPropertyName("SPT"), SavedTime(SavedTime.Past)] public long stepUpTime { get; set; }

    /// <summary>How often the player was asked to remove the advertisements.</summary>
    [JsonPropertyName("ARPC")] public int adRemovePopupCnt { get; set; }

    /// <summary>The player has had the first free ticket.</summary>
    [JsonPropertyName("FAD"), JsonIgnore(Condition = JsonIgnoreCondition.Never)]
    public bool watchAD { get; set; } = true;

    [JsonPropertyName("DP")] public List<DelayPackageData> DelayPackageDatas { get; set; } = [];

    [JsonPropertyName("EDP")] public List<string> ExpireDelayPackageDatas { get; set; } = [];

    /// <summary>Today's treasure boxes are used up.</summary>
    public bool EmptyBox { get; set; }

    /// <summary>No package shows itself at the camp before this time.</summary>
    [SavedTime(SavedTime.Wait)] public long RevealTime { get; set; }

    public List<TreasureBoxCount> TreasureBoxCount { get; set; } = [];

    /// <summary>Extra boxes won at the wheel today.</summary>
    public int TreasureBoxDailyMaxCount { get; set; }

    /// <summary>The running season pass; empty for none.</summary>
    public string? CurrentPassKey { get; set; }

    /// <summary>The premium pass is bought.</summary>
    public bool CurrentPassActive { get; set; }

    /// <summary>The upgrade of the pass is bought.</summary>
    public bool PassUp { get; set; }

    public int PassLv { get; set; }

    public int PassExp { get; set; }

    /// <summary>The levels whose free reward was taken.</summary>
    public List<int> FreePassRewards { get; set; } = [];

    public List<int> PremiumPassRewards { get; set; } = [];

    public GrowthPassData gPassData { get; set; } = new();

    public List<KeptPass> KeptPasses { get; set; } = [];

    public DailyBenefitData dailyBenefit { get; set; } = new();

    /// <summary>When the last treasure box was opened.</summary>
    [SavedTime(SavedTime.Past)] public long BoxTime { get; set; }

    public SeasonEventData? seasonEventData { get; set; }

    /// <summary>The pub's line-up: three heroes, fewer only when no more can be found.</summary>
    public List<PubHeroData> PubHeroDatas { get; set; } = [];

    /// <summary>Counted resets of the line-up; the first ones are written in the Pub table.</summary>
    public int PubCount { get; set; }

    /// <summary>Which of the pub's two bonuses comes next.</summary>
    public int BonusStep { get; set; }

    /// <summary>Counted resets towards that bonus.</summary>
    public int BonusCount { get; set; }

    /// <summary>Unix seconds of the pub's last reset.</summary>
    [SavedTime(SavedTime.Past)] public long ResetTime { get; set; }

    /// <summary>Multiplies price, pieces and mileage of a pick.</summary>
    public int DrawRate { get; set; }

    /// <summary>The line-up holds somebody whom the player doesn't know yet.</summary>
    public bool NewHero { get; set; }

    /// <summary>Today's resets by advertisement.</summary>
    public int rPubCount { get; set; }

    /// <summary>The card that the next pick takes for sure, or -1.</summary>
    public int ConfirmIndex { get; set; }

    /// <summary>The hero whom the player wishes for as the second bonus.</summary>
    [JsonPropertyName("CH")] public string? ConfirmHero { get; set; }

    /// <summary>Only kept for the saves that have it.</summary>
    [JsonPropertyName("PET"), SavedTime(SavedTime.Wait)] public long PubEvtTime { get; set; }

    /// <summary>The level of the pub's sale, 1 to 3.</summary>
    [JsonPropertyName("PPL")] public int PubProductLv { get; set; }

    /// <summary>Today's pick at half price is still to be had.</summary>
    public bool PubSale { get; set; }

    public LostTreasureBoxData lostBox { get; set; } = new();

    public Day7PackData sdpData { get; set; } = new();

    [JsonPropertyName("MFP")] public List<MFPData> monthlyDatas { get; set; } = [];

    /// <summary>The growth packages that are owned, each with the steps that were taken.</summary>
    [JsonPropertyName("GUP")] public Dictionary<string, List<string>> gupDatas { get; set; } = [];

    public Dictionary<TIER_PACK, TierPackData> tierPack { get; set; } = [];

    /// <summary>All gleams that came with purchases.</summary>
    public int accAmount { get; set; }

    public Dictionary<PRIVILEGE_TYPE, PrivilegeData> privilege { get; set; } = [];

    /// <summary>The last orders of the store whose goods are in this game. Mark and goods travel in the same save, so no order pays twice.</summary>
    [JsonPropertyName("GO")] public List<string> GrantedOrders { get; set; } = [];

    /// <summary>The offer wall's grants that were paid, for as long as the server may list them.</summary>
    [JsonPropertyName("PPP")] public List<int> PaidPoints { get; set; } = [];
}
