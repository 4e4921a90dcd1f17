namespace Tovrin;

public static class Toast
{
    /// <summary>Shows the text of a key.</summary>
    public static void Show(string key, params object[] values) => UIManager.ShowToast(Text(key, values));

    /// <summary>The same where the middle of the screen must be seen.</summary>
    /// <param name="height">From 0 at the foot of the screen to 1 at its top.</param>
    public static void ShowAt(float height, string key) => UIManager.ShowToast(UtilDunmere.Localize(key), Color.Black, Color.White, height, ToastSkinType.Basic, 1);

    /// <summary>The same for what went well, which is heard.</summary>
    public static void Cheer(string key, params object[] values) => UIManager.ShowToast(Text(key, values), isGood: true);

    /// <summary>Says why a way is shut, large and for long enough to be read.</summary>
    public static void Refuse(string key) => UIManager.ShowToast(UtilDunmere.Localize(key), Color.White, Color.White, 0.6f, ToastSkinType.Rhombus, 2);

    private static string Text(string key, object[] values) => values.Length == 0 ? UtilDunmere.Localize(key) : UtilDunmere.LocalizeFormat(key, values);
}
