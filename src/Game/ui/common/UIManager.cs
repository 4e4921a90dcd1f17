namespace Tovrin;

/// <summary>The canvases and the screens' shared parts.</summary>
public partial class UIManager : MonoSingletonWithCreateDontDestory<UIManager>
{
    /// <summary>Popups hang here.</summary>
    public SceneObject? PopupCanvas { get; set; }

    /// <summary>Tells the player something in one line that goes away by itself.</summary>
    public static void ShowToast(string msg) => Log.Info("Toast: " + msg);
}
