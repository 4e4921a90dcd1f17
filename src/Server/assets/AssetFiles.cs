using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.Extensions.FileProviders;
using Tovrin.Protocol;

namespace Tovrin.Server;

/// <summary>
/// The asset host: plain files under /DN. Without a version.json every build may play with the tables it ships;
/// the manifest of a table version is made from its files unless one lies there.
/// </summary>
internal static class AssetFiles
{
    /// <summary>The table version that the game ships.</summary>
    private const int ShippedTables = 21;

    public static void Map(WebApplication app, string folder)
    {
        var root = Path.Combine(folder, "DN");
        Directory.CreateDirectory(root);
        var files = new PhysicalFileProvider(root);
        app.Lifetime.ApplicationStopped.Register(files.Dispose);

        app.MapMethods("/DN/{**path}", ["GET"], async http =>
        {
            var path = (string?)http.Request.RouteValues["path"] ?? "";
            var file = files.GetFileInfo(path);
            if (file is { Exists: true, IsDirectory: false }) await http.Response.SendFileAsync(file);
            else if (path == "version.json")
                await http.Response.WriteAsync(Wire.Write(new VersionConfiguration { TableVersion = ShippedTables, Message = "", HotfixCoupons = [] }));
            else if (path.Split('/') is [var version, "_manifest.json"] && int.TryParse(version, out var number) && Directory.Exists(Path.Combine(root, version)))
                await http.Response.WriteAsync(Wire.Write(Manifest(Path.Combine(root, version), number)));
            else http.Response.StatusCode = StatusCodes.Status404NotFound;
        });
    }

    private static Manifest Manifest(string folder, int version) => new()
    {
        TableVersion = version,
        Files = [.. Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories).Order(StringComparer.Ordinal).Select(file =>
        {
            var bytes = File.ReadAllBytes(file);
            return new FileConfiguration { Path = Path.GetRelativePath(folder, file).Replace('\\', '/'), Md5 = Md5.ToBase64(bytes), Size = bytes.Length };
        })],
    };
}
