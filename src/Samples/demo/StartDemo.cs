namespace Tovrin;

/// <summary>Starts the demo when its scene is set up, and clears up after it so that it can be started again.</summary>
public class StartDemo : Component
{
    protected override void OnCreated()
    {
        QuenrikContext.Initialize();
        ExampleUserDataManager.Instance.Initialize();
        ExamplePoolManager.Instance.Initialize();
        ExamplePoolManager.Instance.InitializePool(ExamplePoolName.UI);
        GameStateManager.Instance.SetNextStateImmediately<GameSampleReadyState>();
    }

    protected override void OnDestroyed()
    {
        var screens = UIStateManager.Instance;
        UIPopupManager.Instance.CloseAllPopup();
        screens.MainFSM.Clear();
        screens.RemoveSubStateImmediately<UISampleState>();
        screens.SubFSM.Clear();
        GameStateManager.Instance.MainFSM.Clear();
        ExamplePoolManager.Instance.Object.DestroyNow();
    }
}
