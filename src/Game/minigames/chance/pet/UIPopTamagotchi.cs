/*
 * Shows one basket at a time, with a tab for each. The state turns messages into calls on the
 * view, and the view keeps only the chosen slot, from which it looks up the pet in the event's
 * record. OnRefreshViewTab binds the screens to that pet anew, which is needed when the basket's
 * content or the chosen tab has changed; OnRefresh only redraws numbers, tabs and notes. What a
 * player does on a screen comes back here as a message once it is done.
 */
namespace Tovrin;

/// <summary>The Warm Spot: three baskets behind Skep's stove.</summary>
public class UIPopTamagotchiParam : UIEventPopupParam<UIPopTamagotchiParam>
{
    public override void Sample(SampleContent content) => eventKey = ChanceSamples.Pets(content);
}

public class UIPopTamagotchiModel : UIBasePopupModel<UIPopTamagotchiParam>;

[OpenedBy(EventMessageKeys.OpenTamagotchiPopup)]
public class UIPopTamagotchiState : ChanceGameState<UIPopTamagotchiModel, UIPopTamagotchiView>
{
    protected override void OnEvent(UIPopTamagotchiView view, EventMessage msg)
    {
        base.OnEvent(view, msg);
        switch (msg.Msg)
        {
            // Only the marks on the floor are drawn again, and the pet's screen stays bound as it
            // is. The count that comes with the message isn't needed, since the marks are read
            // from the pet's own soil.
            case EventMessageKeys.OnPetExcretion:
                view.Screens.PetView?.AddSoil();
                break;
            case EventMessageKeys.OnPetReward when msg.InParams.TryCast<EventPetData, bool>(out var pet, out var isNew):
                view.Screens.OnSuccessReward(pet, isNew);
                break;
            case EventMessageKeys.GetInventoryEventPassItem when msg.InParams.TryCast<int>(out var count):
                view.AddPassExp(count);
                break;
            case EventMessageKeys.PetRefreshView:
                view.OnRefreshViewTab();
                break;
            case EventMessageKeys.OnPetReHome:
                view.OnBtnReHome();
                break;
            // The rebuild comes first, since up to now the egg's screen was showing, and the
            // animation belongs to the pet that has just hatched.
            case EventMessageKeys.OnPetHactch:
                view.OnRefreshViewTab();
                view.Screens.PetView?.OnStartAnim(Animator.Attack);
                break;
            case EventMessageKeys.OnPetRefresh or EventMessageKeys.Sequence_Resource:
                view.OnRefresh();
                break;
        }
    }
}

public class UIPopTamagotchiView : ChanceGameView<UIPopTamagotchiModel>
{
    private const float ChosenTabLift = -6;

    private List<Picture> BtnImgs = [];
    private List<Picture> SlotIcons = [];
    private List<SceneObject> noteSlots = [];
    private SceneObject noteCollection = null!;
    private SceneObject goRehome = null!;
    private SceneObject objInfo = null!;
    private Label txtLeftTime = null!;
    private Label textLeftAmount = null!;
    private Label textExpItemAmount = null!;
    private int slotIdx;

    public UITamagotchiViewHanlder Screens { get; set; } = null!;

    /// <summary>
    /// Looked up at each use and not kept, because a basket that was emptied gets a new record, and
    /// a kept one would still be the pet that left.
    /// </summary>
    private EventPetData Pet => PetIn(slotIdx);

    public void OnRefreshViewTab()
    {
        Screens.Init(Record, Pet);
        OnRefresh();
    }

    public void OnBtnTap(int idx)
    {
        // A tap on the open tab would only start its screen over.
        if (idx == slotIdx) return;
        slotIdx = idx;
        OnRefreshViewTab();
    }

    public override void OnRefresh()
    {
        base.OnRefresh();
        Screens.OnRefresh();
        noteCollection.SetActive(new PetCollection(Record).HasReward);
        foreach (var (i, tab) in BtnImgs.Index())
        {
            var pet = PetIn(i);
            tab.Sprite = ResourceManager.GetSprite(i == slotIdx ? "button-yellow" : "button-brown");
            Tween.Move(tab.Object, new Vector2(0, i == slotIdx ? ChosenTabLift : 0), 0.1f);
            // Marks the other baskets where something waits for the player: an empty one wants an
            // egg, a grown pet wants to be claimed. The open tab needs no note.
            noteSlots[i].SetActive(i != slotIdx && (pet.IsEmpty() || pet.IsGrown));
            // The order matters. IsEgg is true for an empty basket too, so emptiness is asked
            // first; and past IsEgg the pet surely has a row, which is what lets the last case use
            // it without a check.
            SlotIcons[i].Sprite = pet.IsEmpty() ? ResourceManager.GetSprite("pet-basket-icon")
                : pet.IsEgg() ? Logic_Tamagotchi.GetEggSprite(pet.EggGrade)
                : ResourceManager.GetSprite(TableAccess.GetTableUnitData(pet.tblEventPet!.unitKey)?.image);
        }
        textLeftAmount.Text = $"{UtilDunmere.Localize("LocalizeUICommon000063")} ({Record.assetData?.GetLimitCount() ?? 0} / {Row.assetMax})";
        textExpItemAmount.Text = $"<size=80%>x</size>{Held(Logic_Tamagotchi.EXP_ITEM)}";
        ShowDayLeft();
    }

    public void OnBtnCollection() => Logic_Event.OnClickCollection(Row.Key);

    public void OnBtnInfo() => objInfo.SetActive(!objInfo.IsSwitchedOn);

    /// <summary>Shows or hides the question. A grown pet is claimed instead.</summary>
    public void AskReHome(bool isActive) => goRehome.SetActive(isActive && !Pet.IsEgg() && !Pet.IsGrown);

    public void OnBtnReHome()
    {
        // The question closes first. ReHome then takes the record out of its basket, so the
        // refresh after it finds a new, empty one and binds the screens to that.
        goRehome.SetActive(false);
        new PetCare(Record, Pet).ReHome();
        OnRefreshViewTab();
    }

    /// <summary>A panel that is open goes first.</summary>
    public override void OnCloseClick()
    {
        // One press closes one thing: the info, then the question, then a panel of the screen, and
        // only when none of them is open the popup itself.
        if (objInfo.IsSwitchedOn) OnBtnInfo();
        else if (goRehome.IsSwitchedOn) AskReHome(false);
        else if (!Screens.ClosePanel()) base.OnCloseClick();
    }

    public override void OnExit()
    {
        Screens.OnExit();
        // A save or a sweep may still hold the block. Blocking doesn't release it once its screen
        // is destroyed, so without this line the input would stay blocked after the popup has
        // closed.
        UIManager.SetBlock(false);
        base.OnExit();
    }

    protected override void OnEnterGame() => Screens.Init(Record, Pet);

    protected override void OnSecond()
    {
        base.OnSecond();
        ShowDayLeft();
    }

    /// <summary>
    /// Needs a record that has pet data. Looking at a basket without an entry creates an empty one,
    /// so the result is never null.
    /// </summary>
    private EventPetData PetIn(int slot) => Record.tamaData!.GetData(slot);

    private void ShowDayLeft() => txtLeftTime.Text = UtilDunmere.LocalizeFormat("LocalizeUIDimension000001", UtilDunmere.GetTimeHMMText(UtilDunmere.GetLeftTimeDayChange()));
}
