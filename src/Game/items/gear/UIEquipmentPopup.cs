/*
 * Runs the board on which the party's gear, crests and artifacts are worn. The state turns
 * messages into calls on the view, and the view redraws its slots, artifacts or power as needed.
 * OnEnter takes the field from the parameter first, since the slots, the power and the look of the
 * board all depend on it. ShowPower writes the power at once and remembers it; CountPower later
 * runs from that remembered number to the new one.
 */
namespace Tovrin;

/// <summary>The Coat Stand: one set of gear for the whole party.</summary>
public class UIEquipmentPopupParam : UIBasePopupParam<UIEquipmentPopupParam>
{
    /// <summary>The kind of field whose gear is shown.</summary>
    public FIELD_TYPE FieldType { get; set; }

    public static UIEquipmentPopupParam Create(FIELD_TYPE fieldType)
    {
        var param = Create();
        param.FieldType = fieldType;
        return param;
    }

    public override void Initialize()
    {
        base.Initialize();
        FieldType = FIELD_TYPE.MAIN;
    }

    public override void Sample(SampleContent content) => BagSamples.Load(content);
}

public class UIEquipmentPopupModel : UIBasePopupModel<UIEquipmentPopupParam>;

[OpenedBy(EventMessageKeys.OpenEquipmentPopup, blur: true)]
[OpenedBy(EventMessageKeys.OpenEquipmentChallengePopup)]
public class UIEquipmentPopupState : UIBasePopupState<UIEquipmentPopupModel, UIEquipmentPopupView>
{
    /// <summary>
    /// Only breaks ties between pieces of the same grade.
    /// </summary>
    private const int WeaponCategory = 104;

    public override void OnEvent(EventMessage msg)
    {
        base.OnEvent(msg);
        if (View is not { } view) return;
        switch (msg.Msg)
        {
            case EventMessageKeys.EquipItem:
                // The statue is updated only if the message carries a piece, but the power is
                // counted in either case.
                if (msg.InParams.TryCast<EquipmentItemData>(out var piece)) LiveField.Map?.OnRefreshStatuePreview(piece);
                view.CountPower();
                break;
            case EventMessageKeys.UpdatePreview:
                view.ShowAll();
                break;
            case EventMessageKeys.UpdateArtifact:
                view.ShowPower();
                view.ShowArtifacts();
                break;
            case EventMessageKeys.UpdateArtifactNote:
                view.ShowArtifacts();
                break;
            case EventMessageKeys.Update_Equip:
                view.OnRefresh();
                break;
            case EventMessageKeys.FOCUS_EQUIP:
                FocusBestSlot();
                break;
        }
    }

    /// <summary>The slots and the power may have changed in the popup that lay above.</summary>
    public override void OnActive()
    {
        base.OnActive();
        View?.OnRefresh();
        View?.CountPower();
    }

    private static void FocusBestSlot()
    {
        var items = UserDataManager.UserInventory.EquipmentItemDatas.Select(static piece => piece.TableItemData);
        // Tuples compare by grade first, and true ranks above false. Of a weapon and a helmet of
        // equal grade the weapon wins, but a helmet of a higher grade beats both.
        if (items.MaxBy(static item => (item.itemGrade, item.category == WeaponCategory)) is { } best)
            UIStateManager.Send(EventMessageKeys.FOCUS_UI, "FOCUS_SOCKET", $"{best.category}");
    }
}

public class UIEquipmentPopupView : UIBasePopupView<UIEquipmentPopupModel>
{
    private const string FirstRoom = "World900";

    private SceneObject BgImg = null!;
    private Label LevelText = null!;
    private Label PowerText = null!;
    private SceneObject PowerFrame = null!;
    private SceneObject InfoImg = null!;
    private Choice Presets = null!;

    /// <summary>By category.</summary>
    private List<UIEquipSlot> Slots = [];

    private List<UIEquipSlot> SpecialSlots = [];
    private List<UIArtifactSlot> ArtifactSlots = [];
    private Label TitleText = null!;
    private Label DescText = null!;
    private Choice TabFrame = null!;
    private SceneObject LockFrame = null!;
    private SceneObject ArtifactNote = null!;
    private SceneObject EquipFrame = null!;
    private SceneObject ArtifactFrame = null!;
    private SceneObject AbsObj = null!;
    /// <summary>
    /// Set once in OnEnter, before anything is drawn; the slots, crests and artifacts are all
    /// looked up for this field.
    /// </summary>
    private FIELD_TYPE _field;
    /// <summary>
    /// The party power last shown or being counted to, from which the next count starts.
    /// </summary>
    private int _prevPower;
    /// <summary>
    /// Measured only in ShowPower; CountPower goes on using it, so it must have been set by an
    /// earlier ShowPower.
    /// </summary>
    private int _excludePower;

    private static UserInventory Bag => UserDataManager.UserInventory;

    private static bool IsOverPartyChoice => OpenPopups.Any(EventMessageKeys.OpenBonfirePopup);

    private static bool IsEventWorld => UserDataManager.GetCurWorldType() == WORLD_TYPE.EVENT;

    private bool IsAbyssBoard => _field == FIELD_TYPE.ABYSS;

    /// <summary>In the Underfloor the party's power says nothing about the gear from above.</summary>
    private bool ShowsPower => IsAbyssBoard || !LiveField.IsAbyss;

    /// <summary>
    /// Zero while there are no units on the field.
    /// </summary>
    private static int PartyPower => UtilDunmere.ToIntRound(LiveField.Units?.GetPower() ?? 0);

    public override void OnEnter(UIEquipmentPopupModel model)
    {
        WorldBehind.ReleaseJoystick();
        base.OnEnter(model);
        _field = model.Param.FieldType;
        // The stage is shared: the party choice below would show the stand, too.
        BgImg.SetActive(IsOverPartyChoice);
        PowerFrame.SetActive(!IsOverPartyChoice);
        if (IsAbyssBoard) UIStateManager.Send(EventMessageKeys.ShowCanvas);
        (LevelText.Text, LevelText.Color) = (GearTexts.Level(UserDataManager.GetLevel()), Color.Rgb(IsAbyssBoard ? 0x08F6FFu : 0xD649FF));
        Presets.Object.SetActive(!IsAbyssBoard);
        Presets.Chosen = Bag.PresetIndex;
        AbsObj.SetActive(IsAbyssBoard);
        // The tabs are hidden in an event world, and on the abyss board until artifacts are active
        // there.
        TabFrame.Object.SetActive(!IsEventWorld && (!IsAbyssBoard || Logic_Abyss.IsActiveArtifact()));
        LockFrame.SetActive(!UserDataManager.User.atfBtn);
        SpecialSlots.ForEach(static slot => slot.Object.SetActive(!IsEventWorld));
        ShowAll();
        OnClickTab(0);
        // The lesson is checked when the delay is over, not when the popup opens.
        UtilDunmere.WaitSecond(static () =>
        {
            if (UserDataManager.Instance.IsPlayingTutorial()) UIStateManager.Send(EventMessageKeys.COMPLETE_POPUP);
        }, 0.3f);
    }

    /// <summary>
    /// Also the answer to UpdatePreview, so a change of preset redraws the statue, the slots and
    /// the power through here.
    /// </summary>
    public void ShowAll()
    {
        LiveField.Map?.OnEnterStatuePreview(_field);
        OnRefresh();
        ShowPower();
    }

    public void OnClickTab(int index)
    {
        if (index == 1 && !UserDataManager.User.atfBtn)
        {
            Toast.Show("LocalizeUIToast000025", UtilDunmere.Localize(TableAccess.GetTableWorldData(FirstRoom)?.name ?? ""));
            // Puts the choice back on the first tab and goes on with index 0, so the frames and
            // texts below match it.
            TabFrame.Chosen = index = 0;
        }
        EquipFrame.SetActive(index == 0);
        ArtifactFrame.SetActive(index == 1);
        (TitleText.Key, DescText.Key) = index == 0 ? ("LocalizeUIEquipment000000", "LocalizeUIEquipment000001") : ("LocalizeUIEquipment000011", "LocalizeUIEquipment000012");
    }

    public void ShowPower()
    {
        if (!ShowsPower) return;
        // A count still running would overwrite the number written here.
        Tween.StopAll(PowerText);
        _excludePower = UtilDunmere.ToIntRound(LiveField.Units?.GetExcludeItemPower(!IsEventWorld && !IsAbyssBoard) ?? 0);
        WritePower(_prevPower = PartyPower, isFalling: false);
    }

    public override void OnRefresh()
    {
        // Slot i holds category first + i: slot 2 stands for category 2 in the usual worlds, and
        // for the third event category in an event world.
        var first = IsEventWorld ? TableEquipData.FirstEventCategory : 0;
        var worn = Bag.GetEquipItemData(_field);
        foreach (var (i, slot) in Slots.Index()) slot.OnEnter(worn.Find(piece => piece.TableEquipData.category == first + i), first + i, _field);
        ShowCrests(worn);
        ShowArtifacts();
    }

    /// <summary>This also finds each service's parts anew, which the heroes' skills are built from.</summary>
    public void ShowArtifacts()
    {
        var hasNews = false;
        foreach (var (i, slot) in ArtifactSlots.Index())
        {
            slot.Initialize(i, _field);
            // The |= calls UpdateNote for every slot even after one has news; a short-circuiting
            // || would leave the later notes stale.
            hasNews |= slot.UpdateNote();
        }
        ArtifactNote.SetActive(hasNews);
    }

    /// <summary>The gear's share runs up or down to what it is now.</summary>
    public void CountPower()
    {
        var (from, to) = (_prevPower, PartyPower);
        if (!ShowsPower || from == to) return;
        // Stored before the count ends. If power goes from 100 to 150 and drops to 120 midway, the
        // second count starts at 150, not at the number on screen.
        _prevPower = to;
        Tween.StopAll(PowerText);
        // The last step writes the exact target and drops the falling mark, which the steps of a
        // loss carry.
        Tween.Value(from, to, 1, power => WritePower((int)power, to < from), PowerText).OnEnd(() => WritePower(to, isFalling: false));
    }

    public void OnChangePreset(int preset)
    {
        if (preset == Bag.PresetIndex) return;
        Bag.ChangePreset(preset);
        // Worked out before the message goes out, because ShowAll then measures the party's power.
        Bag.UpdatePassive(ShowsPower);
        UIStateManager.Send(EventMessageKeys.UpdatePreview);
        LiveField.Map?.ResetStatue();
    }

    public void OnClickInfo() => PopoverManager.Instance.OpenPopover<UIEquipInfoPopover>(null).PointAt(InfoImg);

    public override void OnExit()
    {
        base.OnExit();
        // The board may have shown the other field's preset.
        Bag.UpdateArtifactPart();
        // If the party choice lies below, the stage goes back to its bonfire preview instead of
        // being cleared.
        LiveField.Map?.SetPreview(IsOverPartyChoice ? PREVIEW_TYPE.BONFIRE : PREVIEW_TYPE.NONE);
        if (IsOverPartyChoice) UIStateManager.Send(EventMessageKeys.ShowCanvas);
        LiveField.Map?.ResetStatue();
        LiveField.Map?.ResetWorldUIBuildingInfo();
    }

    /// <summary>A new crest is announced where it would do the most good.</summary>
    private void ShowCrests(List<EquipmentItemData> worn)
    {
        const int Category = (int)EQUIP_TYPE.LEGEND_CHARM;
        // All crests share one category, so a slot finds its own by the crest's slot number in
        // this field.
        foreach (var (i, slot) in SpecialSlots.Index()) slot.OnEnter(worn.Find(piece => piece.IsCrest() && piece.EquipIndex(_field) == i), Category, _field);
        // An empty slot counts as -1 and so comes before any worn crest. With powers 500, none and
        // 300 the empty slot gets the note; with 500, 400 and 300 the last one does. A locked slot
        // still keeps its note hidden.
        if (GearChoice.OfCategory(Category).Exists(static crest => crest.IsHide)) SpecialSlots.MinBy(static slot => slot.EquipmentItemData?.Power ?? -1)?.ShowNote(true);
    }

    private void WritePower(int power, bool isFalling) => PowerText.Text = GearTexts.PowerShare(_excludePower, power, isFalling);
}
