using System.Collections;

namespace Tovrin;

public abstract class BaseGameSampleState : BaseGameState
{
    /// <summary>For a state that shows how far the loading has come.</summary>
    public virtual void SetLoading(float ratio) { }
}

/// <summary>The game's side of the start. The demo's scene stands already; a state that has to load it first sets <see cref="IsSceneLoad"/> after its parameters.</summary>
public class GameSampleReadyState : BaseGameSampleState
{
    public SceneLoadState? SceneLoader { get; private set; }

    public bool IsSceneLoad { get; protected set; } = true;

    public override void SetParams(IEventParam? stateParams)
    {
        base.SetParams(stateParams);
        IsSceneLoad = false;
    }

    public override void OnEnter()
    {
        base.OnEnter();
        if (IsSceneLoad) SceneLoader = Owner.AddSubState<SceneLoadState>(EventParam.Create(SampleScene.Demo));
        else SetNextState();
        UIStateManager.Instance.SetNextState<UISampleReadyState>();
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        if (SceneLoader?.Advance() != true) return;
        RemoveSceneLoader();
        SetNextState();
    }

    public virtual void SetNextState() => Owner.SetNextStateImmediately<GameSampleRunState>();

    public void RemoveSceneLoader()
    {
        SceneLoader?.RemoveStateImmediately();
        SceneLoader = null;
        GC.Collect();
        SetLoading(0.3f);
    }
}

/// <summary>Where a game would play. It offers the two messages by which a slower start talks to its screen.</summary>
public class GameSampleRunState : BaseGameSampleState
{
    public const string CompletedLoading = "CompletedLoading", SetPrecache = "SetPrecache", SetPrecacheIcon = "SetPrecacheIcon";

    public bool IsNextScene { get; set; }

    public IEnumerator InitScene()
    {
        yield return null;
        UIStateManager.Send(CompletedLoading);
    }

    public void ReqPreLoad()
    {
        UIStateManager.Send(SetPrecache);
        UIStateManager.Send(SetPrecacheIcon);
    }

    /// <summary>For a game that has a town.</summary>
    public virtual void LoadTownUI() { }
}
