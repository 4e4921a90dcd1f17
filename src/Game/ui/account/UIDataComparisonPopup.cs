/*
 * Shows two saved games side by side, the account's and this device's, and lets the player choose
 * one. The parameter carries the account's game in, and the view fills one cell from it and the
 * other from UserDataManager. Nothing is changed here: a choice only opens the data select popup,
 * which gets the login type and the choice and does the work.
 */
namespace Tovrin;

/// <summary>The game of the account to which an identity already belongs, beside this device's: one of them is to survive.</summary>
public class UIDataComparisonPopupParam : UIBasePopupParam<UIDataComparisonPopupParam>
{
    public string NickName { get; private set; } = "";

    /// <summary>
    /// Null until Create or Sample has set it, and OnEnter reads it without a check, so fill the
    /// parameter before the popup opens.
    /// </summary>
    public UserDatas UserDatas { get; private set; } = null!;

    public LOGIN_TYPE LoginType { get; private set; }

    public static UIDataComparisonPopupParam Create(string nickName, UserDatas datas, LOGIN_TYPE loginType)
    {
        var param = Create();
        (param.NickName, param.UserDatas, param.LoginType) = (nickName, datas, loginType);
        return param;
    }

    public override void Sample(SampleContent content)
    {
        // The order matters: the loaded game is taken from the manager before NewPlayer is called.
        SampleGame.Load();
        UserDatas = UserDataManager.UserData!;
        NickName = content switch { SampleContent.Usual => "Latecomer", SampleContent.Empty => APIManager.NO_NICKNAME, _ => "WilhelminaOfTheMat20" };
        SampleGame.NewPlayer();
    }
}

public class UIDataComparisonPopupModel : UIBasePopupModel<UIDataComparisonPopupParam>;

[OpenedBy(EventMessageKeys.OpenDataComparisonPopup)]
public class UIDataComparisonPopupState : UIBasePopupState<UIDataComparisonPopupModel, UIDataComparisonPopupView>;

public class UIDataComparisonPopupView : UIBasePopupView<UIDataComparisonPopupModel>
{
    private UIUserDataCell ServerDataCell = null!;
    private UIUserDataCell CurrentDataCell = null!;

    public override void OnEnter(UIDataComparisonPopupModel model)
    {
        base.OnEnter(model);
        ServerDataCell.Initialize(model.Param.NickName, model.Param.UserDatas);
        // The device's side is read from the managers when the popup opens, so it isn't part of
        // the parameter.
        CurrentDataCell.Initialize(APIManager.Instance.Nickname, UserDataManager.UserData!);
    }

    /// <param name="overwrite">True keeps this device's game, false the account's.</param>
    public void OnClickConnect(bool overwrite) =>
        UIStateManager.Send(EventMessageKeys.OpenDataSelectdPopup, UIDataSelectPopupParam.Create(Model.Param.LoginType, overwrite));
}
