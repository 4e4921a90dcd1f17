namespace Tovrin;

/// <summary>Values that stay on the device and never enter the save.</summary>
public static partial class PlayerPrefsManager
{
    /// <summary>The only key to a guest's account.</summary>
    public static string RefreshToken
    {
        get => Preferences.Text("RefreshToken");
        set => Preferences.Set("RefreshToken", value);
    }

    /// <summary>The last token that the server refused, for those who help a player back to a lost account.</summary>
    public static string RefusedRefreshToken
    {
        get => Preferences.Text("RefusedRefreshToken");
        set => Preferences.Set("RefusedRefreshToken", value);
    }
}
