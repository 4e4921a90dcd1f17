namespace Tovrin;

/// <summary>The floors of an event's tower.</summary>
public sealed partial class WorldEventData
{
    /// <summary>The event favours this hero.</summary>
    public bool IsBuffHero(string heroKey) => info?.tblPreset.targetHeros.Contains(heroKey) == true;

    public bool IsReceivedReward(int floor) => getRewards.Contains(floor);

    public void GetReward(int floor) => getRewards.Add(floor);

    public void RemoveReward(int floor) => getRewards.Remove(floor);

    /// <summary>The run itself is not waited for.</summary>
    /// <param name="curLv">The floor, from 0.</param>
    /// <param name="create">The party comes from the world, not from another floor.</param>
    /// <returns>Whether the run begins: not after a toast has said why, or when the player would rather empty his bag.</returns>
    public Task<bool> OnEnterTower(int curLv, bool create)
    {
        if (info is not { } row || row.GetState() == SeasonEventState.Close || (!row.isInf && row.GetLeftSeasonTime() < EventData.LastCallSeconds))
            return Refuse("LocalizeSeasonEventToast000002");
        if (row.GetFloors().Find(floor => floor.floor == curLv + 1) is not { } next) return Refuse("LocalizeUITower000012");
        if (!row.HasFlag(EVENT_ELEMENT_FLAG.BONFIRE) && UnitManager.Instance.GetHeroCount(FIELD_TYPE.EVENT_TOWER) == 0) return Refuse("LocalizeUIToast000023");

        var answer = new TaskCompletionSource<bool>();
        Logic_InventoryCheck.CheckItemCount(FIELD_TYPE.EVENT, Enter, () => answer.TrySetResult(false));
        return answer.Task;

        void Enter()
        {
            if (!create) DungeonManager.Instance.ClearSystem();
            (Logic_Event.curEWorldData, LvC) = (this, curLv);
            DungeonManager.Instance.ReadyDungeonSystem(FIELD_TYPE.EVENT_TOWER, next, create, -1).Forget();
            WorldBehind.CloseIfOpen(EventMessageKeys.OpenEventTowerPopup);
            answer.TrySetResult(true);
        }

        static Task<bool> Refuse(string why)
        {
            Toast.Show(why);
            return Task.FromResult(false);
        }
    }
}
