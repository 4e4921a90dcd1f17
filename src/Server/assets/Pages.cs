namespace Tovrin.Server;

/// <summary>What players read in their browser of this server: its terms, its privacy policy, and help.</summary>
internal static class Pages
{
    private static readonly string[] Names = ["terms", "privacy"];

    public static void Map(WebApplication app, ServerSettings settings)
    {
        foreach (var name in Names) app.MapGet($"/pages/{name}", http => Send(http, settings, name));
        app.MapGet("/portals/finder", http => Send(http, settings, "help"));
    }

    /// <summary>In the language of "?lang=de" where "NAME.de.html" lies beside the page. The query only chooses among the files that are there.</summary>
    private static Task Send(HttpContext http, ServerSettings settings, string name)
    {
        var page = Path.GetFullPath(settings.Find($"pages/{name}.html"));
        var wanted = $"{name}.{http.Request.Query["lang"]}.html";
        http.Response.ContentType = "text/html; charset=utf-8";
        return http.Response.SendFileAsync(Directory.EnumerateFiles(Path.GetDirectoryName(page)!).FirstOrDefault(file => Path.GetFileName(file) == wanted) ?? page);
    }
}
