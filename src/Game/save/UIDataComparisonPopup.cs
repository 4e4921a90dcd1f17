/*
 * Carries a nickname, a save and a login type to the popup that OpenDataComparisonPopup opens.
 * Create fills a param, and the state ties the model that holds it to the view.
 */
namespace Tovrin;

/// <summary>The game of the account to which an identity already belongs, beside this device's.</summary>
public class UIDataComparisonPopupParam : UIBasePopupParam<UIDataComparisonPopupParam>
{
    public string NickName { get; private set; } = "";

    /// <summary>
    /// Null until the Create with three arguments sets it; the private setters leave callers no
    /// other way to fill it.
    /// </summary>
    public UserDatas Datas { get; private set; } = null!;

    public LOGIN_TYPE LoginType { get; private set; }

    public static UIDataComparisonPopupParam Create(string nickName, UserDatas datas, LOGIN_TYPE loginType)
    {
        var param = Create();
        (param.NickName, param.Datas, param.LoginType) = (nickName, datas, loginType);
        return param;
    }
}

public class UIDataComparisonPopupModel : UIBasePopupModel<UIDataComparisonPopupParam>;

[OpenedBy(EventMessageKeys.OpenDataComparisonPopup, blur: true)]
public class UIDataComparisonPopupState : UIBasePopupState<UIDataComparisonPopupModel, UIDataComparisonPopupView>;

public class UIDataComparisonPopupView : UIBasePopupView<UIDataComparisonPopupModel>;
