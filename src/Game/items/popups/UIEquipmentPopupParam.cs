namespace Tovrin;

/// <summary>The kind of field whose equipment is shown.</summary>
public class UIEquipmentPopupParam : UIBasePopupParam<UIEquipmentPopupParam>
{
    public FIELD_TYPE FieldType { get; set; }

    public static UIEquipmentPopupParam Create(FIELD_TYPE fieldType)
    {
        var param = Create();
        param.FieldType = fieldType;
        return param;
    }
}
