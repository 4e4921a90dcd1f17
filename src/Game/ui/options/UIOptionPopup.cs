/*
 * Shows the settings and writes each change straight into UserDataManager.UserOption or, for frame
 * rate and window height, into DeviceSettings. OnEnter sets the widgets and ends with
 * ChangeLanguage, which redoes what depends on the language. The state calls ChangeLanguage again
 * when the event of that name arrives, so the popup stays right while the language popup changes
 * the texts.
 */
namespace Tovrin;

/// <summary>The player's settings. Every switch changes the option part at once; the next save takes it along.</summary>
public class UIOptionPopupParam : UIBasePopupParam<UIOptionPopupParam>
{
    public override void Sample(SampleContent content)
    {
        if (content == SampleContent.Empty) SampleGame.NewPlayer();
        else SampleGame.Load();
        UserDataManager.UserOption.SystemLanguage = QuenrikContext.SystemLanguage;
    }
}

public class UIOptionPopupModel : UIBasePopupModel<UIOptionPopupParam>;

[OpenedBy(EventMessageKeys.OpenOptionPopup)]
public class UIOptionPopupState : UIBasePopupState<UIOptionPopupModel, UIOptionPopupView>
{
    public override void OnEvent(EventMessage msg)
    {
        base.OnEvent(msg);
        // The event can come while there is no view; then there is nothing to redraw.
        if (msg.Msg == EventMessageKeys.ChangeLanguage) View?.ChangeLanguage();
    }
}

public partial class UIOptionPopupView : UIBasePopupView<UIOptionPopupModel>
{
    /// <summary>
    /// The option holds a number, but the toggle knows only on and off. Anything but 0 shows as on,
    /// and switching on writes 2, so a stored 1 stays 1 until the player touches the toggle.
    /// </summary>
    private const int AllNumbers = 2;

    private Toggle BgmToggle = null!;
    private Toggle SfxToggle = null!;
    private Toggle SleepToggle = null!;
    private Toggle FxToggle = null!;
    private Toggle FontToggle = null!;
    private Toggle DeadBodyToggle = null!;
    private SceneObject SleepObj = null!;
    private Label LanguageText = null!;
    private DropDown FrameRateList = null!;
    private DropDown WindowList = null!;

    /// <summary>Only in layouts for devices that can shake.</summary>
    public Toggle? HapticToggle { get; set; }

    private static UserOption Option => UserDataManager.UserOption;

    public override void OnEnter(UIOptionPopupModel model)
    {
        base.OnEnter(model);
        // Ends a hold on the joystick by hand, so that it doesn't last beneath the popup. Without
        // a valid HeroManager there is no joystick to release.
        if (HeroManager.IsValid()) HeroManager.Instance.Joystick.OnPointerUp();
        OnActiveLogin(false);
        Bind(BgmToggle, Option.IsBGM, OnValueChangedBGM);
        Bind(SfxToggle, Option.IsSFX, OnValueChangedSFX);
        Bind(HapticToggle, Option.IsHaptic, OnValueChangedHaptic);
        Bind(SleepToggle, Option.IsSleep, OnValueChangedSleep);
        Bind(FxToggle, Option.IsFx, OnValueChangedFx);
        Bind(FontToggle, Option.IsFont != 0, OnValueChangedFont);
        Bind(DeadBodyToggle, Option.IsDeadBody, OnValueChangedDeadBody);
        SleepObj.SetActive(Logic_SleepMode.IsUnlockLv());
        BindDevice();
        ShowShare();
        // Comes after BindDevice, because it may replace the caption of the window list that
        // BindDevice has just filled.
        ChangeLanguage();
    }

    public void ChangeLanguage()
    {
        LanguageText.Text = LocalizeManager.Instance.GetLanguageText(Option.SystemLanguage);
        // No height is chosen, or the stored one is no longer offered: the list has no entry to
        // show, so its caption gets a text of its own.
        if (DeviceSettings.WindowHeight == null) WindowList.Caption.Key = "LocalizeUIShell000037";
        ShowAddresses();
        OnRefresh();
    }

    public void OnValueChangedBGM(bool bgm)
    {
        // UpdateSoundMute takes no value, so the option must be written before the call.
        Option.IsBGM = bgm;
        SoundManager.UpdateSoundMute();
    }

    public void OnValueChangedSFX(bool sfx)
    {
        Option.IsSFX = sfx;
        SoundManager.UpdateSoundMute();
    }

    public void OnValueChangedHaptic(bool haptic) => Option.IsHaptic = haptic;

    public void OnValueChangedFont(bool font) => Option.IsFont = font ? AllNumbers : 0;

    public void OnValueChangedDeadBody(bool deadBody) => Option.IsDeadBody = deadBody;

    public void OnValueChangedFx(bool fx) => Option.IsFx = fx;

    public void OnValueChangedSleep(bool sleep)
    {
        Option.IsSleep = sleep;
        Logic_SleepMode.SettingSleepMode(sleep);
    }

    public void OnClickLanguage() => UIStateManager.Send(EventMessageKeys.OpenLanguagePopup, UILanguagePopupParam.Create());

    public void OnClickCredits() => UIStateManager.Send(EventMessageKeys.OpenCreditsPopup);

    /// <summary>An open list or the account's panel closes first.</summary>
    public override void OnCloseClick()
    {
        // Each call takes back one step. With a list open over the account's panel, the first
        // closes the list, the second the panel and the third the popup.
        if (Array.Find([FrameRateList, WindowList], list => list.IsOpen) is { } open) open.Close();
        else if (LoginObj.IsSwitchedOn) OnActiveLogin(false);
        else base.OnCloseClick();
    }

    /// <summary>It listens only from now on: showing a value must not write it.</summary>
    private static void Bind(Toggle? toggle, bool isOn, Action<bool> changed)
    {
        // The toggle is null in layouts without haptics; both assignments are then skipped.
        toggle?.IsOn = isOn;
        toggle?.Changed = changed;
    }

    private void BindDevice()
    {
        // The drop-downs report only an index, so their texts must keep the order of these lists:
        // index 1 in FrameRateList means 60.
        var (rates, heights) = (DeviceSettings.FrameRates.ToList(), DeviceSettings.WindowHeights.ToList());
        FrameRateList.Options = rates.ConvertAll(rate => $"{rate}");
        FrameRateList.Chosen = rates.IndexOf(DeviceSettings.FrameRate);
        FrameRateList.Changed = index => DeviceSettings.FrameRate = rates[index];
        WindowList.Options = heights.ConvertAll(height => $"{DeviceSettings.WidthOf(height)} × {height}");
        // 0 is not among the heights, so without a choice IndexOf gives -1 and no entry is marked.
        WindowList.Chosen = heights.IndexOf(DeviceSettings.WindowHeight ?? 0);
        WindowList.Changed = index => DeviceSettings.WindowHeight = heights[index];
    }
}
