namespace Tovrin;

/// <summary>Takes a new name. The first is free; later ones are paid for when the server has accepted them.</summary>
public sealed class UIPortraitNameFrame : Component
{
    private TextField InputField = null!;
    private Label CostText = null!;
    private SceneObject CostImg = null!;
    private SceneObject BackBtn = null!;
    private Action? _onNamed;
    private bool _isStoring;

    private static int Cost => ProfileSummary.HasNickname ? UtilDunmere.DefineInt("Define_CHANGE_NICKNAME_COST") : 0;

    public void OnEnter(Action? onNamed, bool mayLeave)
    {
        Object.SetActive(true);
        _onNamed = onNamed;
        BackBtn.SetActive(mayLeave);
        CostImg.SetActive(Cost > 0);
        if (Cost > 0) CostText.ShowPrice(Cost, UserDataManager.User.GetResource(RESOURCE_TYPE.DIA) >= Cost);
        else CostText.Text = UtilDunmere.Localize("LocalizeUIPortait000002");
        InputField.Value = "";
        InputField.Focus();
    }

    public async Task OnClickConfirm()
    {
        var (name, cost) = (InputField.Value, Cost);
        if (_isStoring || !ProfileSummary.CanReachServer() || !UtilDunmere.CheckNickName(name)) return;
        if (name == APIManager.Instance.Nickname)
        {
            Toast.Show("LocalizeUINickname000007");
            return;
        }
        if (cost > 0 && !UserDataManager.User.CheckResource(RESOURCE_TYPE.DIA, cost, true)) return;

        _isStoring = true;
        var isStored = await ProfileSummary.Store(name);
        _isStoring = false;
        if (!isStored) return;

        if (cost > 0) UserDataManager.User.UseResource(RESOURCE_TYPE.DIA, cost, "NICKNAME");
        ServerSave.Run("NICKNAME", null, null).Forget();
        LogManager.Send(LogData.Create("Log_NICKNAME").Add(ParameterKey.INFLOW_CAT, "NICKNAME").Add(ParameterKey.TYPE, "SET").Add(ParameterKey.DTL, name));
        UIWorldMainView.Current?.UITopTab.OnRefreshUserInfo();
        Object.SetActive(false);
        _onNamed?.Invoke();
    }

    public void OnBtnClose()
    {
        if (!_isStoring && BackBtn.IsSwitchedOn) Object.SetActive(false);
    }

    protected override void OnCreated() => InputField.Submitted = _ => OnClickConfirm().Forget();
}
