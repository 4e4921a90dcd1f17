namespace Tovrin;

public static class Toast
{
    /// <summary>Shows the text of a key.</summary>
    public static void Show(string key, params object[] values) =>
        UIManager.ShowToast(values.Length == 0 ? UtilDunmere.Localize(key) : UtilDunmere.LocalizeFormat(key, values));

    /// <summary>Says why a way is shut, large and for long enough to be read.</summary>
    public static void Refuse(string key) => UIManager.ShowToast(UtilDunmere.Localize(key), Color.White, Color.White, 0.6f, ToastSkinType.Rhombus, 2);
}
