namespace Tovrin;

public sealed partial class EventTamagotchiData
{
    public void Clear()
    {
        Logic_Tamagotchi.isRuning = false;
        datas.Clear();
    }

    public void OnStart()
    {
        EventTownActorMgr.Instance.Init(datas);
        Logic_Tamagotchi.isRuning = true;
    }

    /// <summary>A basket that is looked at gets an empty record.</summary>
    public EventPetData GetData(int idx) => datas.TryGetValue(idx, out var pet) ? pet : datas[idx] = new EventPetData();

    /// <returns>-1 when it lies in none.</returns>
    public int SlotOf(EventPetData pet) => datas.Where(slot => slot.Value == pet).Select(static slot => slot.Key).FirstOrDefault(-1);

    /// <summary>Puts a pet back, into its basket and to the camp, unless another has the basket by now.</summary>
    public void RollbackData(int idx, EventPetData data)
    {
        if (!GetData(idx).IsEmpty()) return;
        datas[idx] = data;
        if (data.tblEventPet is { } row) Logic_Tamagotchi.AddUnitKey(row.unitKey);
    }

    public void ReleaseData(int idx)
    {
        if (datas.Remove(idx, out var pet) && pet.tblEventPet is { } row) Logic_Tamagotchi.RemoveUnit(row.unitKey);
    }
}
