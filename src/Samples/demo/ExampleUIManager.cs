/*
 * Gives the demo's states one way to the scene objects under which they place their views.
 * ExampleUIManager finds the scene's UIRootSample when it is created and again in OnChangeScene,
 * and its root properties read from that.
 */
namespace Tovrin;

/// <summary>Names the places of a scene where things are shown.</summary>
public class UIBaseRoot : Component
{
    public SceneObject UICanvasRoot = null!, UIPopupRoot = null!, UIEffectRoot = null!, UIToastRoot = null!, UIPopoverRoot = null!;
}

public class UIRootSample : UIBaseRoot
{
    public SceneObject UISampleStateRoot = null!;
    public UISampleView UISampleView = null!;
}

/// <summary>Stands in the demo's scene, and leads to its roots.</summary>
public class ExampleUIManager : MonoSingleton<ExampleUIManager>
{
    public UIBaseRoot? uiRoot { get; private set; }

    public SceneObject Root => Object;

    public SceneObject UICanvasRoot => Bound.UICanvasRoot;

    public SceneObject UIPopupRoot => Bound.UIPopupRoot;

    public SceneObject UIEffectRoot => Bound.UIEffectRoot;

    public SceneObject UIToastRoot => Bound.UIToastRoot;

    public SceneObject UIPopoverRoot => Bound.UIPopoverRoot;

    public UISampleView? UISampleView => GetRootLobby()?.UISampleView;

    /// <summary>
    /// The root properties pass through here and so fail with a clear message when no root was
    /// found, whereas UISampleView and GetRootLobby give null.
    /// </summary>
    private UIBaseRoot Bound => uiRoot ?? throw new InvalidOperationException("The scene has no UIRootSample");

    public UIRootSample? GetRootLobby() => uiRoot as UIRootSample;

    /// <summary>
    /// Must run again after a change of scene, or uiRoot still points to the old scene's root.
    /// </summary>
    public void OnChangeScene() => uiRoot = Scene.Find<UIRootSample>();

    protected override void OnCreated() => OnChangeScene();
}
