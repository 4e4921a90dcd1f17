/*
 * Takes many pieces of gear apart at once. OnClickDecomposition checks the input and asks first
 * when legendary gear is ticked; BtnDecomposition then picks the matching pieces, dismantles them
 * one by one through UserInventory and closes the popup.
 */
namespace Tovrin;

/// <summary>Takes all spare gear of the ticked grades apart.</summary>
public class UIDismentlePopupParam : UIBasePopupParam<UIDismentlePopupParam>;

public class UIDismentlePopupModel : UIBasePopupModel<UIDismentlePopupParam>;

[OpenedBy(EventMessageKeys.OpenDismentlePopup)]
public class UIDismentlePopupState : UIBasePopupState<UIDismentlePopupModel, UIDismentlePopupView>;

public class UIDismentlePopupView : UIBasePopupView<UIDismentlePopupModel>
{
    /// <summary>Crests, rings and necklaces go only one by one.</summary>
    private static readonly int[] SparedCategories = [199, 106, 107];

    /// <summary>By grade.</summary>
    private List<Toggle> Grades = [];

    /// <summary>
    /// The order of the checks decides which message appears. The count of at least two is taken
    /// before spare, category and grade are looked at, so passing it does not mean that anything
    /// will be chosen.
    /// </summary>
    public void OnClickDecomposition()
    {
        if (BagContents.Gear().Count < 2) Toast.Show("LocalizeUIEquipment000004");
        else if (!Grades.Exists(static grade => grade.IsOn)) Toast.Show("LocalizeUIBag000011");
        else if (IsTicked(GRADE_TYPE.LEGEND)) Question.Ask("LocalizeUIEquipment000009", UtilDunmere.Localize("LocalizeUIBag000012"), BtnDecomposition);
        else BtnDecomposition();
    }

    private void BtnDecomposition()
    {
        // FindAll builds a list of its own, so the loop below does not walk a list that
        // dismantling may change.
        var chosen = BagContents.Gear().FindAll(piece => piece.IsSpare() && !SparedCategories.Contains(piece.TableItemData.category) && IsTicked(piece.TableItemData.itemGrade));
        if (chosen.Count == 0) Toast.Show("LocalizeUIBag000013");
        foreach (var piece in chosen) UserDataManager.UserInventory.AllDecompositionItem(piece, true);
        LiveField.Party?.DecomposeItems.Clear();
        CloseSelf();
    }

    /// <summary>
    /// The grade's number is the index, so the toggles must stand in the order of GRADE_TYPE. A
    /// grade without a toggle counts as not ticked.
    /// </summary>
    private bool IsTicked(GRADE_TYPE grade) => Grades.ElementAtOrDefault((int)grade)?.IsOn == true;
}
