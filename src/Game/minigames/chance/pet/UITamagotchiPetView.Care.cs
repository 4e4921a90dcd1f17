/*
 * Leads the three kinds of care through one shared panel. A button checks whether the care makes
 * sense now, Ask stores what to do in _onOk, and OnBtnOk runs it. Dish and stove are paid for on
 * the spot, whereas the biscuit waits for a server save.
 */
namespace Tovrin;

// Dish, stove and biscuit ask before they take anything.
public sealed partial class UITamagotchiPetView
{
    private const string Eating = "SOUND_EVENT_PET_0000";

    private SceneObject goOkCancelPopup = null!;
    private Label textOKCancleDesc = null!;
    private Picture resIcon = null!;
    private Label textAmount = null!;
    private Label textHeld = null!;
    private Action? _onOk;

    public bool IsAsking => goOkCancelPopup.IsSwitchedOn;

    public void OnBtnFeed() => Offer(PET_RES.MEAT, "LocalizeSeasonEventUiInfo61", "LocalizeChance_StillFed", Eating);

    public void OnBtnFire() => Offer(PET_RES.FIRE, "LocalizeSeasonEventUiInfo62", "LocalizeChance_StillWarm", "SOUND_SKILL_0017");

    public void OnBtnMedicine()
    {
        if (petData.IsGrown) return;
        var biscuits = UserDataManager.UserInventory.GetInventoryItemCount(Logic_Tamagotchi.EXP_ITEM);
        if (biscuits < 1) Toast.Show("LocalizeUIToast000001");
        else if (APIManager.IsInternetConnected(true)) Ask("LocalizeSeasonEventUiInfo72", ResourceManager.GetSprite("Tamagotchi_Exp"), 1, biscuits, () => GiveBiscuit().Forget());
    }

    public void OnBtnOk()
    {
        // Taken out before the panel closes, because OnBtnCancel clears it. A second press then
        // finds nothing left to run.
        var onOk = _onOk;
        OnBtnCancel();
        onOk?.Invoke();
    }

    public void OnBtnCancel()
    {
        _onOk = null;
        goOkCancelPopup.SetActive(false);
    }

    private void Offer(PET_RES care, string question, string tooSoon, string sound)
    {
        var (type, amount) = Care.PriceOf(care);
        // Care that still lasts is refused, because a new helping sets the end time from now and
        // doesn't add to it: with 100 seconds left, one of 600 would give 600, not 700.
        if (petData.IsGrown) Toast.Show("LocalizeChance_Grown");
        else if (petData.IsActiveRes(care)) Toast.Show(tooSoon);
        else Ask(question, ResourceManager.GetResourceSprite(type), amount, UserDataManager.User.GetResource(type), Give);

        void Give()
        {
            // The price is taken only here, after the OK. Ask merely shows what the player holds,
            // so too little of it is noticed at this point.
            if (!Care.UserResources(care))
            {
                Toast.Show("LocalizeUIToast000000");
                return;
            }
            SoundManager.OnPlay(sound);
            OnStartAnim(Animator.Attack);
            UIStateManager.Send(EventMessageKeys.OnPetRefresh);
        }
    }

    /// <summary>
    /// There is one panel and one stored action, so a new question replaces the one before it.
    /// </summary>
    private void Ask(string question, Sprite? icon, int amount, int held, Action onOk)
    {
        (textOKCancleDesc.Key, resIcon.Sprite, textAmount.Text, _onOk) = (question, icon, $"{amount}", onOk);
        textHeld.Text = UtilDunmere.LocalizeFormat("LocalizeChance_YouHave", held);
        goOkCancelPopup.SetActive(true);
    }

    private async Task GiveBiscuit()
    {
        // The popup may have closed during the save; then the biscuit still counts, but there is
        // nothing left to animate.
        if (!await Blocking(Care.GiveBiscuit) || IsDestroyed) return;
        UIStateManager.Send(EventMessageKeys.PetRefreshView);
        SoundManager.OnPlay(Eating);
        OnStartAnim(Animator.Attack);
    }
}
