namespace Tovrin;

/// <summary>What saves and purchases show while they run.</summary>
public interface IUIManager
{
    /// <summary>How many icons still fly to their counters.</summary>
    int SequenceCount { get; }

    void ShowAsyncLoading();

    void HideAsyncLoading(bool success);

    void ShowLoading();

    void HideLoading();
}
