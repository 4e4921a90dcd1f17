/*
 * Lets the player choose how many gold bars to pay towards the next level. The slider and the
 * buttons lead to OnRefreshSlider, which keeps the amount within its limits and shows the price; a
 * purchase passes that amount to OfficeCounter.PayIn. The state redraws the levels and balances
 * when an event reports a change, but the limit is worked out only on entering.
 */
using static Tovrin.Logic_Contribution;

namespace Tovrin;

/// <summary>Pays gold bars in, up to the next level.</summary>
public class UIPopBuyContributionParam : UIBasePopupParam<UIPopBuyContributionParam>
{
    public override void Sample(SampleContent content) => QuestSamples.Office(content);
}

public class UIPopBuyContributionModel : UIBasePopupModel<UIPopBuyContributionParam>;

[OpenedBy(EventMessageKeys.OpenBuyContributionPopup)]
public class UIPopBuyContributionState : UIBasePopupState<UIPopBuyContributionModel, UIPopBuyContributionView>
{
    public override void OnEvent(EventMessage msg)
    {
        base.OnEvent(msg);
        if (msg.Msg is EventMessageKeys.SHOP_PURCHASE or EventMessageKeys.Update_Resource or EventMessageKeys.OnRefreshContributionPopup) View?.OnRefresh();
    }
}

public class UIPopBuyContributionView : UIBasePopupView<UIPopBuyContributionModel>
{
    private Label txtContributionLv = null!;
    private Label txtNextLv = null!;
    private Label txtSliderValue = null!;
    private Label txtDiaAmount = null!;
    private Label txtGoldBarAmount = null!;
    private Label txtPrice = null!;
    private Picture CurrentMedal = null!;
    private Picture NextMedal = null!;
    private Bar slider = null!;
    private UIQuantiySlider quantiySlider = null!;

    private int cnt;
    private int maxCnt;

    private static int Held => UserDataManager.User.GetResource(RESOURCE_TYPE.GOLD_BAR);

    public override void OnEnter(UIPopBuyContributionModel model)
    {
        base.OnEnter(model);
        OnRefresh();
        // The cost of a level is a total, so what is missing is the difference: 500 needed and 320
        // paid leave 180. This must be set before the slider gets its callback, which limits the
        // amount by it.
        maxCnt = Math.Abs(GetRequestExp(GetContributionLevel()) - GetContributionExp());
        quantiySlider.SetValue(maxCnt, OnRefreshSlider);
    }

    public override void OnRefresh()
    {
        var (level, key) = (GetContributionLevel(), GetCurContributionKey());
        (txtContributionLv.Text, CurrentMedal.Sprite) = ($"{level}", GetFameIconSprite(level));
        (txtNextLv.Text, NextMedal.Sprite) = ($"{level + 1}", GetFameIconSprite(level + 1));
        (txtSliderValue.Text, slider.Value) = (GetDisplayContributionExp(key), GetSliderValue(key));
        (txtDiaAmount.Text, txtGoldBarAmount.Text) = (UtilDunmere.IntToCommaString(UserDataManager.User.GetResource(RESOURCE_TYPE.DIA)), UtilDunmere.IntToCommaString(Held));
    }

    public void OnRefreshSlider(int value)
    {
        // With 180 missing, 200 becomes 180 and 0 becomes 1. The lower bound is applied last, so
        // the amount is at least 1 even where nothing is missing.
        cnt = Math.Max(1, Math.Min(value, maxCnt));
        txtPrice.ShowPrice(cnt, cnt <= Held);
    }

    /// <param name="value">A step up or down.</param>
    public void OnRefreshBtn(int value)
    {
        OnRefreshSlider(cnt + value);
        // The slider gets the limited amount and not the requested one, so both stay in step at
        // the ends.
        quantiySlider.OnRefreshValue(cnt);
    }

    /// <summary>
    /// The step is chosen so that the sum is the number of bars held: with 50 held and 20 chosen it
    /// is 30. The limits still apply, so it stops at what the level lacks, and at 1 with no bars.
    /// </summary>
    public void OnClickAll() => OnRefreshBtn(Held - cnt);

    public void OnClickPurchase()
    {
        // The close lock also marks a payment under way, so a second click meanwhile does nothing.
        if (!IsCloseLock && UserDataManager.User.CheckResource(RESOURCE_TYPE.GOLD_BAR, cnt, openPopup: true)) OnPurchase().Forget();
    }

    private async Task OnPurchase()
    {
        using var cover = UIManager.Instance.CreateBlockScope();
        IsCloseLock = true;
        var stands = await OfficeCounter.PayIn(cnt);
        IsCloseLock = false;
        // A new level is announced before the server has answered: if that says no, the announcement goes instead.
        UIStateManager.Send(EventMessageKeys.RemoveTypePopup, stands ? typeof(UIPopBuyContributionState) : typeof(UIPopContributionLvupState));
        // Needed after a refusal above all: RollbackContribution puts the numbers back without
        // sending an event, so open views would keep the raised level.
        UIStateManager.Send(EventMessageKeys.OnRefreshContributionPopup);
    }
}
