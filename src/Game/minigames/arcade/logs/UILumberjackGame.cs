/*
 * Carries the stage, its goal and the mode from the lobby to the coat stand. Create fills the
 * param, the view's Begin hands its values to the LumberjackManager and sets the camera zoom, and
 * BookTable later asks the same manager to book the run, so the view keeps no score of its own.
 */
namespace Tovrin;

/// <summary>The screen of a run at the coat stand.</summary>
[ExhibitedInPlay]
public class UILumberjackGameParam : ArcadeParam<UILumberjackGameParam>
{
    /// <summary>The stage's goal, in logs.</summary>
    public int MaxStage { get; set; }

    /// <summary>
    /// Filled in both modes: the lobby sends the stage on show and its goal even with IsInfinity
    /// set, so that flag alone tells the two runs apart.
    /// </summary>
    public int Stage { get; set; }

    public bool IsInfinity { get; set; }

    protected override EVENT_TYPE Kind => EVENT_TYPE.LumberJack;

    public static UILumberjackGameParam Create(string key, EventData eData, int goal, int stage, bool isInfinity)
    {
        var param = Create(key, eData);
        (param.MaxStage, param.Stage, param.IsInfinity) = (goal, stage, isInfinity);
        return param;
    }
}

public class UILumberjackGameModel : UIBasePopupModel<UILumberjackGameParam>;

[OpenedBy(EventMessageKeys.OpenLumberjackGameView)]
public class UILumberjackGameState : UIBasePopupState<UILumberjackGameModel, UILumberjackGameView>;

public class UILumberjackGameView : ArcadeGameView<UILumberjackGameModel>
{
    private const float Zoom = 8;

    private LumberjackManager Game = null!;

    protected override string Lobby => EventMessageKeys.OpenLumberjackPopup;

    protected override string OpeningSound => "SOUND_EVENT_RUMBERJACK_0001";

    protected override Task BookTable()
    {
        Game.Book();
        return Task.CompletedTask;
    }

    protected override void Begin()
    {
        var param = Model.Param;
        Game.Initialize(param.eData, param.MaxStage, param.Stage, param.IsInfinity);
        CameraManager.Instance.SetCameraZoom(Zoom);
    }
}
