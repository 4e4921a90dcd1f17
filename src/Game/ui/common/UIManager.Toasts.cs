namespace Tovrin;

public partial class UIManager
{
    private const string Good = "SOUND_BTN_0004", Refused = "SOUND_BTN_0005";

    /// <summary>Over whatever lies on top: the till covers even the popovers.</summary>
    private static SceneObject ToastCanvas => Instance.OutsideCanvas.Children.Any(static child => child.IsActive) ? Instance.OutsideCanvas : Instance.PopoverCanvas;

    /// <summary>Tells the player something in one line that goes away by itself. Mostly it is why something can't be.</summary>
    public static void ShowToast(string msg, bool isGood = false) =>
        ShowToast(ToastCanvas, msg, Color.Black, Color.White, 0.5f, ToastSkinType.Basic, 1, isGood ? Good : Refused);

    /// <param name="posY">From 0 at the foot of the screen to 1 at its top.</param>
    /// <param name="duration">Seconds between coming and going.</param>
    public static void ShowToast(string msg, Color bgColor, Color textColor, float posY, ToastSkinType toastSkinType, float duration) =>
        ShowToast(ToastCanvas, msg, bgColor, textColor, posY, toastSkinType, duration, Refused);

    /// <summary>A place was reached, or a building stands. It answers no click, so it never covers a popup.</summary>
    public static void ShowNews(string msg, float posY, ToastSkinType toastSkinType)
    {
        // Whoever goes out and in again reads the camp's name once.
        foreach (var standing in Instance.NewsCanvas.GetAllBelow<UIToastPopup>(alsoInactive: false).Where(standing => standing.Says(msg))) standing.Leave();
        ShowToast(Instance.NewsCanvas, msg, Color.White, Color.White, posY, toastSkinType, 2, Good);
    }

    private static void ShowToast(SceneObject canvas, string msg, Color bgColor, Color textColor, float posY, ToastSkinType toastSkinType, float duration, string sound)
    {
        Log.Info("Toast: " + msg);
        SoundManager.OnPlay(sound);
        var name = toastSkinType switch
        {
            ToastSkinType.None or ToastSkinType.Basic => "UIToastPopup",
            ToastSkinType.Rhombus => "UIRhombusToastPopup",
            ToastSkinType.Building => "UIBuildingToastPopup",
            _ => "UIDungeonToastPopup",
        };
        PoolManager.UIPool.Spawn<UIToastPopup>(name, canvas)?.OnEnter(msg, bgColor, textColor, posY, toastSkinType, duration);
    }
}
