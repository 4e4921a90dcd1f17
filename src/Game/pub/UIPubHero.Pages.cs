namespace Tovrin;

/// <summary>The pages that open over the pub. None does while a show is on.</summary>
public sealed partial class UIPubHero
{
    private bool IsShowing => _isPicking || _isResetting;

    /// <summary>Whom the full guest book is to bring.</summary>
    public void OnClickBonusIcon()
    {
        if (IsShowing) return;
        var wish = new HeroSelectData(userShop.ConfirmHero, GRADE_TYPE.LEGEND, UIHeroSelectPopupType.BONUS, UNIT_ATTRIBUTE.NONE);
        var isBeginner = UserDataManager.User.Level <= UtilDunmere.DefineInt("Define_PUB_RECOMMEND_HERO_LEVEL");
        UIStateManager.Send(EventMessageKeys.OpenHeroSelectPopup, UIHeroSelectPopupParam.Create(wish, Wish, isBeginner));
    }

    public void OnClickMileShop()
    {
        if (!IsShowing) UIStateManager.Send(EventMessageKeys.OpenPubMilePopup, UIPubMileShopPopupParam.Create(MILE_SHOP_TYPE.PUB));
    }

    /// <summary>A published page of the chances goes before the game's own.</summary>
    public void OnClickProbability()
    {
        if (IsShowing) return;
        if (UtilDunmere.PROBABILITY_URL.Length > 0) UtilDunmere.OpenProbability();
        else UIStateManager.Send(EventMessageKeys.OpenPubChancesPopup);
    }

    public void OnBtnPubContribution()
    {
        if (IsShowing) return;
        if (QuestEx.IsClearFameCondiQuest()) UIStateManager.Send(EventMessageKeys.OpenPubContribution);
        else Toast.Show("LocalizeInfoGuidedesc000127");
    }

    private void Wish(string heroKey, bool isChanged)
    {
        if (isChanged)
        {
            userShop.ConfirmHero = heroKey;
            UserDataManager.Instance.OnSaveData(UserDataType.SHOP);
            ResetBonus();
        }
        UIHeroSelectPopupView.Close();
    }
}
