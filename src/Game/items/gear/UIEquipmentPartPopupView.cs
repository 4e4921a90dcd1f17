namespace Tovrin;

/// <summary>All that could go into one slot, below the details of the chosen piece.</summary>
public sealed class UIEquipmentPartPopupView : UIEquipmentPartPopupBaseView
{
    /// <summary>Lessons point at the cell with this mark, and this piece comes first while they run.</summary>
    private const string LessonPiece = "Item001410";

    private const int SymbolCategory = 199;

    private readonly List<UIEquipCell> _cells = [];
    private SceneObject Root = null!;
    private SceneObject BatchBtn = null!;
    private EquipmentItemData? _equipped;

    public IReadOnlyList<UIEquipCell> Cells => _cells;

    private static bool IsLesson => UserDataManager.Instance.IsPlayingTutorial();

    public override void OnEnter(UIEquipmentPartPopupModel model)
    {
        base.OnEnter(model);
        ResetCell(null);
        UtilDunmere.WaitFrame(static () => TellLesson(EventMessageKeys.COMPLETE_POPUP), 5);
    }

    public override void ResetCell() => ResetCell(curEquipItemData);

    public override void OnRefresh()
    {
        base.OnRefresh();
        _cells.ForEach(cell => cell.SetCheck(cell.EquipmentItemData == curEquipItemData));
        BatchBtn.SetActive(UserDataManager.User.Level + 1 >= UtilDunmere.DefineOrMax("Define_BATCHDISMANTLE_UNLOCKLV")
            && curEquipItemData is { TableItemData.category: not SymbolCategory });
    }

    public void UpdateCurrentEquipItemData(UIEquipCell cell)
    {
        if (IsCloseLock) return;
        curEquipItemData = cell.EquipmentItemData;
        OnRefresh();
    }

    public void OnClickMount()
    {
        if (IsCloseLock || curEquipItemData is not { IsHide: false } piece) return;
        var refusal = piece.IsAboveLevel() ? "LocalizeUIToast000008" : piece.IsEquip(Param.FieldType) ? "LocalizeUIToast000011" : null;
        if (refusal is not null)
        {
            Toast.Show(refusal);
            return;
        }

        if (Param.Special < 0)
        {
            Bag.UnEquipItem(Param.Index, Param.FieldType, false);
            Bag.EquipItem(piece, Param.Index, Param.FieldType);
        }
        else
        {
            Bag.UnEquipSpecialItem(Param.Special, Param.FieldType, false);
            Bag.EquipSpecialItem(piece, Param.Special, Param.FieldType);
        }
        _equipped = piece;
        UserDataManager.UserQuest.AddGuideQst(GUIDE_QUEST.EQUIP, 1);
        UtilDunmere.WaitFrame(static () => TellLesson(EventMessageKeys.COMPLETE_EQUIPMENT), 5);
        CloseSelf();
    }

    public void OnBtnBatchDismentle()
    {
        if (IsCloseLock || curEquipItemData is not { TableItemData.category: not SymbolCategory } piece) return;
        if (GearChoice.OfCategory(Param.Index).Count <= 1) GearTexts.ToastLastPiece();
        else GearTexts.Ask("LocalizeUIEquipment000013", UtilDunmere.LocalizeFormat("LocalizeUIEquipment000014", GearTexts.Grade(GRADE_TYPE.UNIQUE)), () => BatchDismentle(piece));
    }

    public void FocusTutorial()
    {
        if (_cells is [{ UIFocusKey.UIButtonBase: { } button }, ..]) UIStateManager.Send(EventMessageKeys.OpenFocusPopup, UIFocusPopupParam.Create(button));
    }

    public override void OnExit()
    {
        base.OnExit();
        PoolManager.UIPool.DespawnEach(_cells);
        if (_equipped is not null) UIStateManager.Send(EventMessageKeys.EquipItem, _equipped);
    }

    protected override void OnRefreshLockIMG()
    {
        base.OnRefreshLockIMG();
        _cells.ForEach(static cell => cell.OnRefreshItemLockIMG());
    }

    protected override void Decomposition(EquipmentItemData piece)
    {
        var place = _cells.FindIndex(cell => cell.EquipmentItemData == piece);
        var neighbour = _cells.ElementAtOrDefault(place + 1) ?? _cells.ElementAtOrDefault(place - 1);
        Bag.DecompositionItem(piece, true);
        ResetCell(neighbour?.EquipmentItemData);
    }

    protected override void OnUnlocked()
    {
        ResetCell();
        UtilDunmere.WaitSecond(static () => TellLesson(EventMessageKeys.COMPLETE_UNLOCK), 0.3f);
    }

    private static void TellLesson(string message)
    {
        if (IsLesson) UIStateManager.Send(message);
    }

    /// <param name="keep">Stays chosen; without it what is worn in the slot is, or else the first.</param>
    private void ResetCell(EquipmentItemData? keep)
    {
        PoolManager.UIPool.DespawnEach(_cells);
        var field = Param.FieldType;
        var pieces = GearChoice.Candidates(Param.Index, field);
        BagContents.Reveal(pieces);
        pieces = [.. pieces.OrderByDescending(piece => (IsLesson && piece.Key == LessonPiece, piece.IsEquip(field), piece.IsHide, piece.Power, piece.TableItemData.itemGrade))];

        var firstKnown = pieces.Find(static piece => !piece.IsHide);
        foreach (var piece in pieces)
        {
            var cell = PoolManager.UIPool.Spawn<UIEquipCell>(Root)!;
            cell.Initialize(piece, field);
            cell.UpdateCurrent(ReferencePower);
            cell.UIFocusKey.DetailKey = piece == firstKnown ? LessonPiece : "";
            _cells.Add(cell);
        }

        var slot = Param.Special < 0 ? Param.Index : Param.Special;
        curEquipItemData = pieces.Find(piece => piece == keep) ?? pieces.Find(piece => piece.EquipIndex(field) == slot) ?? pieces.FirstOrDefault();
        if (curEquipItemData is null) Toast.Show("LocalizeUIToast000012");
        OnRefresh();
    }

    /// <summary>The materials of all pieces arrive as one gain each.</summary>
    private void BatchDismentle(EquipmentItemData chosen)
    {
        var spare = _cells.Select(static cell => cell.EquipmentItemData).Where(static piece => piece.IsSpare() && piece.TableItemData.itemGrade != GRADE_TYPE.LEGEND).ToList();
        var yields = new Dictionary<string, int>(spare.SelectMany(static piece => piece.GetAllDropItems())
            .AggregateBy(static yield => yield.Key, 0, static (sum, yield) => sum + yield.Value));
        foreach (var piece in spare) Bag.DecompositionItem(piece, false);
        LiveField.Party?.DecomposeItems.Clear();
        foreach (var (key, amount) in yields) Bag.AddInventoryItem(key, 0, amount, RSN_KEY.DCMP);
        ItemLog.DismantledBatch(chosen.TableEquipData, spare.Count, yields);

        if (spare.Count == _cells.Count) CloseSelf();
        else ResetCell(null);
    }
}
