namespace Tovrin;

public static partial class UtilDunmere
{
    /// <summary>The text of a key in the player's language.</summary>
    public static string Localize(string key) => "Not Find : " + key;
}
