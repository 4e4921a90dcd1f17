namespace Tovrin;

/// <summary>The choice between the Tall Candle and the three small ones.</summary>
public class UITowerSelectPopupParam : UIBasePopupParam<UITowerSelectPopupParam>
{
    /// <summary>It was opened from the list of outings, and leads back there.</summary>
    public bool isTriggerOpen { get; set; }

    public static UITowerSelectPopupParam Create(bool isTriggerOpen)
    {
        var param = Create();
        param.isTriggerOpen = isTriggerOpen;
        return param;
    }

    public override void Initialize()
    {
        base.Initialize();
        isTriggerOpen = true;
    }

    public override void Sample(SampleContent content) => ModeExhibits.Sample(content);
}

public class UITowerSelectPopupModel : UIBasePopupModel<UITowerSelectPopupParam>;

[OpenedBy(EventMessageKeys.OpenTowerSelectPopup, blur: true)]
public class UITowerSelectPopupState : UIBasePopupState<UITowerSelectPopupModel, UITowerSelectPopupView>;

public class UITowerSelectPopupView : UIBasePopupView<UITowerSelectPopupModel>
{
    /// <summary>The tall one first, then by attribute.</summary>
    private List<UITowerCell> TowerCells = [];

    public override void OnEnter(UITowerSelectPopupModel model)
    {
        base.OnEnter(model);
        Towers.NoteVisit();
        foreach (var (index, cell) in TowerCells.Index()) cell.Initialize(UNIT_ATTRIBUTE.NONE + index);
    }

    public override void OnCloseClick()
    {
        var leadsBack = Model.Param.isTriggerOpen;
        CloseSelf();
        if (leadsBack) UIStateManager.Send(EventMessageKeys.OpenChallengePopup);
    }
}
