namespace Tovrin;

/// <summary>Covers the way from one scene to the next, with a bar that shows how far it has come.</summary>
public class SceneCurtain : Component
{
    private Bar progress = null!;

    private SceneLoadState? _loader;

    public static void Open(string scene)
    {
        if (Scene.Find<SceneCurtain>() is not null) return;
        var curtain = SampleScene.Read("Prefab/Scenes/Curtain").Create<SceneCurtain>();
        curtain.Object.KeepAcrossScenes();
        curtain._loader = GameStateManager.Instance.AddSubStateImmediately<SceneLoadState>(EventParam.Create(scene));
    }

    protected override void OnStep()
    {
        if (_loader is null) return;
        progress.Value = _loader.AsyncState?.Progress ?? 0;
        if (!_loader.Advance()) return;
        _loader.RemoveStateImmediately();
        _loader = null;
        Object.Destroy();
    }
}

/// <summary>On a button: it leads to a scene.</summary>
public class SceneDoor : Component
{
    public string To { get; set; } = SampleScene.Menu;

    protected override void OnCreated() => Get<Button>()!.Clicked += () => SceneCurtain.Open(To);
}
