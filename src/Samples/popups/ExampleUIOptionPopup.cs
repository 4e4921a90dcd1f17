/*
 * Shows the sound settings and toggles them. The view reads and writes the user's option object
 * directly, with no message or model step between, and Draw turns a flag into a button sprite and
 * a label. The language button only sends a request for another popup, and the remaining click
 * handlers do nothing.
 */
namespace Tovrin;

/// <summary>Settings: they change the save in memory, and write no file.</summary>
public class ExampleUIOptionPopupParam() : ExamplePopupParam<ExampleUIOptionPopupParam>("TemplateUIOptionPopup");

public class ExampleUIOptionPopupModel : ExamplePopupModel<ExampleUIOptionPopupParam>;

public class ExampleUIOptionPopupState : ExamplePopupState<ExampleUIOptionPopupModel, ExampleUIOptionPopupView>;

public class ExampleUIOptionPopupView : ExamplePopupView<ExampleUIOptionPopupModel>
{
    private Picture btnBGM = null!, btnSFX = null!;
    private Label textBGM = null!, textSFX = null!, textLanguage = null!;

    /// <summary>
    /// Fetched at each use, so the view does not hold on to an older option object.
    /// </summary>
    private static ExampleUserOption Option => ExampleUserDataManager.Option;

    public override void OnRefresh()
    {
        Draw(btnBGM, textBGM, Option.isBGM);
        Draw(btnSFX, textSFX, Option.isSFX);
        textLanguage.Text = "English";
    }

    /// <summary>
    /// The assignment yields the new value: when isBGM is true, it stores false, and Draw shows the
    /// red sprite and "Off".
    /// </summary>
    public void OnBGMClick() => Draw(btnBGM, textBGM, Option.isBGM = !Option.isBGM);

    public void OnSFXClick() => Draw(btnSFX, textSFX, Option.isSFX = !Option.isSFX);

    public void OnLanguageClick() => UIStateManager.Send(ExampleEventName.OpenLanguagePopup);

    // Grey buttons: the samples have no services behind them.
    public void OnCloudSaveClick() { }

    public void OnCloudLoadClick() { }

    public void OnGameServiceClick() { }

    public void OnRestoreClick() { }

    public void OnHelpClick() { }

    private static void Draw(Picture button, Label text, bool isOn) =>
        (button.Sprite, text.Text) = (ExampleResourceManager.GetSprite(isOn ? ExampleResourceManager.Green : ExampleResourceManager.Red), isOn ? "On" : "Off");
}
