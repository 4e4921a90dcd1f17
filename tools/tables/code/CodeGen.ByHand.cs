namespace Tovrin.TableTool;

/// <summary>First versions of files that a developer then writes on in. None of them is ever written over.</summary>
public static partial class CodeGen
{
    private const string Namespace = "namespace Tovrin;\n\n";

    private static readonly string[] PopupTemplates = ["Model", "State", "View"];

    /// <summary>One class file and one prefab.</summary>
    /// <param name="popupPath">The prefab's folder as the game names it, with "/" at the end.</param>
    /// <returns>The files.</returns>
    public static string[] CodeGenPopup(string templates, string className, string codeFolder, string prefabFolder, string popupPath)
    {
        if (!Keys.IsName(className)) throw new ToolException($"\"{className}\" is no name for a class");
        return WriteNew(
            (Path.Combine(codeFolder, className + ".cs"), Namespace + string.Join('\n', PopupTemplates.Select(part => Filled($"Popup{part}.txt")))),
            (Path.Combine(prefabFolder, className + ".xml"), Filled("Popup.xml")));

        string Filled(string template) =>
            File.ReadAllText(Path.Combine(templates, template)).Replace("{name}", className, StringComparison.Ordinal).Replace("{path}", popupPath, StringComparison.Ordinal);
    }

    /// <summary>The class through which the framework finds a game's texts.</summary>
    public static string[] CodeGenQuenrikUserContextClient(string path) => WriteNew((Path.Combine(path, "QuenrikUserContextClient.cs"), Namespace + """
        /// <summary>Leads the framework to this game's texts.</summary>
        public class QuenrikUserContextClient : QuenrikUserContext
        {
            // Return the game's table of texts here, through TableAccess.
            public override ITable? TableLocalize => null;

            // Make the game's ILocalize at the first call, and keep it.
            public override ILocalize Localize => null!;
        }

        """));

    /// <summary>A row base without columns.</summary>
    public static string CodeGenSampleBaseDBData(string className) => CodeGenBaseDBData(className, []);

    /// <summary>An empty part of the facade, for access that is written by hand.</summary>
    public static (string File, string Text) CodeGenTableAccessExtensions(string schemaName, string prefix) =>
        ($"{prefix}TableAccess_{schemaName}_Extensions.cs", $"{Namespace}public static partial class {prefix}TableAccess\n{{\n}}\n");

    /// <summary>All of them, or none.</summary>
    internal static string[] WriteNew(params (string File, string Text)[] files)
    {
        foreach (var (file, _) in files)
            if (File.Exists(file)) throw new ToolException($"{file} is there already; nothing was written.");
        foreach (var (file, text) in files)
        {
            Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
            File.WriteAllText(file, text);
        }
        return [.. files.Select(static file => file.File)];
    }
}
