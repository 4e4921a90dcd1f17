/*
 * Opens one delayed package in a popup and leaves its drawing and buying to DelayPackageSheet.
 * Create looks the package up by key, OnEnter takes it from the model, and OnRefresh either shows
 * it or closes the window. After each change the sheet calls OnChanged, which leads back to
 * OnRefresh.
 */
namespace Tovrin;

/// <summary>A package that comes in instalments, in a window of its own.</summary>
public class UIDelayPackagePopupParam : UIBasePopupParam<UIDelayPackagePopupParam>
{
    public DelayPackageData? DelayPackageData { get; private set; }

    public static UIDelayPackagePopupParam Create(string key)
    {
        var param = Create();
        param.DelayPackageData = UserDataManager.UserShop.FindDelayPackage(key);
        return param;
    }

    public override void Initialize()
    {
        base.Initialize();
        DelayPackageData = null;
    }

    public override void Sample(SampleContent content)
    {
        ShopSamples.Regular();
        DelayPackageData = Logic_NewbieShop.DelayPackage;
        // Usual shows the package before payment; other contents show it paid, and Longest also
        // has the first instalment taken.
        if (content == SampleContent.Usual || DelayPackageData is not { } package) return;
        package.OnPaid();
        package.ProductDatas[0].Get = content == SampleContent.Longest;
    }
}

public class UIDelayPackagePopupModel : UIBasePopupModel<UIDelayPackagePopupParam>;

[OpenedBy(EventMessageKeys.OpenDelayPackagePopup)]
public class UIDelayPackagePopupState : UIBasePopupState<UIDelayPackagePopupModel, UIDelayPackagePopupView>;

public class UIDelayPackagePopupView : OfferPopupView<UIDelayPackagePopupModel>
{
    private Label TitleText = null!;
    private DelayPackageSheet Sheet = null!;
    private DelayPackageData? _package;

    public override void OnEnter(UIDelayPackagePopupModel model)
    {
        base.OnEnter(model);
        _package = model.Param.DelayPackageData;
        // Done before the refresh, which asks the shop whether it still holds this package.
        if (_package is { IsComplete: true }) Shop.CompleteDelayPackage(_package);
        OnRefresh();
    }

    public override void OnRefresh()
    {
        // The shop must hold this very object; a missing one, or another under the same key,
        // closes the popup.
        if (_package is { TableDpgData: { } row } package && Shop.FindDelayPackage(package.Key) == package)
        {
            TitleText.Key = row.title;
            Sheet.Show(package, OnChanged);
        }
        else CloseSoon();
    }

    public override void OnCloseClick()
    {
        if (!Sheet.IsBusy) base.OnCloseClick();
    }

    private void OnChanged()
    {
        UIStateManager.Send(EventMessageKeys.UpdateDPG);
        // A purchase can be answered after the view is gone, so others are told first and the view
        // refreshes only if it still exists.
        this.OrNull()?.OnRefresh();
    }
}
