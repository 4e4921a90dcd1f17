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
    private const int WeaponCategory = 104;

    public override void OnEvent(EventMessage msg)
    {
        base.OnEvent(msg);
        if (View is not { } view) return;
        switch (msg.Msg)
        {
            case EventMessageKeys.EquipItem:
                if (msg.InParams.TryCast<EquipmentItemData>(out var piece)) LiveField.Map?.OnRefreshStatuePreview(piece);
                view.CountPower();
                break;
            case EventMessageKeys.UpdatePreview:
                view.ShowAll();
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
        if (items.MaxBy(static item => (item.itemGrade, item.category == WeaponCategory)) is { } best)
            UIStateManager.Send(EventMessageKeys.FOCUS_UI, "FOCUS_SOCKET", $"{best.category}");
    }
}

public class UIEquipmentPopupView : UIBasePopupView<UIEquipmentPopupModel>
{
    private const string Rising = "5AFF5A";
    private const string Falling = "FF5A5A";

    private SceneObject BgImg = null!;
    private Label LevelText = null!;
    private Label PowerText = null!;
    private SceneObject PowerFrame = null!;
    private SceneObject InfoImg = null!;
    private Choice Presets = null!;

    /// <summary>By category.</summary>
    private List<UIEquipSlot> Slots = [];

    private FIELD_TYPE _field;
    private int _prevPower;
    private int _excludePower;

    private static UserInventory Bag => UserDataManager.UserInventory;

    private static bool IsOverPartyChoice => OpenPopups.Any(EventMessageKeys.OpenBonfirePopup);

    private static bool IsEventWorld => UserDataManager.GetCurWorldType() == WORLD_TYPE.EVENT;

    private bool IsAbyssBoard => _field == FIELD_TYPE.ABYSS;

    /// <summary>In the Underfloor the party's power says nothing about the gear from above.</summary>
    private bool ShowsPower => IsAbyssBoard || !LiveField.IsAbyss;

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
        LevelText.Text = GearTexts.Level(UserDataManager.GetLevel());
        Presets.Object.SetActive(!IsAbyssBoard);
        Presets.Chosen = Bag.PresetIndex;
        ShowAll();
        UtilDunmere.WaitSecond(static () =>
        {
            if (UserDataManager.Instance.IsPlayingTutorial()) UIStateManager.Send(EventMessageKeys.COMPLETE_POPUP);
        }, 0.3f);
    }

    public void ShowAll()
    {
        LiveField.Map?.OnEnterStatuePreview(_field);
        OnRefresh();
        if (!ShowsPower) return;
        Tween.StopAll(PowerText);
        _excludePower = UtilDunmere.ToIntRound(LiveField.Units?.GetExcludeItemPower(!IsEventWorld && !IsAbyssBoard) ?? 0);
        WritePower(_prevPower = PartyPower, Rising);
    }

    public override void OnRefresh()
    {
        var first = IsEventWorld ? TableEquipData.FirstEventCategory : 0;
        var worn = Bag.GetEquipItemData(_field);
        foreach (var (i, slot) in Slots.Index()) slot.OnEnter(worn.Find(piece => piece.TableEquipData.category == first + i), first + i, _field);
    }

    /// <summary>The gear's share runs up or down to what it is now.</summary>
    public void CountPower()
    {
        var (from, to) = (_prevPower, PartyPower);
        if (!ShowsPower || from == to) return;
        _prevPower = to;
        Tween.StopAll(PowerText);
        Tween.Value(from, to, 1, power => WritePower((int)power, to > from ? Rising : Falling), PowerText).OnEnd(() => WritePower(to, Rising));
    }

    public void OnChangePreset(int preset)
    {
        if (preset == Bag.PresetIndex) return;
        Bag.ChangePreset(preset);
        Bag.UpdatePassive(ShowsPower);
        UIStateManager.Send(EventMessageKeys.UpdatePreview);
        LiveField.Map?.ResetStatue();
    }

    public void OnClickInfo() => PopoverManager.Instance.OpenPopover<UIEquipInfoPopover>(null).PointAt(InfoImg);

    public override void OnExit()
    {
        base.OnExit();
        LiveField.Map?.SetPreview(IsOverPartyChoice ? PREVIEW_TYPE.BONFIRE : PREVIEW_TYPE.NONE);
        if (IsOverPartyChoice) UIStateManager.Send(EventMessageKeys.ShowCanvas);
        LiveField.Map?.ResetStatue();
        LiveField.Map?.ResetWorldUIBuildingInfo();
    }

    private void WritePower(int power, string colour) =>
        PowerText.Text = $"{UtilDunmere.IntToCommaString(_excludePower)} <color=#{colour}>(+{UtilDunmere.IntToCommaString(Math.Max(power - _excludePower, 0))})</color>";
}
