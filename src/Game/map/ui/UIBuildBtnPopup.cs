/*
 * Shows a building's name and a caption for its button, both drawn from the param. Create fills in
 * the type and the key, and the view's OnEnter reads them once. The type chooses only the caption,
 * while the key leads to the name through the building tables.
 */
namespace Tovrin;

public class UIBuildBtnPopupParam : UIBasePopupParam<UIBuildBtnPopupParam>
{
    public BUILDING_TYPE BuildingType { get; set; }

    public string BuildingKey { get; set; } = "";

    public static UIBuildBtnPopupParam Create(BUILDING_TYPE buildingType, string key)
    {
        var param = Create();
        (param.BuildingType, param.BuildingKey) = (buildingType, key);
        return param;
    }

    public override void Initialize()
    {
        base.Initialize();
        (PopupPath, BuildingType, BuildingKey) = ("Prefab/UI/", BUILDING_TYPE.BASE, "");
    }

    /// <summary>
    /// The two samples cover both captions: FAME takes the one for other types, BASE its own.
    /// </summary>
    public override void Sample(SampleContent content) =>
        (BuildingType, BuildingKey) = content == SampleContent.Longest ? (BUILDING_TYPE.FAME, BuildingKeys.Office) : (BUILDING_TYPE.BASE, BuildingKeys.Yard);
}

public class UIBuildBtnPopupModel : UIBasePopupModel<UIBuildBtnPopupParam>;

[OpenedBy(EventMessageKeys.OpenBuildBtnPopup)]
[OpenedBy(EventMessageKeys.OpenBuildBtnBlurPopup, blur: true)]
[NothingOpens("a site shows its price where it stands")]
public class UIBuildBtnPopupState : UIBasePopupState<UIBuildBtnPopupModel, UIBuildBtnPopupView>;

/// <summary>Names a building above one button. Nothing opens it yet, and its button has no work.</summary>
public class UIBuildBtnPopupView : UIBasePopupView<UIBuildBtnPopupModel>
{
    public Picture IconImg { get; set; } = null!;

    public Label BuildText { get; set; } = null!;

    public Label BtnText { get; set; } = null!;

    public override void OnEnter(UIBuildBtnPopupModel model)
    {
        base.OnEnter(model);
        // BASE has a caption to itself, and all other types share the second one.
        BtnText.Text = UtilDunmere.Localize(model.Param.BuildingType == BUILDING_TYPE.BASE ? "LocalizeUIButton000004" : "LocalizeUIButton000003");
        // A key without a row, or a row without building data, gives an empty name, so no text
        // from an earlier building stays.
        BuildText.Text = TableAccess.GetTableWorldBuildingData(model.Param.BuildingKey)?.TableBuildingData is { } kind ? UtilDunmere.Localize(kind.name) : "";
    }

    public void OnClickBuild() { }
}
