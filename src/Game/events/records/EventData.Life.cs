using System.Text.Json;
using static Tovrin.EVENT_ELEMENT_FLAG;

namespace Tovrin;

/// <summary>An event's beginning, its days and its end.</summary>
public sealed partial class EventData
{
    private static readonly RESOURCE_TYPE[] EventResources = [RESOURCE_TYPE.EVT_DROP, RESOURCE_TYPE.EV_UP_NORMAL, RESOURCE_TYPE.EV_UP_SPECIAL];

    private IEnumerable<string> Products => eventInfo is { shopCategory: > 0 and var category }
        ? TableAccess.RowsOf(TableAccess.GetTableShopDictionary()).Where(row => row.category == category).Select(static row => row.Key)
        : [];

    /// <summary>The player has just joined.</summary>
    public void Init()
    {
        foreach (var product in Products) UserDataManager.UserShop.AddProductData(product, save: false);
    }

    /// <summary>What he has done and taken in it, before all that is cleared away.</summary>
    public EventData CopyAtEnd()
    {
        var copy = JsonSerializer.Deserialize<EventData>(JsonSerializer.SerializeToUtf8Bytes(this, SaveJson.Lean), SaveJson.Lean)!;
        copy.hasEnded = true;
        return copy;
    }

    /// <summary>Makes the records that the row asks for and that are missing.</summary>
    public void OnStart()
    {
        if (eventInfo is not { } row) return;
        if (row.HasWorld) (worldData ??= new WorldEventData(row).Init()).OnStart(row);
        if (HasFlag(HAS_ASSET)) assetData ??= new();
        if (HasFlag(AD_BUFF)) adBuff ??= new();
        if (HasFlag(ATTENDANCE)) attend ??= new();
        if (HasFlag(BONFIRE)) bonfire ??= EventBonfire.FromMainParty();
        if (HasFlag(COLLECT)) collect ??= new();
        if (HasFlag(UPGRADE)) upgrade ??= new();
        if (HasFlag(COST)) ticketData ??= new();
        if (HasFlag(EVENT_PASS)) (passData ??= new EventPassData().Init()).OnStart(row);
        if (HasFlag(TAMAGOTCHI)) tamaData ??= new();
        if (HasFlag(TOVRIN_SQUAD)) TovrinSquadData ??= new();
        if (HasFlag(QUEST)) StartBoard(row);
        EventGame.Of(this)?.OnStart(this);
    }

    public void DayChange()
    {
        if (MapManager.IsValid() && MapManager.Instance.IsActiveBonfire()) OnCheckAttendance().Forget();
        adBuff?.adLimitCount = 0;
        assetData?.limitCount = 0;
        foreach (var visited in UserDataManager.UserEvent.Running)
        {
            if (visited.eventInfo is { EventType: EVENT_TYPE.Infinity_Stairs } stairs) ticketData?.ChangeDay(stairs);
            EventGame.Of(visited)?.ChangeDay(visited);
        }
    }

    /// <summary>Takes away what the event has lent or sold. Whoever calls it drops the record, and saves.</summary>
    public void EndSeason()
    {
        if (eventInfo is not { } row) return;
        foreach (var item in row.event_Items) UserDataManager.UserInventory.RemoveInventoryItem(item, false);
        if (HeroManager.IsValid()) HeroManager.Instance.SetDirty();
        foreach (var product in Products) UserDataManager.UserShop.RemoveProductData(product, purchase: true);
        UIStateManager.Send(EventMessageKeys.OnEndEvent, row.Key);
        if (HasFlag(ENTER_WORLD)) ClearEventGoods();
        Logic_Event.ClearEventETCItem(row);
        Clear();
        if (HasFlag(SHOW_END_MESSAGE) && UIWorldMainView.Current is not null) Toast.Show("LocalizeSeasonEventToast000002");
    }

    public void Clear()
    {
        if (eventInfo is not { } row) return;
        shopData.buyRewardCount.Clear();
        ticketData?.Clear(row);
        worldData?.EndSeason();
        (attend, assetData, adBuff, bonfire, collect, upgrade, ticketData, worldData, startTime) = (null, null, null, null, null, null, null, null, 0);
        if (HasFlag(RANKING) && !hasEnded) UserDataManager.UserEvent.rReward.Add(new EventRankRewardData(0, eventKey));
    }

    /// <summary>The board is saved with the quests, too, and a load makes two of it: that one counts.</summary>
    private void StartBoard(TableEventInfoData row)
    {
        var quests = UserDataManager.UserQuest;
        questData = quests.EventQuestDatas.FindLast(board => board.key == row.Index) ?? questData ?? new();
        questData.OnStart(row);
        quests.AddEventQuest(questData);
    }

    /// <summary>They are of use in an event's world only, and go when it closes.</summary>
    private static void ClearEventGoods()
    {
        var bag = UserDataManager.UserInventory;
        bag.EquipmentItemDatas.RemoveAll(static gear => gear.TableItemData.IsEventWorldGear);
        bag.InventoryItemDatas.RemoveAll(static stack => stack.TableItemData?.IsEventWorldGear == true);
        foreach (var type in EventResources) UserDataManager.User.RemoveResource(type);
    }
}
