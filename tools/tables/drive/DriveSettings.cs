namespace Tovrin.TableTool;

/// <summary>Where the shared drive's provider is reached. In the export address "{name}" stands for the workbook.</summary>
public sealed record DriveSettings(string consentAddress = "", string tokenAddress = "", string exportAddress = "", string scope = "", string redirectAddress = "")
{
    /// <summary>Secret and tokens go to these addresses, so nothing unencrypted may leave this computer.</summary>
    public void Check()
    {
        foreach (var (name, text) in new[] { (nameof(consentAddress), consentAddress), (nameof(tokenAddress), tokenAddress), (nameof(exportAddress), exportAddress) })
            if (Parsed(text) is not ({ Scheme: "https" } or { Scheme: "http", IsLoopback: true })) throw Wrong(name, "an https address (http only on this computer)");
        if (Parsed(redirectAddress) is not { Scheme: "http", IsLoopback: true }) throw Wrong(nameof(redirectAddress), "an http address on this computer");
    }

    private static Uri? Parsed(string text) => Uri.TryCreate(text, UriKind.Absolute, out var address) ? address : null;

    private static ToolException Wrong(string name, string wanted) => new($"tools/tables/settings.json: {name} must be {wanted}");
}
