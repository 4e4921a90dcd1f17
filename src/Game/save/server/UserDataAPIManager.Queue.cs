namespace Tovrin;

public sealed partial class UserDataAPIManager
{
    /// <summary>Whether a save waits or runs.</summary>
    public bool IsBusy => _reserveRequests.Count > 0;

    /// <summary>A place in the queue; it is given up when this is disposed, however the work ended.</summary>
    private sealed class Place : IDisposable
    {
        private readonly List<ulong> _queue;

        public Place(List<ulong> queue, ulong number)
        {
            (_queue, Number) = (queue, number);
            queue.Add(number);
        }

        public ulong Number { get; }

        public void Dispose() => _queue.Remove(Number);
    }

    private Place Queue() => new(_reserveRequests, ++_lastRequestIndex);

    /// <summary>For work that must not meet a save, such as loading another game. Never wait for a save within the turn.</summary>
    public async Task<IDisposable> TakeTurnAsync()
    {
        var place = Queue();
        await WaitToTurnProcessAsync(place.Number);
        return place;
    }

    public async Task WaitToTurnProcessAsync(ulong reqId)
    {
        if (_reserveRequests[0] != reqId) await Delay.Until(() => _reserveRequests[0] == reqId);
    }
}
