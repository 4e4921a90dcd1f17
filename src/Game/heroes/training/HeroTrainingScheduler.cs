namespace Tovrin;

/// <summary>Waits for the next piece of every slot that is still filling.</summary>
public sealed class HeroTrainingScheduler(HeroTrainingCalculator calculator) : IDisposable
{
    /// <summary>A wait goes on for as long as it is its slot's entry here.</summary>
    private readonly Dictionary<int, object> _waits = [];

    /// <summary>A slot has one more piece.</summary>
    public event Action<int>? OnSlotUpdated;

    public int GetScheduledCount() => _waits.Count;

    public async Task RestartScheduleAsync(int slotIndex)
    {
        _waits.Remove(slotIndex);
        var now = APIManager.GetNowUnixTime();
        var end = now + calculator.GetNextRemainTime(now, UserDataManager.UserHeroTraining[slotIndex]);
        if (end <= now) return;

        var wait = _waits[slotIndex] = new object();
        while (APIManager.GetNowUnixTime() < end)
        {
            await Delay.NextFrame();
            if (_waits.GetValueOrDefault(slotIndex) != wait) return;
        }
        _waits.Remove(slotIndex);
        OnSlotUpdated?.Invoke(slotIndex);
    }

    public void Clear() => _waits.Clear();

    public void Dispose() => Clear();
}
