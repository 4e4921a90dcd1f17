/*
 * Shows the farewell panel of a grown pet and claims its reward. OpenPop has to come first, since
 * it stores the pet and the event that the button and Claim read. If the pet has a reward key, the
 * button starts Claim, which saves through PetCare; if not, it only sends OnPetReHome.
 */
namespace Tovrin;

/// <summary>A grown pet says goodbye.</summary>
public sealed class UITamagotchiSuccessPopup : Component
{
    private Label textName = null!;
    private Picture imgIcon = null!;
    private SceneObject imgNew = null!;
    private EventPetData petData = null!;
    private EventData eventData = null!;
    private bool isClick;

    public void OpenPop(EventPetData pet, bool isNew, EventData record)
    {
        (petData, eventData) = (pet, record);
        var unit = TableAccess.GetTableUnitData(pet.tblEventPet!.unitKey)!;
        (textName.Key, imgIcon.Sprite) = (unit.name, ResourceManager.GetSprite($"{unit.prefab}_Img"));
        imgNew.SetActive(isNew);
        Object.SetActive(true);
        SoundManager.OnPlay("SOUND_ETC_0002");
    }

    public void OnBtnGetReward()
    {
        if (isClick || !APIManager.IsInternetConnected(true)) return;
        if (petData.tblEventPet!.GetSuccessRewardKey() is { } gift) Claim(gift).Forget();
        else UIStateManager.Send(EventMessageKeys.OnPetReHome);
    }

    public void OnBtnClose() => Object.SetActive(false);

    private async Task Claim(DropItemData gift)
    {
        // Turns further clicks away while the save is awaited, so that one reward is not claimed
        // twice from this panel.
        isClick = true;
        var stands = await new PetCare(eventData, petData).Claim(gift, LiveField.Party?.Object.Position ?? Vector2.Zero);
        isClick = false;
        if (stands) PopoverManager.ShowInstantToastText(INSTANT_TOAST.ITEM, gift.Key, gift.Count);
        // After a refusal the panel stays for another try, unless the player has left it meanwhile.
        UIStateManager.Send(stands || !IsActive ? EventMessageKeys.PetRefreshView : EventMessageKeys.OnPetRefresh);
    }
}
