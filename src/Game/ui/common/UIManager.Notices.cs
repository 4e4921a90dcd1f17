namespace Tovrin;

public partial class UIManager : IUIManager
{
    /// <summary>The cover over the whole screen that takes all touches.</summary>
    public bool IsLoading { get; private set; }

    /// <summary>The small sign of a running request.</summary>
    public bool IsAsyncLoading { get; private set; }

    public int SequenceCount { get; set; }

    public void ShowLoading() => IsLoading = true;

    public void HideLoading() => IsLoading = false;

    public void ShowAsyncLoading() => IsAsyncLoading = true;

    public void HideAsyncLoading(bool success) => IsAsyncLoading = false;
}
