/*
 * Adds a hero to the shared pass page: each refresh draws the common part, then the hero's name
 * and icon, or a fixed text and a question mark while there is no hero. The button is hidden once
 * the pass is bought.
 */
namespace Tovrin;

/// <summary>The page of the growth pass, with the hero whose cards it pays.</summary>
public sealed class UIGrowthPassView : UIPassView
{
    private readonly GrowthPass _pass = new();
    private Label txtHeroName = null!;
    private Picture imgHero = null!;

    public override Pass Pass => _pass;

    protected override string? BuyLabel => _pass.IsBought ? null : "LocalizeUISeasonPass000005";

    public override void OnRefresh()
    {
        base.OnRefresh();
        (txtHeroName.Key, imgHero.Sprite) = (_pass.Hero?.name ?? "LocalizeUIToast000026", ResourceManager.GetSprite(_pass.Hero?.icon ?? "i-red-question-mark"));
    }

    public void OnBtnSelectHero() => _pass.ChooseHero();

    public override void OnClickBuy()
    {
        if (!_pass.IsBought) Pass.Buy(_pass.Product);
    }
}
