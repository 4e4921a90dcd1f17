/*
 * Draws the chosen piece and decides which buttons it offers. OnEnter wires the option rows and
 * calls ResetCell, which settles curEquipItemData and leads to OnRefresh; that redraws head,
 * options, costs, buttons and the check marks of the list. Whatever changes the chosen piece must
 * call OnRefresh afterwards, as nothing here watches the property. The chosen tab lives in _reset
 * and takes effect only through ShowButtons.
 */
namespace Tovrin;

/// <summary>Shows one piece of gear or one crest: its picture, its options, and the buttons that apply to it.</summary>
public abstract partial class UIPieceView<TParam, TModel> : UIBasePopupView<TModel>
    where TParam : UIPieceParam<TParam>, new()
    where TModel : UIBasePopupModel<TParam>
{
    private Label TitleText = null!;
    private GearPlate Plate = null!;
    private Picture GradeImg = null!;
    private Label GradeText = null!;
    private List<Picture> GradePips = [];
    private Label NameText = null!;
    private Label DescText = null!;
    private Label LevelText = null!;
    private Label UserNameText = null!;
    private Label PowerText = null!;
    private Picture LockImg = null!;
    private SceneObject AbsIconObj = null!;

    private List<UIEquipOptionCell> OptionCells = [];
    private SceneObject NoOptionsObj = null!;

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
    /// <summary>
    /// The tab the player picked, kept when another piece is chosen; ShowButtons ignores it for a
    /// piece that may not be rerolled.
    /// </summary>
    private bool _reset;

    [ByCode]
    public EquipmentItemData? curEquipItemData { get; protected set; }

    /// <summary>The button that puts the piece on; only a slot's popup has one.</summary>
    protected SceneObject? DefaultFrame { get; set; }

    protected static UserInventory Bag => UserDataManager.UserInventory;

    protected TParam Param => Model.Param;

    /// <summary>
    /// The power that others are measured against, taken from the piece the popup was opened with.
    /// Without one it is 0, so a revealed piece with any power above 0 counts as better.
    /// </summary>
    protected int ReferencePower => Param.EquipmentItemData?.Power ?? 0;

    public override void OnEnter(TModel model)
    {
        base.OnEnter(model);
        TitleText.Text = GearTexts.Slot(Param.Index);
        // Each row keeps its own index, which RO passes on as the option to roll, so the order of
        // OptionCells must match that of the options.
        foreach (var (i, row) in OptionCells.Index()) row.onClick = () => RO(i);
        // With a list, null lets FillList choose the worn piece or the first; Root must therefore
        // be set before this runs.
        ResetCell(Root is null ? Param.EquipmentItemData : null);
    }

    public override void OnRefresh()
    {
        // With no piece chosen, whatever was drawn last stays.
        if (curEquipItemData is not { } piece) return;
        ShowHead(piece);
        ShowMainOptions(piece);
        NoOptionsObj.SetActive(piece.OptionDatas.Count == 0);
        UIEquipOptionCell.Show(OptionCells, piece);
        ShowCosts();
        ShowButtons(piece);
        _cells.ForEach(cell => cell.SetCheck(cell.EquipmentItemData == piece));
    }

    public void OnClickTab(int tab)
    {
        // The choice is stored even while locked, but drawn only by the next ShowButtons.
        _reset = tab == 1;
        if (curEquipItemData is { } piece && !IsCloseLock) ShowButtons(piece);
    }

    public virtual void ShowCosts()
    {
        if (curEquipItemData is not { } piece) return;
        var materials = piece.TableEquipData.rfItems;
        // Part and stock at the same place show the same material. With two materials and three
        // pairs, the third pair is hidden and skipped before materials[i] could run past the end.
        foreach (var (i, (part, stock)) in UIResourcePart.Zip(Stocks).Index())
        {
            part.Object.SetActive(i < materials.Count);
            stock.Object.SetActive(i < materials.Count);
            if (i >= materials.Count) continue;
            part.Init(materials[i], piece.GetRequireCnt(i), Logic_ItemNavigation.GetItemCount(materials[i]));
            // A resource is looked up by its type; other items, and keys without a table row, go
            // by the key itself.
            if (TableAccess.GetTableItemData(materials[i]) is { itemType: ITEM_TYPE.RESOURCE } resource) stock.OnRefresh(resource.ResourceType);
            else stock.OnRefreshItem(materials[i]);
        }
        UTicketText.Text = $"{Bag.GetInventoryItemCount(RerollTicket)}/1";
    }

    protected abstract void ShowMainOptions(EquipmentItemData piece);

    protected void ShowDetailsTab() => Tabs.Chosen = 0;

    private void OnRefreshLockIMG()
    {
        LockImg.Sprite = ResourceManager.GetSprite(curEquipItemData?.IsLock == true ? "i-locked" : "i-unlocked");
        _cells.ForEach(static cell => cell.OnRefreshItemLockIMG());
    }

    private void ShowHead(EquipmentItemData piece)
    {
        var item = piece.TableItemData;
        Plate.Show(piece);
        (GradeImg.Sprite, GradeText.Text) = (HeroLooks.GradeTag(item.itemGrade), GearTexts.Grade(item.itemGrade));
        // Ranks start at 0 and the piece's own grade is included, so a grade of value 2 lights
        // three pips.
        foreach (var (rank, pip) in GradePips.Index()) pip.Sprite = ResourceManager.GetSprite(rank <= (int)item.itemGrade ? "pip-on" : "pip-off");
        (NameText.Text, DescText.Text) = (piece.Name(), item.uDesc.Length > 0 ? UtilDunmere.Localize(item.uDesc) : "");
        (LevelText.Text, LevelText.Color) = (piece.LevelText(), Prices.ColorOf(!piece.IsAboveLevel()));
        UserNameText.Text = GearTexts.Level(UserDataManager.GetLevel());
        AbsIconObj.SetActive(piece.IsPollution);
        ShowPower(piece);
        OnRefreshLockIMG();
    }

    private void ShowPower(EquipmentItemData piece)
    {
        PowerText.Text = piece.IsHide ? "?" : UtilDunmere.IntToCommaString(piece.Power);
        // Only a strictly higher power is coloured: against 100, 101 is and 100 is not. A hidden
        // piece stays white, so that the colour does not give away what the question mark
        // conceals.
        PowerText.Color = !piece.IsHide && piece.Power > ReferencePower ? ColorSet.UnitHeal : Color.White;
    }

    private void ShowButtons(EquipmentItemData piece)
    {
        // Depends on the piece as well as the player's level, so choosing another piece can make
        // the tabs come or go.
        var mayReroll = !piece.IsHide && piece.TableEquipData.isAU && UserDataManager.User.Level >= UtilDunmere.DefineInt("Define_RAID_OPEN_LEVEL");
        Tabs.Object.SetActive(mayReroll);
        // Without its tabs the player could never leave the second one.
        var rerolls = _reset && mayReroll;
        OptionCells.ForEach(row => row.ChangeReset(rerolls));
        ResetFrame.SetActive(rerolls);
        UnlockFrame.SetActive(piece.IsHide);

        // The frames follow three cases: a hidden piece shows only UnlockFrame, rerolling only
        // ResetFrame, and otherwise isOpen lets the ordinary buttons through. Among those, a worn
        // piece gets EquipFrame in place of the dismantle and equip buttons.
        var (isOpen, isWorn) = (!rerolls && !piece.IsHide, piece.IsEquip(Param.FieldType));
        UpgradeFrame.SetActive(isOpen && piece.TableEquipData.isAR);
        DismantleBtn.SetActive(isOpen && !isWorn);
        DefaultFrame?.SetActive(isOpen && !isWorn);
        // A piece above the player's level keeps its button, set idle; Mount checks the level
        // again itself.
        DefaultFrame?.Get<UIButtonBase>()?.IsIdle = piece.IsAboveLevel();
        EquipFrame.SetActive(isOpen && isWorn);
    }
}
