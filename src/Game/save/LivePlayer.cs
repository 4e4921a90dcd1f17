/*
 * Implements IPlayer by passing each question on to the parts of the loaded game at the moment it
 * is asked, so the answers follow the save as it changes. Lookups by key tend to answer 0, null or
 * false when nothing is found, which spares callers a check. AddItem, AddReward and TakeItem go
 * the other way and hand changes to the inventory and reward code.
 */
namespace Tovrin;

/// <summary>Answers the tables' questions from the loaded game.</summary>
internal sealed partial class LivePlayer : IPlayer
{
    /// <summary>
    /// The profile is null until a game is loaded, so whatever reads through this needs a loaded
    /// game.
    /// </summary>
    private static User User => UserDataManager.User;

    private static UserHero Heroes => UserDataManager.UserHero;

    private static UserShop Shop => UserDataManager.UserShop;

    private static UserInventory Bag => UserDataManager.UserInventory;

    public int Level => User.Level;

    public int CurrentWorld => User.CurrentWorld;

    public FIELD_TYPE CurrentField => UserDataManager.CurrentField;

    public int DimensionLevel => User.dLv;

    /// <summary>
    /// The two are added, not multiplied: 1 in the profile and 0.25 from the stats give 1.25.
    /// </summary>
    public float ExpBonus => User.ExpBonus + TotalGlobalStat.GetStat(UPGRADE_STAT.EXP_BONUS);

    public bool HasBattlePrivilege => Shop.IsActivePrivilege(PRIVILEGE_TYPE.BATTLE);

    public long LastTime => User.lastTime;

    public TablePassGroupData? CurrentPass => Shop.CurrentPassData;

    public TablePassGroupData? NextPass => Shop.NextPassData;

    public string? MainQuest => UserDataManager.UserQuest.CurrentQuest?.key;

    /// <summary>
    /// ConvertAll builds a new list, so a result that was kept doesn't follow later changes of the
    /// party.
    /// </summary>
    public IReadOnlyCollection<string> Party => Heroes.GetCurrentHero().ConvertAll(static hero => hero.HeroKey);

    /// <summary>
    /// OfType drops the nulls of records without event info or hero. The sequence is evaluated when
    /// read, and a hero of two events comes twice.
    /// </summary>
    public IEnumerable<string> EventHeroes => UserDataManager.UserEvent.eData.Values.Select(static record => record.eventInfo?.hero).OfType<string>();

    public (int Title, int Skin) Portrait => (User.portrait.GetEquipTitleIdx(), User.portrait.GetEquipSkinIdx());

    public int RaidTier => UserDataManager.UserRaid.RaidTier;

    public TableAbyssScheduleData? AbyssSeason => TableAccess.GetTableAbyssScheduleData(UserDataManager.UserAbyss.AbsSeasonKey);

    public bool HasHero(string key) => Heroes.FindHero(key) is not null;

    public int Resource(RESOURCE_TYPE type) => User.ResourcesValue.GetValueOrDefault(type)?.value ?? 0;

    public IEnumerable<string> PubHeroes(GRADE_TYPE grade) => PubGuests.Eligible(grade).Select(static hero => hero.Key);

    public int WorldLevel(CC_TYPE theme) => User.GetWorldLv(theme);

    public bool HasEntered(CC_TYPE theme) => User.InfinityLv.ContainsKey(theme);

    public int BossHuntLevel(BOSSHUNT_ATTRIBUTE attribute) => User.GetBossHuntLv(attribute);

    public bool HasStoryReward(string story) => User.IsReceivedStoryReward(story);

    /// <summary>
    /// Null means that the event has no record, which differs from a start time of 0.
    /// </summary>
    public long? EventStart(string eventKey) => UserDataManager.UserEvent.eData.GetValueOrDefault(eventKey)?.startTime;

    public bool HasClearedCondition(string condition) => UserDataManager.UserEvent.condiData.GetValueOrDefault(condition);

    public long? PortraitEnd(int portrait) => User.portrait.portraitList.Find(owned => owned.portraitIdx == portrait)?.expireTime;

    /// <summary>
    /// The cast cuts off any fraction, so 1234.9 would count as 1234; a hero who isn't found has 0.
    /// </summary>
    public int HeroPower(string key) => (int)(Heroes.FindHero(key)?.Power ?? 0);

    /// <summary>
    /// A hero who isn't found and an empty skin both give null, so callers need to test for nothing
    /// else.
    /// </summary>
    public string? HeroSkin(string key) => Heroes.FindHero(key)?.Skin is { Length: > 0 } skin ? skin : null;

    /// <summary>
    /// Without a map nothing is under fog; IsValid has to be asked before Instance is used.
    /// </summary>
    public bool IsUnderFog(Vector2 position) => MapManager.IsValid() && MapManager.Instance.IsFogTile(position, 0);

    public int ItemCount(string item) => Logic_ItemNavigation.GetItemCount(item);

    public void AddItem(string item, int count, string reason, bool sequence, bool show) => Bag.AddInventoryItem(item, 0, count, reason, sequence, false, show);

    public void AddReward(RewardData reward, Vector2 from, string reason) => UtilDunmere.GetReward(reward, from, reason);

    public void TakeItem(string item, int count) => Logic_Inventory.RollbackUserItem(item, count);
}
