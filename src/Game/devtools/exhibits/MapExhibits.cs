/*
 * Shows the running game on the map, from a plain start to steering, camping and defeat. Town and
 * FirstMorning end when the start does; the others act on the game afterwards and wait for the
 * effect.
 */
namespace Tovrin;

/// <summary>The running game as the player sees it.</summary>
internal static class MapExhibits
{
    /// <summary>
    /// Camp and Defeat both walk the party here before they go on.
    /// </summary>
    private static readonly Vector2 Meadow = new(102, -25);

    [Exhibit]
    private static Task Town() => RunningGame.Start();

    [Exhibit]
    private static Task FirstMorning() => RunningGame.Start(static () => SampleGame.NewPlayer());

    [Exhibit]
    private static async Task Steering()
    {
        await RunningGame.Start();
        // The press is never released in this chain, so the drag still steers during the two
        // seconds that follow.
        Hand.Take().MoveTo(new Vector2(360, 900)).Press().MoveTo(new Vector2(380, 910)).MoveTo(new Vector2(430, 940));
        await Delay.Seconds(2);
    }

    [Exhibit]
    private static async Task Camp()
    {
        await RunningGame.Start();
        RunningGame.MoveTo(Meadow);
        await Delay.Seconds(3);
        UIManager.Instance.MainView.UIBottomTab.OnClickCampEnter();
        await Delay.Seconds(14);
    }

    [Exhibit]
    private static async Task Defeat()
    {
        await RunningGame.Start();
        RunningGame.MoveTo(Meadow);
        await Delay.Seconds(3);
        UIStateManager.Send(EventMessageKeys.OpenDefeatPopup);
        await Delay.Seconds(1);
    }
}
