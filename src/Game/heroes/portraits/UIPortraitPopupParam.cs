namespace Tovrin;

/// <summary>The player's profile.</summary>
public partial class UIPortraitPopupParam : UIBasePopupParam<UIPortraitPopupParam>
{
    /// <summary>It begins with asking for a name.</summary>
    public bool IsSetNickName { get; private set; }

    public Action? OnClose { get; private set; }

    public static UIPortraitPopupParam Create(bool isSetNickName, Action? callback)
    {
        var param = Create();
        (param.IsSetNickName, param.OnClose) = (isSetNickName, callback);
        return param;
    }
}
