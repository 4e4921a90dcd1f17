/*
 * Holds the current language and routes each lookup to one of two sources of text.
 * QuenrikContext.Localize picks a user context by QuenrikUser, and that context's ILocalize finds
 * the row and reads the column for the language kept here. Core gets a default on creation,
 * whereas Client has to come from the loaded settings or from SetUserContextClient before the
 * game's texts can be found. A change of language goes through the static property, which also
 * informs Texts and Phrases.
 */
using System.Text.Json.Serialization;

namespace Tovrin;

/// <summary>Whose texts are meant: the game's or the framework's.</summary>
public enum QuenrikUser
{
    User = 1,
    Core = 2,
}

/// <summary>One table of texts and the way into it.</summary>
[JsonDerivedType(typeof(QuenrikUserContextClient), nameof(QuenrikUserContextClient))]
[JsonDerivedType(typeof(QuenrikUserContextAdmin), nameof(QuenrikUserContextAdmin))]
public abstract class QuenrikUserContext
{
    [JsonIgnore] public abstract ITable? TableLocalize { get; }

    [JsonIgnore] public abstract ILocalize Localize { get; }
}

public sealed class QuenrikUserContextClient : QuenrikUserContext
{
    /// <summary>
    /// Asked anew on each access, so it follows a change of TableIndex.
    /// </summary>
    public override ITable? TableLocalize => TableAccess.GetTableLocalize(FirebaseManager.Instance.TableIndex);

    public override ILocalize Localize { get; } = new DNLocalize();
}

public sealed class QuenrikUserContextAdmin : QuenrikUserContext
{
    public override ITable? TableLocalize => QuenrikTableAccess.GetTableQuenrikLocalization();

    public override ILocalize Localize { get; } = new QuenrikLocalize();
}

/// <summary>The language of all texts, and the tables that they come from.</summary>
public sealed class QuenrikContext : DataAssetSingleton<QuenrikContext>
{
    private SystemLanguage _systemLanguage = Tovrin.SystemLanguage.English;

    public QuenrikUserContext? Core { get; set; }

    public QuenrikUserContext? Client { get; set; }

    /// <summary>Labels that show the text of a key follow at once.</summary>
    [JsonIgnore]
    public static SystemLanguage SystemLanguage
    {
        get => Instance?._systemLanguage ?? Tovrin.SystemLanguage.English;
        set
        {
            // Without an instance the new language is dropped. Setting the current one again does
            // nothing, so it can't serve to force a refresh of labels.
            if (Instance is not { } context || context._systemLanguage == value) return;
            context._systemLanguage = value;
            Texts.Language = value.Code();
            // Comes last, so that texts looked up in response already read the new language.
            Phrases.Changed();
        }
    }

    /// <summary>Loads the settings early.</summary>
    public static void Initialize() => _ = (Instance, QuenrikTheme.Instance);

    protected override void OnCreated()
    {
        // Keeps a Core that is already set.
        Core ??= new QuenrikUserContextAdmin();
        Phrases.LookUp = UtilDunmere.Localize;
    }

    /// <summary>
    /// Any value other than User gives Core. The result is null while the chosen context is unset.
    /// </summary>
    public QuenrikUserContext? GetUserContext(QuenrikUser type) => type == QuenrikUser.User ? Client : Core;

    public void SetUserContextClient(QuenrikUserContext? userContext) => Client = userContext;

    public string Localize(QuenrikUser type, string key)
    {
        // A missing context is logged and gives an empty text; a missing key is answered by the
        // ILocalize instead.
        if (GetUserContext(type) is { } context) return context.Localize.Localize(key);
        Log.Error("Localize Data is Null");
        return "";
    }
}
