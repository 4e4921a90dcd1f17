/*
 * Starts the running game on the sample save or a newcomer's, and once steers the party by hand.
 */
namespace Tovrin;

/// <summary>The running game as the player sees it.</summary>
internal static class MapExhibits
{
    [Exhibit]
    private static Task Town() => RunningGame.Start();

    [Exhibit]
    private static Task FirstMorning() => RunningGame.Start(static () => SampleGame.NewPlayer());

    [Exhibit]
    private static async Task Steering()
    {
        await RunningGame.Start();
        // The hand is not released here, so the steering goes on through the two seconds.
        Hand.Take().MoveTo(new Vector2(360, 900)).Press().MoveTo(new Vector2(380, 910)).MoveTo(new Vector2(430, 940));
        await Delay.Seconds(2);
    }
}
