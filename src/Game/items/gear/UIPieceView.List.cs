/*
 * Fills the list of pieces that could go into a slot and acts on the one chosen. ResetCell lets
 * FillList spawn the pooled cells and settle which piece is chosen, then calls OnRefresh to draw
 * it. Mount swaps that piece into the slot and closes, while BatchDismentle breaks up the spare
 * ones and fills the list anew. They work on curEquipItemData and _cells, which the drawing code
 * reads too, and IsCloseLock turns clicks away while a ticket is being spent.
 */
namespace Tovrin;

/// <summary>Opened from a slot, it lists all that could go there.</summary>
public abstract partial class UIPieceView<TParam, TModel>
{
    private readonly List<UIEquipCell> _cells = [];
    /// <summary>
    /// Set by Mount once the swap calls are done, and announced by OnExit; null means there is
    /// nothing to announce.
    /// </summary>
    private EquipmentItemData? _equipped;

    public IReadOnlyList<UIEquipCell> Cells => _cells;

    /// <summary>Where the cells hang; the popup of one piece from the bag has none.</summary>
    protected SceneObject? Root { get; set; }

    /// <summary>Lessons point at the first known piece by this mark.</summary>
    protected virtual string FocusDetail => "Item10400000";

    /// <summary>The gear has changed.</summary>
    public void ResetCell() => ResetCell(curEquipItemData);

    public virtual void UpdateCurrentEquipItemData(UIEquipCell cell)
    {
        if (IsCloseLock) return;
        curEquipItemData = cell.EquipmentItemData;
        OnRefresh();
    }

    public virtual void OnClickMount() => Mount();

    public void OnBtnBatchDismentle()
    {
        if (IsCloseLock || curEquipItemData is not { } piece) return;
        if (GearChoice.OfCategory(Param.Index).Count <= 1) Toast.Show("LocalizeUIEquipment000004");
        else Question.Ask("LocalizeUIEquipment000013", UtilDunmere.LocalizeFormat("LocalizeUIEquipment000014", GearTexts.ColouredGrade(GRADE_TYPE.UNIQUE)), () => BatchDismentle(piece));
    }

    public void FocusTutorial()
    {
        // FillList marks a cell usable when its piece is revealed and not worn; the first such
        // cell in display order is taken, and without one nothing is sent.
        if (_cells.Find(static cell => cell.UIFocusKey.IsUsable)?.UIFocusKey.UIButtonBase is { } button) UIStateManager.Send(EventMessageKeys.OpenFocusPopup, UIFocusPopupParam.Create(button));
    }

    public override void OnExit()
    {
        base.OnExit();
        PoolManager.UIPool.DespawnEach(_cells);
        if (_equipped is not null) UIStateManager.Send(EventMessageKeys.EquipItem, _equipped);
    }

    /// <summary>
    /// Tuples compare from left to right and true ranks above false, so a worn piece of power 100
    /// comes before a loose one of power 900. Power decides only between pieces equal in the first
    /// three values.
    /// </summary>
    protected virtual IEnumerable<EquipmentItemData> InOrder(List<EquipmentItemData> pieces) => pieces.OrderByDescending(piece =>
        (piece.IsEquip(Param.FieldType), piece.IsHide, piece.GetMainOptionsCount(), piece.Power, piece.TableItemData.itemGrade));

    /// <summary>Puts the chosen piece on, and closes. What is worn stays in its place unless the new piece is accepted.</summary>
    protected bool Mount()
    {
        if (IsCloseLock || curEquipItemData is not { IsHide: false } piece) return false;
        // Checked before anything is taken off. A piece that is both above the level and already
        // worn reports the level.
        var refusal = piece.IsAboveLevel() ? "LocalizeUIToast000008" : piece.IsEquip(Param.FieldType) ? "LocalizeUIToast000011" : null;
        if (refusal is not null)
        {
            Toast.Show(refusal);
            return false;
        }

        // A negative Special means the ordinary slot of category Index. The old piece comes off
        // with update false, since the equip call that follows rebuilds the sums for both steps.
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
        CloseSelf();
        return true;
    }

    /// <param name="keep">Stays chosen; without it what is worn in the slot is, or else the first.</param>
    private void ResetCell(EquipmentItemData? keep)
    {
        // Without a Root there is no list to choose from, so the piece handed in stays chosen.
        curEquipItemData = Root is null ? keep : FillList(Root, keep);
        OnRefresh();
    }

    private EquipmentItemData? FillList(SceneObject root, EquipmentItemData? keep)
    {
        PoolManager.UIPool.DespawnEach(_cells);
        var field = Param.FieldType;
        var pieces = GearChoice.Candidates(Param.Index, field);
        if (pieces.Count == 0) Toast.Show("LocalizeUIToast000012");
        BagContents.Reveal(pieces);
        pieces = [.. InOrder(pieces)];

        // Null when all pieces are hidden; then no cell gets FocusDetail.
        var firstKnown = pieces.Find(static piece => !piece.IsHide);
        foreach (var piece in pieces)
        {
            var cell = PoolManager.UIPool.Spawn<UIEquipCell>(root)!;
            cell.Initialize(piece, field);
            cell.UpdateCurrent(ReferencePower);
            cell.UIFocusKey.DetailKey = piece == firstKnown ? FocusDetail : "";
            // A lesson is about putting something on.
            cell.UIFocusKey.IsUsable = !piece.IsHide && !piece.IsEquip(field);
            _cells.Add(cell);
        }

        var slot = Param.Special < 0 ? Param.Index : Param.Special;
        // A kept piece wins only if it is still listed, then the worn one, then the first in
        // order. An empty list gives null, and OnRefresh then draws nothing.
        return pieces.Find(piece => piece == keep) ?? pieces.Find(piece => piece.EquipIndex(field) == slot) ?? pieces.FirstOrDefault();
    }

    private EquipmentItemData? NeighbourOf(EquipmentItemData piece)
    {
        var place = _cells.FindIndex(cell => cell.EquipmentItemData == piece);
        // Prefers the next cell and falls back to the one before: of three cells, place 2 gives
        // place 1. A lone piece has no neighbour and gives null.
        return (_cells.ElementAtOrDefault(place + 1) ?? _cells.ElementAtOrDefault(place - 1))?.EquipmentItemData;
    }

    /// <summary>The materials of all pieces arrive as one gain each.</summary>
    private void BatchDismentle(EquipmentItemData chosen)
    {
        var spare = _cells.Select(static cell => cell.EquipmentItemData).Where(static piece => piece.IsSpare() && piece.TableItemData.itemGrade != GRADE_TYPE.LEGEND).ToList();
        // Summed before the pieces are broken up: two pieces that yield 3 of the same key make one
        // entry of 6.
        var yields = new Dictionary<string, int>(spare.SelectMany(static piece => piece.GetAllDropItems())
            .AggregateBy(static yield => yield.Key, 0, static (sum, yield) => sum + yield.Value));
        // With false the materials go to the party's tally. It is cleared after the loop, because
        // the loop below pays the same materials from yields.
        foreach (var piece in spare) Bag.DecompositionItem(piece, false);
        LiveField.Party?.DecomposeItems.Clear();
        foreach (var (key, amount) in yields) Bag.AddInventoryItem(key, 0, amount, RSN_KEY.DCMP);
        ItemLog.DismantledBatch(chosen.TableEquipData, spare.Count, yields);

        if (spare.Count == _cells.Count) CloseSelf();
        else ResetCell(null);
    }
}
