/*
 * Lets the player pick a service and a number of draws, pays for them and hands the parts to the
 * reveal popup. The arrows walk through the list from Dumbwaiter.Menu, and OnRefresh redraws
 * everything from tableArtifactsData and the chosen rate. A draw runs in two steps:
 * Dumbwaiter.Draw changes the player's data at once, then Serve waits for the server save with the
 * popup locked before it shows the result.
 */
namespace Tovrin;

/// <summary>The Dumbwaiter's hatch.</summary>
public class UIArtifactDrawPopupParam : UIBasePopupParam<UIArtifactDrawPopupParam>
{
    /// <summary>The service that is shown first.</summary>
    public TableArtifactsData? TableArtifactsData { get; set; }

    /// <summary>Where the building stands.</summary>
    public Vector2 DropPos { get; set; }

    public static UIArtifactDrawPopupParam Create(TableArtifactsData? artifacts, Vector2 dropPos)
    {
        var param = Create();
        (param.TableArtifactsData, param.DropPos) = (artifacts, dropPos);
        return param;
    }

    public override void Initialize()
    {
        base.Initialize();
        (TableArtifactsData, DropPos) = (null, default);
    }

    public override void Sample(SampleContent content) => TableArtifactsData = TreasureSamples.Service(content);
}

public class UIArtifactDrawPopupModel : UIBasePopupModel<UIArtifactDrawPopupParam>;

[OpenedBy(EventMessageKeys.OpenArtifactDrawPopup)]
public class UIArtifactDrawPopupState : UIBasePopupState<UIArtifactDrawPopupModel, UIArtifactDrawPopupView>
{
    /// <summary>Shards may have been made in the popups that lay above.</summary>
    public override void OnActive()
    {
        base.OnActive();
        View?.OnRefresh();
    }
}

public class UIArtifactDrawPopupView : UIBasePopupView<UIArtifactDrawPopupModel>
{
    /// <summary>The light in the shaft, from the outside in.</summary>
    private List<Picture> Fire = [];

    private Label WorldText = null!;
    private Picture MainImg = null!;
    private Choice Rates = null!;
    private List<Label> RateTexts = [];
    private List<SceneObject> Arrows = [];
    private Picture ResourceImg = null!;
    private Bar ResourceBar = null!;
    private Label ResourceText = null!;
    private Picture CostImg = null!;
    private Label CostText = null!;
    private TableArtifactsData? tableArtifactsData;
    private List<TableArtifactsData> tableArtifactsDatas = [];

    /// <summary>
    /// Choice 1 means the largest draw; any other choice counts as a single one.
    /// </summary>
    private int DrawCount => Rates.Chosen == 1 ? Dumbwaiter.MostDraws : 1;

    public override void OnEnter(UIArtifactDrawPopupModel model)
    {
        base.OnEnter(model);
        WorldBehind.ReleaseJoystick();
        (tableArtifactsData, tableArtifactsDatas) = (model.Param.TableArtifactsData, Dumbwaiter.Menu());
        // It stands on no chain before its entry has ended.
        if (tableArtifactsData is null) UtilDunmere.WaitFrame(CloseSelf, 1);
        // Zip pairs the first label with 1 and the second with the largest draw; the order has to
        // match DrawCount.
        foreach (var (label, count) in RateTexts.Zip([1, Dumbwaiter.MostDraws])) label.Text = $"<size=150%>{count}</size>x";
        Arrows.ForEach(arrow => arrow.SetActive(tableArtifactsDatas.Count > 1));
        OnRefresh();
    }

    public override void OnRefresh()
    {
        // Without a service there is nothing to draw. This also covers the frame between OnEnter
        // and the delayed CloseSelf.
        if (tableArtifactsData is not { } row) return;
        // Only the colour is replaced. Each light keeps its own alpha, so the shading from the
        // outside in survives a change of service.
        foreach (var (light, colour) in Fire.Zip(row.fireCol)) light.Tint = UtilDunmere.HexToColor(colour).Faded(light.Tint.A);
        WorldText.Text = row.TableWorldData is { } room ? UtilDunmere.AddColor(UtilDunmere.Localize(room.name), UtilDunmere.HexToColor(room.waterColor)) : "";
        MainImg.Sprite = ResourceManager.GetSprite(row.drawImg);

        var (held, price) = (UserDataManager.User.GetResource(row.drawResource), row.drawCost * DrawCount);
        ResourceImg.Sprite = CostImg.Sprite = TableAccess.GetResourceItemSprite(row.drawResource);
        ResourceText.Text = $"{held}";
        ResourceBar.ShowShare(held, price);
        CostText.ShowPrice(price, held >= price);
    }

    public void OnClickArrow(int add)
    {
        if (IsCloseLock || tableArtifactsDatas.Count == 0) return;
        // The list wraps at both ends. With three services, one step on from index 2 gives 3 and
        // so the first; one step back from 0 gives -1 and so the last. A service that is not in
        // the list has index -1, so a step forward lands on the first.
        var next = tableArtifactsDatas.FindIndex(row => row == tableArtifactsData) + add;
        tableArtifactsData = tableArtifactsDatas[next < 0 ? ^1 : next < tableArtifactsDatas.Count ? next : 0];
        OnRefresh();
    }

    public void OnClickDraw()
    {
        // Draw comes last in the condition because it spends: the lock and the missing service
        // must be ruled out first. A null result means nothing was paid, so there is nothing to
        // serve.
        if (!IsCloseLock && tableArtifactsData is { } row && Dumbwaiter.Draw(row, DrawCount) is { } parts) Serve(parts).Forget();
    }

    public override void OnExit()
    {
        base.OnExit();
        LiveField.Map?.ResetWorldUIBuildingInfo();
    }

    /// <summary>
    /// The parts are already paid for and in the bag when this starts.
    /// </summary>
    private async Task Serve(List<EquipmentItemData> parts)
    {
        // Blocks further draws, the arrows and closing while the save is under way.
        IsCloseLock = true;
        try
        {
            await UtilDunmere.WaitSaveServerAsync("DRAW_ARTIFACT", 0.35f);
        }
        finally
        {
            // Released in finally, so that a wait that throws does not leave the popup locked. The
            // lines after it are then not reached.
            IsCloseLock = false;
        }
        // Stands before the test for IsDestroyed, because the data has changed whether or not the
        // popup still exists.
        UserDataManager.Instance.OnSaveData(UserDataType.USER | UserDataType.INVENTORY);
        if (IsDestroyed) return;
        OnRefresh();
        // A draw of nothing but blanks gives an empty list, and then there is nothing to reveal.
        if (parts.Count > 0) UIStateManager.Send(EventMessageKeys.OpenArtifactAnimPopup, UIArtifactAnimPopupParam.Create(parts));
    }
}
