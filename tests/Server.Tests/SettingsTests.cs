/*
 * Writes a server.json into a folder of its own, reads the settings through SettingsReader with
 * that folder on the command line, and checks both the values and the messages for bad input.
 */
namespace Tovrin.Server.Tests;

public sealed class SettingsTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("tovrin-settings-").FullName;

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Fact]
    public void The_command_line_wins_over_the_file()
    {
        // The file has "address" in lower case and a comment inside, and both have to be accepted.
        // DevKey stands in both places, and "line" from the command line is the one that counts.
        Write("""{ "address": "https://0.0.0.0:5090", "Neighbours": true, /* of the inn */ "DevKey": "file" }""");
        var settings = SettingsReader.Read(["--Folder", _folder, "--DevKey", "line"]);
        Assert.Equal((_folder, "https://0.0.0.0:5090", true, "line"), (settings.Folder, settings.Address, settings.Neighbours, settings.DevKey));
    }

    /// <summary>
    /// The rows are a misspelt name in the file, a missing closing brace, a value that is no
    /// boolean, and a misspelt option. Misspelt names are refused, not passed over.
    /// </summary>
    [Theory]
    [InlineData("""{ "Adress": "https://0.0.0.0:5090" }""", "", "server.json names \"Adress\"")]
    [InlineData("""{ "Address": "https://0.0.0.0:5090" """, "", "server.json can't be read: ")]
    [InlineData("""{ "Neighbours": "perhaps" }""", "", "'perhaps' at 'Neighbours'")]
    [InlineData("{}", "--Adress", "The command line names \"Adress\"")]
    public void A_slip_is_told_in_one_line_that_says_where(string file, string option, string told)
    {
        Write(file);
        // A row with an option sends it with the value "x"; the other rows send the folder alone.
        var slip = Assert.Throws<InvalidDataException>(() => SettingsReader.Read(["--Folder", _folder, .. option.Length > 0 ? new[] { option, "x" } : []]));
        Assert.Contains(told, slip.Message, StringComparison.Ordinal);
        Assert.DoesNotContain('\n', slip.Message);
    }

    private void Write(string file) => File.WriteAllText(Path.Combine(_folder, "server.json"), file);
}
