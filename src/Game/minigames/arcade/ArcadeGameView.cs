using System.Collections;

namespace Tovrin;

/// <summary>The screen of a run on a field far outside the map. It lifts the lobby's cover, and gives the world back when it closes.</summary>
public abstract class ArcadeGameView<TModel> : UIBasePopupView<TModel> where TModel : UIBasePopupModel
{
    private const string Music = "BGM_0016";

    private SceneObject GameUI = null!;

    /// <summary>The message that opens its lobby.</summary>
    protected abstract string Lobby { get; }

    protected abstract string OpeningSound { get; }

    public override void OnEnter(TModel model)
    {
        base.OnEnter(model);
        IsCloseLock = true;
        GameUI.SetActive(false);
        SoundManager.OnPlay(OpeningSound);
        StartRoutine(OnEnterGame());
    }

    public override void OnExit()
    {
        StopRoutines();
        GameUI.SetActive(false);
        ArcadeTrip.Return(Lobby);
        base.OnExit();
    }

    /// <summary>Starts the run.</summary>
    protected abstract void Begin();

    private IEnumerator OnEnterGame()
    {
        yield return Wait.Seconds(0.5);
        ArcadeTrip.LiftCover();
        GameUI.SetActive(true);
        LiveField.Party?.IsEnableEventGame = true;
        SoundManager.OnPlay(Music);
        Begin();
    }
}
