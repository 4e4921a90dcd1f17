/*
 * Circles a marker and adds dots to a text for 1 to 1.5 seconds, then starts the race and asks for
 * the game page.
 */
namespace Tovrin;

/// <summary>A short search for rivals. The race starts after it, also when the popup was closed meanwhile.</summary>
public sealed class UIRaceEventMatching : UIRaceEventFrame
{
    private const float rotationSpeed = 150, radius = 120;
    private const float DotSeconds = 0.3f;

    private Label textMatching = null!;
    private SceneObject Marker = null!;
    private float _seconds;

    public override void OnEnter(EventLTVRankData race, TableRaceEventData stage) => UtilDunmere.WaitFixedSecond(static () =>
    {
        // Comes first, since the game page reads the names and scores that Start sets up.
        Logic_LTVRace.Start();
        UIStateManager.Send(EventMessageKeys.ChangeState, UIRaceEventPopupParamType.GAME);
    }, Chance.Range(1f, 1.5f));

    protected override void OnStep()
    {
        _seconds += Clock.RealDelta;
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(rotationSpeed * _seconds));
        Marker.LocalPosition = radius * new Vector2(cos, sin);
        // At 1 second, 1 / 0.3 gives 3 dots; at 1.25 the count is 4 and wraps to none.
        textMatching.Text = UtilDunmere.Localize("LocalizeSeasonEventUiInfo81") + new string('.', (int)(_seconds / DotSeconds) % 4);
    }
}
