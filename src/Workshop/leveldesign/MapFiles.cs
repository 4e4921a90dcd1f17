using System.Diagnostics;
using System.Text;
using System.Text.Json;

namespace Tovrin.Workshop;

/// <summary>A map can't be opened or saved; the message is for the designer.</summary>
public sealed class MapException(string message) : Exception(message);

/// <summary>A map as it is built, and for each tile of its description that was replaced what took its place.</summary>
public sealed record OpenedMap(LevelDesignSave level, Dictionary<string, string> tiles);

/// <summary>Opens and saves maps through tools/maps, which knows their descriptions and rules.</summary>
/// <param name="edits">The folder with the edits.</param>
public sealed class MapFiles(string edits)
{
    public static readonly JsonSerializerOptions Json = new() { IncludeFields = true };

    public static MapFiles Shipped => new(Checkout.PathOf("content/map-edits"));

    public string[] List() => Ask("list", "").Split('\n');

    public OpenedMap Open(string name) => JsonSerializer.Deserialize<OpenedMap>(Ask("open", name), Json)!;

    /// <returns>What was done, in words.</returns>
    /// <exception cref="MapException">A rule would break; the file is as it was.</exception>
    public string Save(string name, string state) => Ask("save", name, state);

    private string Ask(string command, string name, string input = "")
    {
        using var tool = Process.Start(new ProcessStartInfo("node", [Checkout.PathOf("tools/maps/editor.mjs"), command, name, edits])
        {
            RedirectStandardInput = true,
            RedirectStandardOutput = true,
            RedirectStandardError = true,
            StandardOutputEncoding = Encoding.UTF8,
        })!;
        tool.StandardInput.Write(input);
        tool.StandardInput.Close();
        var (output, error) = (tool.StandardOutput.ReadToEnd(), tool.StandardError.ReadToEnd());
        tool.WaitForExit();
        return tool.ExitCode == 0 ? output : throw new MapException(error.Trim());
    }
}
