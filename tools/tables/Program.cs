using System.Text;
using Tovrin.TableTool;

Console.OutputEncoding = Encoding.UTF8;
return args switch
{
    ["generate", var content, var output] => Generate(content, output),
    ["check", var content, var source, var index] => Tell(Checks.Run(content, source, index)),
    _ => Usage(),
};

// Writes the code and the shipped tables; with any problem in the sheets it writes nothing.
static int Generate(string content, string output)
{
    var problems = new List<Problem>();
    var sets = TableSet.All(content).Select(set => (set, sheets: set.Read(problems))).ToList();
    if (problems.Count > 0) return Tell(problems);
    OutputFolder code = new(Path.Combine(output, "code")), data = new(Path.Combine(output, "data"));
    foreach (var (set, sheets) in sets) set.Write(sheets, code, data);
    code.RemoveOthers();
    data.RemoveOthers();
    return 0;
}

static int Tell(List<Problem> problems)
{
    foreach (var problem in problems) Console.WriteLine(problem);
    return problems.Count == 0 ? 0 : 1;
}

static int Usage()
{
    Console.Error.WriteLine("tables generate CONTENT OUTPUT\ntables check CONTENT SOURCE CONTENT_INDEX");
    return 2;
}
