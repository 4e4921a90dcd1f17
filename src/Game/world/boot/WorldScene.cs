using System.Globalization;

namespace Tovrin;

/// <summary>Where the game begins: it sets up the scene, and under the title starts one service after the other.</summary>
public sealed partial class WorldScene
{
    private readonly BlockSaveUserDataFlag _blockSaveUserDataFlag = new();
    private readonly HttpApiCommonErrorProcessor _errorProcessor;
    private readonly ServerClock _clock;

    /// <summary>Makes the scene and shows the title; nothing loads yet.</summary>
    internal WorldScene(ServerClock clock, IApiLogger? apiLogger = null)
    {
        _clock = clock;
        _errorProcessor = new HttpApiCommonErrorProcessor(_blockSaveUserDataFlag);
        QuenrikContext.Initialize();
        LocalizeManager.Instance.Initialize();
        Place("CameraManager");
        // The title covers it all, and there is no map yet.
        WorldCamera.Main!.Draws = false;
        Place(ConstValue.HERO_MANAGER);
        new SceneObject(nameof(UnitManager)).Add<UnitManager>();
        new SceneObject(nameof(MapManager)).Add<MapManager>();
        var screen = UIManager.Instance;
        screen.MainView = Util.LoadInstantiate<UIWorldMainView>(UIWorldMainView.PrefabPath, screen.UICanvas)!;
        screen.MainView.UITitle = screen.ShowTitle();
        UIStateManager.Instance.SetNextStateImmediately<UIWorldReadyState>();
        APIManager.Instance.Initialize(apiLogger ?? new BasicApiLogger(), _clock, _blockSaveUserDataFlag, _errorProcessor);
    }

    /// <summary>The title has gone and the world has faded in.</summary>
    public static bool IsRunning =>
        UIStateManager.Instance.GetCurState() is UIWorldRunState { IsLoaded: true } screen && !screen.IsOpen(EventMessageKeys.OpenFadeSoftPopup);

    /// <summary>Starts the game, once <see cref="ServerAddresses"/> says where its server is. From here on it only needs frames.</summary>
    public static void Start(ISimpleInjectionSetting? setting = null)
    {
        Prepare();
        DeviceSettings.Apply();
        setting ??= new BasicSimpleInjectionSetting();
        var scene = new WorldScene(new ServerClock(setting.ClockDecorator), setting.ApiLogger);
        SoundManager.PlayTheme();
        PlayerPrefsManager.AutoReenter = false;
        HostApplication.Watch();
        scene.StartLoading().Forget();
    }

    /// <summary>Under the title nothing waits for the next picture, unless the player is asked something.</summary>
    internal static IDisposable Hasten() => Haste.Begin(static () => UIStateManager.Instance.GetCurState()?.IsEmptyPopup() != false);

    /// <summary>What must hold before the first content is read.</summary>
    public static void Prepare()
    {
        CultureInfo.CurrentCulture = CultureInfo.DefaultThreadCurrentCulture = CultureInfo.InvariantCulture;
        MainThread.Claim();
        SpriteSheet.Teach();
        TextMaker.Teach();
        AudioClip.Teach();
        Prefab.Teach();
    }

    /// <summary>A step of the start that fails says so, and is tried again for as long as the player wants.</summary>
    internal static async Task Insist(Func<Task> step)
    {
        while (true)
        {
            try
            {
                await step();
                return;
            }
            catch (Exception error) when (error is not OperationCanceledException)
            {
                Faults.Report(error, "The start");
            }
            UIManager.Instance.HideLoading();
            var (title, question) = (UtilDunmere.Localize("LocalizeUIStart000000"), UtilDunmere.Localize("LocalizeUIStart000001"));
            if (await UIStateManager.Instance.WaitOkCancelPopupCloseAsync(title, question)) continue;
            // What is in memory may be half a game: it must not be saved.
            HostApplication.EndNow();
            throw new OperationCanceledException();
        }
    }

    private static Task Insist(Action step) => Insist(() =>
    {
        step();
        return Task.CompletedTask;
    });

    private static void Place(string name)
    {
        var prefab = Assets.Load<Prefab>("Prefab/World/" + name) ?? throw new FileNotFoundException($"The content has no Prefab/World/{name}.xml");
        prefab.Create().Name = name;
    }
}
