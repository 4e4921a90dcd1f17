using System.Text.RegularExpressions;

namespace Tovrin.TableTool;

/// <summary>A new popup of the game: its class, its prefab, the message that opens it and the text of its title. It works as it is written.</summary>
/// <param name="repository">The folder above src and content.</param>
/// <param name="folder">Of its class, as ARCHITECTURE.md writes it: below src/Game.</param>
internal sealed partial class GamePopup(string repository, string name, string folder)
{
    private const string GameFolder = "src/Game/";

    private readonly string _folder = folder.Replace('\\', '/').Trim('/').Replace(GameFolder, "", StringComparison.Ordinal);

    private string Plain => Affixes().Replace(name, "");

    private string Message => $"Open{Plain}Popup";

    private string TitleKey => $"Localize{Plain}_Title";

    private string Messages => Path.Combine(repository, GameFolder, "framework/messages/messages.txt");

    private string Texts => Path.Combine(repository, $"content/tables/Localize/{_folder.Split('/')[^1].ToLowerInvariant()}.tsv");

    /// <returns>The files.</returns>
    /// <exception cref="ToolException">Nothing was written.</exception>
    public string[] Write()
    {
        if (!Keys.IsName(name)) throw new ToolException($"\"{name}\" is no name for a class");
        if (!Directory.Exists(Path.Combine(repository, GameFolder, _folder.Split('/')[0])))
            throw new ToolException($"{GameFolder}{_folder} belongs to no feature: the folders in {GameFolder} are the features");
        if (File.ReadLines(Messages).Contains(Message)) throw new ToolException($"There is a message {Message} already");
        var written = CodeGen.WriteNew(
            (Path.Combine(repository, GameFolder, _folder, name + ".cs"), Filled("GamePopup.txt")),
            (Path.Combine(repository, "content/Prefab/UI/Popup", name + ".xml"), Filled("GamePopup.xml")));
        File.AppendAllText(Messages, Message + "\n");
        AddTitle();
        return [.. written, Messages, Texts];
    }

    private string Filled(string template) => File.ReadAllText(Path.Combine(repository, QuenrikAdminSetting.PrefabTemplateFolder, template))
        .Replace("{name}", name, StringComparison.Ordinal).Replace("{message}", Message, StringComparison.Ordinal).Replace("{title}", TitleKey, StringComparison.Ordinal);

    /// <summary>In the languages of that file; who writes the popup writes the real words.</summary>
    private void AddTitle()
    {
        if (!File.Exists(Texts)) File.WriteAllText(Texts, "DB_FIELD_NAMES\ten\tko\nDB_FIELD_TYPES\tstring\tstring\n");
        var columns = File.ReadLines(Texts).First(static line => line.StartsWith("DB_FIELD_NAMES", StringComparison.Ordinal)).Split('\t').Skip(1);
        var title = Humps().Replace(Plain, " $0");
        File.AppendAllText(Texts, $"{TitleKey}\t{string.Join('\t', columns.Select(column => column is "en" or "ko" ? title : ""))}\n");
    }

    [GeneratedRegex("^UI|Popup$")]
    private static partial Regex Affixes();

    [GeneratedRegex("(?<!^)[A-Z]")]
    private static partial Regex Humps();
}
