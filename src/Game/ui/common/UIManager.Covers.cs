namespace Tovrin;

/// <summary>Covers and the blocker are plain switches: one hide ends any number of shows.</summary>
public partial class UIManager
{
    private const float AsyncLingerSeconds = 1;

    /// <summary>How far the sign of a running request sinks while a popup is open: below its window it covers nothing.</summary>
    private const float BelowWindow = -292;

    private SceneObject? _blockObj;
    private SceneObject? _loadingObj;
    private Toggler? _asyncLoadingObj;
    private Routine? _hideHandle;

    public bool IsBlocked => _blockObj?.IsSwitchedOn == true;

    /// <summary>The cover over the whole screen that takes all touches.</summary>
    public bool IsLoading => _loadingObj?.IsSwitchedOn == true;

    /// <summary>The small sign of a running request.</summary>
    public bool IsAsyncLoading => _asyncLoadingObj?.Object.IsSwitchedOn == true;

    /// <summary>Keeps touches from all that is open now. A popup that opens later lies over the blocker and can be answered.</summary>
    public static void SetBlock(bool block)
    {
        var blocker = Instance._blockObj ??= AddBlocker("BlockObj", Instance.PopupCanvas);
        if (block) blocker.SiblingIndex = int.MaxValue;
        blocker.SetActive(block);
    }

    public void ShowLoading() => (_loadingObj ??= Part<FadeIn>("LoadingCover", CoverCanvas).Object).SetActive(true);

    public void HideLoading() => _loadingObj?.SetActive(false);

    public void ShowAsyncLoading()
    {
        _asyncLoadingObj ??= Part<Toggler>("SavingSign", CoverCanvas);
        _asyncLoadingObj.Object.Layout!.Bottom = OpenPopups.Any() ? BelowWindow : 0;
        _asyncLoadingObj.Object.SetActive(true);
        _asyncLoadingObj.SetToggle(false);
    }

    /// <summary>After a success the sign shows a tick for a second; after a failure it is gone at once.</summary>
    public void HideAsyncLoading(bool success)
    {
        _hideHandle?.Stop();
        if (_asyncLoadingObj is not { } sign) return;
        if (success)
        {
            sign.SetToggle(true);
            _hideHandle = UtilDunmere.WaitSecond(() => sign.Object.SetActive(false), AsyncLingerSeconds);
        }
        else sign.Object.SetActive(false);
    }
}
