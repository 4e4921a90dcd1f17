using System.Globalization;

namespace Tovrin;

public enum PET_RES
{
    MEAT,
    FIRE,
}

public sealed partial class EventPetData
{
    private const int MostSoil = 3;
    private const float SoilPenalty = 0.1f;

    /// <summary>None for an empty basket and for an egg.</summary>
    public TableEventPetData? tblEventPet => TableAccess.GetTableEventPetData(key);

    public bool IsGrown => exp >= tblEventPet?.needEXP;

    /// <summary>A pet whose row is gone counts as the plainest egg.</summary>
    public int EggGrade => int.TryParse(key, CultureInfo.InvariantCulture, out var grade) ? Math.Clamp(grade, 0, Logic_Tamagotchi.EGG_ITEM_KEYS.Count - 1) : 0;

    /// <summary>Never more than the egg needs in all, whatever the clock has done.</summary>
    public long SecondsToHatch => Math.Clamp(startTime - Now, 0, Logic_Tamagotchi.GetEggHatchTime(EggGrade));

    private static long Now => APIManager.GetNowUnixTime();

    private float Comfort => 0.5f + (IsActiveRes(PET_RES.MEAT) ? 0.25f : 0) + (IsActiveRes(PET_RES.FIRE) ? 0.25f : 0);

    public bool IsEmpty() => string.IsNullOrEmpty(key);

    /// <summary>True for an empty basket, too.</summary>
    public bool IsEgg() => tblEventPet is null;

    public void OnSelectEgg(int idx) => (key, startTime) = (idx.ToString(CultureInfo.InvariantCulture), Now + Logic_Tamagotchi.GetEggHatchTime(idx));

    public void OnHatch(string petKey)
    {
        if (IsEgg()) (key, startTime, soilData.soilTime) = (petKey, Now, Now);
    }

    public void OnFeed(float addTime) => leftMeatTime = Now + (long)addTime;

    public void OnFire(float addTime) => leftFireTime = Now + (long)addTime;

    public long GetLeftTime(PET_RES resType) => Math.Max(0, (resType == PET_RES.MEAT ? leftMeatTime : leftFireTime) - Now);

    public bool IsActiveRes(PET_RES resType) => GetLeftTime(resType) > 0;

    public void AddExp(float addExp) => exp = Math.Min(exp + addExp, tblEventPet?.needEXP ?? 0);

    /// <summary>Counts all the time since the last accounting, at the care that the pet has now. Under a full heap of soil it doesn't grow.</summary>
    public void AddStackExp()
    {
        if (soilData.soilCount >= MostSoil)
        {
            startTime = Now;
            return;
        }
        if (LeaveSoil() is > 0 and var soils) UIStateManager.Send(EventMessageKeys.OnPetExcretion, soils);
        var minutes = (Now - startTime) / 60;
        if (minutes < 1) return;
        AddExp(Logic_Tamagotchi.normalExp * minutes * Comfort);
        startTime = Now;
    }

    /// <summary>What the care bar shows. Soil lowers it, but not the growth.</summary>
    public float GetExpRate() => soilData.soilCount >= MostSoil ? 0 : Comfort - (SoilPenalty * soilData.soilCount);

    public void OnClenSoil() => soilData.OnClean();

    private int LeaveSoil()
    {
        if (IsGrown || tblEventPet is not { dungTime: > 0 } row) return 0;
        var (due, added) = (Math.Min((Now - soilData.soilTime) / row.dungTime, MostSoil - soilData.soilCount), 0);
        for (; added < due && row.GetSoilRewardDropItemKey() is { } reward; added++)
        {
            soilData.rewardKey.Add(reward);
            soilData.soilPos.Add(Vector3.Zero);
            soilData.soilCount++;
            soilData.soilTime += row.dungTime;
        }
        return added;
    }

    public sealed partial class EventPetSoilData
    {
        public EventPetSoilData() { }

        public EventPetSoilData(EventPetSoilData other) => (soilCount, soilTime, soilPos, rewardKey) = (other.soilCount, other.soilTime, [.. other.soilPos], [.. other.rewardKey]);

        public void OnClean() => (soilTime, soilCount, soilPos, rewardKey) = (Now, 0, [], []);
    }
}
