/*
 * Shows a single recipe with its materials and crafts it on request. The view copies the recipe
 * from the param into _recipe, and everything drawn or crafted comes from that field. A material
 * cell opens the selection popup, whose answer replaces _recipe with another recipe of the group.
 * A routine redraws the popup each second, so limits and the renewal time stay current. After a
 * craft, events tell the other screens and open the reward popup.
 */
using System.Collections;

namespace Tovrin;

/// <summary>One recipe: what it makes, what it takes, and the button that makes it.</summary>
public class UICraftInfoPopupParam : UIBasePopupParam<UICraftInfoPopupParam>
{
    public TableCraftData? CraftData { get; set; }

    public static UICraftInfoPopupParam Create(TableCraftData row)
    {
        var param = Create();
        param.CraftData = row;
        return param;
    }

    public override void Sample(SampleContent content)
    {
        BagSamples.Load(content);
        CraftData = TableAccess.GetTableCraftData("Craft000001");
        if (content == SampleContent.Longest) UserDataManager.User.Craft.AddCraftCount("Craft000001", 2);
    }
}

public class UICraftInfoPopupModel : UIBasePopupModel<UICraftInfoPopupParam>;

[OpenedBy(EventMessageKeys.OpenCraftInfoPopup)]
public class UICraftInfoPopupState : UIBasePopupState<UICraftInfoPopupModel, UICraftInfoPopupView>;

public class UICraftInfoPopupView : UIBasePopupView<UICraftInfoPopupModel>
{
    private UIInventoryCell targetCraftCell = null!;
    private Label TitleText = null!;
    private Label InfoText = null!;
    private Label timeText = null!;
    private Picture objCraftBtn = null!;
    private List<UICraftInfoCell> recipeCells = [];
    /// <summary>
    /// The recipe on show. It starts as the param's and changes when the player picks another
    /// material; null leaves the popup undrawn and the craft button without effect.
    /// </summary>
    private TableCraftData? _recipe;

    public override void OnEnter(UICraftInfoPopupModel model)
    {
        base.OnEnter(model);
        _recipe = model.Param.CraftData;
        // CountDown calls OnRefresh before its first wait, so this also draws the popup for the
        // first time.
        StartRoutine(CountDown());
    }

    public override void OnRefresh()
    {
        if (_recipe is not { } recipe) return;
        targetCraftCell.Initialize(recipe.itemKey, recipe.itemAmount);
        (TitleText.Text, InfoText.Text) = (UtilDunmere.Localize(targetCraftCell.TableItemData?.name ?? ""), Recipes.Description(recipe));
        foreach (var (pos, cell) in recipeCells.Index())
        {
            // The cells are a fixed set: with 2 materials, cells 0 and 1 are shown and the rest
            // hidden. Skipping the rest also keeps cell.Initialize within the recipe's materials.
            cell.Object.SetActive(pos < recipe.itemKeys.Count);
            if (pos >= recipe.itemKeys.Count) continue;
            cell.Initialize(recipe, pos);
            cell.onClick = () => OnClickChangeItem(recipe, pos);
        }
        var isAtLimit = Recipes.IsAtLimit(recipe);
        timeText.Object.SetActive(isAtLimit);
        timeText.Text = Recipes.RenewalText(recipe);
        objCraftBtn.Sprite = ResourceManager.GetSprite(isAtLimit ? "button-grey" : "button-green");
    }

    public async Task OnClickCraft()
    {
        // The recipe is held in a local, so the craft and the reward popup speak of the same one
        // even if _recipe changes during the wait.
        if (IsCloseLock || _recipe is not { } recipe) return;
        if (Recipes.Refusal(recipe) is { } refusal)
        {
            Toast.Show(refusal);
            return;
        }

        // Set before the first await, so a second click meanwhile returns at the top. The finally
        // block releases it on success, refusal or exception.
        IsCloseLock = true;
        try
        {
            using var cover = UIManager.Instance.CreateBlockScope();
            if (!await Recipes.Craft(recipe)) return;
        }
        finally
        {
            IsCloseLock = false;
        }
        UIStateManager.Send(EventMessageKeys.OnCraftComplete);
        UIStateManager.Send(EventMessageKeys.OnRefresh_Inventory);
        // The popup may have been closed during the wait; the events are sent regardless, because
        // the craft has happened.
        if (!IsDestroyed) OnRefresh();
        UIStateManager.Send(EventMessageKeys.OpenCompensationPopup, UICompensationPopupParam.Create([new RewardData(recipe.itemKey, recipe.itemAmount)]));
    }

    private void OnClickChangeItem(TableCraftData recipe, int pos) =>
        UIStateManager.Send(EventMessageKeys.OpenUICraftItemSelectPopup, UICraftItemSelectPopupParam.Create(recipe, pos, key =>
        {
            // An unknown key keeps the recipe that was shown. The redraw follows at once instead
            // of waiting for the next tick.
            _recipe = TableAccess.GetTableCraftData(key) ?? recipe;
            OnRefresh();
        }));

    private IEnumerator CountDown()
    {
        while (true)
        {
            OnRefresh();
            yield return Wait.Seconds(1);
        }
    }
}
