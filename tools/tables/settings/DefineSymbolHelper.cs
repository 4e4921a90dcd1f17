/*
 * Edits a semicolon-separated list of symbols and keeps it in one property of an XML project file.
 * The static methods only compute a new list; ApplySymbol has to be called to store it.
 */
using System.Xml;
using System.Xml.Linq;

namespace Tovrin.TableTool;

/// <summary>The symbols that one developer compiles with. They lie in his local.props, whose other settings stay as they are.</summary>
public sealed class DefineSymbolHelper(string file)
{
    private const string Property = "DeveloperSymbols";

    /// <summary>Symbols are matched as text: a list with DEV_MODE has DEV already.</summary>
    public static string AddSymbolName(string _target, string _symbol) =>
        Without(_target, ";;", ";") is var list && list.Contains(_symbol, StringComparison.Ordinal) ? list : $"{list};{_symbol}";

    /// <summary>
    /// Taken out with its semicolon first, then without, for the end of the list: "A;B;C" less B
    /// gives "A;C", and "A;B" gives "A;".
    /// </summary>
    public static string RemoveSymbolName(string _target, string _symbol) => Without(Without(Without(_target, ";;", ";"), _symbol + ";"), _symbol);

    public string GetSymbolNames() => Read().Descendants(Property).FirstOrDefault()?.Value ?? "";

    public bool IsSymbolName(string name) => GetSymbolNames().Contains(name, StringComparison.Ordinal);

    public void ApplySymbol(string symbol)
    {
        var project = Read();
        // An existing property only gets a new value. The first time, a group is added that also
        // appends the list to DefineConstants.
        if (project.Descendants(Property).FirstOrDefault() is { } list) list.Value = symbol;
        else project.Add(new XElement("PropertyGroup", new XElement(Property, symbol), new XElement("DefineConstants", $"$(DefineConstants);$({Property})")));
        File.WriteAllText(file, project + "\n");
    }

    private static string Without(string text, string part, string instead = "") => text.Replace(part, instead, StringComparison.Ordinal);

    private XElement Read()
    {
        try
        {
            // A missing file reads as an empty project, which ApplySymbol then writes.
            return File.Exists(file) ? XElement.Load(file) : new XElement("Project");
        }
        catch (XmlException error)
        {
            throw new ToolException($"{file} can't be read: {error.Message}");
        }
    }
}
