/*
 * Binds a list entry to a hero key: portrait, owned record, name, click and hold, after which
 * ResetData fills in what depends on the record. Call SetType, and SetField for the power by the
 * fire, before Initialize, since the managementParent set there decides both handlers and display.
 * SetType also clears the portrait's onClick, which Initialize sets again. ResetData can run alone
 * when the record's values have changed.
 */
namespace Tovrin;

/// <summary>A hero in a list: portrait, name, and the way to the next level or, by the fire, the power.</summary>
public sealed class UIHeroManagementCell : UIBaseCell
{
    private GroupTint Colours = null!;
    private Label NameText = null!;
    private Label LvText = null!;
    private Label PowerText = null!;
    private SceneObject LvObj = null!;
    private SceneObject PowerObj = null!;
    private SceneObject LockObj = null!;
    private SceneObject imgNew = null!;
    private PieceGauge ExpObj = null!;
    private UIRedDot UIRedDot = null!;
    private FIELD_TYPE _fieldType;

    public UIHeroCell HeroCell { get; set; } = null!;

    public UIFocusKey UIFocusKey => Get<UIFocusKey>()!;

    public UserHeroData? HeroData { get; private set; }

    public ManagementParent managementParent { get; private set; }

    public bool useRedDot => managementParent != ManagementParent.TrainingHeroSelect;

    private HoldButton Button => Get<HoldButton>()!;

    private bool IsByTheFire => managementParent == ManagementParent.Bonfire;

    public override void Initialize(string key) =>
        Initialize(key, managementParent is ManagementParent.Management or ManagementParent.Pub ? OnClickItem : base.OnClickItem);

    public void Initialize(string key, Action action)
    {
        base.Initialize(key);
        HeroCell.Init(key, isDisplayAttribute: true);
        // Besides clearing the tick, this sets the dead frame, which Init has just hidden.
        HeroCell.SetCheck(false);
        HeroCell.onClick = action;
        HeroData = UserDataManager.UserHero.FindHero(key);
        UIFocusKey.DetailKey = key;
        NameText.Text = UtilDunmere.Localize(HeroCell.tableUnitData?.name ?? "");
        Button.Clicked = HeroCell.OnClickItem;
        Button.HoldSeconds = UtilDunmere.Define("Define_BONFIRE_CLICK_TIMER");
        // A hold in the pub opens the page as if from the bonfire, while a click there opens it as
        // Management. The other two parents get no hold action.
        Button.Held = managementParent is ManagementParent.Bonfire or ManagementParent.Pub ? () => OpenPage(ManagementParent.Bonfire) : null;
        ResetData();
    }

    public UIHeroManagementCell SetField(FIELD_TYPE fieldType)
    {
        _fieldType = fieldType;
        return this;
    }

    public UIHeroManagementCell SetType(ManagementParent parent)
    {
        managementParent = parent;
        SetGreyScale(false, ManagementType.BATTLE);
        PowerObj.SetActive(IsByTheFire);
        HeroCell.onClick = null;
        return this;
    }

    public void SetGreyScale(bool grey, ManagementType type)
    {
        Colours.SetGrey(grey);
        // By the fire the gauge stays hidden, as the power is shown instead. Elsewhere a grey cell
        // keeps its gauge only for BATTLE, and shows the lock only for NONE.
        ExpObj.Object.SetActive(!IsByTheFire && (!grey || type == ManagementType.BATTLE));
        LockObj.SetActive(grey && type == ManagementType.NONE);
    }

    public string GetKey() => HeroData?.HeroKey ?? "";

    public void ResetData()
    {
        var isNew = managementParent == ManagementParent.Management && HeroData?.IsNew == true;
        imgNew.SetActive(isNew);
        LvObj.SetActive(HeroData is not null);
        UIRedDot.Object.SetActive(false);
        // A hero who is not owned ends here, with the level and the red dot hidden.
        if (HeroData is not { } hero || HeroCell.tableUnitData is not { } unit) return;

        var growth = hero.TableGrowthData;
        // With 10 of 10 pieces the dot appears if the level is below LimitLv; the resource then
        // only decides which image it gets. A new hero shows the new mark instead of the dot.
        if (useRedDot && !isNew && growth is not null && hero.Count >= growth.partCount && hero.HeroLv < UserDataManager.UserHero.LimitLv)
        {
            var canPay = UserDataManager.User.GetResource(growth.requiredResource) >= growth.resourceAmount;
            UIRedDot.Object.SetActive(true);
            UIRedDot.SetImage(canPay ? "ui_107" : "ui_106", canPay);
        }

        LvText.Text = $"{hero.DisplayLv + 1}";
        if (IsByTheFire)
        {
            var power = UtilDunmere.GetHeroPower(unit, hero.DisplayLv, _fieldType, unit.IsAbyssHero ? hero.HeroLv : hero.DisplayLv);
            PowerText.Text = UtilDunmere.IntToCommaString(power);
            return;
        }
        // Without a growth row the gauge counts against Endless, so 12 pieces read 12/9999 and it
        // does not look full.
        ExpObj.Show(hero.Count, growth?.partCount ?? PieceGauge.Endless);
        HeroCell.OnRefresh();
    }

    public override void OnClickItem()
    {
        base.OnClickItem();
        OpenPage(ManagementParent.Management);
    }

    private void OpenPage(ManagementParent from)
    {
        imgNew.SetActive(false);
        UIHeroInformationPopupParam.Open(Key, from);
    }
}
