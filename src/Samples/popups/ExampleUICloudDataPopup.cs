/*
 * Sets the local save beside a cloud copy and lets the player confirm a save or a load. The
 * parameter's popupType picks the cool-down, the comparison of levels and the button label; the
 * model works these out from the clock and the two saves, and the view draws a CloudForm for each
 * save. The action button runs the caller's callback and then asks to close; no save data is moved
 * here.
 */
namespace Tovrin;

public enum CloudPopupType
{
    Save, Load,
}

/// <summary>Shows the save of this device beside its copy in the cloud, before one replaces the other.</summary>
public class ExampleUICloudDataPopupParam() : ExamplePopupParam<ExampleUICloudDataPopupParam>("TamplateUICloudDataPopup")
{
    public CloudPopupType popupType { get; set; }

    /// <summary>
    /// Null means that there is no cloud copy; IsLagacyData is then false, since a comparison with
    /// a null level is false. With a copy at level 7 and a local save at level 3, it is true for
    /// Save and false for Load.
    /// </summary>
    public ExampleUserDatas? cloudUserDatas { get; set; }

    /// <summary>
    /// Sets only the type; a cloud copy has to be assigned separately.
    /// </summary>
    public static ExampleUICloudDataPopupParam Create(CloudPopupType popupType)
    {
        var param = Create();
        param.popupType = popupType;
        return param;
    }

    public override void Initialize()
    {
        base.Initialize();
        (popupType, cloudUserDatas) = (CloudPopupType.Save, null);
    }
}

public class ExampleUICloudDataPopupModel : ExamplePopupModel<ExampleUICloudDataPopupParam>
{
    public bool IsCloudData() => Param.cloudUserDatas is not null;

    public TimeSpan GetCloudRemainTime() => Param.popupType switch
    {
        CloudPopupType.Save => Left(ExampleTableItemKeys.DefineValue_CLOUD_SAVE_COOL_SECOND, ExampleGlobalData.CloudSaveTime),
        CloudPopupType.Load => Left(ExampleTableItemKeys.DefineValue_CLOUD_LOAD_COOL_SECOND, ExampleGlobalData.CloudLoadTime),
        _ => TimeSpan.Zero,
    };

    public bool IsCloudPassRemainTime() => GetCloudRemainTime() <= TimeSpan.Zero;

    /// <summary>Whether the one that would be replaced has come further.</summary>
    public bool IsLagacyData() => Param.popupType switch
    {
        CloudPopupType.Save => ExampleUserDataManager.User.level < Param.cloudUserDatas?.user.level,
        CloudPopupType.Load => Param.cloudUserDatas?.user.level < ExampleUserDataManager.User.level,
        _ => false,
    };

    /// <summary>
    /// Cool-down minus elapsed time: of 300 seconds, 100 gone leaves 200, and 400 gone leaves -100,
    /// which IsCloudPassRemainTime counts as passed.
    /// </summary>
    private static TimeSpan Left(string coolKey, DateTime since) => TimeSpan.FromSeconds(ExampleTableAccess.GetExampleDefineValue(coolKey)) - (SampleClock.Now - since);
}

public class ExampleUICloudDataPopupState : ExamplePopupState<ExampleUICloudDataPopupModel, ExampleUICloudDataPopupView>;

public class ExampleUICloudDataPopupView : ExamplePopupView<ExampleUICloudDataPopupModel>
{
    private CloudForm localForm = null!, cloudForm = null!;
    private SceneObject goNoCloud = null!;
    private Picture imageConfirm = null!;
    private Label textConfirm = null!;

    public override void OnRefresh()
    {
        localForm.SetData(ExampleUserDataManager.User);
        // SetData has just written the user's cloudLoadTime, so this must follow it for the local
        // form to show the present time.
        localForm.SetTime(SampleClock.Now);
        cloudForm.Go.SetActive(Model.IsCloudData());
        goNoCloud.SetActive(!Model.IsCloudData());
        // Without a copy the form is hidden and goNoCloud shows in its place, so its old texts do
        // not matter.
        if (Model.Param.cloudUserDatas is { } copy) cloudForm.SetData(copy.user);
        if (Model.IsCloudPassRemainTime()) OnRenewalButton();
    }

    public void OnRenewalButton()
    {
        var isReady = Model.IsCloudPassRemainTime();
        var key = Model.Param.popupType switch
        {
            CloudPopupType.Save => QuenrikTableItemKeys.QuenrikLocalization_Setting_1012,
            CloudPopupType.Load => QuenrikTableItemKeys.QuenrikLocalization_Setting_1013,
            _ => null,
        };
        // With 1 hour, 5 minutes and 30 seconds left it reads 01:05, and during the last minute
        // 00:00. Without a key the label keeps its text.
        if (key is not null) textConfirm.Text = isReady ? ExampleLocalizeManager.Localize(key) : $@"{Model.GetCloudRemainTime():hh\:mm}";
        imageConfirm.Sprite = ExampleResourceManager.GetGoSprite(isReady);
    }

    public void OnCloudActionClick()
    {
        Model.Param.Confirm();
        OnCloseClick();
    }
}

/// <summary>One of the two saves at a glance.</summary>
public class CloudForm : Component
{
    private Label TextTime = null!, TextLevel = null!, TextGem = null!, TextGold = null!;

    public SceneObject Go => Object;

    public void SetData(ExampleUser user)
    {
        (TextLevel.Text, TextGem.Text, TextGold.Text) = ($"{user.level}", $"{user.gem}", $"{user.gold}");
        SetTime(user.cloudLoadTime);
    }

    /// <summary>
    /// Zero ticks is the default DateTime, taken as no time and shown blank. The quoted separators
    /// do not change with the culture.
    /// </summary>
    public void SetTime(DateTime time) => TextTime.Text = time.Ticks == 0 ? "" : $"{time:yyyy'/'MM'/'dd HH':'mm}";
}
