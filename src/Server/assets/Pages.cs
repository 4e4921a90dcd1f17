namespace Tovrin.Server;

/// <summary>What players read in their browser before they accept it: the terms and the privacy policy of this server.</summary>
internal static class Pages
{
    private static readonly string[] Names = ["terms", "privacy"];

    public static void Map(WebApplication app, ServerSettings settings)
    {
        foreach (var name in Names)
        {
            app.MapGet($"/pages/{name}", http =>
            {
                http.Response.ContentType = "text/html; charset=utf-8";
                return http.Response.SendFileAsync(Path.GetFullPath(settings.Find($"pages/{name}.html")));
            });
        }
    }
}
