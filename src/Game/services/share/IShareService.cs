namespace Tovrin;

public enum ShareResult
{
    Done,
    Cancelled,

    /// <summary>The system didn't tell; it counts as done.</summary>
    Unknown,
}

public interface IShareService
{
    Task<ShareResult> ShareAsync(string text);
}

/// <summary>The desktop's way to share: the invitation lies in the clipboard, ready for any letter.</summary>
public sealed class ShareByClipboard : IShareService
{
    public Task<ShareResult> ShareAsync(string text)
    {
        if (Pointer.Source is not { } input) return Task.FromResult(ShareResult.Cancelled);
        input.Clipboard = text;
        Toast.Cheer("LocalizeUIShare000100");
        return Task.FromResult(ShareResult.Done);
    }
}
