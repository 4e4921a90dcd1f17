namespace Tovrin;

/// <summary>Shows web pages; http and https only.</summary>
public interface IWebPageService
{
    void Open(string address);
}

/// <summary>The desktop has a browser for that.</summary>
public sealed class Browser : IWebPageService
{
    public void Open(string address)
    {
        if (address.StartsWith("http", StringComparison.OrdinalIgnoreCase)) UtilDunmere.OpenURL(address);
    }
}
