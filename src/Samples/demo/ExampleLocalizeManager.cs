/*
 * Looks up the demo's texts in QuenrikContext, with "" when there is no context or no text, and
 * keeps its language equal to the one in the user's data.
 */
namespace Tovrin;

/// <summary>The demo speaks with the framework's own texts.</summary>
public class ExampleLocalizeManager : Singleton<ExampleLocalizeManager>
{
    public static string Localize(string key) => QuenrikContext.Instance?.Localize(QuenrikUser.Core, key) ?? "";

    public void Initialize() => QuenrikContext.SystemLanguage = ExampleUserDataManager.System.systemLanguage;

    public void ChangeLanguage(SystemLanguage newLanguage) => QuenrikContext.SystemLanguage = ExampleUserDataManager.System.systemLanguage = newLanguage;
}
