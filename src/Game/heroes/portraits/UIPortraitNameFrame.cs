/*
 * Asks for a name, checks it, has ProfileSummary.Store send it and charges for it afterwards.
 * OnEnter sets the two callbacks: _onNamed runs after a name was stored, _onLeft when the player
 * goes back without one. While the frame insists, BackBtn is off and OnBtnClose refuses; a server
 * that can't be reached or a failed Store switches it on.
 */
namespace Tovrin;

/// <summary>Takes a new name. The first is free; later ones are paid for when the server has accepted them.</summary>
public sealed class UIPortraitNameFrame : Component
{
    private TextField InputField = null!;
    private Label CostText = null!;
    private SceneObject CostImg = null!;
    private SceneObject BackBtn = null!;
    private Action? _onNamed;
    private Action? _onLeft;
    private bool _isStoring;

    private static int Cost => ProfileSummary.HasNickname ? UtilDunmere.DefineInt("Define_CHANGE_NICKNAME_COST") : 0;

    /// <param name="onGivenUp">With it the frame insists: it can be left only after the server has failed the player.</param>
    public void OnEnter(Action onNamed, Action? onGivenUp = null)
    {
        Object.SetActive(true);
        (_onNamed, _onLeft) = (onNamed, onGivenUp);
        BackBtn.SetActive(onGivenUp is null);
        CostImg.SetActive(Cost > 0);
        if (Cost > 0) CostText.ShowPrice(Cost, UserDataManager.User.GetResource(RESOURCE_TYPE.DIA) >= Cost);
        else CostText.Text = UtilDunmere.Localize("LocalizeUIPortait000002");
        InputField.Value = "";
        InputField.Focus();
    }

    /// <summary>A stray click takes the focus away, and there is nothing else here to type into.</summary>
    protected override void OnStep()
    {
        // The focus returns only when the pointer is up and a touch on the field's middle would
        // reach the field, so that anything lying over it isn't robbed of the focus.
        if (Keyboard.Focus is null && !Pointer.IsDown && InputField.Object.Layout is { } layout && Touches.Find(layout.CanvasBox.Middle) == InputField.Object)
            InputField.Focus();
    }

    public async Task OnClickConfirm()
    {
        // The cost is read before Store sets the nickname. Read afterwards, it would no longer be
        // 0 for a first name, and the free name would be charged.
        var (name, cost) = (InputField.Value, Cost);
        if (_isStoring) return;
        if (!ProfileSummary.CanReachServer())
        {
            BackBtn.SetActive(true);
            return;
        }
        if (!UtilDunmere.CheckNickName(name)) return;
        if (name == APIManager.Instance.Nickname)
        {
            Toast.Show("LocalizeUINickname000007");
            return;
        }
        if (cost > 0 && !UserDataManager.User.CheckResource(RESOURCE_TYPE.DIA, cost, true)) return;

        // Submitted can call this method again while Store waits. The flag keeps a second name
        // from being sent, and OnBtnClose from hiding the frame meanwhile.
        _isStoring = true;
        var isStored = await ProfileSummary.Store(name);
        _isStoring = false;
        if (!isStored)
        {
            BackBtn.SetActive(true);
            return;
        }

        // Paid only now, so a refused name costs nothing, and before the save, so that the saved
        // data holds the new balance.
        if (cost > 0) UserDataManager.User.UseResource(RESOURCE_TYPE.DIA, cost, "NICKNAME");
        UserDataManager.Instance.OnSaveData(UserDataType.ALL);
        ServerSave.Upload("NICKNAME").Forget();
        LogManager.Send(LogData.Create("Log_NICKNAME").Add(ParameterKey.INFLOW_CAT, "NICKNAME").Add(ParameterKey.TYPE, "SET").Add(ParameterKey.DTL, name));
        UIWorldMainView.Current?.UITopTab.OnRefreshUserInfo();
        Object.SetActive(false);
        _onNamed?.Invoke();
    }

    public void OnBtnClose()
    {
        if (_isStoring) return;
        if (!BackBtn.IsSwitchedOn)
        {
            Toast.Show("LocalizeNameFirst");
            return;
        }
        Object.SetActive(false);
        _onLeft?.Invoke();
    }

    protected override void OnCreated() => InputField.Submitted = _ => OnClickConfirm().Forget();
}
