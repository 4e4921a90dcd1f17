/*
 * Runs a hero's page: a stage with the picture, and tabs of which one is active at a time. A
 * message opens the popup, OnEnter loads the unit and hands the view to the tabs, and
 * OnTabTransition picks the first tab. Later clicks pass through OnClickTransTab and TurnTo, which
 * may refuse, while game events reach the active tab through the state's OnEvent. curState ties it
 * together: it is the index into the tab lists, and NONE means that the page isn't entered. OnExit
 * resets it and restores the world's top bar.
 */
namespace Tovrin;

/// <summary>
/// The values are indexes into the view's tab and button lists, so their order has to match. NONE
/// lies outside the lists on purpose.
/// </summary>
public enum UIHeroInfoState
{
    NONE = -1,
    HERO = 0,
    POTENTIAL = 1,
    RUNE = 2,
    SKIN = 3,
}

/// <summary>The page of one hero, owned or not.</summary>
public class UIHeroInformationPopupParam : UIBasePopupParam<UIHeroInformationPopupParam>
{
    public string Key { get; set; } = "";

    public ManagementParent ManagementParent { get; set; }

    public UIHeroInfoState HeroInfoState { get; set; }

    public static UIHeroInformationPopupParam Create(string key, ManagementParent managementParent, UIHeroInfoState heroInfoState)
    {
        var param = Create();
        (param.Key, param.ManagementParent, param.HeroInfoState) = (key, managementParent, heroInfoState);
        return param;
    }

    public static void Open(string key, ManagementParent from) => UIStateManager.Send(EventMessageKeys.OpenHeroInfoPopup, Create(key, from, UIHeroInfoState.HERO));

    public override void Sample(SampleContent content)
    {
        HeroSamples.Load(content);
        (Key, ManagementParent, HeroInfoState) = (HeroSamples.Hero(content), ManagementParent.Management, UIHeroInfoState.HERO);
    }
}

public class UIHeroInformationPopupModel : UIBasePopupModel<UIHeroInformationPopupParam>;

[OpenedBy(EventMessageKeys.OpenHeroInfoPopup)]
public class UIHeroInformationPopupState : UIBasePopupState<UIHeroInformationPopupModel, UIHeroInformationPopupView>
{
    public override void OnEvent(EventMessage msg)
    {
        base.OnEvent(msg);
        // Before entering and after leaving there is no current tab, and looking one up would
        // index with -1.
        if (View is not { IsEntered: true } view) return;
        switch (msg.Msg)
        {
            case EventMessageKeys.EXIT_PUB:
                // Enters afresh with the same parameters, which also turns back to the tab that
                // was first asked for.
                view.OnEnter(Model!);
                break;
            case EventMessageKeys.Update_Resource or EventMessageKeys.Sequence_Resource:
                view.OnRefresh();
                break;
            case EventMessageKeys.UpdateAncient:
                view.OnRefresh();
                view.CelebrateCharm();
                break;
            // Another hero's page may lie below the one that was opened for the costume.
            case EventMessageKeys.OnClickSkinTab when msg.InParams.TryCast<string>(out var skin) && TableAccess.GetTableUnitSkinData(skin)?.category == view.UnitData.category:
                view.OnClickTransTab((int)UIHeroInfoState.SKIN);
                // The turn may have been refused, because a purchase is running or the hero has no
                // costumes, so the costume is selected only if the tab really opened.
                if (view.curState == UIHeroInfoState.SKIN) view.GetCurInfoBase().Select(skin);
                break;
            case EventMessageKeys.Update_Item:
                view.GetCurInfoBase().OnRefreshAsset();
                break;
        }
    }
}

public class UIHeroInformationPopupView : UIBasePopupView<UIHeroInformationPopupModel>
{
    private const float CloseUpScale = 1.3f, CloseUpSeconds = 0.3f, HopHeight = 46, HopSeconds = 0.35f;

    /// <summary>In the order of <see cref="UIHeroInfoState"/>.</summary>
    private List<UIInfomationBase> infoBase = [];
    private List<Toggle> btnTransition = [];
    private Choice Tabs = null!;
    private Picture imgRuneBtnIcon = null!;
    private Picture IlluImg = null!;
    private Picture StageFrame = null!;
    private Picture GradeImg = null!;
    private Label GradeText = null!;
    private Label txtName = null!;
    private Label txtIntro = null!;
    private GroupTint goHeroInfo = null!;
    private Particles particle = null!;
    private UIHeroInfoResHandler resHandler = null!;
    private bool _isCloseUp;

    /// <summary>
    /// Set in OnEnter; Key and the tabs read through it, so none of them may be used earlier.
    /// </summary>
    public TableUnitData UnitData { get; private set; } = null!;

    public string Key => UnitData.Key;

    public ManagementParent ManagementParent { get; private set; }

    public UIHeroInfoState curState { get; private set; } = UIHeroInfoState.NONE;

    public bool IsEntered => curState != UIHeroInfoState.NONE;

    /// <summary>
    /// Valid only while IsEntered is true.
    /// </summary>
    public UIInfomationBase GetCurInfoBase() => infoBase[(int)curState];

    public override void OnEnter(UIHeroInformationPopupModel model)
    {
        base.OnEnter(model);
        var param = model.Param;
        // A page without its unit row can't be drawn, so a wrong key fails here and not later in
        // some tab.
        UnitData = TableAccess.GetTableUnitData(param.Key) ?? throw new InvalidDataException($"Table Unit has no row {param.Key}");
        ManagementParent = param.ManagementParent;
        WorldBehind.IsTopBarShown = false;

        StageFrame.Sprite = ResourceManager.GetBGSprite(UnitData.gradeType);
        GradeImg.Sprite = HeroLooks.GradeTag(UnitData.gradeType);
        GradeText.Text = HeroLooks.GradeName(UnitData.gradeType);
        txtIntro.Text = UtilDunmere.Localize(UnitData.intro1);

        // Tabs get the view before the first transition, because that refreshes the chosen tab,
        // which reads its hero through the view.
        infoBase.ForEach(tab => tab.OnEnter(this));
        for (var i = 0; i < btnTransition.Count; i++) btnTransition[i].Object.SetActive(Offers((UIHeroInfoState)i));
        // A single tab needs no strip to choose from.
        Tabs.Object.SetActive(btnTransition.Count(static tab => tab.Object.IsSwitchedOn) > 1);
        // A requested state without a tab, such as NONE, falls back to HERO.
        OnTabTransition(HasTab(param.HeroInfoState) ? param.HeroInfoState : UIHeroInfoState.HERO);
    }

    public override void OnRefresh()
    {
        var hasRunes = Logic_Rune.IsUnLock();
        // Grey is only a look: the button still takes clicks, and TurnTo then tells at which level
        // runes open.
        btnTransition[(int)UIHeroInfoState.RUNE].Get<GroupTint>()!.SetGrey(!hasRunes);
        imgRuneBtnIcon.Sprite = ResourceManager.GetSprite(hasRunes ? "UI_Rune_Img_14" : "ui_342");
        GetCurInfoBase().OnRefresh();
    }

    public void OnRefreshPotentialItems() => resHandler.OnRefreshPotentialItemType(UnitData);

    public void OnRefreshResHandler(UIHeroInfoResHandler.RES_TYPE resType) => resHandler.OnRefresh(resType, UnitData);

    public string GetHeroName() => UtilDunmere.Localize(HeroLooks.WornSkin(Key)?.name ?? UnitData.name);

    /// <summary>Dresses the hero on the stage, worn or only tried on.</summary>
    public void ShowLook(TableUnitSkinData? skin) => (IlluImg.Sprite, txtName.Text) = (HeroLooks.Illustration(UnitData, skin), GetHeroName());

    public void OnClickTransTab(int idx)
    {
        var wanted = (UIHeroInfoState)idx;
        if (wanted != curState && !IsCloseLock) TurnTo(wanted);
        // Written back whether or not the page turned, so that after a refused click the highlight
        // returns to the tab that is open.
        Tabs.Chosen = (int)curState;
    }

    /// <summary>The hero steps forward, or back again.</summary>
    public void OnClickIllust()
    {
        if (UserDataManager.UserTutorial.IsPlaying()) return;
        _isCloseUp = !_isCloseUp;
        Tween.Scale(IlluImg.Object, _isCloseUp ? CloseUpScale : 1, CloseUpSeconds).With(Ease.OutBack);
        Tween.Fade(goHeroInfo, _isCloseUp ? 0 : 1, CloseUpSeconds);
        // Faded-out info would otherwise still catch touches meant for the picture.
        goHeroInfo.TakesTouches = !_isCloseUp;
    }

    /// <summary>A hop and a shower of sparks.</summary>
    public void Celebrate(Color color)
    {
        // Brings running tweens, such as the close-up's scaling, to their end first, so that the
        // punch doesn't start from a half-way size.
        Tween.StopAll(IlluImg.Object, finish: true);
        Tween.Punch(IlluImg.Object, 0.1f, 0.35f, swings: 2);
        // The angle runs from 0 to pi, so its sine rises from 0 to 1 and falls back: 46 units at
        // the middle, and at rest again at the end.
        Tween.Value(0, MathF.PI, HopSeconds, arc => IlluImg.Object.LocalPosition = new Vector2(0, -HopHeight * MathF.Sin(arc)), IlluImg.Object).With(Ease.Linear);
        particle.Tint = color;
        particle.Play();
    }

    /// <summary>
    /// The charm is looked up after the wait, so the colour is that of the one worn by then;
    /// without one nothing happens.
    /// </summary>
    public void CelebrateCharm() => Tween.Wait(0.5f, target: this, end: () =>
    {
        if (TableAccess.GetTableCharmData(UserDataManager.UserCharm.GetEquipItemKey(Key)) is { } charm) Celebrate(ResourceManager.GetColor(charm.gradeType));
    });

    public override void OnExit()
    {
        infoBase.ForEach(static tab => tab.OnExit());
        base.OnExit();
        // The state is reset right after this check, so a second exit stops here and neither
        // welcomes the hero nor sends the update again.
        if (!IsEntered) return;
        curState = UIHeroInfoState.NONE;
        if (ManagementParent == ManagementParent.Bonfire)
        {
            PreviewStage.Instance.SetPreview(PREVIEW_TYPE.BONFIRE);
            PreviewStage.Instance.BonfirePreview.SetSize();
        }
        WorldBehind.IsTopBarShown = true;
        // Only a page opened from the management screen counts as the first look at a new hero.
        if (ManagementParent == ManagementParent.Management && UserDataManager.UserHero.FindHero(Key) is { IsNew: true } hero) Welcome(hero);
        UIStateManager.Send(EventMessageKeys.UpdateAllHero);
    }

    /// <summary>The newcomer has been looked at; the shop may have a parcel for the occasion.</summary>
    private void Welcome(UserHeroData hero)
    {
        // Cleared first, so that the welcome isn't repeated even when the shop has nothing for
        // this hero.
        hero.IsNew = false;
        var offers = TableAccess.RowsOf(TableAccess.GetTableShopDictionary()).Where(row => row.displayEvent == "SHOP_HERO" && row.displayParam == Key).ToList();
        var steps = TableAccess.GetTableSUGDictionary()?.Find(row => row.displayEvent == EventMessageKeys.SHOP_HERO && row.displayParam == Key);
        // A step-up row takes precedence over plain offers, and of those the last one found is
        // shown. With neither, no popup opens.
        if ((steps?.Key ?? offers.LastOrDefault()?.Key) is not { } page) return;
        // The products are registered before the message that opens their page.
        UserDataManager.UserShop.AddProducts(offers.Select(static offer => offer.Key));
        if (steps is not null) UserDataManager.UserShop.AddHeroStepUpData(steps.Key);
        UIStateManager.Send(EventMessageKeys.OpenPopHeroPack, UIPopHeroPackageParam.Create(page));
        UIStateManager.Send(EventMessageKeys.New_Package);
        UIWorldMainView.Current?.UIResource.UIPackage.OnEnter();
        UserDataManager.Instance.OnSaveData(UserDataType.HERO);
    }

    /// <summary>A window over the page may bring the world's bar, which would lie on this strip.</summary>
    protected override void OnStep() => resHandler.Object.SetActive(!WorldBehind.IsTopBarShown);

    private void TurnTo(UIHeroInfoState wanted)
    {
        // Missing costumes and locked runes are explained by a toast; any other tab that isn't
        // offered is passed over in silence. The rune level is raised by one for display because
        // levels count from 0: a limit of 19 reads as 20.
        if (wanted == UIHeroInfoState.SKIN && !Offers(wanted)) Toast.Show("LocalizeUIToast000019");
        else if (wanted == UIHeroInfoState.RUNE && Offers(wanted) && !Logic_Rune.IsUnLock())
            Toast.Show("LocalizeTalent_RunesFrom", Logic_Rune.GetRuneLimitLevel() + 1);
        else if (Offers(wanted)) OnTabTransition(wanted);
    }

    private bool HasTab(UIHeroInfoState state) => UtilDunmere.IsValid(infoBase, (int)state);

    /// <summary>
    /// The tab must exist before the hero is asked about. HERO has no condition of its own, so it
    /// falls to the last arm.
    /// </summary>
    private bool Offers(UIHeroInfoState state) => HasTab(state) && state switch
    {
        UIHeroInfoState.POTENTIAL => Logic_Potential.IsUnlock(Key),
        UIHeroInfoState.RUNE => Logic_Rune.HasGroupRune(Key),
        UIHeroInfoState.SKIN => UserDataManager.UserSkin.HasHeroSkin(Key),
        _ => true,
    };

    private void OnTabTransition(UIHeroInfoState state)
    {
        // Set before the refresh below, which works on the current tab; on the first transition
        // this is also what makes the page count as entered.
        curState = state;
        // Puts the worn costume back on, so one that was merely tried on doesn't follow the player
        // to another tab.
        ShowLook(HeroLooks.WornSkin(Key));
        Tabs.Chosen = (int)state;
        StageFrame.Object.SetActive(state != UIHeroInfoState.RUNE);
        goHeroInfo.Object.SetActive(state is UIHeroInfoState.HERO or UIHeroInfoState.POTENTIAL);
        for (var i = 0; i < infoBase.Count; i++) infoBase[i].Object.SetActive(i == (int)state);
        OnRefresh();
    }
}
