/*
 * Lets the visitor change the example save and see the result. Each button works on
 * ExampleUserDataManager.UserData or the clock; all but the save button then call Refresh, which
 * rewrites the page's labels and the figures of the surrounding screen.
 */
namespace Tovrin;

public class UISample1Model : UIModel;

public class UISample1State() : UISamplePageState<UISample1Model, UISample1View>(static screen => screen.viewSample1);

/// <summary>The save: what a new day and stars do to it, and what the file keeps.</summary>
public class UISample1View : IUIBaseView<UISample1Model>
{
    private Label textDate = null!, textAttendance = null!, textTier = null!;

    private static ExampleUserDatas Save => ExampleUserDataManager.UserData;

    public override void OnEnter(UISample1Model model)
    {
        base.OnEnter(model);
        Refresh();
    }

    public void OnNewDayClick()
    {
        // The clock moves first, so that whatever reads the device's time in the calls below finds
        // the new day.
        SampleClock.PassDay();
        Save.OnNewDay();
        UIStateManager.Send(ExampleEventName.OnNewDay);
        Refresh();
    }

    public void OnStarsClick()
    {
        Save.battlepass.battlePassData.AddStar(ExampleUserBaseBattlePassData.StarsOfATier);
        Refresh();
    }

    public void OnSaveClick()
    {
        Save.Save();
        SampleToastParam.Create(UtilDunmere.Format(ExampleLocalizeManager.Localize(QuenrikTableItemKeys.QuenrikLocalization_SaveLoad_1005), $"{SampleClock.Now:HH:mm}")).Send();
    }

    public void OnLoadClick()
    {
        Save.Load();
        Refresh();
    }

    private void Refresh()
    {
        var (days, pass) = (Save.attendances, Save.battlepass.battlePassData);
        textDate.Text = $"{SampleClock.Now:yyyy/MM/dd}";
        // The index counts from zero, so 0 is shown as day 1.
        textAttendance.Text = $"{days.curIndex + 1} / {ExampleUserAttendance.MAX_DAY}, {(days.IsAttendanceReward() ? "waiting" : "claimed")}";
        textTier.Text = $"{pass.Tier} / {pass.MaxTier}";
        // Loading can change level, gold and gems, which the surrounding screen shows.
        ExampleUIManager.Instance.UISampleView?.OnRefresh();
    }
}
