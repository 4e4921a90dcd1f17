namespace Tovrin;

/// <summary>The canvases on which all screens stand, and what they share: covers, toasts and flying icons.</summary>
public partial class UIManager : MonoSingletonWithCreateDontDestory<UIManager>, IUIManager
{
    private const string ShellFolder = "Prefab/UI/Shell/";

    private UIInstantToastFrame? _instantToastFrame;

    /// <summary>The HUD stands here.</summary>
    public SceneObject UICanvas { get; private set; } = null!;

    /// <summary>Labels and bars over the map.</summary>
    public SceneObject WorldCanvas => PoolManager.WorldUIPool.Object;

    /// <summary>News from the field: over the HUD, under whatever the player has opened.</summary>
    private SceneObject NewsCanvas { get; set; } = null!;

    public Announcer Announcer { get; private set; } = null!;

    /// <summary>Popups hang here.</summary>
    public SceneObject PopupCanvas { get; private set; } = null!;

    /// <summary>Over the popups: pictures of those that have just closed.</summary>
    private SceneObject PartingCanvas { get; set; } = null!;

    /// <summary>Over the popups: the HUD's top bar moves here, so that the player sees what he can spend.</summary>
    public SceneObject PopoverUnderLoadingRoot { get; private set; } = null!;

    /// <summary>Popovers, toasts and the tutorial's pointer.</summary>
    public SceneObject PopoverCanvas { get; private set; } = null!;

    /// <summary>Takes all touches while the camera or the party is on its way.</summary>
    public SceneObject PopoverBlockObj { get; private set; } = null!;

    /// <summary>Lies beside an open popover.</summary>
    public SceneObject PopoverVeil { get; private set; } = null!;

    public UIInstantToastFrame InstantToastFrame => _instantToastFrame ??= Part<UIInstantToastFrame>("InstantToastFrame", EffectCanvas);

    /// <summary>Over the loading cover, too: what is not the game's own to ask.</summary>
    public SceneObject OutsideCanvas { get; private set; } = null!;

    /// <summary>What flies over everything and takes no touches.</summary>
    private SceneObject EffectCanvas { get; set; } = null!;

    private SceneObject CoverCanvas { get; set; } = null!;

    /// <summary>Where a place of the world is seen on the canvases.</summary>
    public static Vector2 ToCanvas(Vector2 world) => WorldCamera.Main?.ToCanvas(world) ?? Canvas.FullSize / 2;

    public void Initialize() => PopoverManager.Instance.Initialize();

    /// <summary>All is ready from the first use on: the boot asks its questions long before <see cref="Initialize"/>.</summary>
    protected override void OnCreated()
    {
        base.OnCreated();
        UICanvas = AddCanvas(nameof(UICanvas), CanvasLayer.Screen).Object;
        NewsCanvas = AddCanvas(nameof(NewsCanvas), CanvasLayer.Screen, order: 1).Object;
        Announcer = NewsCanvas.Add<Announcer>();
        PopupCanvas = AddCanvas(nameof(PopupCanvas), CanvasLayer.Popup).Object;
        var parting = AddCanvas(nameof(PartingCanvas), CanvasLayer.Popup, order: 1);
        parting.TakesTouches = false;
        PartingCanvas = parting.Object;
        PopoverUnderLoadingRoot = AddCanvas(nameof(PopoverUnderLoadingRoot), CanvasLayer.Popup, order: 2).Object;
        PopoverCanvas = AddCanvas(nameof(PopoverCanvas), CanvasLayer.Popover).Object;
        CoverCanvas = AddCanvas(nameof(CoverCanvas), CanvasLayer.Top).Object;
        OutsideCanvas = AddCanvas(nameof(OutsideCanvas), CanvasLayer.Top, order: 1).Object;
        var effects = AddCanvas(nameof(EffectCanvas), CanvasLayer.Popover, order: 1);
        effects.TakesTouches = false;
        EffectCanvas = effects.Object;
        PopoverVeil = AddBlocker(nameof(PopoverVeil), PopoverCanvas);
        PopoverVeil.Add<PopoverVeil>();
        PopoverBlockObj = AddBlocker(nameof(PopoverBlockObj), PopoverCanvas);
        Button.Heard = UIButtonBase.PlayClick;
    }

    private Canvas AddCanvas(string name, CanvasLayer layer, int order = 0)
    {
        var canvas = Canvas.Create(name, layer, order);
        canvas.Object.SetParent(Object);
        return canvas;
    }

    private static SceneObject AddBlocker(string name, SceneObject parent)
    {
        var blocker = new SceneObject(name, parent);
        blocker.Add<TouchArea>().Layout.Stretch();
        blocker.SetActive(false);
        return blocker;
    }

    /// <summary>The shell's own prefabs are made when they are first needed.</summary>
    private static T Part<T>(string name, SceneObject parent) where T : Component =>
        Util.LoadInstantiate<T>(ShellFolder + name, parent) ?? throw new InvalidOperationException($"{ShellFolder}{name}.xml is missing or no {typeof(T).Name}");
}
