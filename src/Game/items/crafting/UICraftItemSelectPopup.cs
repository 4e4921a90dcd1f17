/*
 * Lists the materials that can stand in one place of a recipe and hands back the key of the recipe
 * that uses the chosen one. OnEnter builds a pooled cell for each recipe of the group that has a
 * material at SelectIndex. A click only stores the choice in _chosen; OnClickConfirm passes it to
 * the opener's callback and closes. Closing in another way reports nothing.
 */
namespace Tovrin;

/// <summary>Lets the player make the same thing out of another material.</summary>
public class UICraftItemSelectPopupParam : UIBasePopupParam<UICraftItemSelectPopupParam>
{
    public TableCraftData? CraftData { get; set; }

    /// <summary>The place of the material that is to change.</summary>
    public int SelectIndex { get; set; }

    /// <summary>Hears the key of the chosen recipe.</summary>
    public Action<string>? OnComplete { get; set; }

    public static UICraftItemSelectPopupParam Create(TableCraftData row, int selectPos, Action<string>? onComplete)
    {
        var param = Create();
        (param.CraftData, param.SelectIndex, param.OnComplete) = (row, selectPos, onComplete);
        return param;
    }

    public override void Sample(SampleContent content)
    {
        BagSamples.Load(content);
        CraftData = TableAccess.GetTableCraftData(content == SampleContent.Longest ? "Craft000020" : "Craft000001");
    }
}

public class UICraftItemSelectPopupModel : UIBasePopupModel<UICraftItemSelectPopupParam>;

[OpenedBy(EventMessageKeys.OpenUICraftItemSelectPopup)]
public class UICraftItemSelectPopupState : UIBasePopupState<UICraftItemSelectPopupModel, UICraftItemSelectPopupView>;

public class UICraftItemSelectPopupView : UIBasePopupView<UICraftItemSelectPopupModel>
{
    private readonly List<UIItemCell> _cells = [];
    private SceneObject Root = null!;
    private UIButtonBase ConfirmBtn = null!;
    /// <summary>
    /// The key of a recipe, not of a material; null until a cell is clicked.
    /// </summary>
    private string? _chosen;

    public override void OnEnter(UICraftItemSelectPopupModel model)
    {
        base.OnEnter(model);
        ConfirmBtn.IsIdle = true;
        if (model.Param.CraftData is not { } recipe) return;
        // False sorts before true, so materials held in sufficient number come first: 12 held of
        // 10 stands before 3 held of 5. The sort is stable, so equals keep the order of the group.
        // Recipes with too few materials for this place give a null key and drop out.
        var ways =
            from row in Recipes.GroupOf(recipe)
            let material = Recipes.Materials(row).ElementAtOrDefault(model.Param.SelectIndex)
            where material.Key is not null
            let held = Logic_ItemNavigation.GetItemCount(material.Key)
            orderby held < material.Count
            select (row, material, held);
        foreach (var (row, material, held) in ways)
        {
            var cell = PoolManager.UIPool.Spawn<UIItemCell>(Root)!;
            cell.Init(material.Key, held, material.Count);
            cell.SetCheck(false);
            cell.onClick = () =>
            {
                _chosen = row.Key;
                ConfirmBtn.IsIdle = false;
                // Checks the clicked cell and unchecks the others, so one choice stands at a time.
                _cells.ForEach(other => other.SetCheck(other == cell));
            };
            _cells.Add(cell);
        }
    }

    public void OnClickConfirm()
    {
        // The button's idle look alone is not relied on: a click without a choice ends in a toast
        // and leaves the popup open.
        if (_chosen is null)
        {
            Toast.Show("LocalizeUICommon000077");
            return;
        }
        Model.Param.OnComplete?.Invoke(_chosen);
        CloseSelf();
    }

    /// <summary>
    /// The cells were spawned from UIPool and go back to it.
    /// </summary>
    public override void OnClear() => PoolManager.UIPool.DespawnEach(_cells);
}
