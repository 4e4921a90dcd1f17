/*
 * Keeps one of three pet screens visible and passes calls on to it. Init picks it from the data:
 * empty gives the choice, an egg the egg screen, anything else the pet. The constants are
 * positions in views, so that list must keep their order.
 */
namespace Tovrin;

/// <summary>Shows the screen that suits what lies in the basket.</summary>
public sealed class UITamagotchiViewHanlder : Component
{
    private const int EggScreen = 0, PetScreen = 1, ChoiceScreen = 2;

    private List<UITamagotchRawView> views = [];
    private UITamagotchiSuccessPopup successPopup = null!;
    private EventData eventData = null!;
    private int curIdx = ChoiceScreen;

    /// <summary>While it is the one that is shown.</summary>
    public UITamagotchiPetView? PetView => views[curIdx] as UITamagotchiPetView;

    public void Init(EventData eData, EventPetData data)
    {
        // Has to run before curIdx changes hands, so that the old screen is left before the new
        // one is set up.
        OnExit();
        (eventData, curIdx) = (eData, data.IsEmpty() ? ChoiceScreen : data.IsEgg() ? EggScreen : PetScreen);
        foreach (var (i, view) in views.Index()) view.Object.SetActive(i == curIdx);
        views[curIdx].Init(eData, data);
    }

    public void OnRefresh() => views[curIdx].OnRefresh();

    public void OnExit()
    {
        successPopup.OnBtnClose();
        views.ForEach(static view => view.Exit());
    }

    public void OnSuccessReward(EventPetData petData, bool isNew)
    {
        if (PetView is not null) successPopup.OpenPop(petData, isNew, eventData);
    }

    /// <returns>Whether one was open.</returns>
    public bool ClosePanel()
    {
        // Read before the two closing calls, which would wipe out the answer.
        var wasOpen = successPopup.Object.IsSwitchedOn || PetView?.IsAsking == true;
        successPopup.OnBtnClose();
        PetView?.OnBtnCancel();
        return wasOpen;
    }
}
