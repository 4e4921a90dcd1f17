/*
 * Switches the language by way of a message. A click on a frame sends OnLanguage with that frame's
 * language; the state clears the font data, changes the language and has the view redraw its
 * frames. A frame picks its sprite by comparing its own language with the one in use.
 */
namespace Tovrin;

/// <summary>Its buttons send a message, its state acts on it, and its view shows the result.</summary>
public class ExampleUILanguagePopupParam() : ExamplePopupParam<ExampleUILanguagePopupParam>("TemplateUILanguagePopup");

public class ExampleUILanguagePopupModel : ExamplePopupModel<ExampleUILanguagePopupParam>;

public class ExampleUILanguagePopupState : ExamplePopupState<ExampleUILanguagePopupModel, ExampleUILanguagePopupView>
{
    public override void OnEvent(EventMessage msg)
    {
        base.OnEvent(msg);
        // Other messages, and an OnLanguage that carries no SystemLanguage, end here.
        if (msg.Msg != ExampleEventName.OnLanguage || !msg.InParams.TryCast<SystemLanguage>(out var language)) return;
        ExampleResourceManager.ClearFontAssetData();
        ExampleLocalizeManager.Instance.ChangeLanguage(language);
        // Comes last, because each frame reads the language in use while it is drawn.
        View?.OnRefresh();
    }
}

public class ExampleUILanguagePopupView : ExamplePopupView<ExampleUILanguagePopupModel>
{
    private List<ExampleUILanguageFrame> languageFrames = [];

    public override void OnRefresh() => languageFrames.ForEach(static frame => frame.OnRenewal());
}

/// <summary>The button of one language.</summary>
public class ExampleUILanguageFrame : Component
{
    private Picture imageButton = null!;

    public SystemLanguage systemLanguage { get; set; }

    private bool IsSpoken => QuenrikContext.SystemLanguage == systemLanguage;

    public void OnRenewal() => imageButton.Sprite = ExampleResourceManager.GetGoSprite(IsSpoken);

    public void OnClick()
    {
        // A click on the language in use sends nothing, which spares clearing the fonts and
        // redrawing.
        if (!IsSpoken) UIStateManager.Send(ExampleEventName.OnLanguage, systemLanguage);
    }
}
