/*
 * Picks a command by the shape of the arguments and returns its exit code: 0 for success, 1 for
 * problems or a failed command, 2 for arguments that fit no command. The functions below read the
 * table sets with a shared list of problems, do their work and mostly end in Tell, which prints
 * the list and derives the code from it. Commands for developers are passed on to
 * DeveloperCommands.
 */
using System.Text;
using Tovrin.TableTool;

Console.OutputEncoding = Encoding.UTF8;
// Each pattern fixes the number of arguments, save for "expand", which takes any number of sheet
// names, and "popup", whose folder may be left out and is then null. "context", "signin" and
// "signout" require the content argument but don't use it.
return args switch
{
    ["generate", var content, var output] => Generate(TableSet.All(content), output),
    ["examples", var source, var output] => Generate([TableSet.Examples(source)], output),
    ["expand", var content, var output, .. var names] => Expand(content, output, names),
    ["check", var content, var source, var index] => Check(content, source, index),
    ["texts", var content] => RefreshTexts(content),
    ["export", var content, var workbook] => Export(content, workbook),
    ["import", var content, var workbook] => DeveloperCommands.Import(content, workbook),
    ["curves", var content, var picture] => Draw(content, picture),
    ["popup", var content, var name, .. { Length: <= 1 } folder] => DeveloperCommands.Popup(content, name, folder.FirstOrDefault()),
    ["context", _, var folder] => DeveloperCommands.Context(folder),
    ["symbol", var content, ("add" or "remove") and var verb, var name] => DeveloperCommands.Symbol(content, verb == "add", name),
    ["signin", _] => DeveloperCommands.OnDrive(drive => drive.SignIn()),
    ["signout", _] => DeveloperCommands.OnDrive(drive => drive.SignOut()),
    ["pull", var content] => DeveloperCommands.Pull(content),
    _ => Usage(),
};

// Writes the code and the shipped tables; with any problem in the sheets it writes nothing.
static int Generate(TableSet[] all, string output)
{
    var problems = new List<Problem>();
    // ToList makes the reading happen here; a lazy query would leave the list of problems empty at
    // the test below.
    var sets = all.Select(set => (set, sheets: set.Read(problems))).ToList();
    if (problems.Count > 0) return Tell(problems);
    OutputFolder code = new(Path.Combine(output, TableManager.Instance.scriptFolder)), data = new(Path.Combine(output, TableManager.Instance.assetFolder));
    foreach (var (set, sheets) in sets) set.Write(sheets, code, data);
    // All sets write into the same two folders, so this must wait until the last set is written.
    code.RemoveOthers();
    data.RemoveOthers();
    var receiver = new ChangeReport(Console.Out) { Changed = code.Changed };
    receiver.OnPostTableGenerateScript([.. sets.SelectMany(read => read.sheets).Select(sheet => sheet.Name)]);
    // The same receiver is used for both steps, so its list is exchanged before the second report.
    receiver.Changed = data.Changed;
    receiver.OnPostTableGenerateAsset();
    return 0;
}

// Writes sheets as single files with every row of their runs, for the server. What is wrong with them is told by "generate".
static int Expand(string content, string output, string[] names)
{
    var folder = new OutputFolder(output);
    foreach (var sheet in TableSet.All(content)[0].Read([]).Where(sheet => names.Contains(sheet.Name)))
    {
        // The first line holds the bare column names; marker rows are not written.
        var lines = sheet.Rows.Select(static row => string.Join('\t', row.Cells)).Prepend(string.Join('\t', sheet.Columns.Select(static column => column.name)));
        folder.Write(sheet.Name + ".tsv", string.Join('\n', lines));
    }
    return 0;
}

static int Check(string content, string source, string index)
{
    // Waiting texts are only printed and don't affect the exit code. Problems of this reading are
    // dropped, since Checks.Run reads the sheets again and collects its own.
    foreach (var line in TextRules.Waiting(AsWritten(content, []), Translation.All(content))) Console.WriteLine(line);
    return Tell(Checks.Run(content, source, index));
}

static int RefreshTexts(string content)
{
    var problems = new List<Problem>();
    var sheets = AsWritten(content, problems);
    // One problem in any sheet keeps all translations from being refreshed.
    if (problems.Count == 0) Translation.All(content).ForEach(translation => translation.Refresh(sheets));
    return Tell(problems);
}

// The result is a finished list, so the problems are complete as soon as this returns.
static List<Sheet> AsWritten(string content, List<Problem> problems) => [.. TableSet.All(content).SelectMany(set => set.ReadAsWritten(problems))];

static int Export(string content, string workbook)
{
    Workbook.Export(TableSet.All(content)[0], workbook);
    return 0;
}

static int Draw(string content, string picture)
{
    var (set, problems) = (TableSet.All(content)[0], new List<Problem>());
    var sheets = set.Read(problems);
    // The environment variable goes before the default, the folder out/month beside the content
    // folder.
    var month = PlayedMonth.In(Environment.GetEnvironmentVariable("TOVRIN_MONTH") ?? Path.Combine(content, "..", "out", "month"));
    // ReadBalance is given the same list, so what it adds is still told below.
    if (problems.Count == 0) File.WriteAllText(picture, new Curves(new Book(sheets), Runs.ReadBalance(set.BalanceFile, problems), month).Draw());
    return Tell(problems);
}

static int Tell(List<Problem> problems)
{
    foreach (var problem in problems) Console.WriteLine(problem);
    return problems.Count == 0 ? 0 : 1;
}

static int Usage()
{
    Console.Error.WriteLine("tables generate CONTENT OUTPUT\ntables examples SOURCE OUTPUT\ntables expand CONTENT OUTPUT SHEET...\ntables check CONTENT SOURCE CONTENT_INDEX\ntables texts CONTENT\ntables export|import CONTENT WORKBOOK\ntables curves CONTENT PICTURE");
    Console.Error.WriteLine("tables popup CONTENT NAME [FOLDER]\ntables context CONTENT FOLDER\ntables symbol CONTENT add|remove NAME\ntables signin|pull|signout CONTENT");
    return 2;
}
