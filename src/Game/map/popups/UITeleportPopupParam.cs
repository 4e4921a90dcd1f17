namespace Tovrin;

/// <summary>The bell pull at which the party stands.</summary>
public class UITeleportPopupParam : UIBasePopupParam<UITeleportPopupParam>
{
    public string CurrentKey { get; set; } = "";

    public static UITeleportPopupParam Create(string currentKey)
    {
        var param = Create();
        param.CurrentKey = currentKey;
        return param;
    }
}
