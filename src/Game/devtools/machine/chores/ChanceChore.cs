namespace Tovrin;

/// <summary>The week's game of chance: first the tickets that its board and pass have, and then the game.</summary>
public abstract class ChanceChore<TView>(EVENT_TYPE kind) : EventGameChore<TView>(kind) where TView : UIBasePopupView
{
    protected static int Held(string item) => UserDataManager.UserInventory.GetInventoryItemCount(item);

    protected sealed override async Task Do()
    {
        var view = await Arrive();
        await TakeBoardAndPass();
        await Visit("EventShop");
        await Play(view);
    }

    protected abstract Task Play(TView view);

    /// <summary>In the choice of prizes, which is opening: the first.</summary>
    protected async Task ChoosePrize()
    {
        await Await<UIEventItemSelectPopupView>();
        await Press(static button => button.Object.GetAbove<UIItemCell>() is not null, "a prize");
        await Press("Choose");
    }
}
