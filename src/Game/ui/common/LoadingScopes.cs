/*
 * Ties the loading signs to using blocks: a scope shows its sign when it is constructed and hides
 * it when disposed. The extension methods create the scopes from an IUIManager, and
 * EmptyAsyncLoadingScope fits where a scope is expected but no sign should appear.
 */
namespace Tovrin;

public interface IAsyncLoadingScope : IDisposable
{
    /// <summary>
    /// False until set, so a block left early by an exception ends as a failure.
    /// </summary>
    bool Success { get; set; }
}

/// <summary>Shows the small sign of a running request, and takes it away a little after its end.</summary>
public sealed class AsyncLoadingScope : IAsyncLoadingScope
{
    private readonly IUIManager _uiManager;
    private readonly float _hideDelay;

    public AsyncLoadingScope(IUIManager uiManager, float hideDelay)
    {
        (_uiManager, _hideDelay) = (uiManager, hideDelay);
        uiManager.ShowAsyncLoading();
    }

    public bool Success { get; set; }

    /// <summary>
    /// Returns at once; the wait and the hiding run on without the caller.
    /// </summary>
    public void Dispose() => HideAsync().Forget();

    private async Task HideAsync()
    {
        await Delay.RealSeconds(_hideDelay);
        // Success is read only now, after the delay in real seconds.
        _uiManager.HideAsyncLoading(Success);
    }
}

public sealed class EmptyAsyncLoadingScope : IAsyncLoadingScope
{
    public bool Success { get; set; }

    public void Dispose() { }
}

/// <summary>Covers the whole screen.</summary>
public sealed class BlockLoadingScope : IDisposable
{
    private readonly IUIManager _uiManager;

    public BlockLoadingScope(IUIManager uiManager)
    {
        _uiManager = uiManager;
        uiManager.ShowLoading();
    }

    public void Dispose() => _uiManager.HideLoading();
}

public static class LoadingScopeExtensions
{
    public static AsyncLoadingScope CreateAsyncScope(this IUIManager uiManager, float hideDelay) => new(uiManager, hideDelay);

    public static BlockLoadingScope CreateBlockScope(this IUIManager uiManager) => new(uiManager);
}
