namespace Tovrin;

/// <summary>What the player was offered and has bought.</summary>
public partial class UserShop
{
    /// <summary>Withdraws an offer.</summary>
    /// <param name="isPurchase">It was bought.</param>
    public void RemoveProductData(string key, bool isPurchase) { }

    /// <summary>Ends the privileges whose time has run out.</summary>
    public void OnRefreshPrivilege() { }
}
