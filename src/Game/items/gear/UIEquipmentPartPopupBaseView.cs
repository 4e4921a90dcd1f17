using static Tovrin.UIEuip;

namespace Tovrin;

/// <summary>Shows one piece: its picture, its options, and the buttons that apply to it.</summary>
public abstract partial class UIEquipmentPartPopupBaseView : UIBasePopupView<UIEquipmentPartPopupModel>
{
    private Label TitleText = null!;
    private GearPlate Plate = null!;
    private Picture GradeImg = null!;
    private Label GradeText = null!;
    private List<Picture> GradePips = [];
    private Label NameText = null!;
    private Label DescText = null!;
    private Label LevelText = null!;
    private Label PowerText = null!;
    private Picture LockImg = null!;
    private SceneObject AbsIconObj = null!;

    private UIEquipDefaultCell MainCell = null!;
    private List<UIEquipOptionCell> OptionCells = [];
    private SceneObject NoOptionsObj = null!;
    private UIEquipDefaultCell AbsMainCell = null!;
    private Label AbsSubOptText = null!;
    private List<UIEquipDefaultCell> AddSkillCell = [];

    private Choice Tabs = null!;
    private GroupTint BtnFrame = null!;
    private SceneObject DismantleBtn = null!;
    private SceneObject UpgradeFrame = null!;
    private SceneObject EquipFrame = null!;
    private SceneObject UnlockFrame = null!;
    private SceneObject ResetFrame = null!;
    private Label UTicketText = null!;
    private List<UIResourcePart> UIResourcePart = [];
    private List<UIResourceBar> Stocks = [];
    private bool _reset;

    [ByCode]
    public EquipmentItemData? curEquipItemData { get; protected set; }

    /// <summary>The button that puts the piece on; only a slot's popup has one.</summary>
    protected SceneObject? DefaultFrame { get; set; }

    protected static UserInventory Bag => UserDataManager.UserInventory;

    protected UIEquipmentPartPopupParam Param => Model.Param;

    protected int ReferencePower => Param.EquipmentItemData?.Power ?? 0;

    public override void OnEnter(UIEquipmentPartPopupModel model)
    {
        base.OnEnter(model);
        TitleText.Text = GearTexts.Slot(Param.Index);
        foreach (var (i, row) in OptionCells.Index()) row.onClick = () => RO(i);
        foreach (var (i, row) in AddSkillCell.Index()) row.onClick = () => OnClickAddedOption(i);
    }

    /// <summary>The gear has changed.</summary>
    public virtual void ResetCell() => OnRefresh();

    public override void OnRefresh()
    {
        if (curEquipItemData is not { } piece) return;
        ShowHead(piece);
        ShowOptions(piece);
        ShowAbyssOptions(piece);
        ShowCosts(piece);
        ShowButtons(piece);
    }

    public void OnClickTab(int tab)
    {
        _reset = tab == 1;
        if (curEquipItemData is { } piece && !IsCloseLock) ShowButtons(piece);
    }

    protected virtual void OnRefreshLockIMG() => LockImg.Sprite = ResourceManager.GetSprite(curEquipItemData?.IsLock == true ? "i-locked" : "i-unlocked");

    private void ShowHead(EquipmentItemData piece)
    {
        var item = piece.TableItemData;
        Plate.Show(piece);
        (GradeImg.Sprite, GradeText.Text) = (HeroLooks.GradeTag(item.itemGrade), GearTexts.Grade(item.itemGrade));
        foreach (var (rank, pip) in GradePips.Index()) pip.Sprite = ResourceManager.GetSprite(rank <= (int)item.itemGrade ? "pip-on" : "pip-off");
        (NameText.Text, DescText.Text) = (piece.Name(), item.uDesc.Length > 0 ? UtilDunmere.Localize(item.uDesc) : "");
        (LevelText.Text, LevelText.Color) = (piece.LevelText(), Prices.ColorOf(!piece.IsAboveLevel()));
        AbsIconObj.SetActive(piece.IsPollution);
        ShowPower(piece);
        OnRefreshLockIMG();
    }

    private void ShowPower(EquipmentItemData piece)
    {
        PowerText.Text = piece.IsHide ? "?" : UtilDunmere.IntToCommaString(piece.Power);
        PowerText.Color = !piece.IsHide && piece.Power > ReferencePower ? ColorSet.UnitHeal : Color.White;
    }

    private void ShowOptions(EquipmentItemData piece)
    {
        MainCell.Initialize(piece.TableEquipData.MaintOptionData, piece.TableItemData.itemGrade, piece, false);
        MainCell.OnPlayAnim(piece.IsHide ? AnimState.UIEquipLock : AnimState.UIEquipIdle);

        var options = piece.OptionDatas.Zip(piece.GradeTypes ?? []).ToList();
        NoOptionsObj.SetActive(options.Count == 0);
        foreach (var (i, row) in OptionCells.Index())
        {
            var (option, grade) = options.ElementAtOrDefault(i);
            row.Object.SetActive(option is not null);
            if (option is null) continue;
            row.Initialize(option.UpgradeStatDatas.ElementAtOrDefault((int)grade), grade, null, false);
            row.OnPlayAnim(piece.IsHide ? AnimState.UIEquipLock : AnimState.UIEquipOpen);
        }
    }

    private void ShowAbyssOptions(EquipmentItemData piece)
    {
        // Above the floor they do nothing, and would only promise too much.
        var count = piece.IsPollution || Param.FieldType.HasFlag(FIELD_TYPE.ABYSS);
        var hasMain = count && !string.IsNullOrEmpty(piece.AbsMain);
        ShowRow(AbsMainCell, hasMain, piece.IsHide ? null : piece.AbsMain);
        var takesMore = hasMain && !piece.IsHide && (EQUIP_TYPE)piece.TableEquipData.category is EQUIP_TYPE.HELMET or EQUIP_TYPE.WEAPON;
        foreach (var (i, row) in AddSkillCell.Index()) ShowRow(row, takesMore, piece.GetAddMainOptionKey(i));

        var lines = (piece.AbsSub ?? []).ConvertAll(key => "• " + (piece.IsHide ? "???" : GearTexts.AbyssLine(TableAccess.GetTableAbsStData(key))));
        AbsSubOptText.Object.SetActive(count && lines.Count > 0);
        AbsSubOptText.Text = string.Join('\n', lines.Prepend(UtilDunmere.Localize("LocalizeUIEquipment000024")));

        void ShowRow(UIEquipDefaultCell row, bool isShown, string? key)
        {
            row.Object.SetActive(isShown);
            var option = TableAccess.GetTableAbsStData(key);
            row.Initialize(option, piece.TableItemData.itemGrade, piece);
            if (option is not null) row.OnPlayAnim(AnimState.UIEquipIdle);
        }
    }

    private void ShowCosts(EquipmentItemData piece)
    {
        var materials = piece.TableEquipData.rfItems;
        foreach (var (i, (part, stock)) in UIResourcePart.Zip(Stocks).Index())
        {
            part.Object.SetActive(i < materials.Count);
            stock.Object.SetActive(i < materials.Count);
            if (i >= materials.Count) continue;
            part.Init(materials[i], piece.GetRequireCnt(i), Logic_ItemNavigation.GetItemCount(materials[i]));
            if (TableAccess.GetTableItemData(materials[i]) is { itemType: ITEM_TYPE.RESOURCE } resource) stock.OnRefresh(resource.ResourceType);
            else stock.OnRefreshItem(materials[i]);
        }
        UTicketText.Text = $"{Bag.GetInventoryItemCount(RerollTicket)}/1";
    }

    private void ShowButtons(EquipmentItemData piece)
    {
        var mayReroll = !piece.IsHide && piece.TableEquipData.isAU && UserDataManager.User.Level >= UtilDunmere.DefineInt("Define_RAID_OPEN_LEVEL");
        Tabs.Object.SetActive(mayReroll);
        // Without its tabs the player could never leave the second one.
        var rerolls = _reset && mayReroll;
        OptionCells.ForEach(row => row.ChangeReset(rerolls));
        ResetFrame.SetActive(rerolls);
        UnlockFrame.SetActive(piece.IsHide);

        var (isOpen, isWorn) = (!rerolls && !piece.IsHide, piece.IsEquip(Param.FieldType));
        UpgradeFrame.SetActive(isOpen && piece.TableEquipData.isAR);
        DismantleBtn.SetActive(isOpen && !isWorn);
        DefaultFrame?.SetActive(isOpen && !isWorn);
        EquipFrame.SetActive(isOpen && isWorn);
    }
}
