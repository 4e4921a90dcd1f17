namespace Tovrin;

/// <summary>What the player does with one basket. Each save asks at its turn whether the basket still holds what it did at the press.</summary>
public sealed class PetCare(EventData record, EventPetData pet)
{
    private const string Trigger = RSN_KEY.EVENT_PET;

    private static UserInventory Bag => UserDataManager.UserInventory;

    private int Slot => record.tamaData?.SlotOf(pet) ?? -1;

    public async Task<bool> ChooseEgg(int grade)
    {
        var (egg, before) = (Logic_Tamagotchi.EGG_ITEM_KEYS[grade], pet.startTime);
        return await ServerSave.Run(Trigger, () => Slot >= 0 && pet.IsEmpty() && Bag.GetInventoryItemCount(egg) > 0, () =>
        {
            // A tutorial skips the check.
            if (Bag.UseInventoryItem(egg, 0, 1, null)) pet.OnSelectEgg(grade);
        }, () => (pet.key, pet.startTime) = ("", before));
    }

    public async Task<bool> Hatch()
    {
        if (TableAccess.GetTableEventPetData(Logic_Tamagotchi.GetRandPetKey(pet.EggGrade)) is not { } drawn) return false;
        var egg = (pet.key, pet.startTime);
        var stands = await ServerSave.Run(Trigger, () => Slot >= 0 && !pet.IsEmpty() && pet.IsEgg(), () => pet.OnHatch(drawn.Key), () => (pet.key, pet.startTime) = egg);
        if (stands) Logic_Tamagotchi.AddUnitKey(drawn.unitKey);
        return stands;
    }

    public (RESOURCE_TYPE Type, int Amount) PriceOf(PET_RES care) =>
        care == PET_RES.MEAT ? (RESOURCE_TYPE.MEAT, pet.tblEventPet?.needMeat ?? 0) : (RESOURCE_TYPE.TREE, pet.tblEventPet?.needWood ?? 0);

    /// <summary>Fills the dish or lights the stove.</summary>
    public bool UserResources(PET_RES care)
    {
        var (type, amount) = PriceOf(care);
        if (pet.tblEventPet is not { } row || !UserDataManager.User.UseResource(type, amount, Trigger)) return false;
        if (care == PET_RES.MEAT) pet.OnFeed(row.fullnessDuration);
        else pet.OnFire(row.fireDuration);
        SaveFile();
        return true;
    }

    public Task<bool> GiveBiscuit() => ServerSave.Run(Trigger, () => Slot >= 0 && !pet.IsGrown && Bag.GetInventoryItemCount(Logic_Tamagotchi.EXP_ITEM) > 0, () =>
    {
        if (Bag.UseInventoryItem(Logic_Tamagotchi.EXP_ITEM, 0, 1, Trigger)) Grow(Logic_Tamagotchi.BiscuitExp);
    });

    /// <param name="place">Where in the world the rewards start to fly.</param>
    public async Task<bool> Sweep(Vector2 place)
    {
        var swept = new EventPetData.EventPetSoilData();
        var stands = await ServerSave.Run(Trigger, () => Slot >= 0 && pet.soilData.soilCount > 0, () =>
        {
            swept = TakeSoil(place);
        }, () => pet.soilData = swept);
        foreach (var reward in swept.rewardKey.Where(reward => stands && reward.Key == Logic_Tamagotchi.SOIL_EXP_ITEM))
            PopoverManager.ShowInstantToastText(INSTANT_TOAST.ITEM, reward.Key, (int)Logic_Tamagotchi.SoilExp);
        return stands;
    }

    /// <summary>A grown pet joins the collection.</summary>
    /// <returns>Whether it is the first of its kind.</returns>
    public bool Collect()
    {
        if (record.collect is not { } collection || collection.HasCollectionData(pet.key)) return false;
        collection.AddCollectionData(pet.key, new CollectionData(1), false).SetNew();
        return true;
    }

    /// <summary>The grown pet leaves, and pays for its keep; what lies about comes along.</summary>
    /// <param name="place">Where in the world those prizes start to fly.</param>
    public async Task<bool> Claim(DropItemData gift, Vector2 place)
    {
        if (Slot is not (>= 0 and var slot) || record.tamaData is not { } baskets) return false;
        var soil = pet.soilData;
        return await ServerSave.Run(Trigger, () => Slot == slot, () =>
        {
            soil = TakeSoil(place);
            Bag.AddInventoryItem(gift.Key, 0, gift.Count, Trigger, show: false);
            baskets.ReleaseData(slot);
        }, () =>
        {
            pet.soilData = soil;
            baskets.RollbackData(slot, pet);
        });
    }

    /// <summary>The pet leaves before its time, and leaves nothing.</summary>
    public void ReHome()
    {
        if (Slot is not (>= 0 and var slot)) return;
        record.tamaData?.ReleaseData(slot);
        SaveFile();
    }

    /// <returns>What lay there.</returns>
    private EventPetData.EventPetSoilData TakeSoil(Vector2 place)
    {
        var soil = new EventPetData.EventPetSoilData(pet.soilData);
        foreach (var reward in soil.rewardKey)
            if (reward.Key == Logic_Tamagotchi.SOIL_EXP_ITEM) Grow(Logic_Tamagotchi.SoilExp);
            else UtilDunmere.GetReward(new RewardData(reward.Key, reward.Count), place, Trigger);
        pet.OnClenSoil();
        return soil;
    }

    private static void SaveFile() => UserDataManager.Instance.OnSaveData(UserDataType.EVENT | UserDataType.USER);

    /// <summary>Taken back by its difference, since the pet goes on growing while a save waits.</summary>
    private void Grow(float exp)
    {
        var before = pet.exp;
        pet.AddExp(exp);
        SaveJournal.Note(pet, (long)(pet.exp - before), back => pet.AddExp(back));
    }
}
