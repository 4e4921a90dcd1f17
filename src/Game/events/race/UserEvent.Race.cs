namespace Tovrin;

/// <summary>Buildings end one stage of the race and open the next. Both happen at once, and are shown when the screen is free.</summary>
public sealed partial class UserEvent
{
    private const float CalmSeconds = 0.6f;

    public async Task OnStartTovrinRace(string buildingKey)
    {
        var stages = TableAccess.GetTableRaceEventDictionary();
        var ending = stages?.Find(row => row.endPoint == buildingKey);
        var ended = ending is null ? null : ltvRankData;
        var isWon = ending is not null && EndRace(ending.category);
        if (ended is not null) Logic_LTVRace.LogEnd(ended, isWon);
        var begun = stages?.Find(row => row.startPoint == buildingKey) is { } next ? StartRace(next.category) : null;
        if (ended is not null || begun is not null) UserDataManager.Instance.OnSaveData(UserDataType.ALL);
        if (ended is not null && await ScreenIsFree())
        {
            UIStateManager.Send(EventMessageKeys.OpenLTVRaceEventPopup, UIRaceEventPopupParam.Create(ended));
            UIStateManager.Send(EventMessageKeys.OnEndRaceEvent, isWon);
            await Delay.Until(static () => !OpenPopups.Any(EventMessageKeys.OpenLTVRaceEventPopup));
            if (isWon) UIStateManager.Send(EventMessageKeys.OpenCompensationPopup, UICompensationPopupParam.Create([new RewardData(ending!.rewardKey, ending.rewardAmount)]));
        }
        if (begun is not null && await ScreenIsFree() && ltvRankData == begun && !begun.IsMatched()) UIStateManager.Send(EventMessageKeys.OpenLTVRaceEventPopup);
    }

    /// <summary>The stage is open; the player starts it himself.</summary>
    public EventLTVRankData StartRace(int category)
    {
        ltvRankData = new EventLTVRankData(category);
        Logic_LTVRace.LogTry(ltvRankData);
        UIPackage.Current?.OnStartTovrinRace();
        return ltvRankData;
    }

    /// <summary>The first stage, without its building and without a word to the log.</summary>
    public void OnCheatStart()
    {
        ltvRankData = new EventLTVRankData(0);
        UIPackage.Current?.OnStartTovrinRace();
    }

    /// <summary>The stage is over, and its prize granted, without a word to the log.</summary>
    /// <returns>Whether it is won; false, too, while no race runs.</returns>
    public bool EndRace(int category)
    {
        if (ltvRankData is not { } race || TableAccess.GetTableRaceEventDictionary()?.Find(row => row.category == category) is not { } stage) return false;
        var isWon = ltvSuccess[stage.category] = race.eventIdx == stage.category && race.IsAtTarget;
        ltvRankData = null;
        UIPackage.Current?.EndTovrinRace();
        if (!isWon) return false;
        UserDataManager.UserInventory.AddInventoryItem(stage.rewardKey, 0, stage.rewardAmount, RSN_KEY.EVENT_NEWBIE_AI, sequence: true);
        ServerSave.Upload("TOVRIN_RACE").Forget();
        return true;
    }

    /// <summary>A lamp brings shows, lessons and new buttons of its own, with short gaps between them.</summary>
    /// <returns>False when there is no screen, or another game was loaded meanwhile.</returns>
    private async Task<bool> ScreenIsFree()
    {
        for (var calm = 0f; calm < CalmSeconds; await Delay.NextFrame())
        {
            if (UserDataManager.UserEvent != this || LiveField.Party is not { } party) return false;
            var isBusy = OpenPopups.Any() || UserDataManager.UserTutorial.IsPlaying() || !party.Control || !LiveField.IsWorld || UserDataManager.User.IsUnlocking;
            calm = isBusy ? 0 : calm + Clock.RealDelta;
        }
        return true;
    }
}
