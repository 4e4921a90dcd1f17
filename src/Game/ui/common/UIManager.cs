namespace Tovrin;

/// <summary>The canvases and the screens' shared parts.</summary>
public partial class UIManager : MonoSingletonWithCreateDontDestory<UIManager>
{
    /// <summary>Popups hang here.</summary>
    public SceneObject? PopupCanvas { get; set; }
}
