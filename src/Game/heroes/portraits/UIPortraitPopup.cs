/*
 * Shows the player's page and decides which looks last. Choices are tried on in
 * ProfileSummary.Looks, while _saved holds the looks to which OnExit returns. A choice goes
 * through ProfileSummary.Choose, whose event the state turns into OnRefresh; CoTimer calls the
 * same method every second. OnClickSave sends the looks to the server, and only after success does
 * Wear put them into UserPortrait and _saved and close the page. NameFrame and TitleFrame open on
 * top of the page and are closed before it.
 */
using System.Collections;

namespace Tovrin;

/// <summary>The player's own page: name, picture, title and level.</summary>
public class UIPortraitPopupParam : UIBasePopupParam<UIPortraitPopupParam>
{
    /// <summary>It asks for the first name, and closes when it has one.</summary>
    public bool isSetNickName { get; private set; }

    /// <summary>Runs when it closes.</summary>
    public Action? callback { get; private set; }

    public static UIPortraitPopupParam Create(bool isSetNickName, Action? callback)
    {
        var param = Create();
        (param.isSetNickName, param.callback) = (isSetNickName, callback);
        return param;
    }

    public override void Initialize()
    {
        base.Initialize();
        (isSetNickName, callback) = (false, null);
    }

    public override void Sample(SampleContent content)
    {
        HeroSamples.Load(content);
        isSetNickName = content == SampleContent.Empty;
        APIManager.Instance.Nickname = content == SampleContent.Longest ? "WilhelminaOfTheMat20" : APIManager.NO_NICKNAME;
        if (content != SampleContent.Longest) return;
        var titles = UserDataManager.User.portrait;
        titles.AddPortrait("Portrait00001", true);
        (titles.idx, titles.skinIdx) = (1, 1);
    }
}

public class UIPortraitPopupModel : UIBasePopupModel<UIPortraitPopupParam>;

[OpenedBy(EventMessageKeys.OpenPortraitPopup)]
public class UIPortraitPopupState : UIBasePopupState<UIPortraitPopupModel, UIPortraitPopupView>
{
    public override void OnEvent(EventMessage msg)
    {
        base.OnEvent(msg);
        if (msg.Msg == EventMessageKeys.OnRefreshPortraitPopup) View?.OnRefresh();
    }
}

public partial class UIPortraitPopupView : UIBasePopupView<UIPortraitPopupModel>
{
    private Label NicknameText = null!;
    private SceneObject NoNicknameObj = null!;
    private Label LevelText = null!;
    private Label ExpText = null!;
    private Bar ExpBar = null!;
    private Picture HeroImg = null!;
    private Picture FrameImg = null!;
    private Label DescText = null!;
    private SceneObject SaveObj = null!;
    private SceneObject NoteObj = null!;
    private UIPortraitNameFrame NameFrame = null!;
    private UIPortraitTitleFrame TitleFrame = null!;

    /// <summary>The looks that last: all other choices are dropped when the popup closes.</summary>
    private UserRankInfo _saved;

    /// <summary>
    /// A copy of the param's callback, kept apart so that giving up the first name can cancel it
    /// before OnExit runs it.
    /// </summary>
    private Action? _onExit;

    private static UserPortrait Titles => UserDataManager.User.portrait;

    public override void OnEnter(UIPortraitPopupModel model)
    {
        WorldBehind.ReleaseJoystick();
        Titles.CheckExpire();
        // CheckExpire has to come first, or an expired frame, which GetEquipSkinIdx doesn't check
        // for, could enter _saved and last. Title and frame are taken from Titles, whatever Looks
        // held for them before.
        ProfileSummary.Looks = _saved = ProfileSummary.Looks with { Portrait = Titles.GetEquipTitleIdx(), PortraitSkin = Titles.GetEquipSkinIdx() };

        base.OnEnter(model);
        _onExit = model.Param.callback;
        NoteObj.SetActive(!PlayerPrefsManager.FirstPortrait);
        ShowServices();
        StartRoutine(CoTimer());
        if (!model.Param.isSetNickName) return;
        NameFrame.OnEnter(CloseSelf, onGivenUp: () =>
        {
            // Whoever asked needs the name to go on.
            _onExit = null;
            CloseSelf();
        });
    }

    public override void OnRefresh()
    {
        var looks = ProfileSummary.Looks;
        NicknameText.Text = ProfileSummary.HasNickname ? APIManager.Instance.Nickname! : "";
        NoNicknameObj.SetActive(!ProfileSummary.HasNickname);
        LevelText.Text = $"{UserDataManager.User.Level + 1}";
        ExpBar.Value = UserDataManager.GetExpRate();
        ExpText.Text = $"EXP {UtilDunmere.ToIntRound(UserDataManager.GetExpRate() * 100)}%";
        HeroImg.Sprite = ResourceManager.GetSprite(UtilDunmere.GetUserHeroIcon(looks.Hero));

        // A chosen title can run out and be removed while the page is open; the worn one is then
        // described in its place.
        var title = Titles.FindPortraitData(looks.Portrait) ?? Titles.GetEquipData();
        // Below 0 the frame follows the title: Portrait 3 with PortraitSkin -1 draws frame 3.
        // PortraitSkin 0 draws none, since only frames above 0 are looked up.
        var frame = looks.PortraitSkin >= 0 ? looks.PortraitSkin : looks.Portrait;
        DescText.Text = title?.TblPortrait?.GetPortraitDesc().TrimEnd() ?? "";
        FrameImg.Sprite = ResourceManager.GetSprite(title is not null && frame > 0 ? TableAccess.GetTablePortraitDictionary()?.Find(row => row.category == frame)?.frame : null);
        ShowFame();
        // Saving is offered only while the looks differ from the saved ones; choosing the old ones
        // again hides the button.
        SaveObj.SetActive(looks != _saved);
        if (TitleFrame.IsActive) TitleFrame.OnRefresh();
    }

    /// <summary>Closes what lies on top: one of the two frames, or the page.</summary>
    public override void OnCloseClick()
    {
        if (NameFrame.IsActive) NameFrame.OnBtnClose();
        else if (TitleFrame.IsActive) TitleFrame.OnBtnConfirm();
        else base.OnCloseClick();
    }

    /// <summary>The name goes to the server with the looks, so those that were only tried on are dropped first.</summary>
    public void OnClickNickname()
    {
        ProfileSummary.Choose(_saved);
        NameFrame.OnEnter(OnRefresh);
    }

    public void OnClickFrame()
    {
        NoteObj.SetActive(false);
        TitleFrame.OnEnter();
    }

    public async Task OnClickSave()
    {
        if (IsCloseLock) return;
        // Changes are an hour apart. With changeTime 1000, offsetTime is 4600; at 2500 the toast
        // shows the 2100 seconds that are left, 35 minutes.
        if (!Titles.Changeable())
        {
            Toast.Show("LocalizeUICommon000027", UtilDunmere.GetTimeMSTextLocalize(Titles.offsetTime - APIManager.GetNowUnixTime()));
            return;
        }
        // The name frame's own Store sends these looks along with the first name, so on that path
        // only Wear remains to be done.
        var looks = ProfileSummary.Looks;
        if (!ProfileSummary.HasNickname)
        {
            // The server keeps looks only under a name.
            NameFrame.OnEnter(() => Wear(looks));
            return;
        }
        if (!ProfileSummary.CanReachServer()) return;

        IsCloseLock = true;
        // The name is unchanged; Store is called because it sends the looks. If it fails, they
        // stay tried on and nothing is worn, so the player can try again.
        var isStored = await ProfileSummary.Store(APIManager.Instance.Nickname!);
        IsCloseLock = false;
        if (isStored) Wear(looks);
    }

    public override void OnExit()
    {
        base.OnExit();
        // Drops what was only tried on. After Wear the two are equal, and this changes nothing.
        ProfileSummary.Looks = _saved;
        UIWorldMainView.Current?.UITopTab.OnRefreshUserInfo();
        // It may open this very popup again, whose state is still leaving.
        UtilDunmere.WaitFrame(_onExit, 1);
        UIStateManager.Send(EventMessageKeys.Update_Hero_Power, false);
    }

    private void Wear(UserRankInfo looks)
    {
        // _saved must be set before CloseSelf, because OnExit writes it back into Looks. Title and
        // frame are put on before UpdateStat, so that the stats are counted with them, and
        // changeTime starts the wait that Changeable checks.
        ProfileSummary.Looks = _saved = looks;
        Titles.EquipTitle(looks.Portrait);
        Titles.EquipSkin(looks.PortraitSkin);
        Titles.changeTime = APIManager.GetNowUnixTime();
        TotalGlobalStat.UpdateStat();
        UserHero.ShowNewStats();
        UserDataManager.Instance.OnSaveData(UserDataType.USER, true, true, false);
        CloseSelf();
    }

    /// <summary>A title's time counts down.</summary>
    private IEnumerator CoTimer()
    {
        while (true)
        {
            // Drawn before the first wait, so that the page doesn't stand unfilled for a second.
            OnRefresh();
            yield return Wait.Seconds(1);
        }
    }
}
