/*
 * Shows one artifact and lets the player activate it, level it up and choose its hero. OnEnter
 * binds the artifact, its table row and the field to a RoomService, which every button then works
 * through. The buttons do not redraw the popup themselves: RoomService sends UpdateArtifact, the
 * state's OnEvent receives it and calls OnRefresh. Stat and power are not simply written but
 * counted from the last shown number to the new one, with prevStat and prevPower as memory between
 * refreshes.
 */
namespace Tovrin;

/// <summary>One service: its four parts, its level, and who carries it. The next regular save takes its changes along.</summary>
public class UIArtifactPopupParam : UIBasePopupParam<UIArtifactPopupParam>
{
    public TableArtifactsData? TableArtifactsData { get; set; }

    public FIELD_TYPE FieldType { get; set; }

    public static UIArtifactPopupParam Create(TableArtifactsData row, FIELD_TYPE fieldType)
    {
        var param = Create();
        (param.TableArtifactsData, param.FieldType) = (row, fieldType);
        return param;
    }

    public override void Initialize()
    {
        base.Initialize();
        (TableArtifactsData, FieldType) = (null, FIELD_TYPE.MAIN);
    }

    public override void Sample(SampleContent content) => TableArtifactsData = TreasureSamples.Service(content);
}

public class UIArtifactPopupModel : UIBasePopupModel<UIArtifactPopupParam>;

[OpenedBy(EventMessageKeys.OpenArtifactPopup)]
public class UIArtifactPopupState : UIBasePopupState<UIArtifactPopupModel, UIArtifactPopupView>
{
    public override void OnEvent(EventMessage msg)
    {
        base.OnEvent(msg);
        // Besides the artifact's own message, changes of gear matter here, since the parts in
        // place decide whether the artifact is locked.
        if (msg.Msg is EventMessageKeys.EquipItem or EventMessageKeys.Update_Equip or EventMessageKeys.UpdateArtifact) View?.OnRefresh();
    }

    /// <summary>Spare parts may have been broken in the popup that lay above.</summary>
    public override void OnActive()
    {
        base.OnActive();
        View?.OnRefresh();
    }
}

public class UIArtifactPopupView : UIBasePopupView<UIArtifactPopupModel>
{
    private const float HalfSecond = 0.5f;

    private Label NameText = null!;
    private Label DescText = null!;
    private Picture MainImg = null!;
    private Picture Cloth = null!;
    private Picture FadeImg = null!;
    private SceneObject LockObj = null!;
    private SceneObject LaidFx = null!;
    private Label LevelText = null!;
    private Picture StatImg = null!;
    private Label StatText = null!;
    private Label PowerText = null!;
    private UIHeroCell HeroCell = null!;
    private Label HeroText = null!;
    private List<UIEquipSlot> Slots = [];
    private SceneObject UpgradeBtn = null!;
    private Picture CostImg = null!;
    private Label CostText = null!;
    private UIButtonBase ActiveBtn = null!;
    private Picture ResourceImg = null!;
    private Bar ResourceBar = null!;
    private Label ResourceText = null!;
    private RoomService? _service;
    /// <summary>
    /// The number that the last count was heading for, which is where the next one starts;
    /// prevPower does the same for the power.
    /// </summary>
    private int prevStat;
    private int prevPower;
    /// <summary>
    /// Whether the top bar was shown before this popup hid it; OnExit puts that back.
    /// </summary>
    private bool topActive;

    public override void OnEnter(UIArtifactPopupModel model)
    {
        base.OnEnter(model);
        (topActive, WorldBehind.IsTopBarShown) = (WorldBehind.IsTopBarShown, false);
        // On this return _service stays null, which OnRefresh, the click handlers and OnExit each
        // test for.
        if (model.Param.TableArtifactsData is not { } row || UserDataManager.UserInventory.GetArtifact(row.Key) is not { } artifact) return;
        // Anything but exactly ABYSS is treated as MAIN, so from here on the field is one of these
        // two.
        _service = new RoomService(artifact, row, model.Param.FieldType == FIELD_TYPE.ABYSS ? FIELD_TYPE.ABYSS : FIELD_TYPE.MAIN);
        artifact.UpdateParts(_service.Field);

        (NameText.Text, DescText.Text) = (UtilDunmere.Localize(row.name), UtilDunmere.Localize(row));
        (MainImg.Sprite, StatImg.Sprite) = (ResourceManager.GetSprite(row.aIcon), ResourceManager.GetSprite(row.stat));
        CostImg.Sprite = ResourceImg.Sprite = TableAccess.GetResourceItemSprite(row.needResource);
        (prevStat, prevPower) = (artifact.Bonus, _service.Power(withService: true));
        // The previous values were just set to the present ones, so this first pass writes the
        // numbers directly instead of counting up from 0.
        OnRefresh();
    }

    public override void OnRefresh()
    {
        if (_service is not { Artifact: var artifact, Row: var row } service) return;
        // Must come before the rest, because IsLock and IsComplete count this list and gear may
        // have been changed since the last refresh.
        artifact.UpdateParts(service.Field);
        // The second argument joins world and slot into one number: world 3 and slot 2 give 32.
        foreach (var (i, slot) in Slots.Index()) slot.OnEnter(UserDataManager.UserInventory.GetEquipItemData(row.world, i, service.Field), (row.world * 10) + i, service.Field);

        LockObj.SetActive(artifact.IsLock);
        LaidFx.SetActive(!artifact.IsLock);
        MainImg.SetGrey(artifact.IsLock);
        Cloth.Tint = artifact.IsLock ? new Color(0.5f, 0.5f, 0.5f, 1) : UtilDunmere.HexToColor(row.bgColor);
        LevelText.Text = $"{UtilDunmere.Localize("LocalizeUICommon000012")} {artifact.Level + 1}";
        // While the artifact is locked a bearer is not shown, even if the preset still names one.
        var bearer = artifact.IsLock ? null : TableAccess.GetTableUnitData(service.Bearer);
        HeroCell.Initialize(bearer?.Key ?? "");
        HeroCell.Object.SetActive(bearer is not null);
        HeroText.Text = UtilDunmere.Localize(bearer?.name ?? (artifact.IsLock ? "LocalizeGoods_LayFirst" : "LocalizeGoods_ChooseBearer"));

        var held = UserDataManager.User.GetResource(row.needResource);
        UpgradeBtn.SetActive(!artifact.IsLock);
        CostText.ShowPrice(UtilDunmere.IntToHighstring(artifact.LevelPrice), held >= artifact.LevelPrice);
        ActiveBtn.Object.SetActive(artifact.IsLock);
        // The button is visible as long as the artifact is locked, but can be pressed only with
        // all four parts in place.
        ActiveBtn.IsEnabled = service.IsComplete;
        ResourceText.Text = UtilDunmere.IntToHighstring(held);
        ResourceBar.ShowShare(held, artifact.LevelPrice);
        CountStat(artifact.Bonus);
        CountPower(service);
    }

    public void OnClickUpgrade()
    {
        // LevelUp returns false when the price is below 1 or could not be paid; then there is
        // neither sound nor movement.
        if (IsCloseLock || _service?.LevelUp() != true) return;
        SoundManager.OnPlay("SOUND_ETC_0008");
        // Ends a punch that is still running, so that quick taps do not start the next one from a
        // picture caught in mid-scale.
        Tween.StopAll(MainImg.Object, finish: true);
        Tween.Punch(MainImg.Object, 0.08f, 0.3f);
    }

    public void OnClickActive()
    {
        if (IsCloseLock || _service is not { IsComplete: true } service) return;
        // Set before the fade starts and undone in its OnEnd, so no second press or closing can
        // fall into the animation.
        IsCloseLock = FadeImg.CatchesTouches = true;
        SoundManager.OnPlay("SOUND_CARD_0001");
        Tween.Scale(MainImg.Object, 1.1f, HalfSecond).Repeat(2, backAndForth: true).InRealTime();
        Tween.Fade(FadeImg, 1, HalfSecond).Repeat(2, backAndForth: true).InRealTime().OnEnd(() => IsCloseLock = FadeImg.CatchesTouches = false);
        // Takes effect at once and not at the end of the fade, so the message redraws the popup
        // while the fade has only begun.
        service.Lay();
    }

    public void OnClickHero()
    {
        // A locked artifact cannot be given to anyone; it has to be active and complete.
        if (IsCloseLock || _service is not { Artifact.IsLock: false } service) return;
        var choice = new HeroSelectData(service.Bearer, GRADE_TYPE.NONE, UIHeroSelectPopupType.ARTIFACT, UNIT_ATTRIBUTE.NONE);
        UIStateManager.Send(EventMessageKeys.OpenHeroSelectPopup, UIHeroSelectPopupParam.Create(choice, (hero, isChange) =>
        {
            // The hero is entered in the preset first and the selection closed after it, so this
            // popup already finds the new bearer when it is on top again.
            service.GiveTo(hero, isChange);
            UIHeroSelectPopupView.Close();
        }).SetFieldType(service.Field));
    }

    public override void OnExit()
    {
        base.OnExit();
        WorldBehind.IsTopBarShown = topActive;
        UIStateManager.Send(EventMessageKeys.UpdateArtifactNote);
        if (_service is { Bearer: { Length: > 0 } bearer }) LiveField.Units?.ResetSkill(bearer, true);
    }

    private void CountStat(int bonus)
    {
        Count(StatText, prevStat, bonus, (value, isCounting) => (StatText.Text, StatText.Color) = ($"+{value}", isCounting ? ColorSet.UnitHeal : Color.White));
        prevStat = bonus;
    }

    private void CountPower(RoomService service)
    {
        // The old target is read here before the next line overwrites it. The power without the
        // service is the base that PowerShare compares with.
        var (bare, from, to) = (service.Power(withService: false), prevPower, service.Power(withService: true));
        prevPower = to;
        Count(PowerText, from, to, (power, isCounting) => PowerText.Text = service.Bearer.Length == 0 ? "-" : GearTexts.PowerShare(bare, power, isFalling: isCounting && to < from));
    }

    /// <summary>A count that is under way runs on when the number has not changed again.</summary>
    private static void Count(Label label, int from, int to, Action<int, bool> write)
    {
        // One action can cause several refreshes. If a level raises the stat from 10 to 12, the
        // first starts the count and the second finds 12 and 12 and lets it run; only a label at
        // rest is written directly.
        if (from == to)
        {
            if (!Tween.IsMoving(label)) write(to, false);
            return;
        }
        // A count replaced halfway does not go on from the number on screen: on the way from 10 to
        // 12, a new value of 15 starts from 12.
        Tween.StopAll(label);
        // The cast drops fractions during the count; OnEnd writes the exact number and tells the
        // writer that the counting is over.
        Tween.Value(from, to, HalfSecond, value => write((int)value, true), label).OnEnd(() => write(to, false));
    }
}
