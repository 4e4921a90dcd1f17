namespace Tovrin;

/// <summary>
/// The head of the screen in a mode that has one of its own. It stands in the main view with the id "ModeTops", and shows in place
/// of <see cref="UIDungeonTop"/> while its mode runs.
/// </summary>
public abstract class ModeTop : UIBase
{
    public abstract FIELD_TYPE Field { get; }

    /// <summary>Where there is one, the run's timer shows and feeds it.</summary>
    public RunClock? TimerObj { get; set; }

    public override void OnEnter() => TimerObj?.Object.SetActive(false);

    public override void OnRenewal() { }

    public override void OnExit() => TimerObj?.StopFlashing();

    public void OnClickPause() => UIStateManager.PauseGame();
}
