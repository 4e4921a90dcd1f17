using System.Text.Json.Serialization;

namespace Tovrin;

/// <summary>
/// One number says where a piece is worn in every preset, as slot + 1, and 0 for nowhere. Body gear and legend charms have two decimal digits
/// for each preset. Event gear is the same in all presets. Parts of artifacts have one digit for each preset from the thousands up; the three
/// digits below those are left over from the layout before the presets.
/// </summary>
public partial class EquipmentItemData
{
    private const int FirstSharedCategory = 1000;
    private const int LeftOverDigits = 1000;

    /// <summary>Worn in any preset, at home or Underfloor: who stands on the one side still needs it on the other.</summary>
    [JsonIgnore] public bool IsEquipPreset => Index > 0 || AbsIndex > 0;

    public bool IsEquip(FIELD_TYPE fieldType) => EquipIndex(fieldType) >= 0;

    /// <summary>Its slot in the present preset of a kind of field, -1 for none.</summary>
    public int EquipIndex(FIELD_TYPE fieldType)
    {
        var (packed, preset) = Packed(fieldType);
        if (TableEquipData.category < FirstSharedCategory) return (int)(packed / Place(100, preset) % 100) - 1;
        if (!TableEquipData.IsArtifactPart) return (int)packed - 1;
        var digit = packed / (LeftOverDigits * Place(10, preset)) % 10;
        return digit == 0 ? -1 : (int)((packed % LeftOverDigits * 10) + digit - 1);
    }

    /// <param name="slotPlusOne">0 takes the piece off.</param>
    public void SetIndex(int slotPlusOne, FIELD_TYPE fieldType)
    {
        var (packed, preset) = Packed(fieldType);
        var before = EquipIndex(fieldType) + 1;
        if (TableEquipData.category < FirstSharedCategory)
        {
            packed += Place(100, preset) * (slotPlusOne - before);
        }
        else if (TableEquipData.IsArtifactPart)
        {
            packed += LeftOverDigits * Place(10, preset) * ((slotPlusOne % 10) - (before % 10));
            if (packed < LeftOverDigits) packed = 0;
        }
        else
        {
            packed = slotPlusOne;
        }

        if (packed > int.MaxValue) Log.Error($"Gear {Key} cannot be worn in preset {preset}: the save holds five presets");
        else if (fieldType == FIELD_TYPE.ABYSS) AbsIndex = (int)Math.Max(packed, 0);
        else Index = (int)Math.Max(packed, 0);
    }

    private (long Packed, int Preset) Packed(FIELD_TYPE fieldType) => fieldType == FIELD_TYPE.ABYSS ? (AbsIndex, 0) : (Index, UserDataManager.UserInventory.PresetIndex);

    private static long Place(int radix, int preset) => (long)Math.Round(Math.Pow(radix, preset));
}
