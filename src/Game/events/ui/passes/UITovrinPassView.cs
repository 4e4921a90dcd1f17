/*
 * Draws the season pass page on top of the shared pass view and shows the hero under the pass's
 * contract. A refresh makes sure a bought pass has a contract, then shows either the lock or the
 * hero's cell. A click on that cell opens the hero chooser, whose answer stores the choice and
 * sends Update_SeasonPass. The buy button goes by the state of the pass: upgrade, nothing, a popup
 * or a direct purchase.
 */
namespace Tovrin;

/// <summary>The page of the season's pass, with the hero to whom it lends the player's level.</summary>
public sealed class UITovrinPassView : UIPassView
{
    private readonly SeasonPass _pass = new();
    private Picture CharacterImg = null!;
    private UIHeroCell ContractHeroCell = null!;
    private SceneObject HeroBgObj = null!;
    private SceneObject LockObj = null!;
    private Label ChangeLvText = null!;

    public override Pass Pass => _pass;

    /// <summary>
    /// Null once the pass is bought and has no upgrade left, the same state in which OnClickBuy
    /// does nothing.
    /// </summary>
    protected override string? BuyLabel => !_pass.IsBought ? "LocalizeUISeasonPass000005" : _pass.CanUpgrade ? "LocalizeEvents_PassUpgradeName" : null;

    private static UserHero Heroes => UserDataManager.UserHero;

    private static string? Contracted => Heroes.GetContractHero(CONTRACT_TYPE.PASS);

    public override void OnRefresh()
    {
        base.OnRefresh();
        CharacterImg.Sprite = ResourceManager.GetSprite(TableAccess.GetTableUnitData(_pass.Group?.seasonHero)?.illust);
        // Has to come before the lookup below: Contracted is read anew on each use, so a default
        // set here can show in this same refresh.
        if (_pass.IsBought && string.IsNullOrEmpty(Contracted)) UserDataManager.UserShop.SetDefaultContract();
        var hero = string.IsNullOrEmpty(Contracted) ? null : Heroes.FindHero(Contracted);
        LockObj.SetActive(hero is null);
        HeroBgObj.SetActive(hero is not null);
        if (hero is null) return;
        // Both levels are stored from 0, so 0 and 9 are shown as 1 and 10.
        ChangeLvText.Text = UtilDunmere.LocalizeFormat("LocalizeEvents_ContractLevels", hero.HeroLv + 1, hero.Level + 1);
        ContractHeroCell.Init(hero.HeroKey, false);
        ContractHeroCell.onClick = OnClickContract;
    }

    public override void OnClickBuy()
    {
        // The upgrade is asked first, because a bought pass would otherwise end at the next
        // branch.
        if (_pass.CanUpgrade) Pass.Buy(UserDataManager.UserShop.PassUpgradeProduct);
        else if (_pass.IsBought) return;
        else if (_pass.IsLate) UIStateManager.Send(EventMessageKeys.OpenPassBuyPopup);
        else Pass.Buy(_pass.Product);
    }

    public void OnClickContract()
    {
        if (!Heroes.IsActiveType(CONTRACT_TYPE.PASS)) Toast.Show("LocalizeUISeasonPass000016");
        else if (Heroes.IsAvailableTime(CONTRACT_TYPE.PASS))
        {
            var question = new HeroSelectData(Contracted, GRADE_TYPE.NONE, UIHeroSelectPopupType.CONTRACT, UNIT_ATTRIBUTE.NONE);
            UIStateManager.Send(EventMessageKeys.OpenHeroSelectPopup, UIHeroSelectPopupParam.Create(question, static (hero, isChanged) =>
            {
                // Only the contract depends on isChanged; the chooser is closed and the update
                // sent either way.
                if (isChanged) Heroes.ContractHero(CONTRACT_TYPE.PASS, hero, false);
                UIHeroSelectPopupView.Close();
                UIStateManager.Send(EventMessageKeys.Update_SeasonPass);
            }));
        }
    }
}
