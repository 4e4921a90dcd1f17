namespace Tovrin;

/// <summary>What the player was offered and has bought.</summary>
public partial class UserShop
{
    /// <summary>The player has had the first free ticket.</summary>
    public bool watchAD { get; set; }

    /// <summary>Unix seconds of the pub's last reset.</summary>
    public long ResetTime { get; set; }

    /// <summary>Advertisements are never shown to this player.</summary>
    public bool AdSkip { get; set; }

    /// <summary>Withdraws an offer.</summary>
    /// <param name="isPurchase">It was bought.</param>
    public void RemoveProductData(string key, bool isPurchase) { }

    /// <summary>Ends the privileges whose time has run out.</summary>
    public void OnRefreshPrivilege() { }
}
