using System.Collections;

namespace Tovrin;

/// <summary>
/// Loads the scene that its parameters name: in the background, or with a second value false at once. Its owner asks <see cref="Advance"/> every
/// frame, and then removes it.
/// </summary>
public class SceneLoadState : BaseGameSubState
{
    private const float ClearingSeconds = 0.5f, LongestRest = 0.1f;

    private Routine? _work;

    /// <summary>Loaded and activated.</summary>
    public bool IsCompleted { get; set; }

    public bool IsLoad { get; set; }

    public SceneLoad? AsyncState { get; set; }

    public bool IsAsyncLoad { get; set; }

    public string SceneName { get; private set; } = "";

    public override void SetParams(IEventParam? stateParams)
    {
        base.SetParams(stateParams);
        RemoveScene();
        if (stateParams.TryCast<string>(out var name)) (SceneName, IsAsyncLoad) = (name, true);
        else if (stateParams.TryCast<string, bool>(out name, out var isAsync)) (SceneName, IsAsyncLoad) = (name, isAsync);
        _work = Owner.StartRoutine(Load());
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        IsLoad |= AsyncState is { Progress: >= SceneLoad.Loaded };
    }

    public override void OnExit()
    {
        base.OnExit();
        RemoveScene();
    }

    public bool IsActiveScene() => AsyncState is { } load && IsLoad ? load.AllowSceneActivation : IsCompleted;

    public void SetAfterLoading()
    {
        if (AsyncState is not { } load || !IsLoad) return;
        load.AllowSceneActivation = true;
        _work = Owner.StartRoutine(Complete(load));
    }

    /// <summary>Lets the scene in as soon as it is loaded; true once it stands.</summary>
    public bool Advance()
    {
        if (IsActiveScene()) return IsCompleted;
        SetAfterLoading();
        return false;
    }

    /// <summary>A load that has begun is never left hanging; one that hasn't never begins.</summary>
    public void RemoveScene()
    {
        _work?.Stop();
        AsyncState?.AllowSceneActivation = true;
        (AsyncState, IsCompleted, IsLoad) = (null, false, false);
    }

    protected virtual Task UnloadUnusedAssets()
    {
        Assets.Unload<Prefab>();
        return Task.CompletedTask;
    }

    private IEnumerator Load()
    {
        var began = Clock.Time;
        yield return UnloadUnusedAssets();
        yield return Wait.Seconds(Math.Min(ClearingSeconds - (Clock.Time - began), LongestRest));
        if (!IsAsyncLoad) LoadLevel();
        else if ((AsyncState = SampleScene.LoadAsync(SceneName)) is { } load) load.AllowSceneActivation = false;
        else Log.Error($"There is no scene \"{SceneName}\"");
    }

    private void LoadLevel()
    {
        SampleScene.Load(SceneName);
        IsCompleted = IsLoad = true;
    }

    private IEnumerator Complete(SceneLoad load)
    {
        yield return Wait.Until(() => load.IsDone);
        IsCompleted = true;
    }
}
