/*
 * Extends the view of a piece of gear with what crests need: engraving, removal, and an offer of
 * wax. Cell 0 of DefaultCells is the crest's own option and cell n is engraving n - 1, a shift
 * that recurs throughout. Engraving goes from the click through a question to AddMainOption, and
 * IsCloseLock is held from the question until the save is done. Declining for lack of wax can lead
 * to the offer, whose countdown is redrawn each second.
 */
using System.Collections;

namespace Tovrin;

/// <summary>What only a crest has: its own option and two places for engravings, the stock of wax, and the offer of more.</summary>
public abstract class UISymbolPartPopupBaseView : UIPieceView<UISymbolPartPopupParam, UISymbolPartPopupModel>
{
    /// <summary>The crest's own option, then the engravings.</summary>
    private List<UISymbolDefaultCell> DefaultCells = [];

    private UIResourceBar WaxBar = null!;
    private SceneObject ProductObj = null!;
    private Label ProductText = null!;

    protected override string RerollTicket => "Item009109";

    /// <summary>
    /// Asked when the player confirms. If a subclass says false, the lock is released and nothing
    /// is spent.
    /// </summary>
    protected virtual bool MayEngraveNow => true;

    protected override bool MayLockOrRefine => !IsCloseLock;

    public override void OnEnter(UISymbolPartPopupModel model)
    {
        base.OnEnter(model);
        StartRoutine(CountDownOffer());
    }

    public override void ShowCosts()
    {
        base.ShowCosts();
        WaxBar.OnRefreshItem(Engraving.Wax);
        if (curEquipItemData is { } crest) DefaultCells.ForEach(cell => cell.ShowCost(crest));
    }

    public void OnClick_DefaultOption()
    {
        if (IsCloseLock || curEquipItemData is not { } crest || !Engraving.IsPossible(crest)) return;
        // Locked while the question is open, so a second click cannot ask again. Answer must run
        // to release it.
        IsCloseLock = true;
        UIStateManager.Send(EventMessageKeys.OpenEngraveOkCancelPopup, UIEngraveOkCancelParam.Create(Answer, Engraving.Cost(crest), ENGRAVE_TYPE.ENGRAVE, crest));

        void Answer(bool confirmed, bool affordable)
        {
            // A confirmed engraving keeps the lock, and AddMainOption releases it; any other
            // answer frees it here.
            IsCloseLock = confirmed && MayEngraveNow;
            if (IsCloseLock) AddMainOption(crest).Forget();
            // Not when the question went with the whole screen.
            else if (!confirmed && !affordable) UtilDunmere.WaitFrame(OfferWax, 1);
        }
    }

    public void OnClickProduct()
    {
        // Redrawn first, because the offer may have ended since the last tick; then the popup is
        // opened only if there is still one.
        ShowOffer();
        if (!IsCloseLock && WaxOffer.Current is not null) UIStateManager.Send(EventMessageKeys.OpenPackagePopup, UIPackagePopupParam.Create(WaxOffer.Product, ResultSale));
    }

    /// <param name="idx">Of the engraving, from 0.</param>
    public void OnBtnMainOptionRemove(int idx)
    {
        // The lock is not taken for this question, so crest and stock can change before the
        // answer; Engraving.Remove checks both again.
        if (IsCloseLock || curEquipItemData is not { } crest || idx >= crest.GetMainOptionsCount() || !Bag.IsEnoughInventoryItem(Engraving.Unpicker, 1)) return;
        UIStateManager.Send(EventMessageKeys.OpenEngraveOkCancelPopup, UIEngraveOkCancelParam.Create((confirmed, _) =>
        {
            if (confirmed) RemoveMainOption(crest, idx).Forget();
        }, 1, ENGRAVE_TYPE.REMOVE));
    }

    protected override void ShowMainOptions(EquipmentItemData piece)
    {
        var grade = piece.TableItemData.itemGrade;
        foreach (var (slot, cell) in DefaultCells.Index())
        {
            // Slot 0 reads the crest's table row, slots 1 and 2 read engravings 0 and 1. An empty
            // place gives null, which leads to the lock or the disabled look.
            var option = slot == 0 ? piece.TableEquipData.MaintOptionData : Logic_SymbolOptions.GetMainOptionsData(piece, slot - 1);
            cell.Initialize(option, slot == 0 ? grade : Logic_SymbolOptions.GetMainOptionsGrade(option), piece, false);
            cell.PlayDefaultCell(piece.IsHide ? AnimDefaultCellState.UISymbolUnFind : Logic_SymbolOptions.GetMainOptionsDefaultState(option, grade));
        }
    }

    protected override IEnumerator RevealMainOptions(EquipmentItemData piece)
    {
        foreach (var (slot, cell) in DefaultCells.Index())
        {
            cell.PlayDefaultCell(slot == 0 ? AnimDefaultCellState.UISymbolUnLock : AnimDefaultCellState.UISymbolLock);
            // The own option gets four beats and each place after it one, so three cells take six
            // beats.
            yield return Wait.Seconds(slot == 0 ? 4 * Beat : Beat);
        }
    }

    private async Task AddMainOption(EquipmentItemData crest)
    {
        TableUpgradeStatData? option;
        try
        {
            option = await Engraving.Add(crest);
        }
        finally
        {
            // Released even if the engraving throws, or the popup would stay locked.
            IsCloseLock = false;
        }
        if (option is null) return;
        // Runs before the test for IsDestroyed: the new option counts even if the popup is gone.
        Bag.UpdatePassive(false);
        if (IsDestroyed) return;
        // The count already includes the new option: after the first engraving it is 1, which is
        // that engraving's cell.
        DefaultCells[crest.GetMainOptionsCount()].PlayDefaultCell(AnimDefaultCellState.UISymbolUnLock);
        Celebrate(Logic_SymbolOptions.GetMainOptionsGrade(option) == GRADE_TYPE.LEGEND ? "SOUND_ETC_0007" : "SOUND_ETC_0006", soundDelay: 0.1f);
    }

    private async Task RemoveMainOption(EquipmentItemData crest, int idx)
    {
        // Input stays blocked until the method ends, through the save and the fade, and is
        // released on the early return too.
        using var block = new InputBlock();
        if (!await Engraving.Remove(crest, idx)) return;
        SoundManager.OnPlay("SOUND_BUILD_0006");
        // The wait lets the fade finish before the passives are updated; without a popup there is
        // nothing to wait for.
        if (!IsDestroyed) await Delay.RealSeconds(DefaultCells[idx + 1].PlayRemoval());
        Bag.UpdatePassive(false);
    }

    private void OfferWax()
    {
        // A frame after the answer the popup may be gone, in which case no offer is made.
        if (!IsDestroyed && WaxOffer.Make()) OnClickProduct();
    }

    private void ResultSale(bool isBought)
    {
        // Withdrawn before the test for IsDestroyed, so a bought offer ends even if this popup was
        // closed during the purchase.
        if (isBought) WaxOffer.Withdraw(isBought: true);
        if (IsDestroyed) return;
        ShowOffer();
        OnRefresh();
    }

    private IEnumerator CountDownOffer()
    {
        while (true)
        {
            ShowOffer();
            yield return Wait.Seconds(1);
        }
    }

    private void ShowOffer()
    {
        var offer = WaxOffer.Current;
        ProductObj.SetActive(offer is not null);
        // The label shows the time left, the offer's end minus now, both in Unix time.
        if (offer is not null) ProductText.Text = UtilDunmere.GetTimeMSText(offer.Time - APIManager.GetNowUnixTime());
    }
}
