namespace Tovrin;

/// <summary>What the shop offers to players who watch advertisements.</summary>
public static partial class Logic_ADTicketPack
{
    public static void AddAdTicketPack3() { }

    public static void OnDisplayAdsRemovePopup(string dtl) { }
}
