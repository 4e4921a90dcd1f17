/*
 * Gives the shared pass page an AbyssPass; the buy button goes once it is bought, and buying needs
 * a Group.
 */
namespace Tovrin;

/// <summary>The page of the Underfloor's pass.</summary>
public sealed class UIAbyssPassView : UIPassView
{
    private readonly AbyssPass _pass = new();

    public override Pass Pass => _pass;

    protected override string? BuyLabel => _pass.IsBought ? null : "LocalizeUISeasonPass000005";

    public override void OnClickBuy()
    {
        if (_pass is { Group: not null, IsBought: false }) Pass.Buy(_pass.Product);
    }
}
