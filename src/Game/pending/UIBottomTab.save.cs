namespace Tovrin;

public partial class UIBottomTab
{
    /// <summary>The wallet calls this, also while there is no HUD.</summary>
    public static void ResetNotes() { }
}
