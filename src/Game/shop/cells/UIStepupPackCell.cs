/*
 * Draws one step, sells it and animates its coming and going. Initialize may run again on the same
 * cell and resets what the last step left behind. A successful purchase shrinks the cell, and only
 * at the end of that tween is P_SU_C sent.
 */
namespace Tovrin;

/// <summary>One step. Only the current one can be bought; then it leaves, and the ladder moves up.</summary>
public sealed class UIStepupPackCell : UIBaseCell
{
    private const float MoveSeconds = 0.25f;

    private List<UIInventoryCell> cells = [];
    private Picture imgBg = null!;
    private Label StepText = null!;
    private Picture BtnImg = null!;
    private Label CostText = null!;
    private SceneObject LockObj = null!;
    private SceneObject NoteObj = null!;
    private SceneObject ArrowObj = null!;
    private ProductData productData = null!;
    private bool isPlaying;

    /// <param name="heroKey">Whose cards a hero's step holds.</param>
    public void Initialize(ProductData product, string heroKey, bool current, int idx)
    {
        Initialize(product.Key);
        // A tween still running from the previous step would go on changing the scale that is
        // reset to one below.
        Tween.StopAll(Object);
        (productData, isPlaying, Object.LocalScale, StepText.Text) = (product, false, Vector2.One, $"{idx + 1}");
        var (row, cards) = (product.TableShopData!, Logic_Shop.CardsOf(heroKey)?.Key);
        // In a hero step, a HERO reward is swapped for the hero's cards in the same amount; if no
        // cards are found, the reward stays as it is.
        cells.Show(row.Rewards.Select(reward => row.IsHeroStep && reward.RewardType == REWARD_TYPE.HERO && cards is not null ? new RewardData(cards, reward.RewardAmount) : reward));
        CostText.Text = ShopTexts.Price(row);
        imgBg.Sprite = ResourceManager.GetSprite(current ? "card-hot" : "card");
        BtnImg.Sprite = ResourceManager.GetSprite(current ? "button-yellow" : "button-grey");
        LockObj.SetActive(!current);
        ArrowObj.SetActive(!current);
        NoteObj.SetActive(current && row.priceType == CURRENCY_TYPE.FREE);
    }

    public void OnClickPurchase()
    {
        if (isPlaying) return;
        // The lock picture is also the state: Initialize switches it on for every step but the
        // current one.
        if (LockObj.IsSwitchedOn)
        {
            Toast.Show("LocalizeUICommon000038");
            return;
        }
        isPlaying = true;
        productData.Purchase(isBought =>
        {
            // After a success this stays true, which blocks clicks during the shrinking until
            // Initialize clears it; after a failure the step can be tried again.
            isPlaying = isBought;
            if (!isBought || IsDestroyed) return;
            SoundManager.OnPlay("SOUND_ETC_0008");
            OnPlayAnim();
        });
    }

    public void OnPlayINAnim()
    {
        Object.LocalScale = Vector2.Zero;
        Tween.Scale(Object, 1, MoveSeconds).With(Ease.OutBack).InRealTime();
    }

    private void OnPlayAnim() => Tween.Scale(Object, 0, MoveSeconds).InRealTime().OnEnd(static () => UIStateManager.Send(EventMessageKeys.P_SU_C, true));
}
