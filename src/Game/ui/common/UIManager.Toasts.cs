namespace Tovrin;

public partial class UIManager
{
    /// <summary>Tells the player something in one line that goes away by itself.</summary>
    public static void ShowToast(string msg) => ShowToast(msg, Color.Black, Color.White, 0.5f, ToastSkinType.Basic, 1);

    /// <param name="posY">From 0 at the foot of the screen to 1 at its top.</param>
    /// <param name="duration">Seconds between coming and going.</param>
    public static void ShowToast(string msg, Color bgColor, Color textColor, float posY, ToastSkinType toastSkinType, float duration)
    {
        Log.Info("Toast: " + msg);
        var name = toastSkinType switch
        {
            ToastSkinType.None or ToastSkinType.Basic => "UIToastPopup",
            ToastSkinType.Rhombus => "UIRhombusToastPopup",
            ToastSkinType.Building => "UIBuildingToastPopup",
            _ => "UIDungeonToastPopup",
        };
        PoolManager.UIPool.Spawn<UIToastPopup>(name, Instance.PopoverCanvas)?.OnEnter(msg, bgColor, textColor, posY, toastSkinType, duration);
    }
}
