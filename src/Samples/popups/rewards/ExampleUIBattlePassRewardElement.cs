/*
 * Draws one tier of the pass with its free and premium reward, and turns clicks into claims.
 * OnEnter binds the cell to a tier and OnRefresh derives the rest from the pass, so the same cell
 * can serve another tier later. A click doesn't change the pass itself: it sends a message with
 * the reward and the tier, or shows a toast when the claim isn't possible.
 */
namespace Tovrin;

/// <summary>The cell of one tier. The list uses it again for another.</summary>
public abstract class ExampleUIBaseBattlePassRewardElement : Component
{
    public const string TimerTireKey = "NextTireTimer";

    private Label textNum = null!;
    private ExampleUIRewardElement freeRewardElement = null!, premiumRewardElement = null!;
    private SceneObject goFreeDone = null!, goPremiumDone = null!, goPremiumLock = null!, goTableAvailable = null!, GoPrevTierTimeFrame = null!, goHeads = null!;

    /// <summary>Its prefab says what it reads.</summary>
    public Label? TextNextTireTime { get; set; }

    public int num { get; private set; }

    /// <summary>
    /// One object per cell, refilled by OnEnter; Set leaves isRewarded alone, which OnRefresh then
    /// works out.
    /// </summary>
    protected ExampleRewardStorageData freeRewardData { get; } = new();

    protected ExampleRewardStorageData premiumRewardData { get; } = new();

    protected ExampleUserBaseBattlePassData battlePassData { get; private set; } = null!;

    public void OnEnter(ExampleUserBaseBattlePassData record, int index)
    {
        (battlePassData, num) = (record, index + 1);
        var rewards = record.GetBattlePassRewardInfo(num);
        freeRewardData.Set(rewards.freeRewardKey, rewards.freeAmount);
        premiumRewardData.Set(rewards.premiumRewardKey, rewards.premiumAmount);
        goHeads.SetActive(index == 0);
        OnRefresh();
    }

    public virtual void RefreshCellView() => OnRefresh();

    public abstract void OnFreeRewardClick();

    public abstract void OnPrimiumRewardClick();

    /// <summary>
    /// Needs OnEnter first, for the pass and num. IsRewardFree means still unclaimed, hence the
    /// negation: with free tier 3 claimed, tier 3 is done and tier 4 isn't.
    /// </summary>
    public virtual void OnRefresh()
    {
        var isPurchased = battlePassData.IsPremiumIsPurchased();
        textNum.Text = $"{num}";
        (freeRewardData.isRewarded, premiumRewardData.isRewarded) = (!battlePassData.IsRewardFree(num), battlePassData.IsRewardedPremium(num));
        goTableAvailable.SetActive(battlePassData.IsOpenTier(num) || isPurchased);
        goFreeDone.SetActive(freeRewardData.isRewarded);
        goPremiumLock.SetActive(!isPurchased);
        goPremiumDone.SetActive(isPurchased && premiumRewardData.isRewarded);
        Show(freeRewardElement, freeRewardData, "FreeRewardCard", OnFreeRewardClick);
        Show(premiumRewardElement, premiumRewardData, "PremiumRewardCard", OnPrimiumRewardClick);
        if (isPurchased) GoPrevTierTimeFrame.SetActive(false);
    }

    private static void Show(ExampleUIRewardElement element, ExampleRewardData reward, string card, Action click)
    {
        element.OnEnter(reward);
        // Set after OnEnter, which clears it. The handlers read num at the click, so a reused cell
        // claims the tier it shows then.
        element.SetClickCallback(() =>
        {
            Log.Info(card);
            click();
        });
    }
}

/// <summary>A click claims, or says why it can't.</summary>
public class ExampleUIBattlePassRewardElement : ExampleUIBaseBattlePassRewardElement
{
    private const string Claimed = QuenrikTableItemKeys.QuenrikLocalization_Toast_1;
    private const string EarlierFirst = QuenrikTableItemKeys.QuenrikLocalization_Toast_2;
    private const string NotYet = QuenrikTableItemKeys.QuenrikLocalization_Toast_3;

    /// <summary>
    /// The order of the checks decides the answer. With tiers up to 2 claimed and tier 5 reached, 2
    /// is already claimed, 3 is sent, 4 leads back to 3 and 6 isn't open yet. Tier 1 has no earlier
    /// one to wait for, since the claimed tier starts at 0.
    /// </summary>
    public override void OnFreeRewardClick()
    {
        if (freeRewardData.isRewarded) Toast(Claimed);
        else if (!battlePassData.IsRewardTier(num)) Toast(NotYet);
        else if (battlePassData.IsPrevRewardFree(num)) LeadBack(ExampleEventName.OnBattlePassPrevRewardFree);
        else UIStateManager.Send(ExampleEventName.OnBattlePassRewardFree, freeRewardData, num);
    }

    /// <summary>
    /// Goes like the free track, but asks for the purchase before the tier.
    /// </summary>
    public override void OnPrimiumRewardClick()
    {
        if (premiumRewardData.isRewarded) Toast(Claimed);
        else if (!battlePassData.IsPremiumIsPurchased()) Toast(NotYet);
        else if (!battlePassData.IsRewardTier(num)) Toast(EarlierFirst);
        else if (battlePassData.IsPrevRewardPremium(num)) LeadBack(ExampleEventName.OnBattlePassPrevRewardPremium);
        else UIStateManager.Send(ExampleEventName.OnBattlePassRewardPremium, premiumRewardData, num);
    }

    /// <summary>
    /// The message carries no tier: ExampleUIBaseBattlePassPopupState looks it up in the pass.
    /// </summary>
    private static void LeadBack(string message)
    {
        UIStateManager.Send(message);
        Toast(EarlierFirst);
    }

    private static void Toast(string key) => SampleToastParam.Create(ExampleLocalizeManager.Localize(key)).Send();
}

/// <summary>A cell that only shows what its prefab says.</summary>
public class UIBattlePassRewardTimerFrame : Component;
