namespace Tovrin;

/// <summary>He looks at each offer on the HUD, and buys none.</summary>
public sealed class OfferChore : Chore
{
    public override bool IsDue => Offers.Any();

    public override double Rest => 3600;

    public override ChoreOrder Order => ChoreOrder.Collect;

    private static IEnumerable<string> Offers => Eyes.Buttons.Select(static button => button.Name).Where(static name => name.EndsWith("Offer", StringComparison.Ordinal));

    protected override async Task Do()
    {
        foreach (var offer in Offers.ToList()) await PressAll(offer, most: 1);
    }
}
