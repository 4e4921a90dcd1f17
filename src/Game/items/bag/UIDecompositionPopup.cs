/*
 * Previews the yields of one piece of gear and asks for a confirmation. The caller passes the
 * piece and a callback through Create, the view fills its cell and resource parts from them in
 * OnEnter, and OnClickOk runs the callback. The popup takes nothing apart itself; that is left to
 * the callback.
 */
namespace Tovrin;

/// <summary>Shows what a refined piece gives back, before it is taken apart.</summary>
public class UIDecompositionPopupParam : UIBasePopupParam<UIDecompositionPopupParam>
{
    public EquipmentItemData? EquipmentItemData { get; set; }

    public Action? OnComplete { get; set; }

    public static UIDecompositionPopupParam Create(EquipmentItemData gear, Action? onComplete)
    {
        var param = Create();
        (param.EquipmentItemData, param.OnComplete) = (gear, onComplete);
        return param;
    }

    /// <summary>
    /// Drops the piece and the callback, so a param that is initialised again does not carry them
    /// into its next use.
    /// </summary>
    public override void Initialize()
    {
        base.Initialize();
        (EquipmentItemData, OnComplete) = (null, null);
    }

    public override void Sample(SampleContent content) => EquipmentItemData = BagSamples.Piece(SampleContent.Usual);
}

public class UIDecompositionPopupModel : UIBasePopupModel<UIDecompositionPopupParam>;

[OpenedBy(EventMessageKeys.OpenDecompositionPopup)]
public class UIDecompositionPopupState : UIBasePopupState<UIDecompositionPopupModel, UIDecompositionPopupView>;

public class UIDecompositionPopupView : UIBasePopupView<UIDecompositionPopupModel>
{
    private Label DescText = null!;
    private UIInventoryCell PieceCell = null!;
    private List<UIResourcePart> UIResourceParts = [];

    public override void OnEnter(UIDecompositionPopupModel model)
    {
        base.OnEnter(model);
        // The rate is a fraction and is shown as a percentage: 0.25 becomes 25.
        DescText.Text = UtilDunmere.LocalizeFormat("LocalizeUIEquipment000016", UtilDunmere.ToIntRound(UtilDunmere.Define("Define_RF_DROP_RATE") * 100));
        if (model.Param.EquipmentItemData is not { } piece) return;
        PieceCell.Initialize(piece.Key);
        PieceCell.SetMinMaxCount(piece.RefinementText());

        var yields = piece.GetAllDropItems();
        foreach (var (i, part) in UIResourceParts.Index())
        {
            // The parts follow the order of rfItems. A part past the end of that list gets an
            // empty key instead of null, because a dictionary lookup throws on null. A part whose
            // item is not among the yields is hidden.
            var key = piece.TableEquipData.rfItems.ElementAtOrDefault(i) ?? "";
            part.Object.SetActive(yields.TryGetValue(key, out var count));
            // It is a gain: never drawn as a price that is too high.
            part.Init(key, count, count);
        }
    }

    public void OnClickOk()
    {
        Model.Param.OnComplete?.Invoke();
        CloseSelf();
    }
}
