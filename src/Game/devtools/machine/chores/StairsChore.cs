/*
 * Plays the normal stairs and then the gold ones, skipping a kind without tickets. Each climb ends
 * by giving up at the resurrection popup, and "Again" repeats it until it can't be pressed.
 */
namespace Tovrin;

/// <summary>Climbs once for every ticket, as far as a practised player does.</summary>
public sealed class StairsChore() : ArcadeChore<UIInfinityStairsPopupView>(EVENT_TYPE.Infinity_Stairs)
{
    private const int Stairs = 150;

    protected override async Task Play()
    {
        foreach (var type in (StairsType[])[StairsType.NORMAL, StairsType.GOLD])
        {
            if (ArcadeGoods.Count(Logic_Infinity.TicketOf(type)) == 0) continue;
            await Press(type == StairsType.GOLD ? "PlayGold" : "Play");
            await Await<UIInfinityStairsGameView>();
            do
            {
                await Until(static () => Sees("ClimbBtn"), "the climb begins");
                // Gold aims higher by the elevator's score: if that is 40, the climb is 190
                // stairs.
                await ArcadeHands.Climb(Hand, Stairs + (type == StairsType.GOLD ? Logic_Infinity.ElevatorScore(InfinityStairsManager.Instance.BestScore) : 0));
                await Await<UIResurrectionInfinityPopupView>();
                await Press("GiveUp");
                await Until(static () => Sees("Exit"), "the climb is paid");
            }
            while (await TryPress("Again", 0));
            await Press("Exit");
            // The next kind's play button is pressed from the lobby.
            await Lobby();
        }
    }
}
