/*
 * Opens balls while the tickets cover the price of one. Play hands over to NewBasket whenever a
 * prize must be chosen, be it at the start or after a basket is finished.
 */
namespace Tovrin;

/// <summary>The Wool Basket: ball after ball, the moth's first, and a new basket once the prize is found.</summary>
public sealed class WoolChore() : ChanceChore<UIBallOfDestinyView>(EVENT_TYPE.ORB)
{
    private const int MostBalls = 20;

    protected override async Task Play(UIBallOfDestinyView view)
    {
        for (var opened = 0; opened < MostBalls && WoolBoard.ticket >= WoolBoard.gachaCost; opened++)
        {
            if (await TryPress("ChoosePrize", 0)) await NewBasket(view);
            // An index outside the balls gives null, and then any ball will do; otherwise only the
            // hinted one is pressed.
            var hinted = view.balls.ElementAtOrDefault(WoolBoard.luckyIndex)?.Object;
            await Press(button => hinted is null ? button.Name == "Ball" : button.Object == hinted, "a ball");
            await Until(() => !view.IsBusy && Open<UIBallOfDestinyView>() is not null, "the ball is unwound");
            if (await TryPress("NextBasket", 0)) await NewBasket(view);
        }
    }

    private async Task NewBasket(UIBallOfDestinyView view)
    {
        await ChoosePrize();
        // The balls can be wound up only after the prize is chosen, so the button is awaited
        // first.
        await Until(static () => Sees("WindUp"), "the prizes lie in the basket");
        await Press("WindUp");
        await Until(() => !view.IsBusy, "they are wound up");
    }
}
