namespace Tovrin.TableTool;

/// <summary>Hears what the tool has done. A project puts its own follow-up work here.</summary>
public abstract class QuenrikUserReciever
{
    /// <summary>The files that the step just ended has changed.</summary>
    public IReadOnlyList<string> Changed { get; set; } = [];

    public virtual void OnPostTableGenerateScript(List<string> sheetNames) { }

    public virtual void OnPostTableGenerateAsset() { }

    public virtual void OnPostTableImport() { }
}

/// <summary>Prints what changed.</summary>
public sealed class ChangeReport(TextWriter output) : QuenrikUserReciever
{
    private const int MostNames = 8;

    public override void OnPostTableGenerateScript(List<string> sheetNames) => Tell($"code of {sheetNames.Count} sheets");

    public override void OnPostTableGenerateAsset() => Tell("tables");

    public override void OnPostTableImport()
    {
        foreach (var file in Changed) output.WriteLine($"changed: {file}");
        if (Changed.Count == 0) output.WriteLine("No sheet has changed.");
    }

    private void Tell(string what)
    {
        if (Changed.Count > 0) output.WriteLine($"{what}, changed: {(Changed.Count > MostNames ? $"{Changed.Count} files" : string.Join(", ", Changed))}");
    }
}
