namespace Tovrin.Engine;

/// <summary>Where widgets get the texts of their keys. The game sets the look-up and tells when the language changes.</summary>
public static class Phrases
{
    private static readonly Held<State> Now = new(() => new State());

    private sealed class State
    {
        public Func<string, string?> LookUp = _ => null;
        public int Version;
    }

    /// <summary>Gives the text of a key in the player's language, or null when there is none.</summary>
    public static Func<string, string?> LookUp
    {
        get => Now.Value.LookUp;
        set
        {
            Now.Value.LookUp = value;
            Changed();
        }
    }

    /// <summary>Goes up with every change of language.</summary>
    public static int Version => Now.Value.Version;

    /// <summary>A missing text shows its key, so that it is noticed.</summary>
    public static string Of(string key) => Now.Value.LookUp(key) ?? key;

    /// <summary>All labels that are shown take their texts anew.</summary>
    public static void Changed()
    {
        Now.Value.Version++;
        foreach (var root in Scene.Roots)
            foreach (var label in root.GetAllBelow<Label>()) label.LanguageChanged();
    }
}
