/*
 * Lists the finished languages as copies of one toggle and marks the current one. A touch starts a
 * fade that is handed both the change of language and the closing of this popup. The change itself
 * is static and reaches other screens through the ChangeLanguage event.
 */
namespace Tovrin;

/// <summary>Changes the language of all texts, behind a short flash.</summary>
public class UILanguagePopupParam : UIBasePopupParam<UILanguagePopupParam>;

public class UILanguagePopupModel : UIBasePopupModel<UILanguagePopupParam>;

[OpenedBy(EventMessageKeys.OpenLanguagePopup, blur: true)]
public class UILanguagePopupState : UIBasePopupState<UILanguagePopupModel, UILanguagePopupView>;

public class UILanguagePopupView : UIBasePopupView<UILanguagePopupModel>
{
    private const float HoldSeconds = 0.5f;

    private Toggle Pattern = null!;
    private bool _isChanging;

    /// <summary>Those whose texts are finished; the prefab lists them.</summary>
    public List<SystemLanguage> Languages { get; set; } = [];

    public override void OnEnter(UILanguagePopupModel model)
    {
        base.OnEnter(model);
        // A system language that isn't offered is shown as English.
        var current = Languages.Contains(QuenrikContext.SystemLanguage) ? QuenrikContext.SystemLanguage : SystemLanguage.English;
        foreach (var language in Languages)
        {
            var row = Prefab.Copy(Pattern, Pattern.Object.Parent);
            row.Object.Name = language.ToString();
            row.Object.SetActive(true);
            row.Object.GetBelow<Label>()!.Text = LocalizeManager.Instance.GetLanguageText(language);
            row.Clicked = () => OnClickLanguage(language);
        }
        var choice = Pattern.Object.GetAbove<Choice>()!;
        // The pattern moves behind its copies, because Chosen gets an index in Languages: the
        // first language is 0, and the pattern must not take that place.
        Pattern.Object.SiblingIndex = int.MaxValue;
        choice.Chosen = Languages.IndexOf(current);
        choice.TogglesChanged();
    }

    public void OnClickLanguage(SystemLanguage value)
    {
        if (_isChanging) return;
        // Ignores further touches during the fade. Nothing resets it, since the popup closes
        // afterwards.
        _isChanging = true;
        UIFadePopup.Spawn().Initialize(null, () => Change(value), CloseSelf, null, HoldSeconds);
    }

    private static void Change(SystemLanguage language)
    {
        // The language must change before the event goes out: the option popup reads its texts
        // anew on receiving it.
        LocalizeManager.Instance.ChangeLanguage(language);
        UIStateManager.Send(EventMessageKeys.ChangeLanguage);
        UserDataManager.Instance.OnSaveData(UserDataType.OPTION);
    }
}
