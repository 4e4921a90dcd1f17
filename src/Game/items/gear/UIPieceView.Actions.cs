/*
 * Holds what the player can do to the shown piece. Each handler first takes curEquipItemData and
 * returns if there is none or its state does not fit. Dismantling and unwrapping also stop at
 * IsCloseLock, which CorUnlock holds while it plays; locking and refining ask MayLockOrRefine
 * instead. Subclasses supply RevealMainOptions for the middle of the unwrapping, and OnUnlocked
 * runs at its end.
 */
using System.Collections;
using static Tovrin.UIEuip;

namespace Tovrin;

/// <summary>Locking, unwrapping, refining and dismantling. The next regular save takes these along.</summary>
public abstract partial class UIPieceView<TParam, TModel>
{
    protected const float Beat = 0.125f;

    private Particles Sparks = null!;

    /// <summary>Gear may be locked and refined while the popup is busy with something else.</summary>
    protected virtual bool MayLockOrRefine => true;

    public void OnBtnToggleLock()
    {
        if (!MayLockOrRefine || curEquipItemData is not { IsHide: false } piece) return;
        var (title, text) = piece.IsLock ? ("LocalizeUIButton000000", "LocalizeUIBag000007") : ("LocalizeUIBag000005", "LocalizeUIBag000006");
        // Taken now because the parameter clears its callback on exit, which may come before the
        // answer.
        var onRefresh = Param.onRefresh;
        Question.Ask(title, UtilDunmere.Localize(text), () =>
        {
            if (piece.IsLock) Logic_ItemLock.UnLock(piece);
            else Logic_ItemLock.Lock(piece);
            OnRefreshLockIMG();
            onRefresh?.Invoke();
        });
    }

    public void OnClickDecomposition()
    {
        if (IsCloseLock || curEquipItemData is not { } piece || !Bag.HasEquipItemData(piece)) return;
        if (piece.IsEquipPreset) Toast.Show(GearTexts.WornKey(piece));
        else if (piece.IsLock) Toast.Show("LocalizeUIToast000027");
        else if (GearChoice.Candidates(Param.Index, Param.FieldType).Count <= 1) Toast.Show("LocalizeUIEquipment000004");
        else if (piece.aLevel > 0) UIStateManager.Send(EventMessageKeys.OpenDecompositionPopup, UIDecompositionPopupParam.Create(piece, Dismantle));
        else if (piece.TableItemData.itemGrade > GRADE_TYPE.UNIQUE || piece.IsCrest())
            Question.Ask("LocalizeUIEquipment000009", UtilDunmere.Localize("LocalizeUIEquipment000010"), Dismantle);
        else Dismantle();

        void Dismantle()
        {
            // Asked again, since the piece may have left the bag while a question was open.
            if (Bag.HasEquipItemData(piece)) Decomposition(piece);
        }
    }

    public void OnClickUnlock()
    {
        if (!IsCloseLock && curEquipItemData is { IsHide: true } piece) StartRoutine(CorUnlock(piece));
    }

    public void OnClickUpgrade()
    {
        if (!MayLockOrRefine || curEquipItemData is not { IsHide: false, TableEquipData.isAR: true } piece) return;
        // A refusal changes nothing further: the guide quest and the log only count refinements
        // that took place.
        if (!piece.LevelUp(Bag))
        {
            Toast.Show("LocalizeUIToast000001");
            return;
        }
        UserDataManager.UserQuest.AddGuideQst(GUIDE_QUEST.EQUIP_LV, 1);
        ItemLog.Refined(piece);
        Celebrate("SOUND_ETC_0008");
    }

    protected abstract IEnumerator RevealMainOptions(EquipmentItemData piece);

    /// <summary>The last line of an unwrapped piece has been shown.</summary>
    protected virtual void OnUnlocked()
    {
        ResetCell();
        UIStateManager.Send(EventMessageKeys.OnRefresh_Inventory);
    }

    private void Decomposition(EquipmentItemData piece)
    {
        // Looked up while the piece is still in the bag; afterwards it has no place among the
        // others.
        var neighbour = NeighbourOf(piece);
        Bag.DecompositionItem(piece, true);
        if (Root is null) CloseSelf();
        else if (!IsDestroyed) ResetCell(neighbour);
    }

    private IEnumerator CorUnlock(EquipmentItemData piece)
    {
        using var show = Shows.Begin();
        (IsCloseLock, piece.IsHide) = (true, false);
        Tween.Fade(BtnFrame, 0, Beat);
        yield return Wait.Seconds(Beat);
        NameText.Text = piece.Name();
        Celebrate("SOUND_CARD_0001");
        yield return Wait.Seconds(Beat + 0.2);

        yield return RevealMainOptions(piece);
        // Hidden rows cost no time: three active options take 1.2 seconds.
        foreach (var row in OptionCells.Where(static row => row.IsActive))
        {
            row.OnPlayAnim(AnimState.UIEquipUnLock);
            yield return Wait.Seconds(0.4);
        }
        yield return Wait.Seconds(Beat);

        ShowPower(piece);
        Tween.Punch(PowerText.Object, 0.3f, 2 * Beat);
        yield return Wait.Seconds(Beat);
        ShowButtons(piece);
        yield return Tween.Fade(BtnFrame, 1, Beat).Ended;
        IsCloseLock = false;
        OnUnlocked();
    }

    protected void Celebrate(string sound, float soundDelay = 0)
    {
        SoundManager.OnPlay(sound, soundDelay);
        Sparks.Play();
        // Ends a punch still running at its final state, so that quick repeats do not add up.
        Tween.StopAll(Plate.Object, finish: true);
        Tween.Punch(Plate.Object, 0.15f, 0.3f);
    }
}
