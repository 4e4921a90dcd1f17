namespace Tovrin;

public static class Toast
{
    /// <summary>Shows the text of a key.</summary>
    public static void Show(string key, params object[] values) =>
        UIManager.ShowToast(values.Length == 0 ? UtilDunmere.Localize(key) : UtilDunmere.LocalizeFormat(key, values));
}
