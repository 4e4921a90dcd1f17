/*
 * Carries the outcome of a run or camp to the popup that shows it. Create fills the values and
 * picks one of two popup names, by whether UtilDunmere counts the field as a world one;
 * SetCampingRSN can then be chained on.
 */
namespace Tovrin;

/// <summary>How a run or a camp has ended.</summary>
public class UIBaseResultPopupParam : UIBasePopupParam<UIBaseResultPopupParam>
{
    public FIELD_TYPE FieldType { get; set; }

    /// <summary>Seconds.</summary>
    public float Time { get; set; }

    public bool IsWin { get; set; }

    public bool IsSweep { get; set; }

    public string DungeonKey { get; set; } = "";

    /// <summary>The reason under which a bonus on top is booked.</summary>
    public string Rsn { get; set; } = "";

    public static UIBaseResultPopupParam Create(FIELD_TYPE fieldType, float time, bool isWin, bool isSweep, string dungeonKey)
    {
        // Rsn is emptied along with the rest, so a bonus reason has to be set on the object that
        // this method returns.
        var param = Create();
        (param.FieldType, param.Time, param.IsWin, param.IsSweep, param.DungeonKey, param.Rsn) = (fieldType, time, isWin, isSweep, dungeonKey, "");
        return param.SetPopupName(UtilDunmere.IsWorld(fieldType) ? "UICampResultPopup" : "UIDungeonResultPopup");
    }

    public UIBaseResultPopupParam SetCampingRSN()
    {
        Rsn = "CAMP_BONUS";
        return this;
    }
}
