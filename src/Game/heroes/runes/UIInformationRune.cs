/*
 * Raises a random stat rune of the hero and shows the outcome. A click checks the price, OnUpgrade
 * draws the rune and has the purchase saved, and runeHandler then plays the show that ends in
 * OnComplete. While IsBusy is set, clicks and the board's refresh are held back.
 */
namespace Tovrin;

/// <summary>The third tab of a hero's page. A stitch is drawn and saved first; the light that runs round the hoop only tells where it went.</summary>
public sealed class UIInformationRune : UIInfomationBase
{
    private UIRuneHandler runeHandler = null!;
    private Picture objLevelUpBtn = null!;
    private Picture imgUpgradeBtnRes = null!;
    private Label txtUpgradeBtnCost = null!;
    private SceneObject Finished = null!;

    public override void OnRefresh()
    {
        if (!Logic_Rune.HasGroupRune(Key)) return;
        infoView.OnRefreshResHandler(UIHeroInfoResHandler.RES_TYPE.RUNE);

        // The board must not give away which rune has risen.
        if (IsBusy) return;
        runeHandler.OnRefresh(UnitData);
        OnRefreshUpgradeBtn();
    }

    public override void OnClickUpgrade()
    {
        if (IsBusy || Logic_Rune.NextPrice(Key) is not var (resource, amount)) return;
        if (UserDataManager.User.CheckResource(resource, amount, true)) OnUpgrade().Forget();
        else Toast.Show("LocalizeUIToast000000");
    }

    public void OnBtnInfo()
    {
        if (!IsBusy) UIStateManager.Send(EventMessageKeys.OpenPopRuneGroupInformation, UIPopRuneGroupInfomationParam.Create(Key));
    }

    public override void OnExit() => runeHandler.OnExit();

    private async Task OnUpgrade()
    {
        if (Logic_Rune.GetUpgradeRandomKey(Key) is not { } runeKey) return;
        // Taken before the purchase, while the levels are still the old ones.
        var targets = runeHandler.GetTargetSlots();
        if (!await WhileBusy(() => Logic_Rune.UpgradeAsync(Hero!, runeKey))) return;
        // Stays hidden during the show; OnRefreshUpgradeBtn brings it back if there is a further
        // level to buy.
        objLevelUpBtn.Object.SetActive(false);
        runeHandler.Action(runeKey, targets, OnComplete);
    }

    private void OnComplete()
    {
        // Must come before OnRefresh, which leaves board and button alone while busy.
        IsBusy = false;
        OnRefresh();
        UIStateManager.Send(EventMessageKeys.Update_Hero_Power, true);
    }

    private void OnRefreshUpgradeBtn()
    {
        // No price can mean a hero not met yet or one with nothing left to raise; the label tells
        // them apart by Hero.
        var price = Logic_Rune.NextPrice(Key);
        objLevelUpBtn.Object.SetActive(price is not null);
        Finished.SetActive(price is null);
        Finished.GetBelow<Label>()!.Key = Hero is null ? "LocalizeHeroScreen_NotMet" : "LocalizeUICommon000011";
        if (price is not var (resource, amount)) return;

        var canPay = UserDataManager.User.GetResource(resource) >= amount;
        objLevelUpBtn.Sprite = ResourceManager.GetSprite(canPay ? "button-green" : "button-grey");
        imgUpgradeBtnRes.Sprite = TableAccess.GetResourceItemSprite(resource);
        txtUpgradeBtnCost.ShowPrice(amount, canPay);
    }
}
