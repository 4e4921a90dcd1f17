using System.Text.Json.Serialization;

namespace Tovrin;

/// <summary>What the player carries: stacks of items, gear, artifacts, presets and the mailbox.</summary>
public partial class UserInventory : UserDataBase
{
    private const int FewRaidTickets = 2;

    public Dictionary<CC_TYPE, ArtifactData> ArtifactDatas { get; set; } = [];

    [JsonPropertyName("PD")] public Dictionary<int, PresetData> PresetDatas { get; set; } = [];

    /// <summary>The Underfloor has one preset, number 0.</summary>
    [JsonPropertyName("APD")] public Dictionary<int, PresetData> AbyssPresetDatas { get; set; } = [];

    [JsonPropertyName("PI")] public int PresetIndex { get; set; }

    /// <summary>The slot numbers of the gear are packed by preset; old saves are converted once.</summary>
    public bool FixIndex { get; set; }

    /// <summary>Bought places in the bag.</summary>
    public int nInven { get; set; }

    /// <summary>Bought places in the bag of the Underfloor.</summary>
    public int aInven { get; set; }

    /// <summary>The skill items picked up in this dungeon.</summary>
    [JsonIgnore] public List<InventoryItemData> SkillDatas { get; } = [];

    /// <summary>All gear, in the order in which it came.</summary>
    public List<EquipmentItemData> EquipmentItemDatas { get; set; } = [];

    public List<InventoryItemData> InventoryItemDatas { get; set; } = [];

    /// <summary>When the coupon runs out, in Unix seconds.</summary>
    [SavedTime(SavedTime.Wait)] public long couponLeftTime { get; set; }

    public List<MailData> MailDatas { get; set; } = [];

    /// <summary>The end of the day of the first luck mail; 0 before there was one.</summary>
    [JsonPropertyName("FMT"), SavedTime(SavedTime.Wait)] public long firstMailTime { get; set; }

    /// <summary>
    /// Mails of the server that came with a save whose end is unknown: they lie in the mailbox, and the next mail check only deletes them there.
    /// </summary>
    public List<string> TakenMessageIds { get; set; } = [];

    public override void InitData()
    {
        ClearPrologue();
        couponLeftTime = 0;
        FixIndex = true;
    }

    public override void ClearPrologue()
    {
        InventoryItemDatas.Clear();
        EquipmentItemDatas.Clear();
        MailDatas.Clear();
        nInven = aInven = 0;
        AddInventoryItem(ItemKeys.Coupon, 0, 1, RSN_KEY.MAIL, show: false);
        AddLuckMailData(true);
    }

    public override void OnStart()
    {
        DropUnknownItems();
        if (InventoryItemDatas.Exists(static stack => stack.key == ItemKeys.Coupon)) Logic_InventoryCheck.HasMonthlyTicket = true;
        foreach (var gear in EquipmentItemDatas)
        {
            gear.AbsSub?.RemoveAll(static key => !string.IsNullOrEmpty(key) && TableAccess.GetTableAbsStData(key) is null);
            if (!gear.TableEquipData.CanComeFromAbyss) gear.IsPollution = false;
        }
        var now = APIManager.GetNowUnixTime();
        MailDatas.RemoveAll(mail => UtilDunmere.IsExpired(now, mail.ExpireTime));
        if (firstMailTime < 1) AddLuckMailData(false);
        RemoveInventoryItemByType(ITEM_TYPE.SKILL);
        foreach (var (type, key) in Artifacts) AddArtifact(type, key, FIELD_TYPE.MAIN);
    }

    public override void ChangeDay()
    {
        RefreshDayTicket();
        AddLuckMailData(false);
    }

    public override void EndSeason(FIELD_TYPE fieldType)
    {
        if (fieldType == FIELD_TYPE.EVENT) EquipmentItemDatas.RemoveAll(static gear => gear.TableItemData.IsEventGear);
        if (fieldType != FIELD_TYPE.ABYSS) return;
        foreach (var key in ItemKeys.AbyssSeasonGoods) RemoveInventoryItem(key, true);
        foreach (var gear in EquipmentItemDatas)
            if (gear.IsPollution || gear.TableItemData.IsArtifactPart) gear.ClearAbyss();
        AbyssPresetDatas.Clear();
    }

    public override void Copy(IUserData? other)
    {
        if (other is UserInventory bag) (InventoryItemDatas, EquipmentItemDatas, MailDatas) = (bag.InventoryItemDatas, bag.EquipmentItemDatas, bag.MailDatas);
    }

    /// <summary>The daily tickets of the modes that the player has unlocked.</summary>
    public void RefreshDayTicket()
    {
        var user = UserDataManager.User;
        var stones = UtilDunmere.DefineInt("Define_DIMENSION_BONUS_STONE_MAX");
        if (user.dBtn && Held(ItemKeys.DimensionStone) < stones)
        {
            RemoveInventoryItem(ItemKeys.DimensionStone, true);
            Refill(ItemKeys.DimensionStone, stones);
        }
        if (user.gBtn && Held(ItemKeys.GoldDungeonTicket) < UtilDunmere.DefineInt("Define_GOLD_PIG_TICKET")) Refill(ItemKeys.GoldDungeonTicket, 1);
        if (user.dfBtn && Held(ItemKeys.DefenceTicket) < UtilDunmere.DefineInt("Define_DEFENCE_TICKET")) Refill(ItemKeys.DefenceTicket, 1);
        if (user.rdBtn && Held(ItemKeys.RaidTicket) <= FewRaidTickets) Refill(ItemKeys.RaidTicket, UtilDunmere.DefineInt("Define_RAID_TICKET_VALUE"));
        if (user.bhBtn && user.GetResource(RESOURCE_TYPE.BOSSHUNT_TICKET) < UtilDunmere.DefineInt("Define_BOSSHUNT_TICKET_MAX"))
            user.AddResource(RESOURCE_TYPE.BOSSHUNT_TICKET, 1, RSN_KEY.CHANGE_DAY, true, false, true);

        int Held(string key) => GetInventoryItemCount(key, 0);
        void Refill(string key, int count) => AddInventoryItem(key, 0, count, RSN_KEY.CHANGE_DAY);
    }

    /// <summary>The day's piece of advice with a small gift. On the player's first day there is only one, unless forced.</summary>
    public void AddLuckMailData(bool force)
    {
        var now = APIManager.GetNowUnixTime();
        if (firstMailTime >= now && !force) return;
        if (TableAccess.GetTableDefineData("Define_LUCK_MAIL_REWARD_LIST") is not { } gifts) return;
        var pick = Chance.Range(0, gifts.strVal.Count);
        if (pick >= gifts.strVal.Count || pick >= gifts.value.Count) return;

        var midnight = now + UtilDunmere.GetLeftTimeDayChange();
        MailDatas.Add(new MailData
        {
            Title = "LUCK",
            Desc = Logic_Inventory.GetLuckAdviceText(),
            SendTime = now,
            ExpireTime = midnight,
            RewardDatas = [new RewardData(gifts.strVal[pick], gifts.GetIntOrDefaultZero(pick))],
        });
        if (firstMailTime <= 0) firstMailTime = midnight;
    }

    /// <summary>What newer tables no longer know cannot stay. The file is put aside first, in case the tables are wrong.</summary>
    private void DropUnknownItems()
    {
        var stacks = InventoryItemDatas.FindAll(static stack => stack.TableItemData is null);
        var gear = EquipmentItemDatas.FindAll(static piece => !piece.HasRows());
        if (stacks.Count + gear.Count == 0) return;
        UserDataManager.Instance.KeepReplacedFile();
        Log.Warning("Dropped from the bag, for lack of a table row: " + string.Join(", ", stacks.Select(static stack => stack.key).Union(gear.Select(static piece => piece.Key))));
        InventoryItemDatas.RemoveAll(stacks.Contains);
        EquipmentItemDatas.RemoveAll(gear.Contains);
    }
}
