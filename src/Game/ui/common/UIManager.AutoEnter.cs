/*
 * Builds the auto-enter frame at its first showing and keeps it: hiding only switches it off, and
 * each showing switches it on before entering it anew.
 */
namespace Tovrin;

public partial class UIManager
{
    /// <summary>Null until it was first shown.</summary>
    [ByCode]
    public UIAbyssAutoEnterFrame? AutoEnterFrame { get; private set; }

    public UIAbyssAutoEnterFrame ActiveAutoPopup()
    {
        AutoEnterFrame ??= Part<UIAbyssAutoEnterFrame>(nameof(AutoEnterFrame), PopoverUnderLoadingRoot);
        AutoEnterFrame.Object.SetActive(true);
        AutoEnterFrame.OnEnter();
        return AutoEnterFrame;
    }

    public void DeActiveAutoPopup() => AutoEnterFrame?.Object.SetActive(false);
}
