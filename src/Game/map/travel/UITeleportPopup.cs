/*
 * Lists the bells of the live map as pooled cells and scrolls to the town at which the party
 * stands. The param brings that town's key, and OnEnter has ResetCell build the list from it.
 * OnClear hands the cells back to the pool.
 */
namespace Tovrin;

public class UITeleportPopupParam : UIBasePopupParam<UITeleportPopupParam>
{
    /// <summary>The key of the bell pull at which the party stands.</summary>
    public string currentTown { get; set; } = "";

    public static UITeleportPopupParam Create(string currentTown)
    {
        var param = Create();
        param.currentTown = currentTown;
        return param;
    }

    public override void Initialize()
    {
        base.Initialize();
        currentTown = "";
    }
}

public class UITeleportPopupModel : UIBasePopupModel<UITeleportPopupParam>;

[OpenedBy(EventMessageKeys.OpenTeleportPopup, blur: true)]
public class UITeleportPopupState : UIBasePopupState<UITeleportPopupModel, UITeleportPopupView>;

/// <summary>The towns that have a bell, or will have one.</summary>
public class UITeleportPopupView : UIBasePopupView<UITeleportPopupModel>
{
    /// <summary>From one cell to the next, in pixels.</summary>
    private const float CellPitch = 310;

    private SceneObject EmptyObj = null!;

    public ScrollView CellRoot { get; set; } = null!;

    [ByCode]
    public List<UITeleportCell> Cells { get; } = [];

    public override void OnEnter(UITeleportPopupModel model)
    {
        base.OnEnter(model);
        ResetCell();
        // Counted only after ResetCell has run. Without a live map that method leaves the list
        // empty, so this panel shows then too.
        EmptyObj.SetActive(Cells.Count == 0);
    }

    public override void OnClear() => PoolManager.UIPool.DespawnEach(Cells);

    public void ResetCell()
    {
        // Cells of an earlier call go back first, or each town would be listed twice.
        OnClear();
        if (LiveField.Map is not { } map) return;
        var currentTown = Model.Param.currentTown;
        foreach (var row in Bells.On(map).Select(bell => bell.TableWorldBuildingData).OrderBy(row => row.index))
        {
            var cell = PoolManager.UIPool.Spawn<UITeleportCell>(CellRoot.Content.Object)!;
            cell.Initialize(row.Key);
            cell.SetCurrentTown(currentTown);
            cell.SetLock(!Bells.Rings(map, row));
            cell.onClick = CloseSelf;
            Cells.Add(cell);
        }
        // The third cell has index 2 and scrolls to 620. A town that isn't in the list gives -1,
        // which Max turns into 0, the top.
        CellRoot.ScrollTo(new Vector2(0, CellPitch * Math.Max(Cells.FindIndex(cell => cell.Key == currentTown), 0)), 0.25f);
    }
}
