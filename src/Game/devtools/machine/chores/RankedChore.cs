namespace Tovrin;

/// <summary>What the chores of the weekly rankings share: the door with all that opens over it, the account, and the counter.</summary>
public abstract class RankedChore : Chore
{
    private const int MostPurchases = 4;

    public override ChoreOrder Order => ChoreOrder.Fight;

    protected static bool IsLinked => User.ggLogin || User.apLogin;

    /// <summary>The question for a name and last week's results come first.</summary>
    protected async Task OpenDoor<TView>(string door) where TView : UIBasePopupView
    {
        await Press("Challenge", door);
        await AtDoor<TView>();
    }

    protected async Task AtDoor<TView>() where TView : UIBasePopupView
    {
        await Await<TView>(60);
        await Wait(1);
        await Until(static () => Open<TView>() is { IsCloseLock: false } && !APIManager.Instance.AsynServer, "the week is settled");
    }

    /// <summary>Presses "Enter"; a guest who is asked to link his account signs the guest book.</summary>
    protected async Task GoIn()
    {
        await Press("Enter");
        if (!IsLinked && await TryUntil(static () => Open<UIOkCancelPopupView>() is not null || Open<UIBonfirePopupView>() is not null, 2) && Open<UIOkCancelPopupView>() is not null)
        {
            await Press("OkBtn", "SignIn");
            await Await<UILocalAccountPopupView>();
            await Wait(0.5);
            Hand.Type("Marrow").Tap(Key.Tab).Type($"kettle {Chance.Range(100000, 1000000)}");
            await Settle();
            await Press("Create");
        }
        await Await<UIBonfirePopupView>();
    }

    protected async Task ReadRanking<TView>() where TView : UIBasePopupView
    {
        if (!await TryPress("Ranking")) return;
        await Await<UIDimensionRankPopupView>();
        await Press("Rewards");
        await Await<UIRankRewardPopupView>();
        await BackTo<TView>();
    }

    protected async Task Shop<TView>() where TView : UIBasePopupView
    {
        await Press("Counter");
        await Await<UIDimensionShopPopupView>();
        for (var bought = 0; bought < MostPurchases && await TryPress(static button => button.Name == "Buy" && Eyes.IsYellow(button)); bought++)
        {
            await Press("OkBtn");
            await BackTo<UIDimensionShopPopupView>();
        }
        await BackTo<TView>();
    }
}
