/*
 * Chops up to three stages, makes one endless run if there is no score yet, and draws from the box
 * while tickets last. Chop takes a run from the lobby back to the lobby.
 */
namespace Tovrin;

/// <summary>Clears the stages that are open, sets a mark on the endless stand, and draws from the wood box.</summary>
public sealed class LogsChore() : ArcadeChore<UILumberjackPopupView>(EVENT_TYPE.LumberJack)
{
    private const int EndlessLogs = 80;

    protected override async Task Play()
    {
        // A counter of 4 makes stage 5 next; the loop ends early above MaxStage or when Refusal
        // gives a reason.
        for (var i = 0; i < 3 && Record.Counter(Logic_Lumberjack.Stage) + 1 is var next && next <= Logic_Lumberjack.MaxStage && Logic_Lumberjack.Refusal(Record, next) is null; i++)
            await Chop(int.MaxValue);
        if (Record.ERank.Score == 0)
        {
            await Press("Endless");
            await Chop(EndlessLogs);
        }
        await Draw(static () => ArcadeGoods.Count(Logic_Lumberjack.TicketKey) > 0);
        await Press("StandTab");
    }

    private async Task Chop(int logs)
    {
        await Press("Play");
        await Await<UILumberjackGameView>();
        await Until(static () => Sees("ChopLeft"), "the run begins");
        await ArcadeHands.Chop(Hand, logs);
        // An uncleared run first asks about a revival, which must be given up before Exit.
        if (!LumberjackManager.Instance.Run.IsCleared)
        {
            await Await<UIResurrectionLumberjackPopupView>();
            await Press("GiveUp");
        }
        await Press("Exit");
        await Lobby();
    }
}
