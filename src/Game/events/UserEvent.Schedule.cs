namespace Tovrin;

/// <summary>Events come and go while the game runs: from the calendar to the waiting list, from there to a record, and then to their end.</summary>
public sealed partial class UserEvent
{
    /// <summary>More than end in two turns of the calendar.</summary>
    private const int MostAside = 20;

    private static List<string> Waiting => Logic_Event.waitingEventKeys;

    public override void OnStart()
    {
        Waiting.Clear();
        if (UserDataManager.User.IsPrologue()) return;
        if (UserDataManager.UserShop.seasonEventData is { seasonKey: { Length: > 0 } older } handover)
        {
            AddEventData(older);
            handover.seasonKey = null;
        }
        foreach (var record in Running.Where(static record => record.eventInfo!.IsToCome)) LeaveForLater(record);
        Waiting.AddRange(
            from row in TableAccess.RowsOf(TableAccess.GetTableEventInfoDictionary())
            // One that is over ends with the next second, and may then begin anew: a player can come back twice.
            where (row.IsWaitingAnew() || row.HasFlag(EVENT_ELEMENT_FLAG.CONDI)) && (!IsAliveEvent(row.Key) || row.IsOver) && !condiData.ContainsKey(row.Key) && row.CanRegister()
            select row.Key);
        foreach (var record in Running) record.OnStart();
    }

    /// <summary>The prologue is over: the newcomer's event begins, and the calendar with it.</summary>
    public void AddEvent()
    {
        if (TableAccess.GetTableEventInfoDictionary()?.Find(static row => row.limitType == EVENT_LIMITS_TYPE.LIMIT_NEWBIE && row.GetState() == SeasonEventState.Open) is { } welcome)
            AddEventData(welcome.Key);
        OnStart();
        APIManager.Instance.OnStartEventTimer();
    }

    /// <summary>Whether the player is far enough for the event.</summary>
    public static bool IsStartingEvent(string key) => TableAccess.GetTableEventInfoData(key) is { } row && !UserDataManager.User.IsPrologue()
        && (row.limitType != EVENT_LIMITS_TYPE.LIMIT_LEVEL || UserDataManager.User.Level >= row.limitValue);

    /// <summary>Every second: ends the events that have closed, and lets in those that have opened. Those with a condition are presented at a camp.</summary>
    public void OnRefresh()
    {
        foreach (var record in Running.Reverse())
            if (record.eventInfo is { IsOver: true } row) End(row.Key);
        for (var i = Waiting.Count - 1; i >= 0; i--)
        {
            if (TableAccess.GetTableEventInfoData(Waiting[i]) is not { } row || row.GetState() != SeasonEventState.Open) continue;
            if (row.HasFlag(EVENT_ELEMENT_FLAG.CONDI) || !IsStartingEvent(row.Key) || !row.ClearPreCondi()) continue;
            Logic_Event.isShowEventStartToast = true;
            AddEventData(row.Key);
        }
    }

    public void AddEventData(string key)
    {
        Waiting.Remove(key);
        if (IsAliveEvent(key)) return;
        var record = eData[key] = TakeFromAside(key) ?? new EventData(key);
        record.Init();
        record.OnStart();
        if (record.HasFlag(EVENT_ELEMENT_FLAG.CONDI)) condiData.TryAdd(key, false);
        if (record.HasFlag(EVENT_ELEMENT_FLAG.HAS_BTN)) UIStateManager.Send(EventMessageKeys.OnRefreshEventBtn);
    }

    public void RemoveEventData(string key) => eData.Remove(key);

    /// <summary>The player has done what the event asked: it ends for good, and those that waited for it may begin.</summary>
    public void ClearCondiEvent(string key)
    {
        if (IsClearCondiEvent(key)) return;
        condiData[key] = true;
        if (!IsAliveEvent(key)) return;
        End(key);
        ServerSave.Upload(RSN_KEY.EVENT_TOWER).Forget();
    }

    private void PutAside(EventData record)
    {
        aside.Add(record);
        if (aside.Count > MostAside) aside.RemoveAt(0);
    }

    private void LeaveForLater(EventData record)
    {
        var quests = UserDataManager.UserQuest;
        var index = record.GetLogEventIndex();
        record.questData = quests.EventQuestDatas.FindLast(board => board.key == index) ?? record.questData;
        quests.RemoveEventQuest(index);
        if (record.worldData is { } world && UserDataManager.EventWorld == world) UserDataManager.User.CurrentWorld = 1;
        RemoveEventData(record.eventKey!);
        PutAside(record);
    }

    /// <summary>The same event, or else a later one of its kind.</summary>
    private EventData? TakeFromAside(string key)
    {
        var preset = TableAccess.GetTableEventInfoData(key)?.eventPreset;
        var found = aside.Find(record => record.eventKey == key) ?? aside.Find(record => record.eventInfo is { IsToCome: true } row && row.eventPreset == preset);
        if (found is not { } record) return null;
        aside.Remove(record);
        // Another turn has a rank of its own to pay.
        record.hasEnded &= record.eventKey == key;
        (record.eventKey, record.startTime) = (key, APIManager.GetNowUnixTime());
        return record;
    }

    /// <summary>The saves come last: none holds a record that has ended already.</summary>
    private void End(string key)
    {
        var record = eData[key];
        var kept = record.eventInfo is { IsOver: true } row && !row.IsWaitingAnew() ? record.CopyAtEnd() : null;
        UserDataManager.Instance.AsOneStep(() =>
        {
            record.EndSeason();
            RemoveEventData(key);
            if (kept is not null) PutAside(kept);
        });
        UIStateManager.Send(EventMessageKeys.Update_Item);
        UIStateManager.Send(EventMessageKeys.OnRefreshEventBtn);
        UserDataManager.Instance.OnSaveData(UserDataType.ALL);
        ServerSave.Upload("END_EVENT").Forget();
        SettleRanks().Forget();
    }
}
