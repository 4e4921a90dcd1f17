/*
 * Opens the cloud and reward popups with differing parameters, to show how these shape a popup.
 * The view only builds the parameters and sends a message; UISampleRunState picks the popup.
 */
namespace Tovrin;

public class UISample2Model : UIModel;

public class UISample2State() : UISamplePageState<UISample2Model, UISample2View>(static screen => screen.viewSample2);

/// <summary>Popups that show something else for other parameters.</summary>
public class UISample2View : IUIBaseView<UISample2Model>
{
    public void OnCloudClick(CloudPopupType type, bool hasCopy)
    {
        var param = ExampleUICloudDataPopupParam.Create(type).SetConfirmCallback(() => Log.Info($"Cloud {type} Confirm Callback"));
        // Null stands for having no cloud copy.
        param.cloudUserDatas = hasCopy ? YesterdaysCopy() : null;
        UIStateManager.Send(ExampleEventName.OpenCloudDataPopup, param);
    }

    public void OnRewardsClick() => UIStateManager.Send(ExampleEventName.OpenRewardPopup, ExampleUIRewardPopupParam.Create(
        [new(ExampleTableItemKeys.Reward_Gold, 500), new(ExampleTableItemKeys.Reward_Gem, 20), new(ExampleTableItemKeys.Reward_ShopCardBox_1, 1)]));

    /// <summary>
    /// Builds a separate object, so the player's own save is untouched. The values are set last, so
    /// that CreateDatas and InitDatas cannot overwrite them.
    /// </summary>
    private static ExampleUserDatas YesterdaysCopy()
    {
        var copy = new ExampleUserDatas();
        copy.CreateDatas();
        copy.InitDatas();
        (copy.user.level, copy.user.gold, copy.user.gem, copy.user.cloudLoadTime) = (7, 2400, 35, SampleClock.Now.AddDays(-1));
        return copy;
    }
}
