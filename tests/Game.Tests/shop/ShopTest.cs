/*
 * Brings a player to the point where the shop can be used and gives the tests their steps for
 * buying there. A test first calls StartOnline or Start; both raise the player through Grown, run
 * the optional prepare after it and end in Settle. Then Deliver hands over goods directly, while
 * ClickBuy and Pay go through the screen, and OnServer gives the other side to compare with.
 */
namespace Tovrin.Tests.Shop;

/// <summary>A customer with all lessons behind him.</summary>
public abstract class ShopTest : PlayTest
{
    protected const string Heap = "Shop010001";

    protected static UserShop Shop => UserDataManager.UserShop;

    protected static int Gleams => User.GetResource(RESOURCE_TYPE.DIA);

    protected static int Held(string item) => Logic_ItemNavigation.GetItemCount(item);

    /// <summary>With a server, so that the till works, and a full purse.</summary>
    protected void StartOnline(Action? prepare = null)
    {
        HasNeighbours = false;
        StartInWorld(() =>
        {
            Grown();
            prepare?.Invoke();
        });
        Task.Run(Server.FillPursesAsync).Wait();
        Settle();
    }

    /// <summary>Without a server.</summary>
    protected void Start(Action? prepare = null)
    {
        StartSample(() =>
        {
            SampleGame.NewPlayer();
            Grown();
            prepare?.Invoke();
        });
        // The first look at the calendar begins a new day.
        Play(15);
        Settle();
    }

    protected static void Settle()
    {
        Play(2);
        UIStateManager.Send(EventMessageKeys.RemoveAllPopup);
        Until(() => Party.Control && Screen.IsEmptyPopup(), "the player steers");
    }

    /// <summary>As if it had been paid for.</summary>
    protected static void Deliver(string key)
    {
        Shop.AddProductData(key, save: false);
        Shop.GetProductData(key)!.Deliver();
    }

    protected static void SetClock(long now) => APIManager.ServerClock!.Adjust(now);

    protected void ClickBuy(string key)
    {
        // More than one cell can show a button named Buy, so the key of the cell above it decides.
        // The button is looked up again for the click, after Play has run.
        Button? Buy() => Eyes.Buttons.FirstOrDefault(button => button.Name == "Buy" && button.Object.GetAbove<UIBaseCell>()?.Key == key);
        Until(() => Buy() is not null, $"{key} can be bought", 5);
        Play(0.5);
        Click(Buy()!.Object);
    }

    protected void Pay()
    {
        PressInTurn("Pay");
        // Both must be over: a finished purchase may still have a request under way, and OnServer
        // could then read an older state.
        Until(() => !IAPManager.Instance.IsPurchasing && !UserDataAPIManager.Instance.IsBusy, "the purchase is over");
    }

    protected static UserDatas OnServer()
    {
        var player = APIManager.Instance.ApiClient.GetPlayerAsync();
        Wait(player);
        return UserDataManager.ReadOther(player.Result!.PlayData);
    }

    private static void Grown()
    {
        User.Level = UtilDunmere.DefineInt("Define_UNLOCK_SHOP");
        User.IsCamp = User.IsReturn = 1;
        foreach (var lesson in UserDataManager.UserTutorial.TutorialDatas) lesson.complete = true;
    }
}
