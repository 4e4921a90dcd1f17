/*
 * Asks the player to confirm a change to a piece's options, at a price in a material that depends
 * on the kind of change. A caller fills the param through Create, OnEnter turns it into the title,
 * description, material and amount of the question, and the answer goes back through OnConfirm.
 * The stock is looked at twice, once when the question opens and again when the player agrees.
 */
namespace Tovrin;

public enum ENGRAVE_TYPE
{
    ENGRAVE,
    REMOVE,
    ADD_SKILL,
    REMOVE_SKILL,
}

/// <summary>Before an option is added to a piece, or removed from it.</summary>
public class UIEngraveOkCancelParam : UIBasePopupParam<UIEngraveOkCancelParam>
{
    public ENGRAVE_TYPE type { get; set; }

    /// <summary>Hears whether the player agreed, and whether he had enough when he was asked.</summary>
    public Action<bool, bool>? OnConfirm { get; set; }

    public int NeedResource { get; set; }

    public EquipmentItemData? Piece { get; private set; }

    public static UIEngraveOkCancelParam Create(Action<bool, bool>? onConfirm, int needResource, ENGRAVE_TYPE type, EquipmentItemData? piece = null)
    {
        var param = Create();
        (param.OnConfirm, param.NeedResource, param.type, param.Piece) = (onConfirm, needResource, type, piece);
        return param;
    }

    /// <summary>
    /// The last arm takes REMOVE_SKILL and any kind added later. A new kind needs an arm here and
    /// in the view's OnEnter, or it would cost Item009405 and be worded as a removal.
    /// </summary>
    public static string MaterialOf(ENGRAVE_TYPE type) => type switch
    {
        ENGRAVE_TYPE.ENGRAVE => "Item009063",
        ENGRAVE_TYPE.REMOVE => "Item009404",
        ENGRAVE_TYPE.ADD_SKILL => "Item009110",
        _ => "Item009405",
    };

    public override void Initialize()
    {
        base.Initialize();
        (OnConfirm, NeedResource, type, Piece) = (null, 1, ENGRAVE_TYPE.ADD_SKILL, null);
    }

    public override void Sample(SampleContent content) => BagSamples.Load(content);
}

public class UIEngraveOkCancelModel : UIBasePopupModel<UIEngraveOkCancelParam>;

[OpenedBy(EventMessageKeys.OpenEngraveOkCancelPopup)]
public class UIEngraveOkCancelState : UITicketQuestionState<UIEngraveOkCancelModel, UIEngraveOkCancelView>;

public class UIEngraveOkCancelView : UITicketQuestionView<UIEngraveOkCancelModel>
{
    private UIButtonBase ChancesBtn = null!;

    private string Material => UIEngraveOkCancelParam.MaterialOf(Model.Param.type);

    public override void OnEnter(UIEngraveOkCancelModel model)
    {
        base.OnEnter(model);
        // Taking something out leaves nothing to chance.
        ChancesBtn.Object.SetActive(model.Param.type is ENGRAVE_TYPE.ENGRAVE or ENGRAVE_TYPE.ADD_SKILL);
        var (title, desc) = model.Param.type switch
        {
            ENGRAVE_TYPE.ENGRAVE => ("LocalizeUIEquipment000021", "LocalizeUIEquipment000022"),
            ENGRAVE_TYPE.ADD_SKILL => ("LocalizeUIEquipment000027", "LocalizeUIEquipment000022"),
            _ => ("LocalizeUIEquipment000026", "LocalizeUIEquipment000025"),
        };
        // Both are read now and captured, so the callback hears of the stock as it was on opening.
        // With 2 held and 3 needed, hadEnough is false and stays false even if more arrives before
        // the answer.
        var (onConfirm, hadEnough) = (model.Param.OnConfirm, UserDataManager.UserInventory.GetInventoryItemCount(Material) >= model.Param.NeedResource);
        Ask(title, desc, Material, model.Param.NeedResource, confirmed => onConfirm?.Invoke(confirmed, hadEnough));
    }

    public void OnClickProbability() => UIRatePopupParam.Open(() => RateSheet.OfEngraving(Model.Param.type, Model.Param.Piece));

    public override void OnClickBtn(bool success)
    {
        // A refusal passes whatever the stock. A yes passes only if the stock suffices at this
        // moment; otherwise the player just gets a toast naming the material.
        if (!success || UserDataManager.UserInventory.IsEnoughInventoryItem(Material, Model.Param.NeedResource)) base.OnClickBtn(success);
        else Toast.Show("LocalizeUICommon000048", UtilDunmere.Localize(TableAccess.GetTableItemData(Material)?.name ?? ""));
    }
}
