using Tovrin.Protocol;

namespace Tovrin;

/// <summary>Prompts after which the game can't go on.</summary>
internal static class FinalPrompt
{
    /// <summary>Never completes: whoever waits for it must not go on.</summary>
    public static Task ShowAsync(string title, string desc, Action onConfirm)
    {
        // The cover would lie over the button.
        UIManager.Instance.HideLoading();
        UIStateManager.Instance.Open(UIOkCancelPopupParam.Tell(title, desc, onConfirm));
        return new TaskCompletionSource().Task;
    }

    public static string Describe(ErrorCode errorCode) =>
        UtilDunmere.LocalizeFormat("LocalizeUICommon000033", errorCode, GameVersion.Text);
}
