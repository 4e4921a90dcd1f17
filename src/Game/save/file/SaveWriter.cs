namespace Tovrin;

/// <summary>
/// Takes saves to the disk on a thread of its own, so that no frame waits for a flush. Saves that pile up meanwhile give way to the newest.
/// </summary>
/// <param name="onFailure">Called on the thread that made the writer.</param>
internal sealed class SaveWriter(LocalSave file, Action<Exception> onFailure)
{
    private readonly Lock _gate = new();
    private readonly SynchronizationContext? _home = SynchronizationContext.Current;
    private byte[]? _waiting;
    private bool _replaceFormer;
    private Thread? _worker;
    private bool _hasFailed;

    /// <summary>What the file holds: set only after a write has ended well, so that a failed one is tried again.</summary>
    private byte[] _written = [];

    /// <param name="replaceFormer">The copy of the former save is replaced as well.</param>
    public void Write(byte[] json, bool replaceFormer)
    {
        lock (_gate)
        {
            _waiting = json;
            _replaceFormer |= replaceFormer;
            if (_worker is not null) return;
            // Not a background thread: the program doesn't end before it has.
            _worker = new Thread(Work) { Name = "Save writer" };
            _worker.Start();
        }
    }

    /// <summary>Waits for all that was handed in; false when the last of it didn't reach the disk.</summary>
    public bool Flush()
    {
        Thread? worker;
        lock (_gate) worker = _worker;
        worker?.Join();
        lock (_gate) return !_hasFailed;
    }

    private void Work()
    {
        while (TakeNext() is var (json, replaceFormer))
        {
            var failure = TryWrite(json, replaceFormer);
            lock (_gate)
            {
                _hasFailed = failure is not null;
                _replaceFormer |= _hasFailed && replaceFormer;
            }
            if (failure is not null) _home?.Post(_ => onFailure(failure), null);
        }
    }

    private (byte[] Json, bool ReplaceFormer)? TakeNext()
    {
        lock (_gate)
        {
            if (_waiting is null)
            {
                _worker = null;
                return null;
            }
            var next = (_waiting, _replaceFormer);
            (_waiting, _replaceFormer) = (null, false);
            return next;
        }
    }

    private Exception? TryWrite(byte[] json, bool replaceFormer)
    {
        if (!replaceFormer && json.AsSpan().SequenceEqual(_written)) return null;
        try
        {
            file.SaveJson(json, replaceFormer);
            _written = json;
            return null;
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            return failure;
        }
    }
}
