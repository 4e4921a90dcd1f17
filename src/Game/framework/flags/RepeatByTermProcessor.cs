namespace Tovrin;

/// <summary>
/// A job that repeats by server time: after the long term when it went well, after the short one when it failed or may not run now.
/// It never runs twice at once. Times are Unix seconds.
/// </summary>
public abstract class RepeatByTermProcessor(long successTerm, long failTerm, long lastCheckTime)
{
    private long _lastCheckTime = lastCheckTime;
    private bool _succeeded = true;
    private bool _processing;

    protected abstract bool CheckEnableProcess();

    protected abstract Task<bool> InternalProcessAsync(long currentTime);

    public void Tick(long currentTime)
    {
        if (_processing || Math.Abs(currentTime - _lastCheckTime) <= (_succeeded ? successTerm : failTerm)) return;
        if (CheckEnableProcess()) ProcessAsync(currentTime).Forget();
        else UpdateLastCheckTime(currentTime, false);
    }

    public void UpdateLastCheckTime(long currentTime, bool success)
    {
        _lastCheckTime = currentTime;
        _succeeded = success;
    }

    /// <summary>The next term counts from the start of the run. An error counts as a failure.</summary>
    public async Task ProcessAsync(long currentTime)
    {
        _processing = true;
        var success = false;
        try
        {
            success = await InternalProcessAsync(currentTime);
        }
        finally
        {
            UpdateLastCheckTime(currentTime, success);
            _processing = false;
        }
    }
}
