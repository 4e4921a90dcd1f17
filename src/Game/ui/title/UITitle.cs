namespace Tovrin;

/// <summary>The title screen: it shows how far the start has come, and asks a new player how he wants to play.</summary>
public class UITitle : TitleScreen, ISampled
{
    private const float BarSeconds = 0.5f;
    private const float RatioAfterSignIn = 0.3f;

    private Picture MainImg = null!;
    private Bar FillImg = null!;
    private SceneObject BarObj = null!;
    private SceneObject LoginObj = null!;
    private Label VersionText = null!;

    /// <summary>Null until the player has chosen.</summary>
    private bool? _isGuest;

    public void SetInternet() => RatioText.Text = UtilDunmere.Localize("LocalizeUICommon000013");

    /// <summary>The bar glides there from where it is.</summary>
    public void SetLoading(float ratio)
    {
        Tween.StopAll(FillImg);
        Tween.Value(FillImg.Value, ratio, BarSeconds, ShowRatio, FillImg);
    }

    /// <returns>Whether the player chose to play as a guest; false when he signed in.</returns>
    public async Task<bool> CheckLogin()
    {
        _isGuest = null;
        ShowChoice(true);
        await Delay.Until(() => _isGuest != null);
        return _isGuest == true;
    }

    public void OnClickGuestLogin() => _isGuest = true;

    public void OnClickLogin() => UIStateManager.Instance.GetCurState()?.AddPopup(
        typeof(UILoginPopupState), EventParam.Create(UILoginPopupParam.Create("LOADING", connect: false, OnSignedIn)), blur: true);

    /// <summary>Lets go of the large pictures, which the game never shows again.</summary>
    public void Unload()
    {
        foreach (var picture in TitleName.Append(MainImg)) (picture.Sprite, picture.HidesWithoutSprite) = (null, true);
        TitleName.Clear();
    }

    public void Sample(SampleContent content)
    {
        SetLanguage(QuenrikContext.SystemLanguage);
        SetLoading(0.82f);
    }

    protected override void OnCreated()
    {
        UIManager.Instance.Title = this;
        VersionText.Text = GameVersion.Text;
        SetLanguage(QuenrikContext.SystemLanguage);
        ShowChoice(false);
        ShowRatio(0);
    }

    private void OnSignedIn(bool success)
    {
        if (!success) return;
        ShowChoice(false);
        Tween.StopAll(FillImg);
        ShowRatio(RatioAfterSignIn);
        _isGuest = false;
    }

    private void ShowChoice(bool isAsking)
    {
        BarObj.SetActive(!isAsking);
        LoginObj.SetActive(isAsking);
    }

    private void ShowRatio(float ratio)
    {
        FillImg.Value = ratio;
        RatioText.Text = $"{UtilDunmere.ToIntRound(ratio * 100)}%";
    }
}
