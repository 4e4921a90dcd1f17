namespace Tovrin;

/// <summary>The HUD. There is one for the whole run; it knows its parts, and which of them a field shows.</summary>
public partial class UIWorldMainView : IUIBaseView<UIWorldMainModel>
{
    public const string PrefabPath = "Prefab/UI/UIWorldMainView";

    /// <summary>None before the world's scene stands.</summary>
    public static UIWorldMainView? Current => UIManager.IsValid() ? UIManager.Instance.MainView.OrNull() : null;

    /// <summary>All that a large popup hides.</summary>
    public SceneObject HideObj { get; set; } = null!;

    public SceneObject WorldObj { get; set; } = null!;

    public SceneObject DungeonObj { get; set; } = null!;

    /// <summary>Holds the buttons of buildings; it shows in the prologue too.</summary>
    public SceneObject BuildingRoot { get; set; } = null!;

    public SceneObject SpeechRoot { get; set; } = null!;

    /// <summary>Covers the screen until the first map stands.</summary>
    public SceneObject TempBG { get; set; } = null!;

    public SceneObject PrologueSkip { get; set; } = null!;

    /// <summary>Shows while the server doesn't answer.</summary>
    public SceneObject WarnObj { get; set; } = null!;

    public GroupTint MainCanvasGroup => Object.GetOrAdd<GroupTint>();

    public UITopTab UITopTab { get; set; } = null!;

    public UIResource UIResource { get; set; } = null!;

    public UIRightTab UIRightTab { get; set; } = null!;

    public UIBottomTab UIBottomTab { get; set; } = null!;

    public UIMainQuest UIMainQuest { get; set; } = null!;

    /// <summary>Says how to end a quest's hint.</summary>
    public SceneObject HintCaption { get; set; } = null!;

    public UISpeedUp UISpeedUp { get; set; } = null!;

    public UIGlobalSkill UIGlobalSkill { get; set; } = null!;

    /// <summary>The title over everything, until it has faded.</summary>
    [ByCode] public UITitle? UITitle { get => field.OrNull(); set; }

    public bool isSkipProlouge { get; private set; }

    public override void OnEnter(UIWorldMainModel model)
    {
        base.OnEnter(model);
        UIBottomTab.OnEnter();
        UIResource.OnEnter();
        UIRightTab.OnEnter();
        UITopTab.OnEnter();
        UpdateResource();
        UIBottomTab.OnRenewal();
        UITopTab.ResetLevel(false);
        UIMainQuest.OnEnter();
        UISpeedUp.OnEnter();
    }

    /// <summary>The map has been built.</summary>
    public void SetUIActive()
    {
        TempBG.SetActive(false);
        UIResource.SetUI();
        UIMainQuest.SetUI();
        UIBottomTab.SetBtn();
        UISpeedUp.OnEnter();
    }

    public void UpdateResource()
    {
        UIResource.UpdateResource();
        UITopTab.OnRenewal();
        UIDungeonTop.OnRenewal();
    }

    public void UpdateResource(RESOURCE_TYPE type, int value)
    {
        if (type is RESOURCE_TYPE.TREE or RESOURCE_TYPE.STONE or RESOURCE_TYPE.MEAT or RESOURCE_TYPE.EVT_DROP) UIResource.UpdateResource(type, value);
        else if (type is RESOURCE_TYPE.GOLD or RESOURCE_TYPE.DIA) UITopTab.UpdateCurrency(type, value);
    }

    public void UpdateSlot() => UIBottomTab.OnRenewal();

    public void UpdateLevel(int gained) => UITopTab.ResetLevel(gained > 0, gained);

    public void UpdateQuest() => UIMainQuest.OnRenewal();

    public void ResetQuest() => UIMainQuest.ResetData();

    public void SetLoading(float value) => UITitle?.SetLoading(value);

    public void SetCanvas(FIELD_TYPE fieldType)
    {
        var (isPrologue, isWorld) = (UserDataManager.User.IsPrologue(), fieldType.HasFlag(FIELD_TYPE.WORLD));
        foreach (var part in (SceneObject[])[WorldObj, UITopTab.Object, UIBottomTab.Object]) part.SetActive(!isPrologue && isWorld);
        PrologueSkip.SetActive(isPrologue);
        DungeonObj.SetActive(!isPrologue && !isWorld);
        SetModeCanvas(fieldType);
    }

    public void OnHideObj() => HideObj.SetActive(false);

    /// <summary>The top bar stays above the popup: the player sees what can be spent there.</summary>
    public void HideCanvas()
    {
        OnHideObj();
        UITopTab.Object.SetParent(UIManager.Instance.PopoverUnderLoadingRoot);
    }

    public void ShowCanvas()
    {
        if (!HideObj.IsSwitchedOn) HideObj.GetOrAdd<FadeIn>().Seconds = 0.08f;
        HideObj.SetActive(true);
        UITopTab.Object.SetParent(HideObj);
    }

    public void OnClickPrologueSkip() =>
        Question.Ask("LocalizePrologueUI000000", UtilDunmere.Localize("LocalizePrologueUI000001"), SkipPrologue, byKey: true);

    public void OnBackFromHint() => UIMainQuest.EndLook();

    public void OnClickWarn() =>
        UIManager.ShowToast(UtilDunmere.LocalizeFormat("LocalizeUICommon000055", APIManager.GetNowUnixTime() - UserDataAPIManager.Instance.LastServerSaveTime));

    /// <summary>Only the party's defeat ends the prologue, so the party is defeated.</summary>
    private void SkipPrologue()
    {
        if (!UserDataManager.User.IsPrologue()) return;
        isSkipProlouge = true;
        foreach (var footSwitch in Scene.Roots.SelectMany(root => root.GetAllBelow<FootSwitch>()).ToList()) footSwitch.Object.Destroy();
        PrologueManager.Instance.Abort();
        UserDataManager.UserHero.InstantInVincibilityOff();
        foreach (var hero in UnitManager.Instance.HeroUnits.ToList()) hero.Fell();
        HudLog.Touched(ParameterValue.PROLOGUE_SKIP);
    }
}
