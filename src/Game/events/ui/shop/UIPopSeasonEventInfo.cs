/*
 * Fills a small popup with the icon, name, description and cap of an event's currency. The param
 * carries the event key, the shared event popup classes supply the row, and the view copies the
 * row into its labels on refresh.
 */
namespace Tovrin;

/// <summary>Explains an event's currency, and how much of it falls in a day.</summary>
public class UIPopSeasonEventInfoParam : UIEventPopupParam<UIPopSeasonEventInfoParam>
{
    public override void Sample(SampleContent content) => eventKey = EventSamples.Shop(content);
}

public class UIPopSeasonEventInfoModel : UIBasePopupModel<UIPopSeasonEventInfoParam>;

[OpenedBy(EventMessageKeys.OpenPopSeasonEventInfo)]
public class UIPopSeasonEventInfoState : UIEventPopupState<UIPopSeasonEventInfoModel, UIPopSeasonEventInfoView>;

public class UIPopSeasonEventInfoView : UIEventPopupView<UIPopSeasonEventInfoModel>
{
    private Picture imgAsset = null!;
    private Label txtTitle = null!;
    private Label txtDesc = null!;
    private Label txtLimitDesc = null!;

    public override void OnRefresh()
    {
        // An event without asset data leaves the picture and the labels as they are, the limit
        // line included.
        if (Row.tblAssetData is not { } asset) return;
        (imgAsset.Sprite, txtTitle.Key, txtDesc.Key) = (Row.GetEventAssetSprite(), asset.name, asset.uDesc);
        txtLimitDesc.Text = UtilDunmere.LocalizeFormat("LocalizeSeasonEventNotyDesc000003", Row.assetMax);
    }
}
